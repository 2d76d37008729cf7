namespace Mythloom.Engine;

/// <summary>
/// The time of the running frame. Game time runs at <see cref="TimeScale"/> and stands still at 0; real time always runs.
/// Both leave out what lies between two frames while the game was paused. The date is read once per frame.
/// </summary>
public static class Clock
{
    /// <summary>A frame counts at most this long, so that a heavy one swallows no animation.</summary>
    const double LongestFrame = 0.1;

    /// <summary>A span ends in the first frame at or past its end, give or take this much.</summary>
    internal const double Tolerance = 0.0001;

    static DateTime? _utcNow;

    /// <summary>Seconds of game time since the start.</summary>
    public static double Time { get; private set; }

    /// <summary>Seconds of real time since the start.</summary>
    public static double RealTime { get; private set; }

    /// <summary>Seconds of game time that this frame adds.</summary>
    public static float Delta { get; private set; }

    /// <summary>Seconds of real time that this frame adds.</summary>
    public static float RealDelta { get; private set; }

    public static float TimeScale { get; set; } = 1;

    /// <summary>Counts the frames; 0 before the first.</summary>
    public static long Frame { get; private set; }

    /// <summary>The date at the start of this frame; without a running stage, that of the system.</summary>
    public static DateTime UtcNow => _utcNow ?? DateTime.UtcNow;

    /// <summary>Milliseconds as a 32-bit number that wraps around: a fresh seed.</summary>
    public static int Ticks => unchecked((int)(UtcNow.Ticks / TimeSpan.TicksPerMillisecond));

    internal static void Start(DateTime utcNow)
    {
        (Time, RealTime, Delta, RealDelta, TimeScale, Frame) = (0, 0, 0, 0, 1, 0);
        _utcNow = utcNow;
    }

    internal static void Advance(double seconds, DateTime utcNow)
    {
        double real = Math.Clamp(seconds, 0, LongestFrame);
        RealDelta = (float)real;
        Delta = (float)(real * TimeScale);
        RealTime += real;
        Time += real * TimeScale;
        Frame++;
        _utcNow = utcNow;
    }

    /// <summary>After a pause, whose end is told before the next frame.</summary>
    internal static void SetDate(DateTime utcNow) => _utcNow = utcNow;

    internal static void Stop() => _utcNow = null;
}
