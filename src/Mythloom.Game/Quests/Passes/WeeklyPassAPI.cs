using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Quests;

/// <summary>The track that the points of daily quests fill. Its weeks count from the creation of the save; unclaimed rewards are paid when one ends.</summary>
public static class WeeklyPassAPI
{
    public const string RESET_WEEKLY_PASS_KEY = "reset_weekly_pass_timer";

    /// <summary>The week may have changed.</summary>
    public static event Action? OnResetWeeklyPassEvent;

    public static PassTrack Track => new FlaggedPassTrack(DataPath.WEEKLY_PASS_DATA, ConfigController.ConfigWeeklyPass,
        static () => DataAPIController.GetData<int>(DataPath.WEEKLY_PASS_POINT));

    /// <summary>Until the week ends, by the clock.</summary>
    public static double SecondsLeft => (StartTime.AddDays(TimerUtility.DAY_PER_WEEK) - TimerUtility.GetNow()).TotalSeconds;

    static DateTime StartTime => DataAPIController.GetData<DateTime>(DataPath.WEEKLY_PASS_START_TIME);

    static Session Now => ServiceSession.Of<Session>();

    public static void Initialize()
    {
        Dispose();
        RollWeek();
        TimerUtility.ON_RESUME.Add(OnGameResume);
        // The countdown misses a clock that is set forward; the daily reset does not.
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
        (normalIndex, premium, nextIndex) = ([.. open[false]], [.. open[true]], Track.ReachedRows);
        return Track.TryClaimAll();
    }

    /// <summary>What the end of a week has paid and nobody has shown yet; it is handed out once.</summary>
    public static (bool IsAny, List<Item> Items, List<GachaResultData> Results) TakePendingReward()
    {
        var (items, results) = Now.PendingReward;
        Now.PendingReward = ([], []);
        return (items.Count > 0, items, results);
    }

    /// <summary>The first row with a reward to claim; without one, the first that is not reached.</summary>
    public static (bool CanClaim, int Index) GetLowestRewardIndex() => Track.FirstClaimable is >= 0 and int index ? (true, index) : (false, Track.ReachedRows);

    static void RollWeek()
    {
        // In a battle the countdown asks again at every tick: losing it would take back what the week paid.
        if (SecondsLeft <= 0 && !DataAPIController.IsUsingTemporaryData)
        {
            CollectAllRewardForNewWeek();
            DataAPIController.SetData(DataPlayerAchievementAPI.CreateNewWeeklyPassData(TimerUtility.GetWeekStart(StartTime)), DataPath.WEEKLY_PASS_DATA);
        }
        TimerUtility.AssignTracking(RESET_WEEKLY_PASS_KEY, new(Math.Max(SecondsLeft, 0), OnFinish));
    }

    static void CollectAllRewardForNewWeek()
    {
        if (Track.TakeAll() is not [_, ..] rewards) return;
        Now.PendingReward = ItemCollectionExtensions.FullConvertThenAdd(rewards);
        DataInventoryAPI.AddItems(Now.PendingReward.Items);
    }

    sealed class Session
    {
        public (List<Item> Items, List<GachaResultData> Results) PendingReward { get; set; } = ([], []);
    }
}
