using SkiaSharp;

namespace Mythloom.Engine;

/// <param name="Picture">A picture, or a part of one.</param>
/// <param name="Place">In canvas units from the upper left corner of the whole.</param>
readonly record struct PicturePart(SKImage Picture, SKRect Place)
{
    const int Bands = 16;

    /// <summary>In pixels. What a narrower gap needs is less than what it costs to draw another part.</summary>
    const int LeastGap = 32;

    /// <summary>Copies the parts of a picture that show something. A figure needs less than half of its box.</summary>
    public static PicturePart[] Cut(SKImage whole, float pixelsPerUnit)
    {
        using var pixels = whole.PeekPixels();
        List<SKRectI> boxes = [];
        int height = (pixels.Height + Bands - 1) / Bands;
        for (int top = 0; top < pixels.Height; top += height) AddFilled(pixels, top, Math.Min(top + height, pixels.Height), boxes);
        var scale = SKMatrix.CreateScale(1 / pixelsPerUnit, 1 / pixelsPerUnit);
        return [.. PixelMemory.Copy(pixels, boxes).Select((picture, i) => new PicturePart(picture, scale.MapRect(boxes[i])))];
    }

    /// <summary>Adds the boxes around what is not transparent between two rows.</summary>
    static void AddFilled(SKPixmap pixels, int top, int bottom, List<SKRectI> boxes)
    {
        var columns = new uint[pixels.Width];
        for (int y = top; y < bottom; y++)
        {
            var row = Row(pixels, y);
            for (int x = 0; x < columns.Length; x++) columns[x] |= row[x];
        }
        int left = -1, right = 0;
        for (int x = 0; x < columns.Length; x++)
        {
            if (columns[x] == 0) continue;
            if (left >= 0 && x - right >= LeastGap)
            {
                boxes.Add(Filled(pixels, new(left, top, right, bottom)));
                left = -1;
            }
            if (left < 0) left = x;
            right = x + 1;
        }
        if (left >= 0) boxes.Add(Filled(pixels, new(left, top, right, bottom)));
    }

    /// <summary>Without the transparent rows at the top and the bottom.</summary>
    static SKRectI Filled(SKPixmap pixels, SKRectI box)
    {
        while (IsEmpty(box.Top)) box.Top++;
        while (IsEmpty(box.Bottom - 1)) box.Bottom--;
        return box;

        bool IsEmpty(int y) => !Row(pixels, y)[box.Left..box.Right].ContainsAnyExcept(0u);
    }

    static ReadOnlySpan<uint> Row(SKPixmap pixels, int y) => pixels.GetPixelSpan<uint>().Slice(y * (pixels.RowBytes / sizeof(uint)), pixels.Width);
}
