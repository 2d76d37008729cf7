using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>The one living tree and the order of its frame. A host opens it, runs its frames and closes it.</summary>
public static class Stage
{
    public const float FixedStep = 1 / 60f;

    /// <summary>The canvas always holds this much, whatever the window's shape.</summary>
    public static readonly Vector2 CanvasSize = new(1920, 1080);

    static double _fixedTime;

    /// <summary>The top of the living tree, in pixels.</summary>
    public static Node Root { get; private set; } = new();

    /// <summary>Size of what is drawn, in pixels; never with a zero side.</summary>
    public static Vector2 PixelSize => Root.Size;

    internal static void Open(Vector2 pixelSize, DateTime utcNow)
    {
        FrameHooks.Clear();
        Clock.Start(utcNow);
        _fixedTime = 0;
        Root = new() { Name = "Stage", Pivot = Vector2.Zero, Size = pixelSize };
        Layers.Open();
        Root.Live();
    }

    internal static void Resize(Vector2 pixelSize)
    {
        if (pixelSize.X > 0 && pixelSize.Y > 0) Root.Size = pixelSize;
    }

    /// <summary>One frame without its drawing. The host has handled its events before.</summary>
    internal static void RunFrame(double seconds, DateTime utcNow)
    {
        Clock.Advance(seconds, utcNow);
        while (_fixedTime + FixedStep <= Clock.Time + Clock.Tolerance)
        {
            _fixedTime += FixedStep;
            FrameHooks.RunFixedStep();
        }
        FrameHooks.RunStarts();
        FrameHooks.RunUpdates();
        FrameHooks.RunLateUpdates();
    }

    internal static void Draw(SKCanvas canvas) => Root.DrawBranch(canvas, 1);

    internal static void Close()
    {
        Root.Destroy();
        Clock.Stop();
    }
}
