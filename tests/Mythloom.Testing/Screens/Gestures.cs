namespace Mythloom.Tests.Screens;

/// <summary>Pointer input after which the test waits until the screen has stopped moving.</summary>
public static class Gestures
{
    /// <param name="pause">Seconds after each press.</param>
    public static void TapEach(this Headless stage, double pause, params ReadOnlySpan<Spot> spots)
    {
        foreach (var spot in spots)
        {
            stage.Tap(spot);
            stage.Run(pause);
        }
    }

    /// <summary>The second click is at the same position, whatever is there by then.</summary>
    public static void DoubleClick(this Headless stage, Spot spot, double apart, double pause)
    {
        stage.TapEach(apart, spot);
        stage.TapEach(pause, Pointer.Place);
    }
}
