using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>The root of all active nodes, and the order of steps in a frame. A host opens the stage, runs its frames and closes it.</summary>
public static class Stage
{
    public const float FixedStep = 1 / 60f;

    /// <summary>The canvas always contains at least this area, whatever the window's shape.</summary>
    public static readonly Vector2 CanvasSize = new(1920, 1080);

    static readonly MainThread Context = new();

    static double _fixedTime;
    static SynchronizationContext? _formerContext;

    /// <summary>The root of the stage's tree, in pixels.</summary>
    public static Node Root { get; private set; } = new();

    /// <summary>Size of the picture in pixels; no side is ever 0.</summary>
    public static Vector2 PixelSize => Root.Size;

    /// <summary>
    /// Whether a series of small steps, each of which may take a frame of its own, can go on in this one. Always false without a window, so that a run always
    /// takes the same frames.
    /// </summary>
    public static bool HasTimeLeft => Host.Current.HasTimeLeft;

    /// <summary>Whether this frame has done so much that further work should wait for the next one. Always false without a window.</summary>
    public static bool IsLate => Host.Current.IsLate;

    /// <summary>Whether a player sees the frames. Work behind a cover then takes as many of them as it likes.</summary>
    public static bool IsSeen => Host.Current.IsSeen;

    internal static void Open(Vector2 pixelSize, DateTime utcNow)
    {
        // Nodes that are left from an earlier stage would appear alive but get no frames.
        Root.Destroy();
        FrameHooks.Clear();
        Routine.Clear();
        MainThread.Clear();
        Jobs.Clear();
        Tweens.Clear();
        Timers.Open();
        Mixer.Clear();
        Scenes.Clear();
        _formerContext = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(Context);
        Pointer.Reset();
        Keyboard.Reset();
        Clock.Start(utcNow);
        Ambience.Start();
        Repaint.Ask();
        _fixedTime = 0;
        Root = new() { Name = "Stage", Pivot = Vector2.Zero, Size = pixelSize };
        Layers.Open();
        Artworks.Start(Layers.CanvasScale);
        Root.BecomeRoot();
    }

    internal static void Resize(Vector2 pixelSize)
    {
        if (pixelSize.X > 0 && pixelSize.Y > 0) Root.Size = pixelSize;
    }

    /// <summary>
    /// Runs one frame, always in this order. The host has already processed its events. Anything added during a step waits for the next frame.
    /// </summary>
    internal static void RunFrame(double seconds, DateTime utcNow, Action? draw = null)
    {
        // Set in every frame, because a test runner replaces it between a test's set-up and its body.
        SynchronizationContext.SetSynchronizationContext(Context);
        Clock.Advance(seconds, utcNow);
        Ambience.Advance(Host.Current);
        Pointer.RunFrame();
        Scenes.Run();
        RunFixedSteps();
        FrameHooks.RunStarts();
        FrameHooks.RunUpdates();
        Routine.Run();
        MainThread.Run();
        Tweens.Run();
        Timers.Run();
        Mixer.RunFrame();
        FrameHooks.RunLateUpdates();
        Root.FinishLayout();
        draw?.Invoke();
        Routine.RunEndOfFrame();
        MainThread.RunEndOfFrame();
    }

    internal static void Draw(SKCanvas canvas)
    {
        Artworks.Follow(Layers.CanvasScale);
        int saved = canvas.Save();
        canvas.Translate(0, PixelSize.Y);
        Root.DrawBranch(canvas, 1);
        canvas.RestoreToCount(saved);
    }

    internal static void Close()
    {
        Root.Destroy();
        Clock.Stop();
        SynchronizationContext.SetSynchronizationContext(_formerContext);
    }

    static void RunFixedSteps()
    {
        while (_fixedTime + FixedStep <= Clock.Time + Clock.Tolerance)
        {
            _fixedTime += FixedStep;
            FrameHooks.RunFixedStep();
            Timers.RunFixedStep();
        }
    }
}
