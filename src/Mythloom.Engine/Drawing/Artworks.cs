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
