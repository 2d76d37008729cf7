namespace Mythloom.Game.Config;

public sealed class ConfigDungeonCursePool : KeyedTable<ConfigDungeonCursePoolRecord>
{
    public override string KeyCompare => nameof(ConfigDungeonCursePoolRecord.id);
}
