using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>How often packs were bought.</summary>
public static partial class DataAPIController
{
    /// <summary>The id of the limited event that sells packs of this kind at present. The events join when the game starts.</summary>
    [Joint]
    public static Func<IAPLimitType, int> EventOfPacks { get; set; } = null!;

    /// <summary>Counted as long as the pack's limit holds: for the day, the week, the event or for ever. Counts lie under the plain product id.</summary>
    public static int GetPackageBought(IAPLimitType iapLimitType, string key)
    {
        var (root, entry) = PackCountOf(iapLimitType, key);
        return GetDataByRawKey<int, string>(root, entry);
    }

    /// <summary>Counts a purchase for the life of the save and for the period of the pack's limit.</summary>
    public static void AddPackageBought(IAPLimitType iapLimitType, string key)
    {
        foreach (var (root, entry) in new[] { PackCountOf(IAPLimitType.ACCOUNT, key), PackCountOf(iapLimitType, key) }.Distinct())
            SetDataByRawKey(GetDataByRawKey<int, string>(root, entry) + 1, root, entry);
    }

    static (string Root, string Entry) PackCountOf(IAPLimitType iapLimitType, string key) => iapLimitType switch
    {
        IAPLimitType.DAILY => (nameof(PlayerData.dailyIAPPackCount), key),
        IAPLimitType.WEEKLY => (nameof(PlayerData.weeklyIAPPackCount), key),
        IAPLimitType.LIMITED_EVENT or IAPLimitType.MINI_GAME_LIMITED_EVENT => (nameof(PlayerData.productBoughtCount), $"{key}_{EventOfPacks(iapLimitType)}"),
        _ => (nameof(PlayerData.productBoughtCount), key),
    };
}
