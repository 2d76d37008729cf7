namespace Mythloom.Engine;

/// <summary>
/// The time of the current frame. Game time runs at <see cref="TimeScale"/> and stops at 0; real time always runs. Neither includes the time during which the
/// game was paused. The date is read once per frame.
/// </summary>
public static class Clock
{
    /// <summary>The most time that a frame can count, so that a slow frame does not skip an animation.</summary>
    const double LongestFrame = 0.1;

    /// <summary>A time span ends in the first frame at or after its end, with this tolerance.</summary>
    internal const double Tolerance = 0.0001;

    /// <summary>A system whose date is even further behind had a wrong date before, and it would take too long to wait for it.</summary>
    static readonly TimeSpan LongestWait = TimeSpan.FromDays(1);

    /// <summary>Before the first release. Only a system that has lost its date shows such a time.</summary>
    static readonly DateTime Earliest = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    static DateTime? _utcNow;
    static DateTime _systemDate;

    /// <summary>Seconds of game time since the start.</summary>
    public static double Time { get; private set; }

    /// <summary>Seconds of real time since the start.</summary>
    public static double RealTime { get; private set; }

    /// <summary>Seconds of game time that this frame adds.</summary>
    public static float Delta { get; private set; }

    /// <summary>Seconds of real time that this frame adds.</summary>
    public static float RealDelta { get; private set; }

    public static float TimeScale { get; set; } = 1;

    /// <summary>The number of the current frame; 0 before the first.</summary>
    public static long Frame { get; private set; }

    /// <summary>
    /// The date at the start of this frame; without a running stage, the system's current date. It does not go back while the system's date is only hours
    /// behind, or nonsense: then it continues at the pace of the frames until the system's date is later. Otherwise a day could begin twice.
    /// </summary>
    public static DateTime UtcNow => _utcNow ?? DateTime.UtcNow;

    /// <summary>Milliseconds as a 32-bit number that wraps around, for use as a new seed.</summary>
    public static int Ticks => unchecked((int)(UtcNow.Ticks / TimeSpan.TicksPerMillisecond));

    internal static void Start(DateTime utcNow)
    {
        Time = 0;
        RealTime = 0;
        Delta = 0;
        RealDelta = 0;
        TimeScale = 1;
        Frame = 0;
        _utcNow = _systemDate = utcNow;
    }

    /// <summary>Continues from the latest date of an earlier session, if the system's date is behind it; see <see cref="UtcNow"/>.</summary>
    public static void ContinueFrom(DateTime latest)
    {
        if (_utcNow is null) return;
        _utcNow = latest;
        SetDate(_systemDate);
    }

    internal static void Advance(double seconds, DateTime utcNow)
    {
        double real = Math.Clamp(seconds, 0, LongestFrame);
        RealDelta = (float)real;
        Delta = (float)(real * TimeScale);
        RealTime += real;
        Time += real * TimeScale;
        Frame++;
        SetDate(utcNow, real);
    }

    /// <summary>Also called after a pause, because its end is reported before the next frame.</summary>
    /// <param name="system">The system's date.</param>
    /// <param name="passed">Seconds since the last call, without the time of a pause.</param>
    internal static void SetDate(DateTime system, double passed = 0)
    {
        _systemDate = system;
        bool isWaiting = _utcNow > system && (_utcNow - system <= LongestWait || system < Earliest);
        _utcNow = isWaiting ? _utcNow?.AddSeconds(passed) : system;
    }

    internal static void Stop() => _utcNow = null;
}
