namespace Mythloom.Game.Config;

public sealed class ConfigStageEvent : KeyedTable<ConfigStageEventRecord>
{
    public override string KeyCompare => nameof(ConfigStageEventRecord.id);
}
