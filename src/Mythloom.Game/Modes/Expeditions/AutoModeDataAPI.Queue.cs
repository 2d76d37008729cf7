using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

// The progress of the queue over time. The saved date determines it; the countdowns only trigger a check.
public static partial class AutoModeDataAPI
{
    public const string DEFAULT_TIME_ID = "auto_mode_go_next", DEFAULT_FINISH_TIME_ID = "auto_mode_finish";

    /// <summary>Raised when a run has ended or started, with its index, hero and new state. The save is already updated.</summary>
    public static event Action<int, int, AutoRunState>? OnRunStateChanged;

    /// <summary>The key of the countdown to the end of the current run; empty while it isn't running.</summary>
    [UnusedByGame]
    public static string TIMER_ID => ServiceSession.Of<Countdowns>().Next;

    /// <summary>The key of the countdown to the end of the whole queue; empty while it isn't running.</summary>
    [UnusedByGame]
    public static string FINISH_TIMER_ID => ServiceSession.Of<Countdowns>().Finish;

    public static TimeSpan Duration => TimeSpan.FromMinutes(AutoModeData.GetTimeInMinRequiredToComplete());

    /// <summary>Seconds until the current run ends; 0 if there is none.</summary>
    public static double SecondsToNext => SecondsTo(Data.nextQueueTime);

    /// <summary>Seconds until the last run of the queue ends; 0 if there is none.</summary>
    public static double SecondsToFinish => SecondsTo(EndOfQueue(Data));

    /// <summary>Updates the runs and starts the countdowns, so that they progress during the game.</summary>
    public static void ActiveCheck()
    {
        UnRegisteringExploringTime();
        if (CheckState() <= 0) return;
        var countdowns = ServiceSession.Of<Countdowns>();
        countdowns.Next = TimerUtility.AssignTracking(DEFAULT_TIME_ID, new(SecondsToNext, ActiveCheck));
        countdowns.Finish = TimerUtility.AssignTracking(DEFAULT_FINISH_TIME_ID, new(SecondsToFinish, null));
    }

    public static void UnRegisteringExploringTime() => ServiceSession.Of<Countdowns>().Disarm();

    /// <summary>Ends the runs whose time is over. Each following run started when the one before ended. Returns the seconds until the next end.</summary>
    public static double CheckState()
    {
        if (!FeatureUnlockAPI.IS_UNLOCK_AUTO_MODE || Data.nextQueueTime == default) return 0;
        var (data, now) = (Data.Clone(), TimerUtility.GetNow());
        List<int> changed = [];
        int index = data.runs.FindIndex(run => !run.IsFinished);
        while (index >= 0 && data.nextQueueTime <= now)
        {
            var run = data.runs[index];
            run.state = AutoModeRun.CalculateResult(GetSuccessRate(run.diffLevel, run.itemIDUsed));
            changed.Add(index);
            index = data.runs.FindIndex(next => !next.IsFinished);
            if (index >= 0) data.nextQueueTime = data.runs[index].Start(data.nextQueueTime);
        }
        if (index < 0) data.nextQueueTime = default;
        else if (changed.Count > 0) changed.Add(index);
        if (data.nextQueueTime != Data.nextQueueTime || EndOfQueue(data) != Data.finishedTime) Store(data);
        foreach (int at in changed) OnRunStateChanged?.Invoke(at, data.runs[at].idCharacter, data.runs[at].state);
        return SecondsToNext;
    }

    static void Store(AutoModeData data)
    {
        data.finishedTime = EndOfQueue(data);
        DataAPIController.SetData(data, DataPath.AUTO_MODE_DATA);
        ExpeditionBadge.Raise();
        OnChanged?.Invoke();
    }

    static DateTime EndOfQueue(AutoModeData data) =>
        data.nextQueueTime == default ? default : data.nextQueueTime + Duration * data.runs.Count(run => run.state == AutoRunState.INQUEUE);

    static double SecondsTo(DateTime time) => Math.Max((time - TimerUtility.GetNow()).TotalSeconds, 0);

    sealed class Countdowns : ISessionMemory, IDisposable
    {
        IDisposable? _resumes;

        public string Next { get; set; } = "";

        public string Finish { get; set; } = "";

        public void Listen() => _resumes ??= TimerUtility.ON_RESUME.Subscribe(static _ => ActiveCheck());

        public void Disarm()
        {
            TimerUtility.UnAssignTracking(Next);
            TimerUtility.UnAssignTracking(Finish);
            Next = Finish = "";
        }

        /// <summary>A run that ended during the battle must end again.</summary>
        public void OnBattleUndone()
        {
            if (Next.Length > 0) ActiveCheck();
        }

        public void Dispose()
        {
            Disarm();
            _resumes?.Dispose();
        }
    }
}
