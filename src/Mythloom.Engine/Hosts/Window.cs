using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// The game's window, and what the player or the system does with it. Without a real one these calls act on an imagined window.
/// Listeners stay until the stage closes.
/// </summary>
public static class Window
{
    /// <summary>Frames and sound stand still from here to <see cref="Resumed"/>: the window was minimised or the system slept.</summary>
    public static event Action? Paused;

    /// <summary>With the seconds that were lost, by the date.</summary>
    public static event Action<double>? Resumed;

    /// <summary>The player turned to another window (false) or back. The game runs on.</summary>
    public static event Action<bool>? FocusChanged;

    /// <summary>With the new size in pixels, no side of which is ever 0.</summary>
    public static event Action<Vector2>? SizeChanged;

    /// <summary>The game is about to end. Frames go on until all answers are done, though not for more than ten seconds.</summary>
    public static event Func<Task>? Quitting;

    public static bool IsFullScreen { get => Host.Current.IsFullScreen; set => Host.Current.IsFullScreen = value; }

    /// <summary>What the display can show, largest first.</summary>
    public static IReadOnlyList<SKSizeI> Sizes => Host.Current.Sizes;

    /// <summary>Changes the size in pixels; full screen it changes the resolution.</summary>
    public static void Resize(SKSizeI size) => Host.Current.Resize(size);

    /// <summary>The pointer's picture; its upper left corner points.</summary>
    public static void SetCursor(SKImage picture) => Host.Current.SetCursor(picture);

    /// <summary>Ends the game as the window's own button does.</summary>
    public static void Quit() => Host.Current.Quit();

    internal static void Open() => Stage.Root.SizeChanged += static () => Log.GuardEach(SizeChanged, static listener => listener(Stage.PixelSize));

    internal static void Close() => (Paused, Resumed, FocusChanged, SizeChanged, Quitting) = (null, null, null, null, null);

    internal static void TellPaused() => Log.GuardEach(Paused, static listener => listener());

    internal static void TellResumed(double secondsAway) => Log.GuardEach(Resumed, listener => listener(secondsAway));

    internal static void TellFocus(bool isFocused) => Log.GuardEach(FocusChanged, listener => listener(isFocused));

    internal static Task TellQuitting()
    {
        var answers = new List<Task>();
        Log.GuardEach(Quitting, listener => answers.Add(listener()));
        return Task.WhenAll(answers);
    }
}
