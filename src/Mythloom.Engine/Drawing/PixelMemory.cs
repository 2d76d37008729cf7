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

    /// <summary>Soft shadows reach from band to band, so that narrow ones would take longer.</summary>
    const int BandsInPicture = 6;

    /// <summary>Paints with the threads of <see cref="Painters.Ahead"/> that have nothing else to do, and at least with this one.</summary>
    public static SKImage PaintInBands(SKImageInfo size, SKPicture strokes)
    {
        nint pixels = SystemLibraries.MapMemory((nuint)size.BytesSize64);
        if (pixels == 0) return Paint(size, canvas => canvas.DrawPicture(strokes));
        var bands = PictureBands.Divide(size, pixels, BandsInPicture);
        using AutoResetEvent finished = new(false);
        SharedWork work = new(bands.Length, band => bands[band].Canvas.DrawPicture(strokes), finished);
        for (int i = 1; i < bands.Length; i++) Painters.Ahead.Add(work, isUrgent: true);
        work.Paint();
        finished.WaitOne();
        foreach (var band in bands) band.Dispose();
        return Keep(size, pixels);
    }

    /// <summary>A surface that is drawn to again and again.</summary>
    public static SKSurface CreateSurface(SKImageInfo size)
    {
        nint pixels = SystemLibraries.MapMemory((nuint)size.BytesSize64);
        if (pixels == 0) return SKSurface.Create(size);
        return SKSurface.Create(size, pixels, size.RowBytes, (pixels, _) => SystemLibraries.UnmapMemory(pixels, (nuint)size.BytesSize64), null);
    }

    /// <summary>Null if there is no memory for the picture, which is logged.</summary>
    public static SKImage? TryPaint(SKImageInfo size, Action<SKCanvas> paint)
    {
        try
        {
            return Paint(size, paint);
        }
        catch (InsufficientMemoryException error)
        {
            Log.Exception(error);
            return null;
        }
    }

    /// <exception cref="InsufficientMemoryException" />
    public static SKImage Paint(SKImageInfo size, Action<SKCanvas> paint)
    {
        nint pixels = size.BytesSize64 is >= LeastSize and <= int.MaxValue ? SystemLibraries.MapMemory((nuint)size.BytesSize64) : 0;
        if (pixels == 0)
        {
            using var ordinary = SKSurface.Create(size) ?? throw new InsufficientMemoryException($"No memory for a picture of {size.Width} x {size.Height}.");
            paint(ordinary.Canvas);
            return ordinary.Snapshot();
        }
        using (var surface = SKSurface.Create(size, pixels, size.RowBytes)) paint(surface.Canvas);
        return Keep(size, pixels);
    }

    /// <summary>Copies parts of a picture into common pages, which go back with the last of them.</summary>
    public static SKImage[] Copy(SKPixmap picture, IReadOnlyList<SKRectI> parts)
    {
        long bytes = parts.Sum(part => picture.Info.WithSize(part.Size).BytesSize64);
        nint pages = bytes == 0 ? 0 : SystemLibraries.MapMemory((nuint)bytes), free = pages;
        int left = parts.Count;
        return [.. parts.Select(CopyPart)];

        SKImage CopyPart(SKRectI part)
        {
            var size = picture.Info.WithSize(part.Size);
            using var source = picture.ExtractSubset(part)!;
            if (pages == 0) return SKImage.FromPixelCopy(source);
            source.ReadPixels(size, free, size.RowBytes);
            using SKPixmap copy = new(size, free, size.RowBytes);
            free += (nint)size.BytesSize64;
            return SKImage.FromPixels(copy, (_, _) =>
            {
                if (Interlocked.Decrement(ref left) == 0) SystemLibraries.UnmapMemory(pages, (nuint)bytes);
            });
        }
    }

    static SKImage Keep(SKImageInfo size, nint pixels)
    {
        using var painted = new SKPixmap(size, pixels, size.RowBytes);
        return SKImage.FromPixels(painted, static (pixels, bytes) => SystemLibraries.UnmapMemory(pixels, (nuint)bytes), (nuint)size.BytesSize64);
    }
}
