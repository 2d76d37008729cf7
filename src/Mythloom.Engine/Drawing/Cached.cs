using System.Diagnostics;
using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// Draws its children as one cached picture until something inside changes. Moving, scaling and fading the node are then very cheap, and a fading branch does
/// not reveal what its own parts cover.
/// </summary>
public sealed class Cached : Node
{
    /// <summary>
    /// After so much time for new pictures in a frame, the others wait for the next one, because a whole hand or list of cards is too much for one frame.
    /// </summary>
    static readonly TimeSpan LongestMaking = TimeSpan.FromMilliseconds(5);

    /// <summary>Seconds after which the picture of a node that is switched off is released. Most come back with something else in them.</summary>
    const double KeptSeconds = 5;

    static readonly HashSet<Cached> Hidden = [];

    static TimeSpan _making;

    /// <summary>How often the graphics card has lost its pictures.</summary>
    static int _losses;

    readonly SKPaint _paint = new();
    readonly MissingArtworks _missing = new();
    readonly TurnedCopy _turned = new();
    SKImage? _image;
    PictureToCome? _coming;
    (Vector2 Size, float Scale) _made;
    float _lastScale;
    double _calmSince, _hiddenSince;
    int _knownLosses;
    bool _isStale = true, _isInSight;

    /// <summary>How far the children paint beyond the node's rectangle: shadows, glows, outlines.</summary>
    public float Margin { get; init; }

    /// <summary>
    /// How far the picture is stretched before a larger one is painted. For nodes that grow and shrink quickly, this should cover the whole change: at rest,
    /// they get a picture of their exact size.
    /// </summary>
    public float Stretch { get; set; } = 1.05f;

    /// <summary>The smallest scale for which the picture is painted, in canvas units; for nodes that fly in from a distance.</summary>
    public float LeastScale { get; set; }

    /// <summary>
    /// Whether frames do not wait for the artworks inside, because those take longer to paint than a frame would wait. Other threads then paint the picture
    /// too.
    /// </summary>
    public bool MayComeLate { get => _missing.MayComeLate; set => _missing.MayComeLate = value; }

    /// <summary>The number of valid pictures, so that the search for them can be skipped if there are none.</summary>
    internal static int Pictures { get; private set; }

    internal static void BeginFrame() => _making = TimeSpan.Zero;

    /// <summary>Releases pictures of nodes that have been switched off for a while, such as the cards that wait for their next battle.</summary>
    internal static void ReleaseHidden()
    {
        if (Hidden.Count > 0) Hidden.RemoveWhere(static node => node.ReleaseIfUnused());
    }

    /// <summary>Lets every node paint its picture anew before it is drawn next, because the graphics card has lost them all.</summary>
    internal static void ReplaceAll() => _losses++;

    /// <summary>Marks the picture as outdated, because something inside looks different.</summary>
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
        DropIfLost();
        Renew(canvas, scale);
        ReportMissing();
        if (_image == null)
        {
            // There was no memory for the picture.
            if (!_isStale && !_missing.HasHole && _coming == null) base.DrawInside(canvas, alpha);
            return;
        }
        // A former screen is still drawn for a moment after it was switched off.
        _isInSight = Active;
        _paint.Color = SKColors.White.WithAlpha((byte)MathF.Round(alpha * 255));
        _paint.IsAntialias = matrix.SkewX != 0;
        bool exact = scale == _made.Scale && matrix.SkewX == 0;
        // Upright pictures are aligned to whole pixels, so that they stay sharp.
        float x = exact ? (MathF.Round(matrix.TransX) - matrix.TransX) / scale : 0, y = exact ? (MathF.Round(matrix.TransY) - matrix.TransY) / scale : 0;
        var place = SKRect.Create(x - Margin, y - Margin, _image.Width / _made.Scale, _image.Height / _made.Scale);
        if (_turned.TryDraw(canvas, matrix, _image, place, _paint)) return;
        canvas.DrawImage(_image, place, new SKSamplingOptions(exact ? SKFilterMode.Nearest : SKFilterMode.Linear), _paint);
    }

    protected override void OnEnabled() => Hidden.Remove(this);

    protected override void OnDisabled()
    {
        _isInSight = false;
        _turned.Clear();
        DropComing();
        _hiddenSince = Clock.RealTime;
        if (_image != null) Hidden.Add(this);
    }

    protected override void OnDestroyed()
    {
        Hidden.Remove(this);
        Forget();
        DropComing();
        SetImage(null);
    }

    void DropIfLost()
    {
        if (_knownLosses == _losses) return;
        _knownLosses = _losses;
        Forget();
        SetImage(null);
    }

    /// <summary>Makes another picture if this one is outdated or has the wrong size.</summary>
    void Renew(SKCanvas canvas, float scale)
    {
        if (scale != _lastScale) (_lastScale, _calmSince) = (scale, Clock.RealTime);
        bool isCalm = Math.Abs(Clock.RealTime - _calmSince) >= ArtworkImages.CalmSeconds;
        float least = isCalm ? LeastScale : MathF.Max(LeastScale, ArtworkImages.LeastMovingScale);
        float wanted = MathF.Max(scale, least * Artworks.PixelsPerUnit);
        _missing.RestingScale = isCalm || wanted > scale ? wanted : 0;
        if (_coming is { IsPainted: true }) TakeComing();
        bool isOutdated = _isStale || _missing.IsPainted || _coming != null && !Artworks.LeavesOut;
        bool isAmiss = _made.Size != Size || isCalm && (wanted != _made.Scale || _missing.IsRough);
        if (isOutdated || isAmiss && !_missing.HasHole) Make(canvas, wanted);
        else if (scale > _made.Scale * Stretch && !_missing.HasHole) Make(canvas, ArtworkImages.StepAbove(scale));
    }

    /// <summary>Reports that the frame lacks this picture, or that it will soon look different.</summary>
    void ReportMissing()
    {
        if (_missing.HasHole || _isStale || _coming != null && _image == null) Artworks.ReportHole();
        else if (_missing.IsWaiting || _missing.IsRough || _coming != null) Artworks.ReportLate();
    }

    /// <summary>An incomplete picture is not shown: the old one stays visible until everything in the new one is painted.</summary>
    void Make(SKCanvas target, float scale)
    {
        if (_isStale && !_isInSight) SetImage(null);
        if (Artworks.LeavesOut && (_making > LongestMaking || _coming != null)) return;
        long start = Stopwatch.GetTimestamp();
        DropComing();
        Forget();
        var pixels = new SKImageInfo(Pixels(Size.X), Pixels(Size.Y));
        if (MayComeLate && Artworks.LeavesOut && target.Context == null)
        {
            Begin(pixels, scale);
            _making += Stopwatch.GetElapsedTime(start);
            return;
        }
        var made = target.Context is { } graphics ? PaintOnCard(graphics, pixels, scale) : null;
        made ??= PixelMemory.TryPaint(pixels, canvas => Paint(canvas, scale));
        _isStale = false;
        Pictures++;
        if (_missing.HasHole) made?.Dispose();
        else
        {
            SetImage(made);
            _made = (Size, scale);
        }
        _making += Stopwatch.GetElapsedTime(start);

        int Pixels(float length) => Math.Max(1, (int)MathF.Ceiling((length + 2 * Margin) * scale));
    }

    /// <summary>Only records the strokes; another thread paints them.</summary>
    void Begin(SKImageInfo pixels, float scale)
    {
        using SKPictureRecorder recorder = new();
        Paint(recorder.BeginRecording(pixels.Rect), scale);
        var strokes = recorder.EndRecording();
        _isStale = false;
        Pictures++;
        if (_missing.HasHole)
        {
            strokes.Dispose();
            return;
        }
        _coming = new(pixels, strokes) { Made = (Size, scale) };
        Painters.Hurried.Add(_coming, isUrgent: true);
    }

    void TakeComing()
    {
        SetImage(_coming!.Take());
        _made = _coming.Made;
        _coming = null;
    }

    void DropComing()
    {
        if (_coming == null) return;
        _coming.Drop();
        _coming = null;
        Forget();
    }

    bool ReleaseIfUnused()
    {
        if (Math.Abs(Clock.RealTime - _hiddenSince) < KeptSeconds) return false;
        Forget();
        SetImage(null);
        return true;
    }

    /// <summary>Null if the card has no memory for it, or was just lost.</summary>
    SKImage? PaintOnCard(GRRecordingContext graphics, SKImageInfo pixels, float scale)
    {
        using var surface = SKSurface.Create(graphics, true, pixels);
        if (surface == null) return null;
        Paint(surface.Canvas, scale);
        return surface.Snapshot();
    }

    void Paint(SKCanvas canvas, float scale)
    {
        canvas.Scale(scale);
        canvas.Translate(Margin, Margin);
        var (onDemand, missing) = (Artworks.OnDemand, Artworks.Missing);
        _missing.Clear();
        // A late artwork is only added by a further frame, so a single picture must wait for it.
        (Artworks.OnDemand, Artworks.Missing) = (!Artworks.LeavesOut, _missing);
        base.DrawInside(canvas, 1);
        (Artworks.OnDemand, Artworks.Missing) = (onDemand, missing);
    }

    void SetImage(SKImage? image)
    {
        _turned.Clear();
        _image?.Dispose();
        _image = image;
    }
}
