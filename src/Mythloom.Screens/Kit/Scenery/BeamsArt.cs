using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Scenery;

/// <summary>Soft light that fans out from the lamp at 0,0.</summary>
sealed record BeamsArt(float Reach, int Count, float Strength) : Artwork
{
    /// <summary>The beams cover the window and are neither turned nor scaled.</summary>
    public bool IsBackground { get; init; }

    public override SKRect Bounds => new(-Reach, -Reach, Reach, Reach);

    protected override float Detail => .25f;

    protected override bool KeepsEnlargedCopy => IsBackground;

    /// <summary>Ignores <see cref="IsBackground"/>, which does not change the picture, so that both kinds share their images.</summary>
    public bool Equals(BeamsArt? other) => (Reach, Count, Strength) == (other?.Reach, other?.Count, other?.Strength);

    public override int GetHashCode() => HashCode.Combine(Reach, Count, Strength);

    public override void Paint(SKCanvas canvas)
    {
        using var light = Brush.Fill(Brush.Ball(0, 0, Reach, Colour.Glow.Fade(Strength), Colour.Glow.Fade(0)));
        using var blur = light.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 6);
        for (int i = 0; i < Count; i++)
        {
            SpareCores.StandBack();
            // Neither the gaps nor the beams are all alike.
            float middle = i * 360f / Count + i * i % 7 * 3, half = 5 + i * 5 % 7;
            using var beam = new SKPathBuilder();
            beam.MoveTo(0, 0);
            beam.LineTo(Far(middle - half));
            beam.LineTo(Far(middle + half));
            beam.Close();
            using var path = beam.Detach();
            canvas.DrawPath(path, light);
        }
    }

    SKPoint Far(float degrees)
    {
        var (y, x) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new(x * Reach, y * Reach);
    }
}
