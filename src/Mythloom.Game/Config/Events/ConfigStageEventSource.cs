namespace Mythloom.Game.Config;

public sealed class ConfigStageEventSource : KeyedTable<ConfigStageEventSourceRecord>
{
    public override string KeyCompare => nameof(ConfigStageEventSourceRecord.id);
}
