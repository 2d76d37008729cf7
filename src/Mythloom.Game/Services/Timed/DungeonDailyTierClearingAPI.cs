using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>The first dungeons of a day pay more, at the highest tier that the player has unlocked and at the last of all.</summary>
public static class DungeonDailyTierClearingAPI
{
    public const int VERSION = 1;

    static readonly string Timer = DataPath.DUNGEON_DAILY_TIER_CLEARING_DATA_NEXT_RESET_TIME;

    /// <summary>Raised with the new count.</summary>
    public static event Action<int>? OnClearedQuantityChanged;

    public static event Action? OnUnlocked;

    /// <summary>The remaining dungeons with a bonus today.</summary>
    public static int LeftToday => Math.Max(0, ConfigController.DungeonConfig.DailyTierClearing.clearedQuantityEachDay - GetCurrentData().clearedQuantity);

    static DateTime NextReset => DataAPIController.GetData<DateTime>(DataPath.DUNGEON_DAILY_TIER_CLEARING_DATA_NEXT_RESET_TIME);

    [UnusedByGame]
    public static void Initialize() { }

    /// <summary>Begins the current day if necessary, and counts down to the next while there are listeners.</summary>
    public static void StartTrackingTime()
    {
        if (DataAPIController.GetData<int>(DataPath.DUNGEON_DAILY_TIER_CLEARING_DATA_VERSION) != VERSION) Store(DungeonDailyTierClearingData.Create());
        var now = TimerUtility.GetNow();
        if (now >= NextReset)
        {
            // Keeps the time of day.
            var next = NextReset.AddDays(Math.Floor((now - NextReset).TotalDays) + 1);
            BeginDay(next);
        }
        CountDown();
        TimerUtility.ON_RESUME.Remove(OnGameResume);
        TimerUtility.ON_RESUME.Add(OnGameResume);
    }

    public static void StopTrackingTime()
    {
        TimerUtility.UnAssignTracking(Timer);
        TimerUtility.ON_RESUME.Remove(OnGameResume);
    }

    public static void Dispose() => StopTrackingTime();

    public static void RegisterClaimEndTimeEvent()
    {
        BeginDay(TimerUtility.GetNow().AddDays(1));
        CountDown();
    }

    public static void OnGameResume(double delta)
    {
        if (TimerUtility.GetNow() >= NextReset) BeginDay(TimerUtility.GetNow().AddDays(1));
        CountDown();
    }

    public static DungeonDailyTierClearingData GetCurrentData() =>
        DataAPIController.GetData<DungeonDailyTierClearingData>(DataPath.DUNGEON_DAILY_TIER_CLEARING_DATA);

    [Command("dungeon.daily-tier-clearing.cleared-quantity.set")]
    public static void SetClearedQuantity(int quantity)
    {
        var data = GetCurrentData();
        data.clearedQuantity = quantity;
        Store(data);
        OnClearedQuantityChanged?.Invoke(quantity);
    }

    /// <summary>Whether a dungeon of this tier would currently pay more.</summary>
    public static bool HasBonusTierClearingRewards(int tier)
    {
        if (!FeatureUnlockAPI.IS_UNLOCK_DUNGEON_DAILY_TIER_CLEARING) return false;
        if (tier < ConfigController.ConfigMechanicUnlockRequirement.dungeonTierToUnlockDungeonDailyTierClearing) return false;
        var dungeon = ConfigController.DungeonConfig;
        bool isDeepest = tier == DungeonModeDataAPI.GetCurrentDungeonModeData().highestUnlockedTier || tier == dungeon.Tier.Records.LastOrDefault()?.tier;
        return isDeepest && GetCurrentData().clearedQuantity < dungeon.DailyTierClearing.clearedQuantityEachDay;
    }

    public static void OnUnlockChanged() => OnUnlocked?.Invoke();

    static void Store(DungeonDailyTierClearingData data) => DataAPIController.SetData(data, DataPath.DUNGEON_DAILY_TIER_CLEARING_DATA);

    static void BeginDay(DateTime end)
    {
        Store(DungeonDailyTierClearingData.Create(end));
        OnClearedQuantityChanged?.Invoke(0);
    }

    static void CountDown() => TimerUtility.ResignTrackingTime(Timer, new((NextReset - TimerUtility.GetNow()).TotalSeconds, RegisterClaimEndTimeEvent));
}
