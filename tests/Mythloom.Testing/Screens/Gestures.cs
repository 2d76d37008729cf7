namespace Mythloom.Tests.Screens;

/// <summary>Input after which the test waits until the screen has stopped moving.</summary>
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

    /// <summary>Presses Escape, which closes what is open or goes back.</summary>
    public static void Escape(this Host stage, double pause = 1)
    {
        stage.Press(Key.Escape);
        stage.Run(pause);
    }

    /// <summary>Moves the pointer there and leaves it, so that a tooltip can open.</summary>
    public static void RestOn(this Host stage, Spot spot, double seconds)
    {
        stage.Hover(spot);
        stage.Run(seconds);
    }

    /// <summary>A drag of which the game sees only the beginning and the end, because a frame took so long.</summary>
    public static void Flick(this Host stage, Spot from, Spot to)
    {
        Pointer.Move(from.Find());
        Pointer.Press();
        Pointer.Move(to.Find(mayBeCovered: true));
        Pointer.Release();
        stage.Step(2);
    }

    /// <summary>The second click is at the same position, whatever is there by then.</summary>
    public static void DoubleClick(this Headless stage, Spot spot, double apart, double pause)
    {
        stage.TapEach(apart, spot);
        stage.TapEach(pause, Pointer.Place);
    }
}
