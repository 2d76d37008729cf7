namespace Mythloom.Game.Config;

/// <summary>The passives of battles.</summary>
public sealed class ConfigPassiveData : KeyedTable<ConfigPassiveDataRecord>, IRecordSearcher<ConfigPassiveDataRecord>
{
    public override string KeyCompare => nameof(ConfigPassiveDataRecord.id);

    public override void InitComparison() => recordCompare = new ConfigKeyCompareUsingKeyValue<ConfigPassiveDataRecord, int>(this);

    public ConfigPassiveDataRecord GetKey(object key) => new() { id = (int)key };
}
