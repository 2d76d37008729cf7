namespace Mythloom.Game.Config;

/// <summary>The buffs of battles.</summary>
public sealed class ConfigBuffData : KeyedTable<ConfigBuffDataRecord>, IRecordSearcher<ConfigBuffDataRecord>
{
    public override string KeyCompare => nameof(ConfigBuffDataRecord.id);

    public override void InitComparison() => recordCompare = new ConfigKeyCompareUsingKeyValue<ConfigBuffDataRecord, int>(this);

    public ConfigBuffDataRecord GetKey(object key) => new() { id = (int)key };
}
