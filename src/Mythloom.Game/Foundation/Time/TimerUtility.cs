using R3;

namespace Mythloom.Game.Foundation;

/// <summary>A countdown that a service keeps under its key.</summary>
public sealed class TimeListenerParam(double time, Action? onFinish)
{
    /// <summary>Seconds left.</summary>
    public double time = time;

    public readonly Action? onFinish = onFinish;
}

/// <summary>
/// The game's one clock: the date, always in UTC, and a tick each second that drives all countdowns of the services. Nothing here is
/// saved; the services keep their end times and bring their countdowns along anew.
/// </summary>
public static partial class TimerUtility
{
    public const int DAY_PER_WEEK = 7;
    public const int SECOND_PER_WEEK = 604800;
    public const int SECOND_PER_DAY = 86400;
    public const int SECOND_PER_HOUR = 3600;
    public const int SECOND_PER_MINUTE = 60;

    static readonly Dictionary<string, TimeListenerParam> TIME_TRACKER = [];
    static readonly List<string> Expired = [];
    static IDisposable? _tickCounter, _scaleObserver;
    static DateTime? _stillSince;
    static ITimerHelper? _root;

    /// <summary>Seconds until the next week begins, counted from the start in whole days.</summary>
    public static double NEW_WEEK_TIME { get; set; }

    /// <summary>Seconds that passed without ticks, because the game was paused or time stood still. Keyed countdowns don't know of them yet.</summary>
    public static GameEvent<double> ON_RESUME { get; } = new();

    /// <summary>At every tick, with the new <see cref="NEW_WEEK_TIME"/>.</summary>
    public static GameEvent<double> OnUpdateWeekTime { get; } = new();

    /// <summary>At the end of every tick, with its seconds: the time to begin a new week, and for energy and keys to grow back.</summary>
    public static GameEvent<double> OnTick { get; } = new();

    public static DateTime GetNow() => Clock.UtcNow;

    public static DateTime GetRelativeTime(DateTime time) => time;

    /// <summary>Moves the date forward to the weekday, by no day if it has it already; the time of day stays.</summary>
    public static DateTime GetNextWeekday(DateTime start, DayOfWeek day) => start.AddDays((day - start.DayOfWeek + DAY_PER_WEEK) % DAY_PER_WEEK);

    /// <summary>The start of the present week, for weeks that are counted from a moment in the past.</summary>
    public static DateTime GetWeekStart(DateTime firstStart) => firstStart.AddDays((GetNow() - firstStart).Days / DAY_PER_WEEK * DAY_PER_WEEK);

    /// <summary>Starts the tick, anew if it runs already. Countdowns stay.</summary>
    public static void SetupGlobalTimer()
    {
        Log.Information("Init timer");
        var now = GetNow();
        NEW_WEEK_TIME = (GetNextWeekday(now, DayOfWeek.Monday) - now).TotalSeconds;
        _tickCounter?.Dispose();
        _tickCounter = Observable.Interval(TimeSpan.FromSeconds(1)).Subscribe(static _ => Tick(1));
        _scaleObserver?.Dispose();
        _stillSince = null;
        _scaleObserver = Observable.EveryUpdate().Subscribe(static _ => WatchTimeScale());
        Window.Resumed -= OnResume;
        Window.Resumed += OnResume;
    }

    /// <summary>Stops the tick and forgets every countdown and listener. The services bring theirs along again with the next save.</summary>
    public static void DisposeTimer()
    {
        _tickCounter?.Dispose();
        _scaleObserver?.Dispose();
        Window.Resumed -= OnResume;
        TIME_TRACKER.Clear();
        ON_RESUME.Clear();
        OnUpdateWeekTime.Clear();
        OnTick.Clear();
    }

    /// <summary>Tracks a countdown in place of any other under the key, and answers the key; an empty one when its time is over already.</summary>
    public static string AssignTracking(string key, TimeListenerParam timeParam)
    {
        if (timeParam.time < 0) return "";
        TIME_TRACKER[key] = timeParam;
        return key;
    }

    /// <summary>As <see cref="AssignTracking"/>, but a tracked countdown also takes a time that is over; it then ends with the next tick.</summary>
    public static string ResignTrackingTime(string key, TimeListenerParam timeParam)
    {
        if (!TIME_TRACKER.ContainsKey(key)) return AssignTracking(key, timeParam);
        TIME_TRACKER[key] = timeParam;
        return key;
    }

    public static void UnAssignTracking(string key) => TIME_TRACKER.Remove(key);

    /// <summary>Seconds left: -1 without a key, and more than anyone can wait when nothing is tracked under it.</summary>
    public static double GetCurrentTime(string? key)
    {
        if (string.IsNullOrEmpty(key)) return -1;
        return TIME_TRACKER.TryGetValue(key, out var tracked) ? tracked.time : double.MaxValue;
    }

    /// <summary>Takes seconds from a tracked countdown.</summary>
    public static void OffsetTimeIndex(string key, double seconds)
    {
        if (TIME_TRACKER.TryGetValue(key, out var tracked)) tracked.time -= seconds;
    }

    /// <summary>Runs the short countdowns that labels show. It outlives the scenes.</summary>
    public static ITimerHelper GetTimer()
    {
        if (_root is not TimerHelper { Active: true }) _root = Stage.Root.Add(new TimerHelper { Name = "----TimerHelper----", Kept = true });
        return _root;
    }

    public static void Tick(double seconds)
    {
        NEW_WEEK_TIME -= seconds;
        foreach (var (key, tracked) in TIME_TRACKER)
        {
            tracked.time -= seconds;
            if (tracked.time <= 0) Expired.Add(key);
        }
        for (int i = 0; i < Expired.Count; i++)
        {
            // Gone before it is told, so that whoever hears of it can track the key again. An earlier one may have taken it away.
            if (TIME_TRACKER.Remove(Expired[i], out var over)) Log.Guard(static over => over.onFinish?.Invoke(), over, $"Countdown {Expired[i]}");
        }
        Expired.Clear();
        if (NEW_WEEK_TIME <= 0) NEW_WEEK_TIME += SECOND_PER_WEEK;
        OnUpdateWeekTime.Raise(NEW_WEEK_TIME);
        OnTick.Raise(seconds);
    }

    /// <summary>Catches up on seconds in which nothing ticked.</summary>
    static void OnResume(double delta)
    {
        // Told now, so not once more when time goes on.
        _stillSince += TimeSpan.FromSeconds(delta);
        NEW_WEEK_TIME -= delta;
        ON_RESUME.Raise(delta);
    }

    /// <summary>The tick stands still with the game's time, but the dates on which everything ends don't.</summary>
    static void WatchTimeScale()
    {
        if (Clock.TimeScale == 0)
        {
            _stillSince ??= GetNow();
        }
        else if (_stillSince is { } since)
        {
            _stillSince = null;
            OnResume(Math.Max((GetNow() - since).TotalSeconds, 0));
        }
    }
}
