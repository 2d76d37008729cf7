using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Quests;

/// <summary>
/// The pass that is filled by the points of daily quests. Its weeks are counted from the creation of the save; unclaimed rewards are paid when one ends.
/// </summary>
public static class WeeklyPassAPI
{
    public const string RESET_WEEKLY_PASS_KEY = "reset_weekly_pass_timer";

    /// <summary>Raised when a new week may have begun.</summary>
    public static event Action? OnResetWeeklyPassEvent;

    public static PassTrack Track => new FlaggedPassTrack(DataPath.WEEKLY_PASS_DATA, ConfigController.ConfigWeeklyPass,
        static () => DataAPIController.GetData<int>(DataPath.WEEKLY_PASS_POINT));

    /// <summary>Seconds until the end of the week, based on the current date.</summary>
    public static double SecondsLeft => (StartTime.AddDays(TimerUtility.DAY_PER_WEEK) - TimerUtility.GetNow()).TotalSeconds;

    /// <summary>Whether rewards were paid at the end of a week that the player has not seen yet.</summary>
    public static bool HasPendingReward => Unshown.items.Count > 0;

    static DateTime StartTime => DataAPIController.GetData<DateTime>(DataPath.WEEKLY_PASS_START_TIME);

    static UnshownRewards Unshown => DataAPIController.GetData<UnshownRewards>(DataPath.WEEKLY_PASS_UNSHOWN_REWARDS);

    public static void Initialize()
    {
        Dispose();
        RollWeek();
        TimerUtility.ON_RESUME.Add(OnGameResume);
        // The countdown does not notice if the clock is set forward, but the daily reset does.
        QuestnAchievementController.OnResetDataDailyQuestEvent += OnFinish;
    }

    public static void Dispose()
    {
        TimerUtility.ON_RESUME.Remove(OnGameResume);
        QuestnAchievementController.OnResetDataDailyQuestEvent -= OnFinish;
        TimerUtility.UnAssignTracking(RESET_WEEKLY_PASS_KEY);
    }

    public static void OnGameResume(double seconds) => OnFinish();

    public static void OnFinish()
    {
        RollWeek();
        OnResetWeeklyPassEvent?.Invoke();
    }

    public static bool OnClaimReward(int index, bool isPremium) => Track.TryClaim(index, isPremium);

    /// <param name="normalIndex">The rows whose normal reward was paid.</param>
    /// <param name="premium">The rows whose premium reward was paid.</param>
    /// <param name="nextIndex">The first row that is not reached, or the number of rows.</param>
    public static bool OnClaimAllReward(out List<int> normalIndex, out List<int> premium, out int nextIndex)
    {
        var open = Track.Claimable().ToLookup(reward => reward.IsPremium, reward => reward.Index);
        normalIndex = [.. open[false]];
        premium = [.. open[true]];
        nextIndex = Track.ReachedRows;
        return Track.TryClaimAll();
    }

    /// <summary>The rewards that were paid at the end of a week and not shown yet. They are returned only once, so call it when they are shown.</summary>
    public static (bool IsAny, List<Item> Items, List<GachaResultData> Results) TakePendingReward()
    {
        var pending = Unshown;
        if (pending.items.Count > 0) DataAPIController.SetData(new UnshownRewards(), DataPath.WEEKLY_PASS_UNSHOWN_REWARDS);
        return (pending.items.Count > 0, pending.items, pending.results);
    }

    /// <summary>The first row with a reward to claim; if there is none, the first that is not reached.</summary>
    [UnusedByGame]
    public static (bool CanClaim, int Index) GetLowestRewardIndex() => Track.FirstClaimable is >= 0 and int index ? (true, index) : (false, Track.ReachedRows);

    static void RollWeek()
    {
        // During a battle, the countdown tries again at every tick, because a lost battle would undo the payment.
        if (SecondsLeft <= 0 && !DataAPIController.IsUsingTemporaryData)
        {
            var unshown = CollectAllRewardForNewWeek();
            var next = DataPlayerAchievementAPI.CreateNewWeeklyPassData(TimerUtility.GetWeekStart(StartTime));
            next.unshownRewards = unshown;
            DataAPIController.SetData(next, DataPath.WEEKLY_PASS_DATA);
        }
        TimerUtility.AssignTracking(RESET_WEEKLY_PASS_KEY, new(Math.Max(SecondsLeft, 0), OnFinish));
    }

    /// <summary>Returns what the next week has to keep for the player to see.</summary>
    static UnshownRewards CollectAllRewardForNewWeek()
    {
        if (Track.ClaimAll() is not [_, ..] rewards) return Unshown;
        var granted = ItemCollectionExtensions.FullConvertThenAdd(rewards);
        DataInventoryAPI.AddItems(granted.Items);
        return Unshown.With(granted);
    }
}
