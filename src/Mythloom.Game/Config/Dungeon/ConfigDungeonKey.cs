namespace Mythloom.Game.Config;

public sealed class ConfigDungeonKey : KeyedTable<ConfigDungeonKeyRecord>
{
    public override string KeyCompare => nameof(ConfigDungeonKeyRecord.id);
}
