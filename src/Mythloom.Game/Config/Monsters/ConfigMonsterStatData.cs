namespace Mythloom.Game.Config;

public sealed class ConfigMonsterStatData : KeyedTable<ConfigMonsterStatDataRecord>
{
    public override string KeyCompare => nameof(ConfigMonsterStatDataRecord.id);
}
