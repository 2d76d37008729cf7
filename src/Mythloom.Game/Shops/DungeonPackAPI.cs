using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Shops;

/// <summary>Three permanent packs for the dungeons, each of which gives one item a day.</summary>
public static class DungeonPackAPI
{
    const string Times = $"{nameof(PlayerData.dungeonPackCountdownData)}/{nameof(DungeonPackCountdownData.timeReceived)}";

    public static readonly string[] ProductIDs = ["dungeon_pack_1", "dungeon_pack_2", "dungeon_pack_3"];

    /// <summary>The record's <see cref="IAPRecord.ingameItemPrice"/> is the daily item. Null if the catalogue has no such pack.</summary>
    public static IAPRecord? RecordOf(int packIndex) =>
        ConfigController.ConfigIAP.Records.Find(pack => pack.productID == ProductIDs.ElementAtOrDefault(packIndex));

    public static bool IsAllowReceiveDailyReward(int packIndex) =>
        RecordOf(packIndex) != null && TimerUtility.GetNow() > DataAPIController.GetData<DateTime[]>(Times).ElementAtOrDefault(packIndex);

    public static bool CheckNotification() => Enumerable.Range(0, ProductIDs.Length).Any(IsAllowReceiveDailyReward);

    /// <summary>Returns false if there is no such pack or today's item was claimed already.</summary>
    public static bool ClaimDailyReward(int packIndex)
    {
        if (!IsAllowReceiveDailyReward(packIndex)) return false;
        var times = DataAPIController.GetData<DateTime[]>(Times);
        Array.Resize(ref times, ProductIDs.Length);
        times[packIndex] = TimerUtility.GetNow().AddDays(1).Date;
        DataAPIController.SetData(times, Times);
        RewardGiver.Give(RecordOf(packIndex)!.ingameItemPrice);
        ShopDay.RaiseBadges();
        return true;
    }
}
