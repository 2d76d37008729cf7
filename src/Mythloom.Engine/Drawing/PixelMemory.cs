using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// Memory for pictures that are painted once and kept for a while. Each large one gets pages of its own from the system, which go back as soon as the picture
/// is disposed. The heap of the C library would keep gaps between pictures of different ages, and grow for hours.
/// </summary>
static class PixelMemory
{
    /// <summary>In bytes. For smaller pictures, whole pages and a call to the system for each would cost more than the gaps.</summary>
    const long LeastSize = 64 << 10;

    public static SKImage Paint(SKImageInfo size, Action<SKCanvas> paint)
    {
        nint pixels = size.BytesSize64 >= LeastSize ? SystemLibraries.MapMemory((nuint)size.BytesSize64) : 0;
        if (pixels == 0)
        {
            using var ordinary = SKSurface.Create(size);
            paint(ordinary.Canvas);
            return ordinary.Snapshot();
        }
        using (var surface = SKSurface.Create(size, pixels, size.RowBytes)) paint(surface.Canvas);
        using var painted = new SKPixmap(size, pixels, size.RowBytes);
        return SKImage.FromPixels(painted, static (pixels, bytes) => SystemLibraries.UnmapMemory(pixels, (nuint)bytes), (nuint)size.BytesSize64);
    }
}
