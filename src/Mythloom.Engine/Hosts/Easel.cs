using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Mythloom.Engine;

/// <summary>What the window's pictures are painted on.</summary>
abstract unsafe class Easel : IDisposable
{
    SKSizeI _size;

    /// <summary>The canvas for the next picture. It holds whatever was last painted there.</summary>
    public SKSurface Take(SKSizeI size)
    {
        if (Surface == null || size != _size)
        {
            Surface?.Dispose();
            Surface = CreateSurface(size);
            _size = size;
        }
        return Surface;
    }

    protected SKSurface? Surface { get; private set; }

    /// <summary>Brings the picture to the screen. May wait for the display.</summary>
    public abstract void Show();

    public virtual void Dispose() => Surface?.Dispose();

    protected abstract SKSurface CreateSurface(SKSizeI size);
}

/// <summary>Paints with the graphics card.</summary>
sealed unsafe class GraphicsCardEasel : Easel
{
    const uint Rgba8 = 0x8058;
    const int StencilBits = 8;

    readonly SDL_Window* _window;
    readonly SDL_GLContextState* _state;
    readonly GRGlInterface _functions;
    readonly GRContext _context;
    GRBackendRenderTarget? _target;

    GraphicsCardEasel(SDL_Window* window, SDL_GLContextState* state, GRGlInterface functions, GRContext context)
    {
        _window = window;
        _state = state;
        _functions = functions;
        _context = context;
        SDL_GL_SetSwapInterval(1);
    }

    /// <summary>To be called before the window is made.</summary>
    public static void Prepare()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, 1);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 2);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, StencilBits);
    }

    /// <summary>None where the graphics card or its driver is not up to it.</summary>
    public static GraphicsCardEasel? TryCreate(SDL_Window* window)
    {
        var state = SDL_GL_CreateContext(window);
        if (state == null) return null;
        // Finds the current context by itself; the forms that take a loader function crash.
        if (GRGlInterface.Create() is { } functions)
        {
            if (GRContext.CreateGl(functions) is { } context) return new(window, state, functions, context);
            functions.Dispose();
        }
        SDL_GL_DestroyContext(state);
        return null;
    }

    public override void Show()
    {
        _context.Flush();
        SDL_GL_SwapWindow(_window);
    }

    public override void Dispose()
    {
        base.Dispose();
        _target?.Dispose();
        _context.Dispose();
        _functions.Dispose();
        SDL_GL_DestroyContext(_state);
    }

    protected override SKSurface CreateSurface(SKSizeI size)
    {
        _target?.Dispose();
        _target = new(size.Width, size.Height, 0, StencilBits, new GRGlFramebufferInfo(0, Rgba8));
        return SKSurface.Create(_context, _target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }
}

/// <summary>Paints with the processor, for machines without OpenGL.</summary>
sealed unsafe class ProcessorEasel(SDL_Window* window) : Easel
{
    public override void Show()
    {
        using var pixels = Surface!.PeekPixels();
        var picture = SDL_CreateSurfaceFrom(pixels.Width, pixels.Height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, pixels.GetPixels(), pixels.RowBytes);
        SDL_BlitSurface(picture, null, SDL_GetWindowSurface(window), null);
        SDL_DestroySurface(picture);
        SDL_UpdateWindowSurface(window);
    }

    protected override SKSurface CreateSurface(SKSizeI size) => SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKColorType.Bgra8888));
}
