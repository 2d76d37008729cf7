namespace Mythloom.Game.Config;

public sealed class ConfigMonsterActionData : KeyedTable<ConfigMonsterActionDataRecord>
{
    public override string KeyCompare => nameof(ConfigMonsterActionDataRecord.id);
}
