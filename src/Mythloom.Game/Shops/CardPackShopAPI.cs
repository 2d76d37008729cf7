using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Shops;

/// <summary>Sells card packs. The stock comes back every seven days, counted from the player's first.</summary>
public static class CardPackShopAPI
{
    const string TimerKey = "reset_pack_shop_timer";

    /// <summary>Raised when a new week has restored the stock.</summary>
    public static event Action? Restocked;

    /// <summary>Seconds until the week ends, calculated from the clock.</summary>
    public static double SecondsLeft => TimerUtility.SECOND_PER_WEEK - (TimerUtility.GetNow() - LastRefresh).TotalSeconds;

    static DateTime LastRefresh => DataAPIController.GetData<DateTime>(DataPath.PACK_SHOP_LAST_REFRESH_TIME);

    /// <summary>A full stock.</summary>
    public static CardPackShopData CreateWeeklyCardPackShopData(DateTime lastRefresh) =>
        new(ConfigController.ConfigCardPackShop.Records.ToDictionary(offer => StringUtility.ToKey(offer.id), offer => offer.amount), lastRefresh);

    public static void Initialize()
    {
        Dispose();
        OnFinish();
        TimerUtility.ON_RESUME.Add(OnGameResume);
    }

    public static void Dispose()
    {
        TimerUtility.ON_RESUME.Remove(OnGameResume);
        TimerUtility.UnAssignTracking(TimerKey);
    }

    public static void OnGameResume(double delta) => OnFinish();

    /// <summary>Restores the stock if the week is over, and restarts the countdown.</summary>
    public static void OnFinish()
    {
        // Not during a battle: losing it would undo the change. The countdown tries again at every tick.
        if (SecondsLeft <= 0 && !DataAPIController.IsUsingTemporaryData)
        {
            DataAPIController.SetData(CreateWeeklyCardPackShopData(TimerUtility.GetWeekStart(LastRefresh)), DataPath.CARD_PACK_SHOP_DATA);
            Restocked?.Invoke();
        }
        TimerUtility.AssignTracking(TimerKey, new(Math.Max(SecondsLeft, 0), OnFinish));
    }

    /// <summary>The offers in the order of the table. An offer that was added during the week has its full stock.</summary>
    public static List<PackShopElementData> GetData()
    {
        var stock = DataAPIController.GetData<Dictionary<string, int>>(DataPath.WEEKLY_CARD_PACK_BOUGHT_COUNT);
        return ConfigController.ConfigCardPackShop.Records.ConvertAll(offer => new PackShopElementData(
            offer, offer.amount < 1 ? -1 : Math.Max(stock.GetValueOrDefault(StringUtility.ToKey(offer.id), offer.amount), 0), CurrencyType.CardSpirit));
    }

    /// <summary>Returns false and changes nothing for an amount of 0, or more than stock and balance allow.</summary>
    /// <param name="item">The reward of an offer.</param>
    public static bool OnBuy(Item item, int amountToBuy)
    {
        if (GetData().Find(offer => offer.Record.id == item.id) is not { } offer || !offer.TryPay(amountToBuy)) return false;
        if (offer.CurrentStack > 0) DataAPIController.SetData(offer.CurrentStack - amountToBuy, DataPath.WEEKLY_CARD_PACK_BOUGHT_COUNT, item.id);
        RewardGiver.Give(offer.Goods(amountToBuy));
        return true;
    }

    /// <param name="timeLeft">Seconds until the week should end.</param>
    [Command("cheat-pack-store-refresh")]
    public static void CheatRefresh(int timeLeft)
    {
        DataAPIController.SetData(TimerUtility.GetNow().AddSeconds((double)timeLeft - TimerUtility.SECOND_PER_WEEK), DataPath.PACK_SHOP_LAST_REFRESH_TIME);
        OnFinish();
    }
}
