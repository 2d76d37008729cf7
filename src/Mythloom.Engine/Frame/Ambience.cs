namespace Mythloom.Engine;

/// <summary>
/// Controls slow, constant movements such as dust, breathing and the flicker of a lamp. Without a graphics card, each movement needs a whole new picture, so
/// they move in small steps, all in the same frame.
/// </summary>
public static class Ambience
{
    const double Step = 1 / 15.0, StepInBackground = 1 / 5.0;

    static double _next;

    /// <summary>Whether such movements advance in this frame.</summary>
    public static bool IsMoving { get; private set; } = true;

    internal static void Start() => (_next, IsMoving) = (0, true);

    internal static void Advance(Host host)
    {
        double now = Clock.RealTime;
        IsMoving = host.HasGraphicsCard || now >= _next - Clock.Tolerance;
        if (!IsMoving) return;
        double step = host.IsFocused ? Step : StepInBackground;
        // Restarts the steps after a long frame.
        _next = _next + step > now ? _next + step : now + step;
    }
}
