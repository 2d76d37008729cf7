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

    /// <summary>The number of the current frame; 0 before the first.</summary>
    public static long Frame { get; private set; }

    /// <summary>The date at the start of this frame; without a running stage, the system's current date.</summary>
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

    /// <summary>Called after a pause, because its end is reported before the next frame.</summary>
    internal static void SetDate(DateTime utcNow) => _utcNow = utcNow;

    internal static void Stop() => _utcNow = null;
}
