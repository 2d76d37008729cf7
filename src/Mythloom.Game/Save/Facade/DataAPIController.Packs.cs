using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>How often packs were bought.</summary>
public static partial class DataAPIController
{
    /// <summary>The id of the limited event that sells packs of this kind at present. The events join when the game starts.</summary>
    [Joint]
    public static Func<IAPLimitType, int> EventOfPacks { get; set; } = null!;

    /// <summary>Counted as long as the pack's limit holds: for the day, the week, the event or for ever. Counts lie under the plain product id.</summary>
    public static int GetPackageBought(IAPLimitType iapLimitType, string key) => iapLimitType switch
    {
        IAPLimitType.DAILY => GetDataByRawKey<int, string>(nameof(PlayerData.dailyIAPPackCount), key),
        IAPLimitType.WEEKLY => GetDataByRawKey<int, string>(nameof(PlayerData.weeklyIAPPackCount), key),
        IAPLimitType.LIMITED_EVENT or IAPLimitType.MINI_GAME_LIMITED_EVENT =>
            GetDataByRawKey<int, string>(nameof(PlayerData.productBoughtCount), $"{key}_{EventOfPacks(iapLimitType)}"),
        _ => GetDataByRawKey<int, string>(nameof(PlayerData.productBoughtCount), key),
    };
}
