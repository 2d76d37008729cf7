using System.Numerics;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>Shows an ornament that is made to the node's measure: <c>new Surface(size => new PanelFace(size)) { Fill = true }</c>.</summary>
public class Surface : Node
{
    readonly SKPaint _paint = new();
    Func<Vector2, Artwork> _make;
    Artwork? _art, _former;

    public Surface(Func<Vector2, Artwork> make)
    {
        _make = make;
        Fill = true;
    }

    /// <summary>What is shown from now on, for another state.</summary>
    public void Show(Func<Vector2, Artwork> make)
    {
        _make = make;
        (_former, _art) = (_art ?? _former, null);
        if (Active) Prepare();
        LookChanged();
    }

    protected override void OnEnabled() => Prepare();

    protected override void OnSizeChanged() => (_art, _former) = (null, null);

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        if (size.X <= 0 || size.Y <= 0) return;
        _paint.Color = SKColors.White.Fade(DrawnAlpha);
        _art ??= _make(size);
        // The former state stays until the next one is painted.
        if (_art.Draw(canvas, _paint, mayWait: _former == null)) _former = null;
        else _former?.Draw(canvas, _paint);
    }

    /// <summary>The surfaces of a new screen are painted side by side while the first frame comes up.</summary>
    void Prepare()
    {
        if (Size.X <= 0 || Size.Y <= 0) return;
        var (bottomLeft, _, _, bottomRight) = ScreenCorners;
        float scale = Vector2.Distance(bottomLeft, bottomRight) / Size.X / Artworks.PixelsPerUnit;
        if (scale > 0) (_art ??= _make(Size)).Prepare(scale);
    }
}
