using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>How often packs were bought.</summary>
public static partial class DataAPIController
{
    /// <summary>The id of the limited event that currently sells packs of this kind. Set by the room of the events.</summary>
    [Joint]
    public static Func<IAPLimitType, int> EventOfPacks { get; set; } = null!;

    /// <summary>
    /// Purchases within the period of the pack's limit: the day, the week, the event or for ever. Counts are stored under the plain product id.
    /// </summary>
    public static int GetPackageBought(IAPLimitType iapLimitType, string key)
    {
        var (root, entry) = PackCountOf(iapLimitType, key);
        return GetDataByRawKey<int, string>(root, entry);
    }

    /// <summary>Counts a purchase in total and for the period of the pack's limit.</summary>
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
