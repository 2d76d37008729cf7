using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// Keeps the images of all artworks, each at the sizes at which it is seen. Main thread only.
/// </summary>
public static class Artworks
{
    /// <summary>Images may take this much memory; what was not seen for a while then goes first.</summary>
    const long Budget = 384L << 20;

    const long KeptMilliseconds = 5000;

    /// <summary>Frames for which a new size of the window must have lasted before everything in sight is painted anew.</summary>
    const int CalmFrames = 12;

    static readonly Dictionary<Artwork, ArtworkImages> All = [];

    static bool _isGathering, _isSomethingMissing;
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

    /// <summary>Memory of all images, in bytes.</summary>
    public static long Size => All.Values.Sum(images => images.Size);

    /// <summary>Ends when everything begun so far is painted.</summary>
    public static Task Finish() => Task.WhenAll(All.Values.SelectMany(images => images.Tasks));

    /// <summary>
    /// Draws, and where pictures are missing that can't come late, lets all of them be painted side by side and draws once more.
    /// </summary>
    internal static void DrawWhole(SKCanvas canvas, Action<SKCanvas> draw)
    {
        _isSomethingMissing = false;
        _isGathering = !OnDemand;
        try
        {
            draw(canvas);
        }
        finally
        {
            _isGathering = false;
        }
        IsWhole = !_isSomethingMissing;
        if (_isSomethingMissing && !MayBeMissing) draw(canvas);
    }

    /// <summary>Whether a missing picture is left out for now, because everything will be drawn once more.</summary>
    internal static bool LeavesOut()
    {
        _isSomethingMissing |= _isGathering;
        return _isGathering;
    }

    public static void Clear()
    {
        foreach (var images in All.Values) images.Release();
        All.Clear();
    }

    /// <summary>Told before each frame is drawn. While the window is being pulled, pictures stretch.</summary>
    internal static void Follow(float pixelsPerUnit)
    {
        if (pixelsPerUnit == PixelsPerUnit) return;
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

    /// <summary>Called before an image is added.</summary>
    internal static void MakeRoom()
    {
        long size = Size;
        if (size < Budget) return;
        long now = Environment.TickCount64;
        foreach (var (artwork, images) in All.Where(entry => now - entry.Value.LastSeen > KeptMilliseconds).OrderBy(entry => entry.Value.LastSeen).ToList())
        {
            size -= images.Size;
            images.Release();
            All.Remove(artwork);
            if (size < Budget) return;
        }
    }
}

/// <summary>The images of one artwork, one for each size.</summary>
sealed class ArtworkImages(Artwork artwork)
{
    /// <summary>Sizes for which an image is painted lie this factor apart: scaling down by less does not show.</summary>
    const float Step = 1.25f;

    /// <summary>An image is stretched by this much before a larger one is painted, as when something swells under the pointer.</summary>
    const float Stretch = 1.06f;

    /// <summary>What stands upright at one scale for this many drawings gets an image to measure: copying it is ten times as fast as scaling.</summary>
    const int CalmDrawings = 12;

    readonly List<ArtworkImage> _sizes = [];
    float _lastScale;
    int _calmDrawings;

    public bool Released { get; private set; }

    public long LastSeen { get; private set; } = Environment.TickCount64;

    public long Size => _sizes.Sum(image => image.Size);

    public IEnumerable<Task> Tasks => _sizes.Select(image => image.Task);

    /// <summary>The best image for now; none only when it may come late.</summary>
    public ArtworkImage? Find(float pixelsPerUnit, bool isUpright, bool mayComeLate)
    {
        _calmDrawings = isUpright && pixelsPerUnit == _lastScale ? _calmDrawings + 1 : 0;
        _lastScale = pixelsPerUnit;
        int calm = artwork.HasStandIn ? 1 : CalmDrawings;
        if (_calmDrawings >= calm && Measured(pixelsPerUnit * artwork.Detail) is { Task.IsCompletedSuccessfully: true } measured) return measured;
        if (artwork.HasStandIn && !Artworks.OnDemand) return Nearest(pixelsPerUnit);
        var right = For(pixelsPerUnit);
        if (right.Task.IsCompletedSuccessfully) return right;
        if (!Artworks.OnDemand)
        {
            if (Nearest(pixelsPerUnit) is { } other) return other;
            if (mayComeLate || Artworks.LeavesOut()) return null;
        }
        right.Task.GetAwaiter().GetResult();
        return right;
    }

    public ArtworkImage For(float pixelsPerUnit)
    {
        if (artwork.HasStandIn) return Measured(pixelsPerUnit * artwork.Detail);
        float wanted = Artworks.PixelsPerUnit * MathF.Pow(Step, MathF.Ceiling(MathF.Log(pixelsPerUnit / Artworks.PixelsPerUnit / Stretch, Step)));
        return Measured(wanted * artwork.Detail);
    }

    public void Release()
    {
        Released = true;
        foreach (var image in _sizes) image.Release();
    }

    ArtworkImage Measured(float pixelsPerUnit)
    {
        LastSeen = Environment.TickCount64;
        foreach (var image in _sizes)
            if (Math.Abs(image.PixelsPerUnit - pixelsPerUnit) < .0001f * pixelsPerUnit) return image;
        Artworks.MakeRoom();
        var added = new ArtworkImage(artwork, pixelsPerUnit);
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

    /// <summary>Leaves half of the cores to the frames, which need them all where there is no graphics card.</summary>
    static readonly TaskScheduler Calmly =
        new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 2)).ConcurrentScheduler;

    readonly Task<SKImage> _task;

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
        _task = Task.Factory.StartNew(
            () => Paint(artwork, new(width, height), place), default, TaskCreationOptions.DenyChildAttach, artwork.HasStandIn ? Calmly : TaskScheduler.Default);
    }

    public float PixelsPerUnit { get; }

    /// <summary>What the image covers, in canvas units.</summary>
    public SKRect Bounds { get; }

    public long Size { get; }

    public Task Task => _task;

    public SKImage Picture => _task.Result;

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

    public void Release() => _task.ContinueWith(static painted =>
    {
        if (painted.IsCompletedSuccessfully) painted.Result.Dispose();
    });
}
