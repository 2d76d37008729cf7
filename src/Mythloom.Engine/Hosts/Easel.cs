using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>What the window's pictures are painted on.</summary>
abstract class Easel : IDisposable
{
    SKSizeI _size;

    /// <summary>Holds the picture after <see cref="Finish"/>.</summary>
    public SKSurface? Surface { get; private set; }

    /// <summary>The canvas for the next picture. It may still hold an old one.</summary>
    public SKCanvas Begin(SKSizeI size)
    {
        if (Surface == null || size != _size)
        {
            Surface?.Dispose();
            Surface = CreateSurface(size);
            _size = size;
        }
        return Begin(Surface);
    }

    /// <summary>Paints everything that was asked for since the beginning.</summary>
    public abstract void Finish();

    /// <summary>Brings the picture to the screen. May wait for the display.</summary>
    public abstract void Show();

    public virtual void Dispose() => Surface?.Dispose();

    protected virtual SKCanvas Begin(SKSurface surface) => surface.Canvas;

    protected abstract SKSurface CreateSurface(SKSizeI size);
}
