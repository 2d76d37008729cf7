using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>The surface on which the window's pictures are painted.</summary>
abstract class WindowSurface : IDisposable
{
    SKSizeI _size;

    /// <summary>Contains the picture after <see cref="Finish"/>.</summary>
    public SKSurface? Surface { get; private set; }

    /// <summary>This surface, or another one for the same window if its graphics card was lost. Called before each picture.</summary>
    public virtual WindowSurface Renew() => this;

    /// <summary>The canvas for the next picture. It can still contain an old one.</summary>
    public SKCanvas Begin(SKSizeI size)
    {
        if (Surface == null || size != _size || IsOutdated)
        {
            Surface?.Dispose();
            Surface = CreateSurface(size);
            _size = size;
        }
        return Begin(Surface);
    }

    /// <summary>The canvas for drawing the same picture once more. What was drawn since <see cref="Begin(SKSizeI)"/> is dropped, or will be covered.</summary>
    public virtual SKCanvas Restart() => Surface!.Canvas;

    /// <summary>Executes all drawing since <see cref="Begin(SKSizeI)"/>.</summary>
    public abstract void Finish();

    /// <summary>Drops all drawing since <see cref="Begin(SKSizeI)"/>.</summary>
    public virtual void Abandon() { }

    /// <summary>Shows the picture on the screen. May wait for the display.</summary>
    public abstract void Show();

    public virtual void Dispose() => Surface?.Dispose();

    /// <summary>Whether <see cref="Surface"/> has to be created again although the size is the same.</summary>
    protected virtual bool IsOutdated => false;

    protected virtual SKCanvas Begin(SKSurface surface) => surface.Canvas;

    protected abstract SKSurface CreateSurface(SKSizeI size);
}
