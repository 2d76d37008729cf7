using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Mythloom.Engine;

/// <summary>Paints with the processor, for machines without a graphics card: all cores at the same time, each a horizontal band of the picture.</summary>
sealed unsafe class ProcessorSurface : WindowSurface
{
    /// <summary>More bands than cores, since some have more to paint than others.</summary>
    const int BandsPerCore = 3;

    readonly SDL_Window* _window;
    readonly SKPictureRecorder _recorder = new();
    readonly BandPainters _painters = new();
    readonly List<TurnedPicture> _turned = [];
    SKSurface[] _bands = [];

    /// <summary>Kept, because requesting a surface's canvas takes a lock that a painter thread may hold.</summary>
    SKCanvas[] _canvases = [];

    /// <summary>The system's memory for the window's picture, if it can be painted on directly.</summary>
    nint _shared;

    SKImageInfo _info;

    public ProcessorSurface(SDL_Window* window)
    {
        _window = window;
        // These drivers can show a picture themselves; the others need a software renderer for it.
        if (SDL_GetCurrentVideoDriver() is "x11" or "windows") SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
    }

    public override void Finish()
    {
        using var strokes = _recorder.EndRecording();
        SpareCores.ArePaused = true;
        PaintTurned();
        _painters.Share(_canvases.Length, band => _canvases[band].DrawPicture(strokes));
    }

    public override SKCanvas Restart()
    {
        Drop();
        return Record(Surface!);
    }

    public override void Abandon()
    {
        Drop();
        PaintTurned();
    }

    public override void Show()
    {
        if (_shared == 0) Copy();
        SDL_UpdateWindowSurface(_window);
        // The display server needs a core too, and the frame waits for it.
        SpareCores.ArePaused = false;
    }

    public override void Dispose()
    {
        _painters.Dispose();
        foreach (var band in _bands) band.Dispose();
        _recorder.Dispose();
        base.Dispose();
    }

    protected override bool IsOutdated => _shared != FindShared();

    protected override SKCanvas Begin(SKSurface surface)
    {
        // The last picture may have failed before it was shown.
        if (SpareCores.ArePaused) SpareCores.ArePaused = false;
        TurnedPicture.OfFrame = _turned;
        return Record(surface);
    }

    protected override SKSurface CreateSurface(SKSizeI size)
    {
        foreach (var band in _bands) band.Dispose();
        _info = new(size.Width, size.Height, SKColorType.Bgra8888);
        _shared = FindShared();
        var whole = _shared != 0 ? SKSurface.Create(_info, _shared, _info.RowBytes) : PixelMemory.CreateSurface(_info);
        using var pixels = whole.PeekPixels();
        _bands = PictureBands.Divide(pixels.Info, pixels.GetPixels(), Environment.ProcessorCount * BandsPerCore);
        _canvases = Array.ConvertAll(_bands, static band => band.Canvas);
        return whole;
    }

    SKCanvas Record(SKSurface surface) => _recorder.BeginRecording(surface.Canvas.DeviceClipBounds);

    void Drop()
    {
        _recorder.EndRecording().Dispose();
        DisposeTurned();
    }

    /// <summary>Also for a frame that is not shown, because the next one uses those that did not move.</summary>
    void PaintTurned()
    {
        TurnedPicture.OfFrame = null;
        if (_turned.Count > 0) _painters.Share(_turned.Count, number => _turned[number].Paint());
        DisposeTurned();
        _turned.Clear();
    }

    /// <summary>Leaves those that may serve another frame.</summary>
    void DisposeTurned() => _turned.RemoveAll(static turned =>
    {
        if (!turned.IsKept) turned.Image.Dispose();
        return !turned.IsKept;
    });

    /// <summary>
    /// 0 if the system's picture has another size or format. After the window was resized, a new one often lies at the address of the former one, and the stage
    /// follows only with the next events.
    /// </summary>
    nint FindShared()
    {
        var window = SDL_GetWindowSurface(_window);
        bool isAlike = window != null && window->format == SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888
            && (window->w, window->h, window->pitch) == (_info.Width, _info.Height, _info.RowBytes);
        return isAlike ? window->pixels : 0;
    }

    void Copy()
    {
        using var pixels = Surface!.PeekPixels();
        var picture = SDL_CreateSurfaceFrom(pixels.Width, pixels.Height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, pixels.GetPixels(), pixels.RowBytes);
        SDL_BlitSurface(picture, null, SDL_GetWindowSurface(_window), null);
        SDL_DestroySurface(picture);
    }
}
