namespace Mythloom.Game.Config;

public sealed class ConfigCurrencyExchange : KeyedTable<ConfigCurrencyExchangeRecord>
{
    public override string KeyCompare => nameof(ConfigCurrencyExchangeRecord.id);

    /// <summary>Compares only the kinds of the items, not their amounts.</summary>
    public ConfigCurrencyExchangeRecord? TryFindExchangeRate(Item from, Item to) =>
        records.Find(record => record.fromItem.CompareKind(from) && record.toItem.CompareKind(to));
}
