using System.Numerics;
using SkiaSharp;

namespace Mythloom.Tests.Engine;

/// <summary>What the tests of drawing share: the colours of single pixels, and pictures and nodes that control or record how they are drawn.</summary>
static class DrawingParts
{
    public static readonly SKColor Red = SKColors.Red, Blue = SKColors.Blue, None = SKColors.Empty;

    /// <summary>Positions are counted from the upper left corner of the picture.</summary>
    public static SKColor[] Colours(Node node, params (int X, int Y)[] places)
    {
        using var image = node.TakePicture();
        using var bitmap = SKBitmap.FromImage(image);
        return [.. places.Select(place => bitmap.GetPixel(place.X, place.Y))];
    }

    /// <summary>Runs a frame, draws it as for a window, and returns a colour in its upper left corner.</summary>
    public static SKColor DrawFrame(Headless game)
    {
        game.Step();
        return DrawAgain();
    }

    /// <summary>The same at the same moment, for a picture that other threads are still painting.</summary>
    public static SKColor DrawAgain()
    {
        using SKBitmap screen = new(40, 20);
        using SKCanvas canvas = new(screen);
        canvas.Clear();
        Artworks.DrawWhole(canvas, Stage.Draw);
        return screen.GetPixel(10, 10);
    }

    /// <summary>Its painting ends when the gate opens.</summary>
    public sealed record Slow(SemaphoreSlim Gate, SKColor Colour, float Side = 20) : Artwork
    {
        public override SKRect Bounds => new(0, 0, Side, Side);

        public override void Paint(SKCanvas canvas)
        {
            // The time limit only matters after a failed test, to release the painter.
            Gate.Wait(TimeSpan.FromMinutes(5));
            canvas.Clear(Colour);
        }
    }

    /// <summary>Records the scales at which it is painted.</summary>
    public sealed record Scaled(List<float> Scales) : Artwork
    {
        public bool IsReplaced { get; init; }

        public override SKRect Bounds => new(0, 0, 20, 20);

        protected internal override bool HasStandIn => IsReplaced;

        public override void Paint(SKCanvas canvas)
        {
            lock (Scales) Scales.Add(canvas.TotalMatrix.ScaleX);
        }
    }

    public sealed class Target : Node, IClickHandler
    {
        public Target() => Catches = true;

        public int Clicks, Drawings;

        public void OnClick(PointerTouch touch) => Clicks++;

        protected override void Draw(SKCanvas canvas, Vector2 size) => Drawings++;
    }
}
