namespace Mythloom.Game.Config;

public sealed class ConfigDungeonTier : KeyedTable<ConfigDungeonTierRecord>
{
    public override string KeyCompare => nameof(ConfigDungeonTierRecord.tier);
}
