namespace Mythloom.Game.Config;

/// <summary>Events that report something else than the code says.</summary>
public sealed class ConfigAnalyticsEvent : KeyedTable<AnalyticsEventRecord>
{
    public override string KeyCompare => nameof(AnalyticsEventRecord.eventName);
}
