using R3;

namespace Mythloom.Game.Foundation;

/// <summary>A countdown that a service registers under its key.</summary>
public sealed class TimeListenerParam(double time, Action? onFinish)
{
    /// <summary>Seconds left.</summary>
    public double time = time;

    public readonly Action? onFinish = onFinish;
}

/// <summary>
/// The game's one clock: the date, always in UTC, and a tick each second that drives all countdowns of the services. Nothing here is saved; the services store
/// their end times and register their countdowns again after loading.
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

    /// <summary>The date up to which ticks and reported pauses have counted.</summary>
    static DateTime _counted;

    static ITimerHelper? _root;

    /// <summary>Seconds until the next week begins, counted from the start in whole days.</summary>
    public static double NEW_WEEK_TIME { get; set; }

    /// <summary>
    /// Raised with the seconds that passed without ticks, because the game was paused or time stood still. The registered countdowns have not been reduced by
    /// them.
    /// </summary>
    public static GameEvent<double> ON_RESUME { get; } = new();

    /// <summary>Raised at every tick, with the new <see cref="NEW_WEEK_TIME"/>.</summary>
    public static GameEvent<double> OnUpdateWeekTime { get; } = new();

    /// <summary>Raised at the end of every tick, with its seconds. Listeners begin a new week or regrow energy and keys.</summary>
    public static GameEvent<double> OnTick { get; } = new();

    public static DateTime GetNow() => Clock.UtcNow;

    [UnusedByGame]
    public static DateTime GetRelativeTime(DateTime time) => time;

    /// <summary>The next date with this weekday, which may be the start itself; the time of day stays.</summary>
    public static DateTime GetNextWeekday(DateTime start, DayOfWeek day) => start.AddDays((day - start.DayOfWeek + DAY_PER_WEEK) % DAY_PER_WEEK);

    /// <summary>The start of the current week, for weeks that are counted from a moment in the past.</summary>
    public static DateTime GetWeekStart(DateTime firstStart) => firstStart.AddDays((GetNow() - firstStart).Days / DAY_PER_WEEK * DAY_PER_WEEK);

    /// <summary>Starts the tick, or restarts it if it is running. Countdowns stay.</summary>
    public static void SetupGlobalTimer()
    {
        Log.Information("Init timer");
        var now = GetNow();
        NEW_WEEK_TIME = (GetNextWeekday(now, DayOfWeek.Monday) - now).TotalSeconds;
        _counted = now;
        _tickCounter?.Dispose();
        _tickCounter = Observable.Interval(TimeSpan.FromSeconds(1)).Subscribe(static _ => OnSecond());
        _scaleObserver?.Dispose();
        _stillSince = null;
        _scaleObserver = Observable.EveryUpdate().Subscribe(static _ => WatchTimeScale());
        Window.Resumed -= OnResume;
        Window.Resumed += OnResume;
    }

    /// <summary>Stops the tick and removes every countdown and listener. The services register theirs again with the next save.</summary>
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

    /// <summary>Registers a countdown, replacing any other under the key, and returns the key; empty if its time is over already.</summary>
    public static string AssignTracking(string key, TimeListenerParam timeParam)
    {
        if (timeParam.time < 0) return "";
        TIME_TRACKER[key] = timeParam;
        return key;
    }

    /// <summary>Like <see cref="AssignTracking"/>, but a registered countdown can also get a time that is over; it then ends with the next tick.</summary>
    public static string ResignTrackingTime(string key, TimeListenerParam timeParam)
    {
        if (!TIME_TRACKER.ContainsKey(key)) return AssignTracking(key, timeParam);
        TIME_TRACKER[key] = timeParam;
        return key;
    }

    public static void UnAssignTracking(string key) => TIME_TRACKER.Remove(key);

    /// <summary>Seconds left: -1 without a key, and a very large number if nothing is registered under it.</summary>
    public static double GetCurrentTime(string? key)
    {
        if (string.IsNullOrEmpty(key)) return -1;
        return TIME_TRACKER.TryGetValue(key, out var tracked) ? tracked.time : double.MaxValue;
    }

    /// <summary>Takes seconds from a registered countdown.</summary>
    [UnusedByGame]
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
            // Removed before its callback runs, which may register the key again. An earlier callback may have removed it already.
            if (TIME_TRACKER.Remove(Expired[i], out var over)) Log.CallSafely(static over => over.onFinish?.Invoke(), over, $"Countdown {Expired[i]}");
        }
        Expired.Clear();
        if (NEW_WEEK_TIME <= 0) NEW_WEEK_TIME += SECOND_PER_WEEK;
        OnUpdateWeekTime.Raise(NEW_WEEK_TIME);
        OnTick.Raise(seconds);
    }

    static void OnSecond()
    {
        // If time has just continued, its pause is reported first, or the tick would count it too.
        WatchTimeScale();
        Tick(SecondsSinceLastTick());
    }

    /// <summary>Usually 1. The game's time leaves out most of a long frame; without these seconds, things would end and regrow later than their date.</summary>
    static double SecondsSinceLastTick()
    {
        var now = GetNow();
        double passed = Math.Max(Math.Floor((now - _counted).TotalSeconds), 1);
        _counted = _counted.AddSeconds(passed);
        if (_counted > now) _counted = now;
        return passed;
    }

    /// <summary>Accounts for seconds in which there were no ticks.</summary>
    static void OnResume(double delta)
    {
        _counted = _counted.AddSeconds(delta);
        // These seconds are reported now, and must not be reported again when time continues.
        _stillSince += TimeSpan.FromSeconds(delta);
        NEW_WEEK_TIME -= delta;
        ON_RESUME.Raise(delta);
    }

    /// <summary>The tick stops with the game's time, but the dates at which things end do not.</summary>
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
