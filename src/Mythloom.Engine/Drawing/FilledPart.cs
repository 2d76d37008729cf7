using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// Draws a turned picture without its transparent corners and middle. The processor takes so long for each turned pixel that this makes figures a third faster.
/// </summary>
sealed class FilledPart : IDisposable
{
    /// <summary>With more to draw than this share of the picture, nothing would be gained.</summary>
    const float MostFilled = .85f;

    /// <summary>So many pixels around the others are seen too, because a turned picture is filtered.</summary>
    const int Filtered = 2;

    readonly SKPath _shape;
    readonly SKPaint _paint;

    FilledPart(SKPath shape, SKShader shader) => (_shape, _paint) = (shape, new() { Shader = shader });

    /// <summary>Null if the picture has no transparent part worth leaving out.</summary>
    public static FilledPart? Of(SKImage picture, SKRect place)
    {
        using var pixels = picture.PeekPixels();
        if (pixels == null || pixels.BytesPerPixel != 4) return null;
        var corners = Corners(pixels);
        var middle = Middle(pixels);
        if (corners.Count < 3 || Area(corners) - (float)middle.Width * middle.Height > MostFilled * pixels.Width * pixels.Height) return null;
        var matrix = SKMatrix.CreateScaleTranslation(place.Width / pixels.Width, place.Height / pixels.Height, place.Left, place.Top);
        using var path = new SKPathBuilder();
        path.AddPoly([.. corners], close: true);
        if (!middle.IsEmpty) path.AddRect(middle, SKPathDirection.CounterClockwise);
        using var shape = path.Detach();
        using var shader = picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear), matrix);
        return new(shape.Moved(matrix), shader);
    }

    /// <summary>Otherwise the pixels of the picture would stay in memory.</summary>
    public void Dispose()
    {
        _paint.Dispose();
        _shape.Dispose();
    }

    public void Draw(SKCanvas canvas, SKPaint? paint)
    {
        _paint.Color = paint?.Color ?? SKColors.White;
        _paint.ColorFilter = paint?.ColorFilter;
        _paint.BlendMode = paint?.BlendMode ?? SKBlendMode.SrcOver;
        canvas.DrawPath(_shape, _paint);
    }

    /// <summary>The corners of the smallest convex shape around all pixels that are not transparent, clockwise.</summary>
    static List<SKPoint> Corners(SKPixmap pixels)
    {
        var all = pixels.GetPixelSpan<uint>();
        int width = pixels.Width, height = pixels.Height;
        var rows = new (int First, int End)[height];
        for (int y = 0; y < height; y++)
        {
            var row = all.Slice(y * (pixels.RowBytes / 4), width);
            int end = row.LastIndexOfAnyExcept(0u) + 1;
            rows[y] = (end > 0 ? row.IndexOfAnyExcept(0u) : width, end);
        }
        List<SKPoint> left = [], right = [];
        for (int y = 0; y <= height; y++)
        {
            var (first, end) = (width, 0);
            for (int near = Math.Max(0, y - Filtered); near < Math.Min(height, y + Filtered); near++)
                (first, end) = (Math.Min(first, rows[near].First), Math.Max(end, rows[near].End));
            if (end == 0) continue;
            Bend(left, new(Math.Max(0, first - 1), y), 1);
            Bend(right, new(Math.Min(width, end + 1), y), -1);
        }
        left.Reverse();
        return [.. right, .. left];
    }

    /// <summary>A transparent rectangle around the centre, as in a frame of light; empty if there is none.</summary>
    static SKRectI Middle(SKPixmap pixels)
    {
        int width = pixels.Width, centre = pixels.Height / 2;
        var row = Row(centre);
        int left = row[..(width / 2)].LastIndexOfAnyExcept(0u) + 1, right = row[(width / 2)..].IndexOfAnyExcept(0u);
        right = right < 0 ? width : width / 2 + right;
        // Its corners may be round.
        int inset = Math.Max(Filtered, (right - left) / 16), top = centre, bottom = centre;
        (left, right) = (left + inset, right - inset);
        if (right <= left) return SKRectI.Empty;
        while (top > 0 && IsClear(top - 1)) top--;
        while (bottom < pixels.Height && IsClear(bottom)) bottom++;
        return bottom - top > 2 * Filtered ? new(left, top + Filtered, right, bottom - Filtered) : SKRectI.Empty;

        ReadOnlySpan<uint> Row(int y) => pixels.GetPixelSpan<uint>().Slice(y * (pixels.RowBytes / 4), width);
        bool IsClear(int y) => !Row(y)[left..right].ContainsAnyExcept(0u);
    }

    /// <summary>Adds a point below the others, and drops those that are no corners any more.</summary>
    static void Bend(List<SKPoint> side, SKPoint next, int way)
    {
        while (side.Count > 1 && way * Turn(side[^2], side[^1], next) >= 0) side.RemoveAt(side.Count - 1);
        side.Add(next);
    }

    static float Turn(SKPoint a, SKPoint b, SKPoint c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);

    static float Area(List<SKPoint> corners)
    {
        float area = 0;
        for (int i = 1; i + 1 < corners.Count; i++) area += Turn(corners[0], corners[i], corners[i + 1]);
        return area / 2;
    }
}
