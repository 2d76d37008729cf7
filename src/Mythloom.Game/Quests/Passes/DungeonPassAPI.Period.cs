using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Quests;

/// <summary>A reward popup appears at the end of a period, so the end is delayed until the player is at home or looks at the pass.</summary>
public static partial class DungeonPassAPI
{
    const string CountdownKey = DataPath.NEXT_RESET_TIME_DUNGEON_PASS;

    /// <summary>The end of the next period, while the end of the current one is delayed.</summary>
    static DateTime? _timeTemp;

    /// <summary>Raised when a period has ended or everything was claimed, after the player has seen the rewards.</summary>
    public static event Action? FinishPassCallback;

    /// <summary>Whether the shop shows the tab of the pass. Set by the tab.</summary>
    public static bool IsTabShown { get; set; }

    /// <summary>Seconds until the period ends; negative while its end is delayed.</summary>
    public static double SecondsLeft => (NextResetTime - TimerUtility.GetNow()).TotalSeconds;

    static DateTime NextResetTime => DataAPIController.GetData<DateTime>(DataPath.NEXT_RESET_TIME_DUNGEON_PASS);

    static DateTime InAWeek => TimerUtility.GetNow().AddDays(TimerUtility.DAY_PER_WEEK);

    static bool IsAtHome => ViewController.instance is { currentView.index: ViewIndex.HomeView };

    /// <summary>Pays unclaimed rewards and begins the next period.</summary>
    public static void FinishPass() => FinishPass(_timeTemp ?? InAWeek);

    public static void OnGameResume(double seconds)
    {
        // The keys that have regrown during the pause come first. Beside those of the pass, there may be no room for them.
        DungeonGenerateKeyAPI.LoadKey(seconds);
        CheckFinishPass();
    }

    /// <summary>Called after a start or a pause. A period that ends at home now keeps its weekday and time of day.</summary>
    public static void CheckFinishPass()
    {
        _timeTemp = null;
        if (SecondsLeft <= 0 && IsAtHome) FinishPass(TimerUtility.GetWeekStart(NextResetTime).AddDays(TimerUtility.DAY_PER_WEEK));
        else RegisterClaimEndTimeEvent();
    }

    /// <summary>Called when the countdown is over. If the period can't end yet, it tries again at every tick.</summary>
    public static void RegisterClaimEndTimeEvent()
    {
        if (SecondsLeft > 0) StartCountdown();
        else if (IsAtHome) FinishPass();
        else if (IsTabShown) FinishPass(InAWeek);
        else
        {
            _timeTemp ??= InAWeek;
            StartCountdown();
        }
    }

    static void FinishPass(DateTime nextEnd)
    {
        var rewards = Track.ClaimAll();
        DataAPIController.SetData(new DungeonPassData.RewardData { nextResetTime = nextEnd }, DataPath.DUNGEON_PASS_REWARD_DATA);
        _timeTemp = null;
        StartCountdown();
        RewardGiver.Give(rewards, RaiseFinished);
    }

    static void StartCountdown() => TimerUtility.AssignTracking(CountdownKey, new(Math.Max(SecondsLeft, 0), RegisterClaimEndTimeEvent));

    static void RaiseFinished() => FinishPassCallback?.Invoke();
}
