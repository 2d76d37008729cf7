namespace Mythloom.Engine;

/// <summary>Decides which frames are painted. A frame that looks like the last one is skipped, and the window keeps its picture.</summary>
static class Repaint
{
    /// <summary>
    /// Seconds after which a frame is painted in any case, because pictures that no longer move can then be replaced by ones of their exact size.
    /// </summary>
    const double LongestRest = .25;

    static double _last;

    /// <summary>Whether anything has changed since the last picture.</summary>
    public static bool IsAsked { get; private set; } = true;

    /// <summary>The absolute value is used because an earlier stage had another clock.</summary>
    public static bool IsDue => IsAsked || !Artworks.IsSettled || Math.Abs(Clock.RealTime - _last) >= LongestRest;

    public static void Ask() => IsAsked = true;

    /// <summary>Called when a picture is started: later changes belong to the next one.</summary>
    public static void Begin() => (IsAsked, _last) = (false, Clock.RealTime);
}
