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
    SKSurface[] _bands = [];

    /// <summary>Kept, because requesting a surface's canvas takes a lock that a painter thread may hold.</summary>
    SKCanvas[] _canvases = [];

    public ProcessorSurface(SDL_Window* window)
    {
        _window = window;
        // These drivers can show a picture themselves; the others need a software renderer for it.
        if (SDL_GetCurrentVideoDriver() is "x11" or "windows") SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
    }

    public override void Finish()
    {
        using var strokes = _recorder.EndRecording();
        Painters.MayBegin.Reset();
        _painters.Paint(strokes, _canvases);
        Painters.MayBegin.Set();
    }

    public override void Show()
    {
        using var pixels = Surface!.PeekPixels();
        var picture = SDL_CreateSurfaceFrom(pixels.Width, pixels.Height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, pixels.GetPixels(), pixels.RowBytes);
        SDL_BlitSurface(picture, null, SDL_GetWindowSurface(_window), null);
        SDL_DestroySurface(picture);
        SDL_UpdateWindowSurface(_window);
    }

    public override void Dispose()
    {
        _painters.Dispose();
        foreach (var band in _bands) band.Dispose();
        _recorder.Dispose();
        base.Dispose();
    }

    protected override SKCanvas Begin(SKSurface surface) => _recorder.BeginRecording(surface.Canvas.DeviceClipBounds);

    protected override SKSurface CreateSurface(SKSizeI size)
    {
        foreach (var band in _bands) band.Dispose();
        var whole = SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKColorType.Bgra8888));
        using var pixels = whole.PeekPixels();
        int height = Math.Max(1, size.Height / (Environment.ProcessorCount * BandsPerCore) + 1), count = (size.Height + height - 1) / height;
        _bands = new SKSurface[count];
        for (int i = 0; i < count; i++)
        {
            int top = i * height;
            var part = new SKImageInfo(size.Width, Math.Min(height, size.Height - top), SKColorType.Bgra8888);
            _bands[i] = SKSurface.Create(part, pixels.GetPixels(0, top), pixels.RowBytes);
            _bands[i].Canvas.Translate(0, -top);
        }
        _canvases = Array.ConvertAll(_bands, static band => band.Canvas);
        return whole;
    }
}
