namespace Mythloom.Game.Config;

public sealed class ConfigMonsterCollection : KeyedTable<ConfigMonsterCollectionRecord>
{
    public override string KeyCompare => nameof(ConfigMonsterCollectionRecord.id);
}
