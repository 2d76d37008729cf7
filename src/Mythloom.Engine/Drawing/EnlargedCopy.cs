using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// Draws an artwork of low detail from a copy with the window's full resolution, which is made in the background. It only contains what the window shows.
/// </summary>
sealed class EnlargedCopy(Artwork source)
{
    /// <summary>Room for a stage that shakes.</summary>
    const float Margin = 60;

    Copy? _copy;
    double _firstDrawn;

    /// <summary>False while the copy is not ready, or if it would not save anything.</summary>
    public bool TryDraw(SKCanvas canvas, SKPaint? paint)
    {
        var matrix = canvas.TotalMatrix;
        bool isUnscaled = matrix.ScaleX == Artworks.PixelsPerUnit && matrix.ScaleY == matrix.ScaleX && matrix.SkewX == 0;
        if (!isUnscaled || Artworks.OnDemand || canvas.Context != null) return false;
        var seen = SKRect.Intersect(canvas.LocalClipBounds, source.Bounds);
        if (_copy == null || !_copy.Bounds.Contains(seen)) (_copy, _firstDrawn) = (new(source, Part(matrix, seen)), Clock.RealTime);
        // A new copy waits a moment, so that resizing the window does not paint one for every size.
        bool isCalm = Math.Abs(Clock.RealTime - _firstDrawn) >= ArtworkImages.CalmSeconds;
        return (isCalm || Artworks.IsPainted(_copy)) && _copy.Draw(canvas, paint);
    }

    /// <summary>The matrix with which a box fills a picture.</summary>
    public static SKMatrix Fill(int width, int height, SKRect box) =>
        SKMatrix.CreateScaleTranslation(width / box.Width, height / box.Height, -box.Left * width / box.Width, -box.Top * height / box.Height);

    /// <summary>Paints soft light small and enlarges it, which takes a tenth of the time.</summary>
    /// <param name="canvas">Neither turned nor distorted.</param>
    /// <param name="source">An artwork of low detail.</param>
    /// <param name="paint">How it is mixed with what is there.</param>
    public static void Paint(SKCanvas canvas, Artwork source, SKPaint? paint = null)
    {
        using var small = PaintSmall(source, canvas.TotalMatrix.ScaleX * source.Detail);
        canvas.InStrips(source.Bounds, strip => strip.DrawImage(small, source.Bounds, new SKSamplingOptions(SKFilterMode.Linear), paint));
    }

    static SKImage PaintSmall(Artwork source, float pixelsPerUnit)
    {
        var box = source.Bounds;
        SKImageInfo size = new((int)MathF.Ceiling(box.Width * pixelsPerUnit), (int)MathF.Ceiling(box.Height * pixelsPerUnit));
        return PixelMemory.Paint(size, canvas =>
        {
            canvas.SetMatrix(Fill(size.Width, size.Height, box));
            source.Paint(canvas);
        });
    }

    /// <summary>What the window can show of the picture, also if it shows less at the moment.</summary>
    SKRect Part(SKMatrix matrix, SKRect seen)
    {
        var window = SKRect.Create(-matrix.TransX, -matrix.TransY, Stage.PixelSize.X, Stage.PixelSize.Y);
        window = new(window.Left / matrix.ScaleX, window.Top / matrix.ScaleX, window.Right / matrix.ScaleX, window.Bottom / matrix.ScaleX);
        return SKRect.Intersect(SKRect.Inflate(SKRect.Union(window, seen), Margin, Margin), source.Bounds);
    }

    sealed record Copy(Artwork Source, SKRect Part) : Artwork
    {
        public override SKRect Bounds => Part;

        protected internal override bool HasStandIn => true;

        protected internal override bool SavesTime => true;

        protected internal override bool IsOpaque => Source.IsOpaque;

        /// <summary>The rectangle's own hash code would need OpenSSL on Linux, and the process ends if that is not installed.</summary>
        public override int GetHashCode() => HashCode.Combine(Source, Part.Left, Part.Top, Part.Right, Part.Bottom);

        public override void Paint(SKCanvas canvas) => EnlargedCopy.Paint(canvas, Source);
    }
}
