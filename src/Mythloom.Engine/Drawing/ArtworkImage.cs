using SkiaSharp;

namespace Mythloom.Engine;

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
