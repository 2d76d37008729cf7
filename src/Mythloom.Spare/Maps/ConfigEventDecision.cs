namespace Mythloom.Spare;

/// <summary>An answer to an event of a chain.</summary>
public sealed class ConfigEventDecision
{
    public int idDecision;
    public string nameDecision = "";
    public string des = "";

    /// <summary>x is the id of an event that can follow, y its weight factor. Empty ends the chain.</summary>
    public List<Int2> listSubEventIDAndWeightFactor = [];

    /// <summary>The weight that the main event loses while the chain goes on.</summary>
    public int borrowWeight;
}
