namespace Mythloom.Game.Config;

/// <summary>Analytics events that are reported differently from what the code says.</summary>
public sealed class ConfigAnalyticsEvent : KeyedTable<AnalyticsEventRecord>
{
    public override string KeyCompare => nameof(AnalyticsEventRecord.eventName);
}
