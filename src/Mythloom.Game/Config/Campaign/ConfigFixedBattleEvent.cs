namespace Mythloom.Game.Config;

public sealed class ConfigFixedBattleEvent : KeyedTable<ConfigFixedBattleEventRecord>
{
    public override string KeyCompare => nameof(ConfigFixedBattleEventRecord.id);
}
