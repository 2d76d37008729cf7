using System.Diagnostics;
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

    /// <summary>A frame that has made pictures for so long leaves the others to the next: a whole hand or list of cards is too much for one.</summary>
    static readonly TimeSpan LongestMaking = TimeSpan.FromMilliseconds(5);

    static TimeSpan _making;

    readonly SKPaint _paint = new();
    readonly Lack _lack = new();
    SKImage? _image;
    (Vector2 Size, float Scale) _made;
    float _lastScale;
    double _calmSince;
    bool _isStale = true, _isInSight;

    /// <summary>How far the children paint beyond the node's rectangle: shadows, glows, outlines.</summary>
    public float Margin { get; init; }

    /// <summary>
    /// How much the picture stretches before a larger one is made. What swells and shrinks quickly had better stretch all the way: when it
    /// rests, it gets a picture to measure.
    /// </summary>
    public float Stretch { get; set; } = 1.05f;

    /// <summary>The picture is never made for a smaller scale than this one, in canvas units: for what flies in from afar.</summary>
    public float LeastScale { get; set; }

    /// <summary>No frame waits for the artworks inside: for those that take longer to paint than a frame would wait.</summary>
    public bool MayComeLate { get => _lack.MayComeLate; set => _lack.MayComeLate = value; }

    /// <summary>How many pictures are up to date, so that nobody looks for one where there is none.</summary>
    internal static int Pictures { get; private set; }

    internal static void BeginFrame() => _making = TimeSpan.Zero;

    /// <summary>Something inside looks different.</summary>
    internal void Forget()
    {
        if (!_isStale) Pictures--;
        _isStale = true;
    }

    internal override void DrawInside(SKCanvas canvas, float alpha)
    {
        var matrix = canvas.TotalMatrix;
        float scale = MathF.Sqrt(Math.Abs(matrix.ScaleX * matrix.ScaleY - matrix.SkewX * matrix.SkewY));
        if (scale <= 0 || Size.X <= 0 || Size.Y <= 0) return;
        if (scale != _lastScale) (_lastScale, _calmSince) = (scale, Clock.RealTime);
        float wanted = MathF.Max(scale, LeastScale * Artworks.PixelsPerUnit);
        bool isAmiss = _made.Size != Size || wanted != _made.Scale && Math.Abs(Clock.RealTime - _calmSince) >= ArtworkImages.CalmSeconds;
        if (_isStale || _lack.IsMadeUp || !_lack.HasHole && isAmiss) Make(canvas, wanted);
        else if (!_lack.HasHole && scale > _made.Scale * Stretch) Make(canvas, scale * Reserve);
        if (_lack.HasHole || _isStale) Artworks.NoteHole();
        else if (_lack.IsWaiting) Artworks.NoteLate();
        if (_image == null) return;
        _isInSight = true;
        _paint.Color = SKColors.White.WithAlpha((byte)MathF.Round(alpha * 255));
        _paint.IsAntialias = matrix.SkewX != 0;
        bool exact = scale == _made.Scale && matrix.SkewX == 0;
        // Whole pixels keep what is upright as sharp as it was painted.
        float x = exact ? (MathF.Round(matrix.TransX) - matrix.TransX) / scale : 0, y = exact ? (MathF.Round(matrix.TransY) - matrix.TransY) / scale : 0;
        var place = SKRect.Create(x - Margin, y - Margin, _image.Width / _made.Scale, _image.Height / _made.Scale);
        canvas.DrawImage(_image, place, new SKSamplingOptions(exact ? SKFilterMode.Nearest : SKFilterMode.Linear), _paint);
    }

    protected override void OnDisabled() => _isInSight = false;

    protected override void OnDestroyed()
    {
        Forget();
        Keep(null);
    }

    /// <summary>Half a picture is worse than none: until all in it is painted, the player goes on seeing what he saw.</summary>
    void Make(SKCanvas target, float scale)
    {
        if (_isStale && !_isInSight) Keep(null);
        if (Artworks.LeavesOut && _making > LongestMaking) return;
        long start = Stopwatch.GetTimestamp();
        Forget();
        var pixels = new SKImageInfo(Pixels(Size.X), Pixels(Size.Y));
        using var surface = target.Context is { } graphics ? SKSurface.Create(graphics, true, pixels) : SKSurface.Create(pixels);
        surface.Canvas.Scale(scale);
        surface.Canvas.Translate(Margin, Margin);
        var (onDemand, lacking) = (Artworks.OnDemand, Artworks.Lacking);
        _lack.Clear();
        // Only a running film comes back for what is late.
        (Artworks.OnDemand, Artworks.Lacking) = (!Artworks.LeavesOut, _lack);
        base.DrawInside(surface.Canvas, 1);
        (Artworks.OnDemand, Artworks.Lacking) = (onDemand, lacking);
        _isStale = false;
        Pictures++;
        if (!_lack.HasHole)
        {
            Keep(surface.Snapshot());
            _made = (Size, scale);
        }
        _making += Stopwatch.GetElapsedTime(start);

        int Pixels(float length) => Math.Max(1, (int)MathF.Ceiling((length + 2 * Margin) * scale));
    }

    void Keep(SKImage? image)
    {
        _image?.Dispose();
        _image = image;
    }
}
