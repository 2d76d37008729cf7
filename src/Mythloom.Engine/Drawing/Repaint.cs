namespace Mythloom.Engine;

/// <summary>Decides which frames are painted: one that looks like the last is left out, and the window keeps its picture.</summary>
static class Repaint
{
    /// <summary>
    /// Seconds after which a frame is painted in any case. By then a picture that has come to rest can be made to measure.
    /// </summary>
    const double LongestRest = .25;

    static double _last;

    /// <summary>Something looks different from the last picture.</summary>
    public static bool IsAsked { get; private set; } = true;

    /// <summary>An earlier stage had a clock of its own.</summary>
    public static bool IsDue => IsAsked || !Artworks.IsSettled || Math.Abs(Clock.RealTime - _last) >= LongestRest;

    public static void Ask() => IsAsked = true;

    /// <summary>What changes from here on is seen in the next picture.</summary>
    public static void Begin() => (IsAsked, _last) = (false, Clock.RealTime);
}
