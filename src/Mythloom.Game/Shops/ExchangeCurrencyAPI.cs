using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Shops;

/// <summary>Changes one currency into another, or into shards, by the rates of the exchange table. Fractions are lost.</summary>
public static class ExchangeCurrencyAPI
{
    /// <summary>Events whose coins became generic ones before coins had rates of their own.</summary>
    static readonly CurrencyType[] RetiredCoins = [CurrencyType.ChinaCoin, CurrencyType.NorseCoin, CurrencyType.AztecCoin];

    /// <summary>The coins of the events that are on, which must stay coins. The events join when the game starts; until then none has ended.</summary>
    [Joint]
    public static Func<IReadOnlyCollection<int>> CoinsOfRunningEvents { get; set; } = null!;

    /// <summary>What so many of the other thing cost.</summary>
    public static int ExchangeToItem(ConfigCurrencyExchangeRecord record, int amount) => Scale(amount, record.Left, record.Right);

    public static bool TryExchangeToItem(ConfigCurrencyExchangeRecord record, int multiplier)
    {
        int cost = ExchangeToItem(record, multiplier);
        if (multiplier < 1 || Holding(record.fromItem.id) < cost) return false;
        DataInventoryAPI.SubtractCurrency(record.fromItem.id, cost);
        DataInventoryAPI.AddItem(new(record.toItem.itemType, record.toItem.id, multiplier));
        return true;
    }

    /// <summary>Changes everything the player has of a currency, unless it is too little for anything.</summary>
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

    /// <summary>How many of the other thing all of this currency would buy.</summary>
    public static int GetMaxExchangeable(Item fromItem) =>
        fromItem.itemType == ItemType.Currency && ConfigController.ConfigCurrencyExchange.GetRecordByKeySearch(fromItem.id) is { } record
            ? Scale(Holding(fromItem.id), record.Right, record.Left)
            : 0;

    /// <summary>Changes the coins of events that are over. Returns what was taken and what was given for it.</summary>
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

    /// <summary>The same for the oldest events, whose coins all become generic ones.</summary>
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

    static int Scale(int amount, int by, int parts) => parts == 0 ? 0 : (int)Math.Min((long)amount * by / parts, int.MaxValue);
}
