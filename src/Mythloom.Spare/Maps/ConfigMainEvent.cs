namespace Mythloom.Spare;

/// <summary>The first event of a chain.</summary>
public sealed class ConfigMainEvent
{
    public int idEvent;
    public string nameEvent = "";
    public string desEvent = "";
    public int weight;
    public List<int> listExecterID = [];
    public List<int> listDecision = [];
}
