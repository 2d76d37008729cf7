using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Draws an artwork of low detail from an image with all of the window's pixels, which is painted in the background.</summary>
sealed class FullDetailCopy(Artwork source)
{
    /// <summary>Unscaled drawings before the image is asked for, so that resizing the window does not paint one for every size.</summary>
    const int CalmDrawings = 12;

    readonly Copy _copy = new(source);
    int _calmDrawings;

    /// <summary>False while the image is not ready, and wherever it would save nothing.</summary>
    public bool TryDraw(SKCanvas canvas, SKPaint? paint)
    {
        var matrix = canvas.TotalMatrix;
        bool isUnscaled = matrix.ScaleX == Artworks.PixelsPerUnit && matrix.ScaleY == matrix.ScaleX && matrix.SkewX == 0;
        if (!isUnscaled || Artworks.OnDemand || canvas.Context != null) return false;
        if (_calmDrawings >= CalmDrawings) return _copy.Draw(canvas, paint);
        _calmDrawings++;
        return false;
    }

    sealed record Copy(Artwork Source) : Artwork
    {
        public override SKRect Bounds => Source.Bounds;

        protected internal override bool HasStandIn => true;

        public override void Paint(SKCanvas canvas) => Source.Paint(canvas);
    }
}
