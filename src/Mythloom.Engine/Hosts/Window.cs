using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// The game's window, and the events from the player or the system that concern it. Without a real window, these members use a simulated one. Listeners are
/// removed when the stage closes.
/// </summary>
public static class Window
{
    /// <summary>Raised when frames and sound stop until <see cref="Resumed"/>, because the window was minimised or the system slept.</summary>
    public static event Action? Paused;

    /// <summary>Raised with the length of the pause in seconds, based on the date.</summary>
    public static event Action<double>? Resumed;

    /// <summary>Raised when the player switches to another window (false) or back. The game continues to run.</summary>
    public static event Action<bool>? FocusChanged;

    /// <summary>Raised with the new size in pixels, no side of which is ever 0.</summary>
    public static event Action<Vector2>? SizeChanged;

    /// <summary>
    /// Raised when the player closes the window. If a listener returns false, the window stays open and comes to the front, for example to ask for
    /// confirmation. Not raised if the game ends for another reason.
    /// </summary>
    public static event Func<bool>? Closing;

    /// <summary>Raised when the game is about to end. Frames continue until all returned tasks are complete, but for at most ten seconds.</summary>
    public static event Func<Task>? Quitting;

    public static bool IsFullScreen { get => Host.Current.IsFullScreen; set => Host.Current.IsFullScreen = value; }

    /// <summary>Whether the window opened where it was closed. Not at the first start, or if the file with its place is missing or damaged.</summary>
    public static bool IsPlaceKnown => Host.Current.IsPlaceKnown;

    /// <summary>The sizes that the display supports, largest first.</summary>
    public static IReadOnlyList<SKSizeI> Sizes => Host.Current.Sizes;

    /// <summary>Changes the size in pixels; in full screen, the resolution.</summary>
    public static void Resize(SKSizeI size) => Host.Current.Resize(size);

    /// <summary>Sets the pointer's picture; its upper left corner is the tip.</summary>
    public static void SetCursor(SKImage picture) => Host.Current.SetCursor(picture);

    /// <summary>Ends the game.</summary>
    public static void Quit() => Host.Current.Quit();

    /// <summary>Collects what is no longer used, beside the frames. Without a window there is no hurry, so the runtime chooses the time.</summary>
    public static void ReleaseMemory() => Host.Current.ReleaseMemory();

    internal static void Open() => Stage.Root.SizeChanged += static () => Log.CallEachSafely(SizeChanged, static listener => listener(Stage.PixelSize));

    internal static void Close()
    {
        Paused = null;
        Resumed = null;
        FocusChanged = null;
        SizeChanged = null;
        Closing = null;
        Quitting = null;
    }

    internal static void RaisePaused() => Log.CallEachSafely(Paused, static listener => listener());

    internal static void RaiseResumed(double secondsAway) => Log.CallEachSafely(Resumed, listener => listener(secondsAway));

    internal static void RaiseFocusChanged(bool isFocused) => Log.CallEachSafely(FocusChanged, listener => listener(isFocused));

    /// <summary>Whether all listeners let the window close.</summary>
    internal static bool RaiseClosing()
    {
        bool mayClose = true;
        Log.CallEachSafely(Closing, listener => mayClose &= listener());
        return mayClose;
    }

    internal static Task RaiseQuitting()
    {
        var answers = new List<Task>();
        Log.CallEachSafely(Quitting, listener => answers.Add(listener()));
        return Task.WhenAll(answers);
    }
}
