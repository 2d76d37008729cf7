using SkiaSharp;

namespace Mythloom.Engine;

/// <param name="Picture">A picture, or a band of one.</param>
/// <param name="Place">In canvas units from the upper left corner of the whole.</param>
readonly record struct PicturePart(SKImage Picture, SKRect Place)
{
    const int Bands = 8;

    /// <summary>Copies a picture in bands that are only as large as what they show. A figure needs a quarter less memory then.</summary>
    public static PicturePart[] Cut(SKImage whole, float pixelsPerUnit)
    {
        using var pixels = whole.PeekPixels();
        List<PicturePart> parts = [];
        int height = (pixels.Height + Bands - 1) / Bands;
        for (int top = 0; top < pixels.Height; top += height)
        {
            var filled = Filled(pixels, top, Math.Min(top + height, pixels.Height));
            if (filled.IsEmpty) continue;
            using var band = pixels.ExtractSubset(filled)!;
            var place = SKMatrix.CreateScale(1 / pixelsPerUnit, 1 / pixelsPerUnit).MapRect(filled);
            parts.Add(new(PixelMemory.Copy(band), place));
        }
        return [.. parts];
    }

    /// <summary>The box around all pixels between two rows that are not transparent.</summary>
    static SKRectI Filled(SKPixmap pixels, int top, int bottom)
    {
        var all = pixels.GetPixelSpan<uint>();
        SKRectI box = new(pixels.Width, bottom, 0, top);
        for (int y = top; y < bottom; y++)
        {
            var row = all.Slice(y * (pixels.RowBytes / sizeof(uint)), pixels.Width);
            int end = row.LastIndexOfAnyExcept(0u) + 1;
            if (end > 0) box = new(Math.Min(box.Left, row.IndexOfAnyExcept(0u)), Math.Min(box.Top, y), Math.Max(box.Right, end), y + 1);
        }
        return box.Width > 0 ? box : SKRectI.Empty;
    }
}
