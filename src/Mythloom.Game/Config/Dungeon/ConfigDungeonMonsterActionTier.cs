namespace Mythloom.Game.Config;

public sealed class ConfigDungeonMonsterActionTier : KeyedTable<ConfigDungeonMonsterActionTierRecord>
{
    public override string KeyCompare => nameof(ConfigDungeonMonsterActionTierRecord.id);
}
