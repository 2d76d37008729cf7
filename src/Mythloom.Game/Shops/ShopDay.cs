using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Shops;

/// <summary>Daily renewal of the shops, and their notification dots.</summary>
public static class ShopDay
{
    public static void RaiseBadges()
    {
        bool hasDungeons = FeatureUnlockAPI.IS_UNLOCK_DUNGEON;
        DataNotiTrigger.TriggerEventData(NotiType.FreeDailyFeather, DailyGift.Feathers.IsReady);
        DataNotiTrigger.TriggerEventData(NotiType.FreeSpiritNoti, hasDungeons && DailyGift.CardSpirit.IsReady);
        DataNotiTrigger.TriggerEventData(NotiType.DungeonPackNoti, hasDungeons && DungeonPackAPI.CheckNotification());
    }

    /// <summary>Called first in the daily reset, before screens are redrawn.</summary>
    internal static void Begin()
    {
        DailyGift.Feathers.ResetFreeDailyData();
        DailyGift.CardSpirit.ResetFreeDailyData();
        ClassShopAPI.DropOffers();
        DataAPIController.SetData<Dictionary<string, int>>([], nameof(PlayerData.dailyIAPPackCount));
        // The shop's own countdown doesn't notice when the clock is set forward, but the daily reset does.
        CardPackShopAPI.OnFinish();
        RaiseBadges();
    }
}
