using System.Numerics;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>Shows an ornament in the size of the node: <c>new Surface(size => new PanelFace(size)) { Fill = true }</c>.</summary>
public class Surface : Node
{
    readonly SKPaint _paint = new();
    readonly TurnedCopy _turned = new();
    Func<Vector2, Artwork> _make;
    Artwork? _art, _former;
    bool _mayComeLate;

    public Surface(Func<Vector2, Artwork> make)
    {
        _make = make;
        Fill = true;
    }

    /// <summary>Replaces the ornament, for example for another state.</summary>
    public void Show(Func<Vector2, Artwork> make) => Replace(make, _art ?? _former);

    /// <summary>Like <see cref="Show"/> for the picture of another thing: until it is painted, the sketch is seen, and never the previous thing.</summary>
    public void ShowOther(Func<Vector2, Artwork> make)
    {
        _mayComeLate |= (_art ?? _former) != null;
        Replace(make, null);
    }

    /// <summary>Paints all ornaments of a branch before they are seen, also those that are still hidden.</summary>
    public static void PrepareAll(Node branch)
    {
        (branch as Surface)?.Prepare();
        foreach (var child in branch.Children) PrepareAll(child);
    }

    protected override void OnEnabled() => Prepare();

    protected override void OnDisabled() => _turned.Clear();

    protected override void OnSizeChanged() => (_art, _former) = (null, null);

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        if (size.X <= 0 || size.Y <= 0) return;
        _paint.Color = SKColors.White.Fade(DrawnAlpha);
        _art ??= _make(size);
        // Keeps showing the previous state until the new one is painted.
        if (_art.Draw(canvas, _paint, mayWait: _former == null && !_mayComeLate, _turned)) (_former, _mayComeLate) = (null, false);
        else if (_former?.Draw(canvas, _paint) != true) (_art as Ornament)?.Sketch(canvas, DrawnAlpha);
    }

    void Replace(Func<Vector2, Artwork> make, Artwork? former)
    {
        _make = make;
        _former = former;
        _art = null;
        if (Active) Prepare();
        LookChanged();
    }

    /// <summary>Paints the ornament before it is seen. The surfaces of a new screen do this by themselves, in parallel.</summary>
    public void Prepare()
    {
        if (Size.X <= 0 || Size.Y <= 0) return;
        var (bottomLeft, _, _, bottomRight) = ScreenCorners;
        float scale = Vector2.Distance(bottomLeft, bottomRight) / Size.X / Artworks.PixelsPerUnit;
        if (scale > 0) (_art ??= _make(Size)).Prepare(scale);
    }
}
