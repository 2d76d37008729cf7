/*
 * Checks how leftover event coins are exchanged, using a small rate table and a replaced list of
 * running events. The current exchange runs first and the older one after it on the same purse, so
 * the final amounts show what each of them took, gave or left alone.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Shops;

public class ExchangeTests
{
    [Fact]
    public void Coins_of_events_that_are_over_become_something_else_and_those_of_running_ones_stay()
    {
        using SavedGame game = new();
        using SmallTables tables = new();
        // A rate reads as coins taken, then goods given, so three RaCoin buy one shard. ChinaCoin
        // has no rate here and is therefore left for the older exchange.
        ConfigController.ConfigCurrencyExchange = SmallTables.Of<ConfigCurrencyExchange, ConfigCurrencyExchangeRecord>(
            Rate(CurrencyType.GenericCoin, 1, 1, Item.Currency(CurrencyType.PhoenixFeather, 0)), Rate(CurrencyType.RaCoin, 3, 1, Item.Shard(17, 0)),
            Rate(CurrencyType.NuwaCoin, 3, 1, Item.Currency(CurrencyType.Diamonds, 0)));
        foreach (var coin in new[] { CurrencyType.RaCoin, CurrencyType.NuwaCoin, CurrencyType.ChinaCoin }) DataInventoryAPI.AddCurrency((int)coin, 7);

        // The list of running events is a shared static delegate, so it is kept and put back after
        // the call.
        var running = ExchangeCurrencyAPI.CoinsOfRunningEvents;
        ExchangeCurrencyAPI.CoinsOfRunningEvents = () => [(int)CurrencyType.NuwaCoin];
        var (taken, given) = ExchangeCurrencyAPI.ExchangeAllExpireEventCurrency();
        ExchangeCurrencyAPI.CoinsOfRunningEvents = running;
        Assert.Equal([Item.Currency(CurrencyType.RaCoin, 7)], taken);
        // Seven coins at three to one give 2 shards, and the odd coin is taken as well: the purse
        // ends with no RaCoin.
        Assert.Equal([Item.Shard(17, 2)], given);
        // The older exchange turns the 7 ChinaCoin into GenericCoin one for one and leaves
        // NuwaCoin alone.
        Assert.Equal([Item.Currency(CurrencyType.GenericCoin, 7)], ExchangeCurrencyAPI.ExchangeAllExpireEventCurrencyOldVersion().Given);
        Assert.Equal([0, 7, 0, 7], new[] { CurrencyType.RaCoin, CurrencyType.NuwaCoin, CurrencyType.ChinaCoin, CurrencyType.GenericCoin }
            .Select(coin => DataAPIController.GetData<int>(DataPath.DIC_CURRENCY_DATA, coin)));

        static ConfigCurrencyExchangeRecord Rate(CurrencyType from, int left, int right, Item to) =>
            new() { id = (int)from, fromItem = Item.Currency(from, 0), rate = [left, right], toItem = to };
    }
}
