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

    /// <summary>How long the system's date must go on behind the game's before it counts as right.</summary>
    static readonly TimeSpan LongestWait = TimeSpan.FromDays(1);

    /// <summary>The game adds periods to the date, and there is none after the year 9999.</summary>
    static readonly DateTime Latest = new(9000, 1, 1, 0, 0, 0, DateTimeKind.Utc);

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
    /// The date at the start of this frame; without a running stage, the system's current date. If that goes back, this one continues at the pace of the
    /// frames until the system's date is later again, or has gone on for a day. Otherwise two systems on one machine, or a battery that loses the date at
    /// each start, would begin the same day again and again.
    /// </summary>
    public static DateTime UtcNow => _utcNow ?? DateTime.UtcNow;

    /// <summary>The system's date when it was first seen behind <see cref="UtcNow"/>; null while it isn't.</summary>
    public static DateTime? BehindSince { get; private set; }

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
        _utcNow = _systemDate = Possible(utcNow);
        BehindSince = null;
    }

    /// <summary>Continues from the <see cref="UtcNow"/> and <see cref="BehindSince"/> of an earlier session.</summary>
    public static void ContinueFrom(DateTime latest, DateTime? behindSince)
    {
        if (_utcNow is null) return;
        (_utcNow, BehindSince) = (Possible(latest), behindSince);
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
        _systemDate = system = Possible(system);
        if (!(_utcNow > system)) BehindSince = null;
        else if (BehindSince is null || BehindSince > system) BehindSince = system;
        if (system - BehindSince >= LongestWait) BehindSince = null;
        _utcNow = BehindSince is null ? system : _utcNow?.AddSeconds(passed);
    }

    static DateTime Possible(DateTime date) => date < Latest ? date : Latest;

    internal static void Stop() => (_utcNow, BehindSince) = (null, null);
}
