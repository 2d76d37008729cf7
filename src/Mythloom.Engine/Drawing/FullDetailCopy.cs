using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Draws an artwork of low detail from an image with the window's full resolution, which is painted in the background.</summary>
sealed class FullDetailCopy(Artwork source)
{
    readonly Copy _copy = new(source);
    double? _firstDrawn;

    /// <summary>False while the image is not ready, or if it would not save anything.</summary>
    public bool TryDraw(SKCanvas canvas, SKPaint? paint)
    {
        var matrix = canvas.TotalMatrix;
        bool isUnscaled = matrix.ScaleX == Artworks.PixelsPerUnit && matrix.ScaleY == matrix.ScaleX && matrix.SkewX == 0;
        if (!isUnscaled || Artworks.OnDemand || canvas.Context != null) return false;
        // A new image waits a moment, so that resizing the window does not paint one for every size.
        _firstDrawn ??= Clock.RealTime;
        bool isCalm = Math.Abs(Clock.RealTime - _firstDrawn.Value) >= ArtworkImages.CalmSeconds;
        return (isCalm || Artworks.IsPainted(_copy)) && _copy.Draw(canvas, paint);
    }

    sealed record Copy(Artwork Source) : Artwork
    {
        public override SKRect Bounds => Source.Bounds;

        protected internal override bool HasStandIn => true;

        public override void Paint(SKCanvas canvas) => Source.Paint(canvas);
    }
}
