namespace Mythloom.Game.Config;

public sealed class ConfigDungeonMap : KeyedTable<ConfigDungeonMapRecord>
{
    public override string KeyCompare => nameof(ConfigDungeonMapRecord.mapId);
}
