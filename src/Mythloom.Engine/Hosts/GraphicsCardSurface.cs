using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Mythloom.Engine;

/// <summary>Paints with the graphics card.</summary>
sealed unsafe class GraphicsCardSurface : WindowSurface
{
    const uint Rgba8 = 0x8058, RendererName = 0x1F01;
    const int StencilBits = 8;

    /// <summary>Parts of the names under which software renderers appear as graphics cards. Painting with the processor directly is faster.</summary>
    static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "SwiftShader", "Software", "GDI Generic", "Basic Render"];

    readonly SDL_Window* _window;
    readonly SDL_GLContextState* _state;
    readonly GRGlInterface _functions;
    readonly GRContext _context;
    readonly bool _acceptsProcessor;

    /// <summary>Returns another number than 0 once the driver has restarted the card, which loses everything on it. Null if the driver does not tell.</summary>
    readonly delegate* unmanaged<uint> _getResetStatus;

    GRBackendRenderTarget? _target;

    GraphicsCardSurface(SDL_Window* window, SDL_GLContextState* state, GRGlInterface functions, GRContext context, bool acceptsProcessor)
    {
        _acceptsProcessor = acceptsProcessor;
        if (SDL_GL_ExtensionSupported("GL_KHR_robustness"u8)) _getResetStatus = (delegate* unmanaged<uint>)SDL_GL_GetProcAddress("glGetGraphicsResetStatus"u8);
        else if (SDL_GL_ExtensionSupported("GL_ARB_robustness"u8))
            _getResetStatus = (delegate* unmanaged<uint>)SDL_GL_GetProcAddress("glGetGraphicsResetStatusARB"u8);
        _window = window;
        _state = state;
        _functions = functions;
        _context = context;
        SDL_GL_SetSwapInterval(1);
    }

    /// <summary>Must be called before the window is created.</summary>
    public static void Prepare()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, 1);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 2);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, StencilBits);
        // Some drivers would otherwise end the process when they restart the card.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, 1);
    }

    /// <summary>Null if there is no graphics card, or its driver lacks features.</summary>
    /// <param name="window">Created after <see cref="Prepare"/>.</param>
    /// <param name="acceptsProcessor">Also accepts a software renderer, to test this class on machines without a card.</param>
    public static GraphicsCardSurface? TryCreate(SDL_Window* window, bool acceptsProcessor)
    {
        var state = SDL_GL_CreateContext(window);
        if (state == null && SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, 0)) state = SDL_GL_CreateContext(window);
        if (state == null) return null;
        // Finds the current context by itself; the overloads with a loader function crash.
        if ((acceptsProcessor || !IsSoftwareRenderer()) && GRGlInterface.Create() is { } functions)
        {
            if (GRContext.CreateGl(functions) is { } context) return new(window, state, functions, context, acceptsProcessor);
            functions.Dispose();
        }
        SDL_GL_DestroyContext(state);
        return null;
    }

    /// <summary>If the card does not come back, the processor paints from then on.</summary>
    public override WindowSurface Renew()
    {
        if (!_context.IsAbandoned && (_getResetStatus == null || _getResetStatus() == 0)) return this;
        Log.Warning("The graphics card was restarted, and everything on it is painted anew.");
        // Nothing that still holds a picture of the lost card may release it on the next one.
        _context.AbandonContext();
        Dispose();
        Cached.ReplaceAll();
        return TryCreate(_window, _acceptsProcessor) ?? (WindowSurface)new ProcessorSurface(_window);
    }

    public override void Finish() => _context.Flush();

    public override void Show() => SDL_GL_SwapWindow(_window);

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

    static bool IsSoftwareRenderer()
    {
        var getText = (delegate* unmanaged<uint, byte*>)SDL_GL_GetProcAddress("glGetString");
        string name = getText == null ? "" : Marshal.PtrToStringUTF8((nint)getText(RendererName)) ?? "";
        return SoftwareRenderers.Any(part => name.Contains(part, StringComparison.OrdinalIgnoreCase));
    }
}
