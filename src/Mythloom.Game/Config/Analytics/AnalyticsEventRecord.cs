namespace Mythloom.Game.Config;

/// <summary>How an analytics event is reported, where this differs from the code.</summary>
public sealed class AnalyticsEventRecord
{
    public int id;
    public string eventName = "";

    /// <summary>Reported only once per save.</summary>
    public bool justOnetime = true;
    public DataEventKeyPath data = new("");
}
