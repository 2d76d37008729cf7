using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// Horizontal bands of one picture, which several threads paint at the same time. A thread that comes too late finds none left and touches nothing else.
/// </summary>
sealed class PictureBands(SKPicture strokes, SKCanvas[] bands, EventWaitHandle finished) : IPainting
{
    int _next = -1, _unfinished = bands.Length;

    /// <summary>Divides the pixels of a picture. The surfaces draw in the coordinates of the whole picture.</summary>
    public static SKSurface[] Divide(SKImageInfo size, nint pixels, int count)
    {
        int height = (size.Height + count - 1) / count;
        var bands = new SKSurface[(size.Height + height - 1) / height];
        for (int i = 0; i < bands.Length; i++)
        {
            int top = i * height;
            bands[i] = SKSurface.Create(size.WithSize(size.Width, Math.Min(height, size.Height - top)), pixels + top * size.RowBytes, size.RowBytes);
            bands[i].Canvas.Translate(0, -top);
        }
        return bands;
    }

    /// <summary>Paints until no band is left. Others may still be at work then.</summary>
    public void Paint()
    {
        while (Interlocked.Increment(ref _next) is var band && band < bands.Length)
        {
            bands[band].DrawPicture(strokes);
            if (Interlocked.Decrement(ref _unfinished) == 0) finished.Set();
        }
    }
}
