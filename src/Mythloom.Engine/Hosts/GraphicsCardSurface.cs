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
    GRBackendRenderTarget? _target;

    GraphicsCardSurface(SDL_Window* window, SDL_GLContextState* state, GRGlInterface functions, GRContext context)
    {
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
    }

    /// <summary>Null if there is no graphics card, or its driver lacks features.</summary>
    /// <param name="window">Created after <see cref="Prepare"/>.</param>
    /// <param name="acceptsProcessor">Also accepts a software renderer, to test this class on machines without a card.</param>
    public static GraphicsCardSurface? TryCreate(SDL_Window* window, bool acceptsProcessor)
    {
        var state = SDL_GL_CreateContext(window);
        if (state == null) return null;
        // Finds the current context by itself; the overloads with a loader function crash.
        if ((acceptsProcessor || !IsSoftwareRenderer()) && GRGlInterface.Create() is { } functions)
        {
            if (GRContext.CreateGl(functions) is { } context) return new(window, state, functions, context);
            functions.Dispose();
        }
        SDL_GL_DestroyContext(state);
        return null;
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
