namespace Mythloom.Tests.Screens;

/// <summary>Presses after which the player waits for the screen to come to rest.</summary>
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

    /// <summary>The second click lands where the first did, whatever is there by then.</summary>
    public static void DoubleClick(this Headless stage, Spot spot, double apart, double pause)
    {
        stage.TapEach(apart, spot);
        stage.TapEach(pause, Pointer.Place);
    }
}
