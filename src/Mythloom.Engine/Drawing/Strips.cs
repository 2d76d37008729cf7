using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// Paints large areas in horizontal strips beside the frames. A single stroke over a whole picture takes as long as a frame, which would have to wait for its
/// core.
/// </summary>
static class Strips
{
    /// <summary>In pixels; a strip takes about a millisecond.</summary>
    const int Most = 128 << 10;

    /// <param name="canvas">Where to draw.</param>
    /// <param name="bounds">What the drawing covers at most, in the units of the canvas.</param>
    /// <param name="draw">Called once for each strip.</param>
    public static void InStrips(this SKCanvas canvas, SKRect bounds, Action<SKCanvas> draw)
    {
        SpareCores.StandBack();
        var matrix = canvas.TotalMatrix;
        var seen = SKRect.Intersect(canvas.DeviceClipBounds, SKRect.Inflate(matrix.MapRect(bounds), 1, 1));
        float height = MathF.Ceiling(Most / Math.Max(1, seen.Width));
        if (seen.Height <= height || !SpareCores.IsWorker)
        {
            draw(canvas);
            return;
        }
        for (float top = MathF.Floor(seen.Top); top < seen.Bottom; top += height)
        {
            SpareCores.StandBack();
            int saved = canvas.Save();
            canvas.ResetMatrix();
            canvas.ClipRect(new(MathF.Floor(seen.Left), top, MathF.Ceiling(seen.Right), top + height));
            canvas.SetMatrix(matrix);
            draw(canvas);
            canvas.RestoreToCount(saved);
        }
    }
}
