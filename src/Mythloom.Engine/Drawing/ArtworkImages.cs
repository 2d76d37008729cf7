namespace Mythloom.Engine;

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
        if (FindWhileMoving(pixelsPerUnit) is { } larger) return larger;
        bool isCalm = IsCalm(pixelsPerUnit, isUpright);
        // Single pictures shall not depend on how fast the background paints.
        if (Artworks.OnDemand) return PaintNow(Right(pixelsPerUnit));
        if (isCalm && Measured(pixelsPerUnit * artwork.Detail, hasOther: _sizes.Count > 0) is { Task.IsCompletedSuccessfully: true } measured) return measured;
        if (artwork.HasStandIn) return Nearest(pixelsPerUnit);
        var right = Right(pixelsPerUnit);
        if (right.Task.IsCompletedSuccessfully) return right;
        var other = Nearest(pixelsPerUnit);
        if (other == null && !mayComeLate && !Artworks.LeavesOut) return PaintNow(right);
        Artworks.ReportLate();
        Artworks.Missing?.Add(right.Task, isHole: other == null);
        // A cached picture is not shown at all until it is complete.
        if (other == null && (!mayComeLate || Artworks.Missing != null || Artworks.MayBeMissing)) Artworks.ReportMissing(right);
        return other;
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

    /// <summary>Inside a cached picture that moves, a larger image is scaled down instead of painting one for each step.</summary>
    ArtworkImage? FindWhileMoving(float pixelsPerUnit)
    {
        if (Artworks.OnDemand || Artworks.Missing is not { RestingScale: 0 } moving) return null;
        var larger = SlightlyLarger(pixelsPerUnit * artwork.Detail);
        moving.IsRough |= larger != null && !IsOfSize(larger, pixelsPerUnit * artwork.Detail);
        return larger;
    }

    /// <summary>
    /// Whether the picture has been drawn upright and at this scale for long enough to get an image of exactly this size. To be asked at each drawing.
    /// </summary>
    bool IsCalm(float pixelsPerUnit, bool isUpright)
    {
        if (!isUpright || pixelsPerUnit != _lastScale)
        {
            (_lastScale, _calmSince) = (pixelsPerUnit, Clock.RealTime);
            return false;
        }
        double calm = Math.Abs(Clock.RealTime - _calmSince);
        // One that is drawn several times in a frame is not at rest yet: while a figure grows, each frame would ask for an image of another size.
        return artwork.HasStandIn ? calm > 0 : calm >= CalmSeconds;
    }

    /// <summary>The image that is painted for this scale: of exactly this size only within a cached picture that rests.</summary>
    ArtworkImage Right(float pixelsPerUnit) =>
        Artworks.Missing is { RestingScale: var resting } && IsSame(resting, pixelsPerUnit) ? Exactly(pixelsPerUnit) : For(pixelsPerUnit);

    static ArtworkImage PaintNow(ArtworkImage image)
    {
        image.Paint();
        // Another thread may have begun.
        image.Task.GetAwaiter().GetResult();
        return image;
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

    static bool IsOfSize(ArtworkImage image, float pixelsPerUnit) => IsSame(image.PixelsPerUnit, pixelsPerUnit);

    static bool IsSame(float scale, float pixelsPerUnit) => Math.Abs(scale - pixelsPerUnit) < .0001f * pixelsPerUnit;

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
