using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// Keeps the images of all artworks, each at the sizes at which it is seen. Main thread only.
/// </summary>
public static class Artworks
{
    /// <summary>Images may take this much memory in a window as large as the canvas; what was not seen for a while then goes first.</summary>
    const long Budget = 170L << 20;

    /// <summary>Share of the budget that is left when room was made, so that not every new image has to make some.</summary>
    const float Cleared = .9f;

    /// <summary>Seconds for which an image stays after it was seen or prepared, whatever the budget says.</summary>
    const double KeptSeconds = 3;

    /// <summary>Frames for which a new size of the window must have lasted before everything in sight is painted anew.</summary>
    const int CalmFrames = 12;

    /// <summary>Enough for words and small ornaments, which would flicker if they came late. What takes longer is new on the screen anyway.</summary>
    static readonly TimeSpan LongestWait = TimeSpan.FromMilliseconds(8);

    static readonly Dictionary<Artwork, ArtworkImages> All = [];
    static readonly Lack Hurried = new();

    static bool _isSomethingMissing;
    static float _nextPixelsPerUnit;
    static int _calmFrames;

    /// <summary>Pixels of the window for one canvas unit. Whatever is drawn unscaled is painted for exactly this size.</summary>
    public static float PixelsPerUnit { get; private set; } = 1;

    /// <summary>For single pictures instead of a film: nothing is painted ahead, and drawing waits for all that it needs.</summary>
    public static bool OnDemand { get; set; }

    /// <summary>While something covers the screen: what is not painted yet is left out, and no frame waits for it.</summary>
    public static bool MayBeMissing { get; set; }

    /// <summary>The last frame lacked nothing, except what may come late.</summary>
    public static bool IsWhole { get; private set; } = true;

    /// <summary>Drawn again, the last frame would look the same: nothing in it is still being painted.</summary>
    internal static bool IsSettled { get; private set; } = true;

    /// <summary>While a frame is drawn: a missing picture is left out instead of waited for.</summary>
    internal static bool LeavesOut { get; private set; }

    /// <summary>Hears what is not painted yet, for whoever keeps what he draws.</summary>
    internal static Lack? Lacking { get; set; }

    /// <summary>Memory of all images, in bytes.</summary>
    public static long Size { get; private set; }

    /// <summary>Ends when everything begun so far is painted.</summary>
    public static Task Finish() => Task.WhenAll(All.Values.SelectMany(images => images.Tasks));

    /// <summary>
    /// Draws, and where pictures are missing that should not come late, lets all of them be painted side by side for a moment and draws once more.
    /// </summary>
    internal static void DrawWhole(SKCanvas canvas, Action<SKCanvas> draw)
    {
        Hurried.Clear();
        Cached.BeginFrame();
        (_isSomethingMissing, LeavesOut, IsSettled) = (false, !OnDemand, true);
        try
        {
            draw(canvas);
            if (Hurried.HasHole)
            {
                Hurried.Await(LongestWait);
                (_isSomethingMissing, IsSettled) = (false, true);
                draw(canvas);
            }
        }
        finally
        {
            LeavesOut = false;
        }
        IsWhole = !_isSomethingMissing;
    }

    /// <summary>Begins to paint all that a branch shows as it stands, also one that is switched off, for when it is seen unscaled.</summary>
    public static void Prepare(Node branch)
    {
        if (OnDemand) return;
        branch.Rebuild();
        using SKNoDrawCanvas nowhere = new((int)Stage.PixelSize.X, (int)Stage.PixelSize.Y);
        nowhere.Scale(PixelsPerUnit);
        var before = (LeavesOut, MayBeMissing);
        (LeavesOut, MayBeMissing) = (true, true);
        branch.DrawInside(nowhere, 1);
        (LeavesOut, MayBeMissing) = before;
    }

    /// <summary>The frame lacks a picture that should not come late.</summary>
    internal static void Miss(ArtworkImage image)
    {
        NoteHole();
        if (!MayBeMissing && image.Hurry() && Lacking is not { MayComeLate: true }) Hurried.Add(image.Task, isHole: true);
    }

    internal static void NoteHole()
    {
        _isSomethingMissing = true;
        NoteLate();
    }

    /// <summary>Something in the frame will look different when it is painted.</summary>
    internal static void NoteLate() => IsSettled = false;

    public static void Clear()
    {
        Free([.. All.Values.SelectMany(images => images.Release())]);
        All.Clear();
        Size = 0;
    }

    /// <summary>Told before each frame is drawn. While the window is being pulled, pictures stretch.</summary>
    internal static void Follow(float pixelsPerUnit)
    {
        if (pixelsPerUnit == PixelsPerUnit) return;
        NoteLate();
        _calmFrames = pixelsPerUnit == _nextPixelsPerUnit ? _calmFrames + 1 : 0;
        _nextPixelsPerUnit = pixelsPerUnit;
        if (OnDemand || _calmFrames >= CalmFrames) PixelsPerUnit = pixelsPerUnit;
    }

    /// <summary>Told when a stage opens: what is painted ahead of the first frame must fit it.</summary>
    internal static void Start(float pixelsPerUnit) =>
        (PixelsPerUnit, _nextPixelsPerUnit, _calmFrames, MayBeMissing) = (pixelsPerUnit, pixelsPerUnit, 0, false);

    internal static ArtworkImages Share(Artwork artwork)
    {
        if (!All.TryGetValue(artwork, out var images)) All[artwork] = images = new(artwork);
        return images;
    }

    /// <summary>Called for each image that is added.</summary>
    internal static void MakeRoom(long bytes)
    {
        Size += bytes;
        float budget = Budget * Math.Max(1, PixelsPerUnit * PixelsPerUnit);
        if (Size < budget) return;
        var unseen = All.Where(static entry => entry.Value.Unseen > KeptSeconds).OrderByDescending(static entry => entry.Value.Unseen).ToList();
        List<ArtworkImage> gone = [];
        foreach (var (artwork, images) in unseen.TakeWhile(_ => Size >= budget * Cleared))
        {
            Size -= images.Size;
            gone.AddRange(images.Release());
            All.Remove(artwork);
        }
        if (gone.Count > 0) Free(gone);
    }

    /// <summary>Beside the main thread: handing so much memory back to the system takes as long as a frame.</summary>
    static void Free(List<ArtworkImage> images) => Task.Run(() =>
    {
        foreach (var image in images) image.Release();
        SystemLibraries.GiveMemoryBack();
    });
}

/// <summary>The images of one artwork, one for each size.</summary>
sealed class ArtworkImages(Artwork artwork)
{
    /// <summary>Sizes for which an image is painted lie this factor apart: scaling down by less does not show.</summary>
    const float Step = 1.25f;

    /// <summary>An image is stretched by this much before a larger one is painted, as when something swells under the pointer.</summary>
    const float Stretch = 1.06f;

    /// <summary>What stands upright at one scale for so many seconds gets an image to measure: copying it is ten times as fast as scaling.</summary>
    internal const double CalmSeconds = .2;

    readonly List<ArtworkImage> _sizes = [];
    double _lastSeen = Clock.RealTime;
    float _lastScale;
    double _calmSince;

    public bool Released { get; private set; }

    /// <summary>Seconds since it was last drawn or prepared. An earlier stage had a clock of its own.</summary>
    public double Unseen => Math.Abs(Clock.RealTime - _lastSeen);

    public long Size => _sizes.Sum(image => image.Size);

    public IEnumerable<Task> Tasks => _sizes.Select(image => image.Task);

    /// <summary>The best image for now; none when it comes late.</summary>
    public ArtworkImage? Find(float pixelsPerUnit, bool isUpright, bool mayComeLate)
    {
        bool isCalm = isUpright && pixelsPerUnit == _lastScale;
        if (!isCalm) (_lastScale, _calmSince) = (pixelsPerUnit, Clock.RealTime);
        isCalm &= artwork.HasStandIn || Math.Abs(Clock.RealTime - _calmSince) >= CalmSeconds;
        if (isCalm && Measured(pixelsPerUnit * artwork.Detail) is { Task.IsCompletedSuccessfully: true } measured) return measured;
        if (artwork.HasStandIn && !Artworks.OnDemand) return Nearest(pixelsPerUnit);
        var right = For(pixelsPerUnit);
        if (right.Task.IsCompletedSuccessfully) return right;
        if (!Artworks.OnDemand && Nearest(pixelsPerUnit) is var other && (other != null || mayComeLate || Artworks.LeavesOut))
        {
            Artworks.NoteLate();
            Artworks.Lacking?.Add(right.Task, isHole: other == null);
            // A kept picture is not seen at all until it is whole.
            if (other == null && (!mayComeLate || Artworks.Lacking != null)) Artworks.Miss(right);
            return other;
        }
        right.Paint();
        right.Task.GetAwaiter().GetResult();
        return right;
    }

    public ArtworkImage For(float pixelsPerUnit)
    {
        if (artwork.HasStandIn) return Measured(pixelsPerUnit * artwork.Detail);
        float wanted = Artworks.PixelsPerUnit * MathF.Pow(Step, MathF.Ceiling(MathF.Log(pixelsPerUnit / Artworks.PixelsPerUnit / Stretch, Step)));
        return Measured(wanted * artwork.Detail);
    }

    /// <summary>Answers with the images, which nobody draws any more.</summary>
    public List<ArtworkImage> Release()
    {
        Released = true;
        return _sizes;
    }

    ArtworkImage Measured(float pixelsPerUnit)
    {
        _lastSeen = Clock.RealTime;
        foreach (var image in _sizes)
            if (Math.Abs(image.PixelsPerUnit - pixelsPerUnit) < .0001f * pixelsPerUnit) return image;
        var added = new ArtworkImage(artwork, pixelsPerUnit);
        Artworks.MakeRoom(added.Size);
        _sizes.Add(added);
        return added;
    }

    ArtworkImage? Nearest(float pixelsPerUnit)
    {
        ArtworkImage? nearest = null;
        foreach (var image in _sizes)
        {
            if (!image.Task.IsCompletedSuccessfully) continue;
            if (nearest == null || Math.Abs(image.PixelsPerUnit - pixelsPerUnit) < Math.Abs(nearest.PixelsPerUnit - pixelsPerUnit)) nearest = image;
        }
        return nearest;
    }
}

/// <summary>One artwork at one size.</summary>
sealed class ArtworkImage
{
    /// <summary>On the threads on which an artwork is being painted.</summary>
    [ThreadStatic] public static bool IsPainting;

    readonly TaskCompletionSource<SKImage> _painting = new();
    readonly Func<SKImage> _paint;
    bool _isBegun, _isHurried;

    public ArtworkImage(Artwork artwork, float pixelsPerUnit)
    {
        PixelsPerUnit = pixelsPerUnit;
        var box = artwork.Bounds;
        // Whole pixels, so that the image lies on the grid of the window when its place does.
        float left = MathF.Floor(box.Left * pixelsPerUnit), top = MathF.Floor(box.Top * pixelsPerUnit);
        int width = Math.Max(1, (int)(MathF.Ceiling(box.Right * pixelsPerUnit) - left)), height = Math.Max(1, (int)(MathF.Ceiling(box.Bottom * pixelsPerUnit) - top));
        Bounds = SKRect.Create(left / pixelsPerUnit, top / pixelsPerUnit, width / pixelsPerUnit, height / pixelsPerUnit);
        Size = 4L * width * height;
        var place = SKMatrix.CreateScaleTranslation(pixelsPerUnit, pixelsPerUnit, -left, -top);
        _paint = () => Paint(artwork, new(width, height), place);
        (artwork.HasStandIn ? Painters.Calm : Painters.Ahead).Add(this);
    }

    public float PixelsPerUnit { get; }

    /// <summary>What the image covers, in canvas units.</summary>
    public SKRect Bounds { get; }

    public long Size { get; }

    public Task Task => _painting.Task;

    public SKImage Picture => _painting.Task.Result;

    /// <summary>Lets it pass all that is painted ahead. False when it was hurried before.</summary>
    public bool Hurry()
    {
        if (_isHurried) return false;
        Painters.Hurried.Add(this);
        return _isHurried = true;
    }

    /// <summary>On this thread, unless another one has begun.</summary>
    public void Paint()
    {
        if (Interlocked.Exchange(ref _isBegun, true)) return;
        try
        {
            _painting.SetResult(_paint());
        }
        catch (Exception failure)
        {
            _painting.TrySetException(failure);
        }
    }

    static SKImage Paint(Artwork artwork, SKImageInfo size, SKMatrix place)
    {
        using var surface = SKSurface.Create(size);
        surface.Canvas.SetMatrix(place);
        IsPainting = true;
        try
        {
            artwork.Paint(surface.Canvas);
        }
        catch (Exception failure)
        {
            Log.Exception(failure, $"{artwork.GetType().Name} could not be painted and stays as far as it came");
        }
        finally
        {
            IsPainting = false;
        }
        return surface.Snapshot();
    }

    public void Release() => _painting.Task.ContinueWith(static painted =>
    {
        if (painted.IsCompletedSuccessfully) painted.Result.Dispose();
    }, TaskContinuationOptions.ExecuteSynchronously);
}
