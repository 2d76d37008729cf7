using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Horizontal bands of one picture, which several threads paint at the same time.</summary>
static class PictureBands
{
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
}
