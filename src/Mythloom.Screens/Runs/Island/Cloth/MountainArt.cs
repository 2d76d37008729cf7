using Mythloom.Game.Maps.Island;
using SkiaSharp;

namespace Mythloom.Screens.Island;

/// <summary>A mountain range between regions, with a mountain on each of its cells, drawn from back to front.</summary>
/// <param name="Peaks">The pictures to choose from.</param>
sealed record MountainArt(IsolateLand Range, Artwork?[] Peaks) : Artwork
{
    const float Side = 66;

    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    readonly Uncompared<SKRect> _bounds = new(Needlework.BoxOf([Range.land.Select(cell => cell.point)], Side));

    public override SKRect Bounds => _bounds.Value;

    protected override bool MayComeLate => true;

    public override void Paint(SKCanvas canvas)
    {
        SKImage[] stamps = [.. Peaks.OfType<Artwork>().Select(peak => Stamp(peak, (int)(Side * 1.4f * canvas.TotalMatrix.ScaleX)))];
        SeededRandom random = new(Range.land[0].index);
        foreach (var at in Range.land.Select(cell => cell.point.OnPanel()).OrderBy(point => point.Y))
        {
            float side = Side * (.9f + .2f * random.NextSingle());
            canvas.DrawImage(stamps[random.Next(stamps.Length)], SKRect.Create(at.X - side / 2, at.Y - side * .6f, side, side), Smooth);
        }
        foreach (var stamp in stamps) stamp.Dispose();
    }

    /// <summary>Painting a mountain is slow, so each picture is painted once and then copied.</summary>
    static SKImage Stamp(Artwork peak, int pixels)
    {
        using var surface = SKSurface.Create(new SKImageInfo(pixels, pixels));
        surface.Canvas.Scale(pixels / peak.Box.Width);
        surface.Canvas.Translate(-peak.Box.Left, -peak.Box.Top);
        peak.Paint(surface.Canvas);
        return surface.Snapshot();
    }
}
