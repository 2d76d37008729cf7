namespace Mythloom.Game.Config;

/// <summary>The executers that effect steps name.</summary>
public sealed class ConfigExecuterData : KeyedTable<ConfigExecuterDataRecord>, IRecordSearcher<ConfigExecuterDataRecord>
{
    public override string KeyCompare => nameof(ConfigExecuterDataRecord.id);

    public override void InitComparison() => recordCompare = new ConfigKeyCompareUsingKeyValue<ConfigExecuterDataRecord, int>(this);

    public ConfigExecuterDataRecord GetKey(object key) => new() { id = (int)key };
}
