using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Outlines with soft edges, such as shadows and glows.</summary>
static class SoftShape
{
    /// <summary>
    /// In pixels. A softer edge looks the same when it is painted smaller and enlarged, which takes a quarter of the time for the sky of a place.
    /// </summary>
    const float LeastSoftness = 2;

    const int MostShrunk = 16;

    /// <summary>How far a soft edge reaches, in multiples of its softness.</summary>
    const float Reach = 3;

    /// <param name="canvas">Where to draw.</param>
    /// <param name="path">The outline.</param>
    /// <param name="paint">Its style and colour.</param>
    /// <param name="softness">Standard deviation of the blur, in units of the canvas.</param>
    public static void DrawSoft(this SKCanvas canvas, SKPath path, SKPaint paint, float softness)
    {
        SpareCores.StandBack();
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, softness);
        paint.MaskFilter = blur;
        var matrix = canvas.TotalMatrix;
        float pixels = softness * Math.Min(Math.Abs(matrix.ScaleX), Math.Abs(matrix.ScaleY));
        int shrink = 1;
        while (shrink < MostShrunk && pixels / shrink >= 2 * LeastSoftness) shrink *= 2;
        if (shrink == 1 || matrix.SkewX != 0 || matrix.SkewY != 0) canvas.DrawPath(path, paint);
        else DrawShrunk(canvas, path, paint, softness, new(Math.Abs(matrix.ScaleX) / shrink, Math.Abs(matrix.ScaleY) / shrink));
        paint.MaskFilter = null;
    }

    static void DrawShrunk(SKCanvas canvas, SKPath path, SKPaint paint, float softness, SKPoint scale)
    {
        float reach = softness * Reach + (paint.Style == SKPaintStyle.Fill ? 0 : paint.StrokeWidth);
        var seen = SKRect.Intersect(SKRect.Inflate(path.Bounds, reach, reach), canvas.LocalClipBounds);
        if (seen.IsEmpty) return;
        // One more pixel on each side, since the edge of a picture is not mixed with what lies beyond.
        SKImageInfo size = new((int)MathF.Ceiling(seen.Width * scale.X) + 2, (int)MathF.Ceiling(seen.Height * scale.Y) + 2);
        var place = SKRect.Create(seen.Left - 1 / scale.X, seen.Top - 1 / scale.Y, size.Width / scale.X, size.Height / scale.Y);
        using var shrunk = PixelMemory.Paint(size, small =>
        {
            small.Clear();
            small.Scale(scale.X, scale.Y);
            small.Translate(-place.Left, -place.Top);
            small.DrawPath(path, paint);
        });
        canvas.InStrips(place, strip => strip.DrawImage(shrunk, place, new SKSamplingOptions(SKFilterMode.Linear)));
    }
}
