namespace Mythloom.Engine;

/// <summary>
/// Paces what moves slowly and all the time, such as dust, breath and the flicker of a lamp. Without a graphics card each of their movements
/// costs a whole picture, so they move in small steps, all in the same frame.
/// </summary>
public static class Ambience
{
    const double Step = 1 / 15.0, StepInBackground = 1 / 5.0;

    static double _next;

    /// <summary>Whether such things move in this frame.</summary>
    public static bool IsMoving { get; private set; } = true;

    internal static void Start() => (_next, IsMoving) = (0, true);

    internal static void Advance(Host host)
    {
        double now = Clock.RealTime;
        IsMoving = host.HasGraphicsCard || now >= _next - Clock.Tolerance;
        if (!IsMoving) return;
        double step = host.IsFocused ? Step : StepInBackground;
        // After a long frame the steps begin anew.
        _next = _next + step > now ? _next + step : now + step;
    }
}
