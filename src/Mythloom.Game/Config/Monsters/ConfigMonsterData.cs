namespace Mythloom.Game.Config;

public sealed class ConfigMonsterData : KeyedTable<ConfigMonsterDataRecord>
{
    public override string KeyCompare => nameof(ConfigMonsterDataRecord.id);
}
