using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// Keeps its children as one picture until something inside changes. Moving, scaling and fading the node itself then cost next to
/// nothing, and a faded branch shows nothing of what it covers.
/// </summary>
public sealed class Cached : Node
{
    /// <summary>A picture that has to be larger is made larger by this factor.</summary>
    const float Reserve = 1.25f;

    /// <summary>At a scale that lasts this many drawings the picture is made to measure.</summary>
    const int CalmDrawings = 12;

    readonly SKPaint _paint = new();
    SKImage? _image;
    (Vector2 Size, float Scale) _made;
    float _lastScale;
    int _calmDrawings;

    /// <summary>How far the children paint beyond the node's rectangle: shadows, glows, outlines.</summary>
    public float Margin { get; init; }

    /// <summary>
    /// How much the picture stretches before a larger one is made. What swells and shrinks quickly had better stretch all the way: when it
    /// rests, it gets a picture to measure.
    /// </summary>
    public float Stretch { get; set; } = 1.05f;

    /// <summary>The picture is never made for a smaller scale than this one, in canvas units: for what flies in from afar.</summary>
    public float LeastScale { get; set; }

    /// <summary>How many pictures there are, so that nobody looks for one where there is none.</summary>
    internal static int Pictures { get; private set; }

    /// <summary>Something inside looks different.</summary>
    internal void Forget()
    {
        if (_image == null) return;
        _image.Dispose();
        _image = null;
        Pictures--;
    }

    internal override void DrawInside(SKCanvas canvas, float alpha)
    {
        var matrix = canvas.TotalMatrix;
        float scale = MathF.Sqrt(Math.Abs(matrix.ScaleX * matrix.ScaleY - matrix.SkewX * matrix.SkewY));
        if (scale <= 0 || Size.X <= 0 || Size.Y <= 0) return;
        _calmDrawings = scale == _lastScale ? _calmDrawings + 1 : 0;
        _lastScale = scale;
        float wanted = MathF.Max(scale, LeastScale * Artworks.PixelsPerUnit);
        if (_image == null || _made.Size != Size || wanted != _made.Scale && _calmDrawings == CalmDrawings) Make(canvas, wanted);
        else if (scale > _made.Scale * Stretch) Make(canvas, scale * Reserve);
        _paint.Color = SKColors.White.WithAlpha((byte)MathF.Round(alpha * 255));
        _paint.IsAntialias = matrix.SkewX != 0;
        bool exact = scale == _made.Scale && matrix.SkewX == 0;
        // Whole pixels keep what is upright as sharp as it was painted.
        float x = exact ? (MathF.Round(matrix.TransX) - matrix.TransX) / scale : 0, y = exact ? (MathF.Round(matrix.TransY) - matrix.TransY) / scale : 0;
        var place = SKRect.Create(x - Margin, y - Margin, _image!.Width / _made.Scale, _image.Height / _made.Scale);
        canvas.DrawImage(_image, place, new SKSamplingOptions(exact ? SKFilterMode.Nearest : SKFilterMode.Linear), _paint);
    }

    protected override void OnDestroyed() => Forget();

    void Make(SKCanvas target, float scale)
    {
        Forget();
        _made = (Size, scale);
        var pixels = new SKImageInfo(Pixels(Size.X), Pixels(Size.Y));
        using var surface = target.Context is { } graphics ? SKSurface.Create(graphics, true, pixels) : SKSurface.Create(pixels);
        surface.Canvas.Scale(scale);
        surface.Canvas.Translate(Margin, Margin);
        // What comes late would be missing for good.
        bool onDemand = Artworks.OnDemand;
        Artworks.OnDemand = true;
        base.DrawInside(surface.Canvas, 1);
        Artworks.OnDemand = onDemand;
        _image = surface.Snapshot();
        Pictures++;

        int Pixels(float length) => Math.Max(1, (int)MathF.Ceiling((length + 2 * Margin) * scale));
    }
}
