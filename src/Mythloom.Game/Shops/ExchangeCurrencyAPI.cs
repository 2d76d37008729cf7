using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Shops;

/// <summary>Exchanges currencies for each other or for shards, at the rates of the exchange table. Fractions are dropped.</summary>
public static class ExchangeCurrencyAPI
{
    /// <summary>Coins of the oldest events, which are exchanged for generic coins because they have no rates of their own.</summary>
    static readonly CurrencyType[] RetiredCoins = [CurrencyType.ChinaCoin, CurrencyType.NorseCoin, CurrencyType.AztecCoin];

    /// <summary>The coins of running events, which must not be exchanged. Set by the events when the game starts.</summary>
    [Joint]
    public static Func<IReadOnlyCollection<int>> CoinsOfRunningEvents { get; set; } = null!;

    /// <summary>The price of that many units of the other item.</summary>
    public static int ExchangeToItem(ConfigCurrencyExchangeRecord record, int amount) => Scale(amount, record.Left, record.Right);

    public static bool TryExchangeToItem(ConfigCurrencyExchangeRecord record, int multiplier)
    {
        int cost = ExchangeToItem(record, multiplier);
        if (multiplier < 1 || Holding(record.fromItem.id) < cost) return false;
        DataInventoryAPI.SubtractCurrency(record.fromItem.id, cost);
        DataInventoryAPI.AddItem(new(record.toItem.itemType, record.toItem.id, multiplier));
        return true;
    }

    /// <summary>Exchanges the whole amount of a currency. Returns false if it is too little for a single unit.</summary>
    public static bool TryExchangeFromCurrency(int fromId, out int exchangedAmount, out Item exchangeTo)
    {
        (exchangedAmount, exchangeTo) = (Holding(fromId), Item.Free);
        if (ConfigController.ConfigCurrencyExchange.GetRecordByKeySearch(fromId) is not { } record) return false;
        int received = Scale(exchangedAmount, record.Right, record.Left);
        if (received < 1) return false;
        exchangeTo = new(record.toItem.itemType, record.toItem.id, received);
        DataInventoryAPI.SubtractCurrency(fromId, exchangedAmount);
        DataInventoryAPI.AddItem(exchangeTo);
        return true;
    }

    /// <summary>How many units of the other item the whole amount of this currency buys.</summary>
    [UnusedByGame]
    public static int GetMaxExchangeable(Item fromItem) =>
        fromItem.itemType == ItemType.Currency && ConfigController.ConfigCurrencyExchange.GetRecordByKeySearch(fromItem.id) is { } record
            ? Scale(Holding(fromItem.id), record.Right, record.Left)
            : 0;

    /// <summary>Exchanges the coins of events that have ended. Returns what was taken and what was given.</summary>
    public static (List<Item> Taken, List<Item> Given) ExchangeAllExpireEventCurrency()
    {
        (List<Item> taken, List<Item> given) = ([], []);
        var running = CoinsOfRunningEvents();
        foreach (var record in ConfigController.ConfigCurrencyExchange.Records)
        {
            int coin = record.fromItem.id;
            bool isOver = (coin == (int)CurrencyType.InariCoin || Item.IsNewEventCurrency(coin)) && !running.Contains(coin);
            if (!isOver || !TryExchangeFromCurrency(record.id, out int amount, out var received)) continue;
            taken.Add(Item.Currency(coin, amount));
            given.Add(received);
        }
        return (taken, given);
    }

    /// <summary>Like <see cref="ExchangeAllExpireEventCurrency"/>, for the oldest events, whose coins all become generic ones.</summary>
    public static (List<Item> Taken, List<Item> Given) ExchangeAllExpireEventCurrencyOldVersion()
    {
        (List<Item> taken, List<Item> given) = ([], []);
        if (ConfigController.ConfigCurrencyExchange.GetRecordByKeySearch((int)CurrencyType.GenericCoin) is not { } record) return (taken, given);
        foreach (var coin in RetiredCoins)
        {
            var held = Item.Currency(coin, Holding((int)coin));
            var received = Item.Currency(CurrencyType.GenericCoin, Scale(held.amount, record.Left, record.Right));
            if (received.amount < 1) continue;
            DataInventoryAPI.SubtractItem(held);
            DataInventoryAPI.AddItem(received);
            taken.Add(held);
            given.Add(received);
        }
        return (taken, given);
    }

    static int Holding(int id) => DataAPIController.GetData<int>(DataPath.DIC_CURRENCY_DATA, (CurrencyType)id);

    static int Scale(int amount, int by, int parts) => parts == 0 ? 0 : AmountMath.Fit((long)amount * by / parts);
}
