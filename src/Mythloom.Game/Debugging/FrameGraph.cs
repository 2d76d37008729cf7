using System.Diagnostics;
using System.Numerics;
using SkiaSharp;

namespace Mythloom.Game.Debugging;

/// <summary>A bar for each of the latest frames; the full height is 50 ms, and frames over 33 ms are red.</summary>
sealed class FrameGraph : Node
{
    const int Frames = 120;
    const float FullMs = 50, LateMs = 33.4f, BarWidth = 3, BarHeight = 100;

    readonly Picture[] _bars = new Picture[Frames];
    readonly Stopwatch _sinceLast = Stopwatch.StartNew();
    int _next;

    public FrameGraph()
    {
        (Anchor, Size) = (Anchor.BottomRight, new(Frames * BarWidth, BarHeight));
        Add(new Picture(SKColors.Black.WithAlpha(160)) { Fill = true });
        for (int i = 0; i < Frames; i++)
            _bars[i] = Add(new Picture(SKColors.Green) { Anchor = Anchor.BottomLeft, Place = new(i * BarWidth, 0), Size = Vector2.Zero });
    }

    protected override void OnUpdate()
    {
        float ms = (float)_sinceLast.Elapsed.TotalMilliseconds;
        _sinceLast.Restart();
        var bar = _bars[_next++ % Frames];
        bar.Size = new(BarWidth, BarHeight * Math.Min(ms / FullMs, 1));
        bar.Colour = ms > LateMs ? SKColors.Red : SKColors.Green;
    }
}
