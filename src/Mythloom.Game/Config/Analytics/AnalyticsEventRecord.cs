namespace Mythloom.Game.Config;

/// <summary>What an event reports instead of what the code says.</summary>
public sealed class AnalyticsEventRecord
{
    public int id;
    public string eventName = "";

    /// <summary>Once in the life of a save.</summary>
    public bool justOnetime = true;
    public DataEventKeyPath data = new("");
}
