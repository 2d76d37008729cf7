using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Quests;

/// <summary>The end of a period shows a reward popup, so it waits until the player is at home or looks at the pass.</summary>
public static partial class DungeonPassAPI
{
    const string CountdownKey = DataPath.NEXT_RESET_TIME_DUNGEON_PASS;

    /// <summary>While an end waits: when the next period will end.</summary>
    static DateTime? _timeTemp;

    /// <summary>A period has ended or everything was claimed, and the rewards were seen.</summary>
    public static event Action? FinishPassCallback;

    /// <summary>The shop's tab of the pass is on the screen. The tab sets it.</summary>
    public static bool IsTabShown { get; set; }

    /// <summary>Until the period ends; below 0 while that end waits.</summary>
    public static double SecondsLeft => (NextResetTime - TimerUtility.GetNow()).TotalSeconds;

    static DateTime NextResetTime => DataAPIController.GetData<DateTime>(DataPath.NEXT_RESET_TIME_DUNGEON_PASS);

    static DateTime InAWeek => TimerUtility.GetNow().AddDays(TimerUtility.DAY_PER_WEEK);

    static bool IsAtHome => ViewController.instance is { currentView.index: ViewIndex.HomeView };

    /// <summary>Pays what was not claimed and begins the next period.</summary>
    public static void FinishPass() => FinishPass(_timeTemp ?? InAWeek);

    public static void OnGameResume(double seconds) => CheckFinishPass();

    /// <summary>After a start or a pause. A period that ends at home now keeps its weekday and hour.</summary>
    public static void CheckFinishPass()
    {
        _timeTemp = null;
        if (SecondsLeft <= 0 && IsAtHome) FinishPass(TimerUtility.GetWeekStart(NextResetTime).AddDays(TimerUtility.DAY_PER_WEEK));
        else RegisterClaimEndTimeEvent();
    }

    /// <summary>The countdown is over. Where the period can't end, it asks again at every tick.</summary>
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
        var rewards = Track.TakeAll();
        DataAPIController.SetData(new DungeonPassData.RewardData { nextResetTime = nextEnd }, DataPath.DUNGEON_PASS_REWARD_DATA);
        _timeTemp = null;
        StartCountdown();
        RewardGiver.Give(rewards, RaiseFinished);
    }

    static void StartCountdown() => TimerUtility.AssignTracking(CountdownKey, new(Math.Max(SecondsLeft, 0), RegisterClaimEndTimeEvent));

    static void RaiseFinished() => FinishPassCallback?.Invoke();
}
