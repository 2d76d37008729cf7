using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Shops;

/// <summary>What the shops renew every day, and the dots that tell of it.</summary>
public static class ShopDay
{
    public static void RaiseBadges()
    {
        bool hasDungeons = FeatureUnlockAPI.IS_UNLOCK_DUNGEON;
        DataNotiTrigger.TriggerEventData(NotiType.FreeDailyFeather, DailyGift.Feathers.IsReady);
        DataNotiTrigger.TriggerEventData(NotiType.FreeSpiritNoti, hasDungeons && DailyGift.CardSpirit.IsReady);
        DataNotiTrigger.TriggerEventData(NotiType.DungeonPackNoti, hasDungeons && DungeonPackAPI.CheckNotification());
    }

    /// <summary>Runs in the first round of the daily reset, before screens redraw.</summary>
    internal static void Begin()
    {
        DailyGift.Feathers.ResetFreeDailyData();
        DailyGift.CardSpirit.ResetFreeDailyData();
        ClassShopAPI.DropOffers();
        DataAPIController.SetData<Dictionary<string, int>>([], nameof(PlayerData.dailyIAPPackCount));
        // Its countdown misses a clock that is set forward; the daily reset does not.
        CardPackShopAPI.OnFinish();
        RaiseBadges();
    }
}
