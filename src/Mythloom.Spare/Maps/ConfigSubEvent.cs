namespace Mythloom.Spare;

/// <summary>An event of a chain that follows a decision.</summary>
public sealed class ConfigSubEvent
{
    public int idEvent;
    public string nameEvent = "";
    public string desEvent = "";
    public List<int> listDecision = [];
}
