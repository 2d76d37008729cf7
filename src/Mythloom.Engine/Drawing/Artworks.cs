using System.Diagnostics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Keeps the images of all artworks, at each size at which they are seen. Main thread only.</summary>
public static class Artworks
{
    /// <summary>The memory for images in a window as large as the canvas. Above this, images that were not seen for the longest time are released.</summary>
    const long Budget = 56L << 20;

    /// <summary>The share of the budget that remains after images were released, so that not every new image triggers another release.</summary>
    const float Cleared = .9f;

    /// <summary>Seconds for which an image is kept after it was seen or prepared, even above the budget.</summary>
    const double KeptSeconds = 3;

    /// <summary>
    /// Above this multiple of the budget, images are released as soon as they have left the screen, so that a quick change of screens does not keep them all.
    /// </summary>
    const float Crowded = 1.2f;

    /// <summary>Seconds after which an image has certainly left the screen. A screen on which nothing moves is painted a little more often.</summary>
    const double LeftSeconds = .6;

    /// <summary>Seconds between two searches for images to release.</summary>
    const double ReleaseInterval = .2;

    /// <summary>Seconds between two returns of free memory. Each holds up all threads that request some, also the one of the frames.</summary>
    const double ReturnInterval = 10;

    /// <summary>Number of frames without a further change of the window's size, after which everything visible is painted again.</summary>
    const int CalmFrames = 12;

    /// <summary>
    /// Long enough for words and small ornaments, which would flicker if they came late. Pictures that take longer usually belong to something that has just
    /// appeared.
    /// </summary>
    static readonly TimeSpan LongestWait = TimeSpan.FromMilliseconds(8);

    /// <summary>
    /// In bytes. A frame does not wait for larger pictures, because they would not be painted in that time, even if all cores did nothing else.
    /// </summary>
    static readonly long LargestAwaited = Environment.ProcessorCount * 160L << 10;

    static readonly Dictionary<Artwork, ArtworkImages> All = [];
    static readonly MissingArtworks Hurried = new();

    static bool _isSomethingMissing, _isHeldBack;
    static double _lastRelease, _lastReturn;
    static float _nextPixelsPerUnit;
    static int _calmFrames;

    /// <summary>Pixels of the window for one canvas unit. Unscaled pictures are painted for exactly this size.</summary>
    public static float PixelsPerUnit { get; private set; } = 1;

    /// <summary>For taking single pictures: nothing is painted ahead, and drawing waits for everything that it needs.</summary>
    public static bool OnDemand { get; set; }

    /// <summary>Set while something covers the screen: unpainted pictures are left out, and no frame waits for them.</summary>
    public static bool MayBeMissing { get; set; }

    /// <summary>Whether the last frame was complete, except for pictures that may come late.</summary>
    public static bool IsWhole { get; private set; } = true;

    /// <summary>Whether the last frame would look the same if it was drawn again, because nothing in it is still being painted.</summary>
    internal static bool IsSettled { get; private set; } = true;

    /// <summary>Set while a frame is drawn in which missing pictures are left out instead of waited for.</summary>
    internal static bool LeavesOut { get; private set; }

    /// <summary>Set while pictures are only prepared, and not seen yet.</summary>
    internal static bool IsPreparing { get; private set; }

    /// <summary>Records what is not painted yet, for nodes that cache what they draw.</summary>
    internal static MissingArtworks? Missing { get; set; }

    /// <summary>Memory of all images, in bytes.</summary>
    public static long Size { get; private set; }

    /// <summary>Completes when everything that was started so far is painted.</summary>
    [UnusedByGame]
    public static Task Finish() => Task.WhenAll(All.Values.SelectMany(images => images.Tasks));

    /// <summary>
    /// Draws the frame. If pictures are missing that should not come late, all of them get a moment to be painted in parallel, and the frame is drawn once
    /// more.
    /// </summary>
    /// <param name="canvas">Where to draw it.</param>
    /// <param name="draw">Can be called twice.</param>
    /// <param name="patience">How long this frame may wait.</param>
    /// <param name="mayHoldBack">
    /// Whether a frame that may wait less than usual, and lacks such pictures, is not shown: they get their moment while the next one is prepared.
    /// </param>
    /// <param name="restart">Drops what was drawn, and returns the canvas for the second time. By default, the frame is drawn over itself.</param>
    /// <returns>Whether the frame should be shown.</returns>
    internal static bool DrawWhole(
        SKCanvas canvas, Action<SKCanvas> draw, TimeSpan? patience = null, bool mayHoldBack = true, Func<SKCanvas>? restart = null)
    {
        long start = Stopwatch.GetTimestamp();
        var longest = patience < LongestWait ? patience.Value : LongestWait;
        bool wasHeldBack = _isHeldBack;
        if (wasHeldBack) Hurried.Await(longest);
        var waited = Stopwatch.GetElapsedTime(start);
        _isHeldBack = false;
        Hurried.Clear();
        Cached.BeginFrame();
        _isSomethingMissing = false;
        LeavesOut = !OnDemand;
        IsSettled = true;
        try
        {
            draw(canvas);
            _isHeldBack = Hurried.HasHole && longest < LongestWait && mayHoldBack && !wasHeldBack;
            if (Hurried.HasHole && !_isHeldBack && waited < longest)
            {
                Hurried.Await(longest - waited);
                (_isSomethingMissing, IsSettled) = (false, true);
                draw(restart?.Invoke() ?? canvas);
            }
        }
        finally
        {
            LeavesOut = false;
        }
        IsWhole = !_isSomethingMissing;
        if (Math.Abs(Clock.RealTime - _lastRelease) >= ReleaseInterval) ReleaseLeft();
        return !_isHeldBack;
    }

    /// <summary>
    /// Draws a part of the frame, unless it lacks pictures that should not come late. These are painted next then, and the frame does not wait for them.
    /// </summary>
    internal static bool DrawIfWhole(SKCanvas canvas, Action<SKCanvas> draw)
    {
        bool wasSomethingMissing = _isSomethingMissing;
        using SKPictureRecorder recorder = new();
        var sheet = recorder.BeginRecording(canvas.DeviceClipBounds);
        sheet.SetMatrix(canvas.TotalMatrix);
        (_isSomethingMissing, MayBeMissing) = (false, true);
        draw(sheet);
        using var strokes = recorder.EndRecording();
        (bool isWhole, MayBeMissing) = (!_isSomethingMissing, false);
        _isSomethingMissing |= wasSomethingMissing;
        if (!isWhole) return false;
        int saved = canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawPicture(strokes);
        canvas.RestoreToCount(saved);
        return true;
    }

    /// <summary>Starts to paint everything that a branch shows in its current state, for its unscaled size. The branch can be switched off.</summary>
    public static void Prepare(Node branch)
    {
        if (OnDemand) return;
        branch.Rebuild();
        using SKNoDrawCanvas nowhere = new((int)Stage.PixelSize.X, (int)Stage.PixelSize.Y);
        nowhere.Scale(PixelsPerUnit);
        bool leftOut = LeavesOut;
        (LeavesOut, IsPreparing) = (true, true);
        branch.DrawInside(nowhere, 1);
        (LeavesOut, IsPreparing) = (leftOut, false);
    }

    /// <summary>Reports that the frame lacks a picture which should not come late.</summary>
    internal static void ReportMissing(ArtworkImage image)
    {
        ReportHole();
        if (IsPreparing || !image.PaintNext()) return;
        if (image.Size <= LargestAwaited && !MayBeMissing && Missing is not { MayComeLate: true }) Hurried.Add(image.Task, isHole: true);
    }

    internal static void ReportHole()
    {
        _isSomethingMissing = true;
        ReportLate();
    }

    /// <summary>Reports that something in the frame will look different once it is painted.</summary>
    internal static void ReportLate() => IsSettled = false;

    /// <summary>Called before each frame is drawn. While the window is being resized, pictures are stretched.</summary>
    internal static void Follow(float pixelsPerUnit)
    {
        if (pixelsPerUnit == PixelsPerUnit) return;
        ReportLate();
        _calmFrames = pixelsPerUnit == _nextPixelsPerUnit ? _calmFrames + 1 : 0;
        _nextPixelsPerUnit = pixelsPerUnit;
        if (!OnDemand && _calmFrames < CalmFrames) return;
        PixelsPerUnit = pixelsPerUnit;
        // Whatever is needed is asked for again. It would otherwise wait behind all that was asked for former sizes of the window.
        Size -= All.Values.Sum(static images => images.Withdraw());
    }

    /// <summary>Called when a stage opens, so that pictures painted before the first frame have the right size.</summary>
    internal static void Start(float pixelsPerUnit)
    {
        PixelsPerUnit = pixelsPerUnit;
        _nextPixelsPerUnit = pixelsPerUnit;
        _calmFrames = 0;
        MayBeMissing = _isHeldBack = false;
    }

    /// <summary>Whether there is an image of any size. Does not start to paint one.</summary>
    internal static bool IsPainted(Artwork artwork) =>
        All.TryGetValue(artwork, out var images) && images.Tasks.Any(static task => task.IsCompletedSuccessfully);

    internal static ArtworkImages Share(Artwork artwork)
    {
        if (!All.TryGetValue(artwork, out var images)) All[artwork] = images = new(artwork);
        return images;
    }

    /// <summary>Called for each image that is added, or removed after it could not be painted.</summary>
    internal static void ReleaseUnseen(long bytes)
    {
        Size += bytes;
        if (Size >= AllowedSize) Release(static images => images.Unseen > KeptSeconds && !images.IsSmall, AllowedSize * Cleared);
        // Small ones are mostly words and ornaments, for which a frame has to wait when they are seen again. What a battle shows alone fills the budget.
        if (Size >= AllowedSize * Crowded) Release(static images => images.Unseen > KeptSeconds, AllowedSize * Crowded);
    }

    static float AllowedSize => Budget * Math.Max(1, PixelsPerUnit * PixelsPerUnit);

    /// <summary>Called after a frame, when everything on the screen is known to have been seen.</summary>
    static void ReleaseLeft()
    {
        _lastRelease = Clock.RealTime;
        Cached.ReleaseHidden();
        Size -= All.Values.Sum(static images => images.CountSaved());
        if (Size < AllowedSize) return;
        double kept = Size < AllowedSize * Crowded ? KeptSeconds : LeftSeconds;
        var outdated = All.Values.SelectMany(images => images.ReleaseOutdated(kept)).ToList();
        Size -= outdated.Sum(static image => image.Size);
        if (outdated.Count > 0) Free(outdated);
        ReleaseUnseen(0);
        if (Size >= AllowedSize * Crowded) Release(static images => images.WasSeen && images.Unseen > LeftSeconds, AllowedSize * Crowded);
    }

    /// <summary>Releases those that were not seen for the longest time, until the rest is small enough.</summary>
    static void Release(Func<ArtworkImages, bool> mayGo, float rest)
    {
        List<ArtworkImage> gone = [];
        var free = All.Where(entry => !entry.Value.AreHeld && mayGo(entry.Value));
        foreach (var (artwork, images) in free.OrderByDescending(static entry => entry.Value.Unseen).ToList())
        {
            if (Size < rest) break;
            Size -= images.Size;
            gone.AddRange(images.Release());
            All.Remove(artwork);
        }
        if (gone.Count > 0) Free(gone);
    }

    /// <summary>On another thread, because returning so much memory to the system takes as long as a frame.</summary>
    static void Free(List<ArtworkImage> images)
    {
        bool isDue = Math.Abs(Clock.RealTime - _lastReturn) >= ReturnInterval;
        if (isDue) _lastReturn = Clock.RealTime;
        Task.Run(() =>
        {
            foreach (var image in images) image.Release();
            if (isDue) SystemLibraries.ReturnMemory();
        });
    }
}

/// <summary>The images of one artwork, one for each size.</summary>
sealed class ArtworkImages(Artwork artwork)
{
    /// <summary>The factor between the sizes for which images are painted: scaling down by less is not visible.</summary>
    const float Step = 1.25f;

    /// <summary>An image is stretched by up to this factor before a larger one is painted, for example if something grows under the pointer.</summary>
    const float Stretch = 1.06f;

    /// <summary>
    /// The smallest scale for which something that moves is painted. An image of a few pixels would be far larger than what it shows, and cover the screen
    /// while it is stretched: whatever pops up grows from nothing.
    /// </summary>
    internal const float LeastMovingScale = .25f;

    /// <summary>Scaled down by more, an image flickers.</summary>
    const float MostShrunk = 2;

    /// <summary>
    /// Seconds at one scale after which an upright picture gets an image of exactly its size, because copying is ten times as fast as scaling.
    /// </summary>
    internal const double CalmSeconds = .2;

    /// <summary>Seconds before a picture that could not be painted is tried again, for example because no memory was free.</summary>
    const double RetrySeconds = 1;

    /// <summary>In bytes, unscaled.</summary>
    const long LargestSmall = 300 << 10;

    readonly List<ArtworkImage> _sizes = [];
    double _lastSeen = Clock.RealTime;
    float _lastScale;
    double _calmSince;

    public bool Released { get; private set; }

    /// <summary>Whether they stay, however much memory others need.</summary>
    public bool AreHeld { get; set; }

    /// <summary>Whether it has been on the screen, and was not only prepared for it.</summary>
    public bool WasSeen { get; private set; }

    /// <summary>Seconds since it was last drawn or prepared. The absolute value is used because an earlier stage had another clock.</summary>
    public double Unseen => Math.Abs(Clock.RealTime - _lastSeen);

    public long Size => _sizes.Sum(image => image.Size);

    /// <summary>Corrects the size of sparse images, which is only known once they are painted, and returns the difference in bytes.</summary>
    public long CountSaved() => _sizes.Sum(static image => image.CountSaved());

    /// <summary>Whether it needs little memory when it is not scaled.</summary>
    public bool IsSmall
    {
        get
        {
            if (_sizes.Count == 0) return true;
            float scale = _sizes[0].PixelsPerUnit / (Artworks.PixelsPerUnit * artwork.Detail);
            return _sizes[0].Size <= LargestSmall * scale * scale;
        }
    }

    public IEnumerable<Task> Tasks => _sizes.Select(image => image.Task);

    /// <summary>The best available image; null if the picture comes late.</summary>
    public ArtworkImage? Find(float pixelsPerUnit, bool isUpright, bool mayComeLate)
    {
        WasSeen |= !Artworks.IsPreparing;
        if (Artworks.Missing is { RestingScale: 0 } moving && !Artworks.OnDemand && SlightlyLarger(pixelsPerUnit * artwork.Detail) is { } larger)
        {
            moving.IsRough |= !IsOfSize(larger, pixelsPerUnit * artwork.Detail);
            return larger;
        }
        bool isCalm = isUpright && pixelsPerUnit == _lastScale;
        if (!isCalm) (_lastScale, _calmSince) = (pixelsPerUnit, Clock.RealTime);
        // One that is drawn several times in a frame is not at rest yet: while a figure grows, each frame would ask for an image of another size. Single
        // pictures shall not depend on how fast the background paints.
        double calm = Math.Abs(Clock.RealTime - _calmSince);
        isCalm &= !Artworks.OnDemand && (artwork.HasStandIn ? calm > 0 : calm >= CalmSeconds);
        if (isCalm && Measured(pixelsPerUnit * artwork.Detail, hasOther: _sizes.Count > 0) is { Task.IsCompletedSuccessfully: true } measured) return measured;
        if (artwork.HasStandIn && !Artworks.OnDemand) return Nearest(pixelsPerUnit);
        bool rests = Artworks.Missing is { RestingScale: var resting } && Math.Abs(resting - pixelsPerUnit) < .0001f * pixelsPerUnit;
        var right = rests ? Exactly(pixelsPerUnit) : For(pixelsPerUnit);
        if (right.Task.IsCompletedSuccessfully) return right;
        if (!Artworks.OnDemand && Nearest(pixelsPerUnit) is var other && (other != null || mayComeLate || Artworks.LeavesOut))
        {
            Artworks.ReportLate();
            Artworks.Missing?.Add(right.Task, isHole: other == null);
            // A cached picture is not shown at all until it is complete.
            if (other == null && (!mayComeLate || Artworks.Missing != null || Artworks.MayBeMissing)) Artworks.ReportMissing(right);
            return other;
        }
        right.Paint();
        right.Task.GetAwaiter().GetResult();
        return right;
    }

    public void Keep() => _lastSeen = Clock.RealTime;

    public ArtworkImage For(float pixelsPerUnit) =>
        Exactly(artwork.HasStandIn ? pixelsPerUnit : StepAbove(MathF.Max(pixelsPerUnit / Stretch, LeastMovingScale * Artworks.PixelsPerUnit)));

    public ArtworkImage Exactly(float pixelsPerUnit) => Measured(pixelsPerUnit * artwork.Detail);

    /// <summary>The next larger size for which images are painted.</summary>
    public static float StepAbove(float pixelsPerUnit) =>
        Artworks.PixelsPerUnit * MathF.Pow(Step, MathF.Ceiling(MathF.Log(pixelsPerUnit / Artworks.PixelsPerUnit, Step)));

    /// <summary>Removes and returns the images, which are no longer drawn.</summary>
    public List<ArtworkImage> Release()
    {
        Released = true;
        return _sizes;
    }

    /// <summary>
    /// Removes and returns images of a size at which the picture was last drawn long before another one, for example in the menu before a battle. Pictures
    /// without a substitute keep them, because they may grow under the pointer again, unless they are held: nothing else would ever release them.
    /// </summary>
    public List<ArtworkImage> ReleaseOutdated(double seconds)
    {
        if ((!artwork.HasStandIn && !AreHeld) || _sizes.Count < 2) return [];
        double latest = _sizes.Where(static image => image.Task.IsCompletedSuccessfully).Select(static image => image.LastUsed).DefaultIfEmpty().Max();
        var outdated = _sizes.FindAll(image => image.LastUsed < latest - seconds);
        _sizes.RemoveAll(outdated.Contains);
        return outdated;
    }

    /// <summary>
    /// Removes images that no thread has begun to paint, and returns their size in bytes. Held ones stay, since nobody asks for them before they are seen.
    /// </summary>
    public long Withdraw()
    {
        if (AreHeld) return 0;
        long former = Size;
        _sizes.RemoveAll(static image => image.TryWithdraw());
        return former - Size;
    }

    /// <param name="hasOther">An image of another size serves until this one is painted.</param>
    ArtworkImage Measured(float pixelsPerUnit, bool hasOther = false)
    {
        _lastSeen = Clock.RealTime;
        foreach (var image in _sizes)
        {
            if (!IsOfSize(image, pixelsPerUnit)) continue;
            image.LastUsed = Clock.RealTime;
            if (!image.Task.IsFaulted || Math.Abs(Clock.RealTime - image.RequestedAt) < RetrySeconds) return image;
            _sizes.Remove(image);
            Artworks.ReleaseUnseen(-image.Size);
            break;
        }
        var added = new ArtworkImage(artwork, pixelsPerUnit, hasOther || artwork.HasStandIn) { LastUsed = Clock.RealTime };
        Artworks.ReleaseUnseen(added.Size);
        _sizes.Add(added);
        return added;
    }

    /// <summary>The smallest image that can be scaled down to this size while it moves.</summary>
    ArtworkImage? SlightlyLarger(float pixelsPerUnit)
    {
        var larger = _sizes.Where(image => image.Task.IsCompletedSuccessfully && image.PixelsPerUnit < MostShrunk * pixelsPerUnit
            && (image.PixelsPerUnit > pixelsPerUnit || IsOfSize(image, pixelsPerUnit))).MinBy(static image => image.PixelsPerUnit);
        larger?.LastUsed = _lastSeen = Clock.RealTime;
        return larger;
    }

    static bool IsOfSize(ArtworkImage image, float pixelsPerUnit) => Math.Abs(image.PixelsPerUnit - pixelsPerUnit) < .0001f * pixelsPerUnit;

    ArtworkImage? Nearest(float pixelsPerUnit)
    {
        ArtworkImage? nearest = null;
        foreach (var image in _sizes)
        {
            if (!image.Task.IsCompletedSuccessfully) continue;
            if (nearest == null || Math.Abs(image.PixelsPerUnit - pixelsPerUnit) < Math.Abs(nearest.PixelsPerUnit - pixelsPerUnit)) nearest = image;
        }
        nearest?.LastUsed = Clock.RealTime;
        return nearest;
    }
}

/// <summary>One artwork at one size.</summary>
sealed class ArtworkImage : IPainting
{
    /// <summary>Set on each thread that is currently painting an artwork.</summary>
    [ThreadStatic] public static bool IsPainting;

    readonly TaskCompletionSource<PicturePart[]> _painting = new();
    readonly Func<SKImage> _paint;
    readonly bool _isSparse;
    bool _isBegun, _isHurried;

    public ArtworkImage(Artwork artwork, float pixelsPerUnit, bool canWait)
    {
        PixelsPerUnit = pixelsPerUnit;
        _isSparse = artwork.IsSparse;
        var box = artwork.Bounds;
        // Whole pixels, so that the image is aligned with the pixels of the window if its position is.
        float left = MathF.Floor(box.Left * pixelsPerUnit), top = MathF.Floor(box.Top * pixelsPerUnit);
        int width = Math.Max(1, (int)(MathF.Ceiling(box.Right * pixelsPerUnit) - left)),
            height = Math.Max(1, (int)(MathF.Ceiling(box.Bottom * pixelsPerUnit) - top));
        Bounds = SKRect.Create(left / pixelsPerUnit, top / pixelsPerUnit, width / pixelsPerUnit, height / pixelsPerUnit);
        var place = SKMatrix.CreateScaleTranslation(pixelsPerUnit, pixelsPerUnit, -left, -top);
        // Fills the last pixels too, which are large here: otherwise something would shine through at the edge of the window.
        if (artwork.IsSoft) (Bounds, place) = (box, EnlargedCopy.Fill(width, height, box));
        Size = 4L * width * height;
        SKImageInfo info = new(width, height, SKImageInfo.PlatformColorType, artwork.IsOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul);
        _paint = () => Paint(artwork, info, place);
        (canWait ? Painters.LowPriority : Painters.Ahead).Add(this, artwork.SavesTime);
    }

    public float PixelsPerUnit { get; }

    /// <summary>What the image covers, in canvas units.</summary>
    public SKRect Bounds { get; }

    public long Size { get; private set; }

    public double RequestedAt { get; } = Clock.RealTime;

    /// <summary>When it was last drawn or prepared.</summary>
    public double LastUsed { get; set; }

    public Task Task => _painting.Task;

    public PicturePart[] Parts => _painting.Task.Result;

    /// <summary>Only for pictures that are not sparse.</summary>
    public SKImage Picture => Parts[0].Picture;

    /// <inheritdoc cref="ArtworkImages.CountSaved"/>
    public long CountSaved()
    {
        if (!_isSparse || !Task.IsCompletedSuccessfully) return 0;
        long former = Size;
        Size = Parts.Sum(static part => part.Picture.Info.BytesSize64);
        return former - Size;
    }

    /// <summary>Moves it ahead of everything that is painted in advance. False if this was already done.</summary>
    public bool PaintNext()
    {
        if (_isHurried) return false;
        Painters.Hurried.Add(this, isUrgent: true);
        return _isHurried = true;
    }

    /// <summary>Paints on the calling thread, unless another thread has already begun.</summary>
    public void Paint()
    {
        if (Interlocked.Exchange(ref _isBegun, true)) return;
        try
        {
            _painting.SetResult(_isSparse ? PaintSparse() : [new(_paint(), SKRect.Create(Bounds.Width, Bounds.Height))]);
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            _painting.TrySetException(failure);
        }
    }

    /// <summary>Ends the task without a picture. False if a thread has begun to paint it.</summary>
    public bool TryWithdraw()
    {
        if (Interlocked.Exchange(ref _isBegun, true)) return false;
        _painting.SetResult([]);
        return true;
    }

    PicturePart[] PaintSparse()
    {
        using var whole = _paint();
        return PicturePart.Cut(whole, PixelsPerUnit);
    }

    static SKImage Paint(Artwork artwork, SKImageInfo size, SKMatrix place)
    {
        // A recorded picture can't be interrupted for a frame.
        if (!artwork.IsAwaited || SpareCores.AreFew) return PixelMemory.Paint(size, canvas => Draw(artwork, canvas, place));
        using SKPictureRecorder recorder = new();
        Draw(artwork, recorder.BeginRecording(size.Rect), place);
        using var strokes = recorder.EndRecording();
        return PixelMemory.PaintInBands(size, strokes);
    }

    static void Draw(Artwork artwork, SKCanvas canvas, SKMatrix place)
    {
        canvas.SetMatrix(place);
        IsPainting = true;
        try
        {
            artwork.Paint(canvas);
        }
        catch (Exception failure)
        {
            Log.Exception(failure, $"{artwork.GetType().Name} could not be painted and stays as far as it came");
        }
        finally
        {
            IsPainting = false;
        }
    }

    /// <summary>Frees its memory. If no thread has begun to paint it, none will.</summary>
    public void Release()
    {
        TryWithdraw();
        _painting.Task.ContinueWith(static painted =>
        {
            if (!painted.IsCompletedSuccessfully) return;
            foreach (var part in painted.Result) part.Picture.Dispose();
        }, TaskContinuationOptions.ExecuteSynchronously);
    }
}
