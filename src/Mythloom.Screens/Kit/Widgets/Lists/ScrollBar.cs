using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>Shows the visible part of a list and scrolls it when clicked or dragged. Hidden if the whole list fits.</summary>
public sealed class ScrollBar : Node, IPressHandler, IDragHandler
{
    const float ShortestThumb = 60;

    readonly ScrollArea _area;
    readonly Node _rail = new() { Fill = true };
    readonly Node _thumb = new() { Anchor = Anchor.Top, Width = 20 };

    public ScrollBar(ScrollArea area)
    {
        (_area, Catches) = (area, true);
        _rail.Add(new Surface(static size => new RodFace(size, false)));
        _rail.Add(_thumb.With(new Surface(static size => new RodFace(size, true))));
        Add(_rail);
    }

    public void OnPointerDown(PointerTouch touch) => Follow(touch);

    public void OnPointerUp(PointerTouch touch) => Follow(touch);

    public void OnDragStart(PointerTouch touch) => Follow(touch);

    public void OnDrag(PointerTouch touch) => Follow(touch);

    public void OnDragEnd(PointerTouch touch) => Follow(touch);

    protected override void OnLateUpdate()
    {
        _rail.On = _area.Content.Height > _area.Height;
        if (!_rail.On) return;
        _thumb.Height = Math.Max(ShortestThumb, Height * _area.Height / _area.Content.Height);
        _thumb.Place = new(0, (Math.Clamp(_area.NormalizedPosition.Y, 0, 1) - 1) * (Height - _thumb.Height));
    }

    void Follow(PointerTouch touch)
    {
        if (!_rail.On) return;
        float fromFoot = FromScreen(touch.Place).Y + Pivot.Y * Height - _thumb.Height / 2;
        _area.Stop();
        _area.NormalizedPosition = _area.NormalizedPosition with { Y = Math.Clamp(fromFoot / (Height - _thumb.Height), 0, 1) };
    }

    sealed record RodFace(Vector2 Size, bool IsThumb) : Ornament(Size)
    {
        protected override float Reach => 2;

        public override void Paint(SKCanvas canvas)
        {
            using var rod = Outlines.Pill(IsThumb ? Box : new(Middle.X - 5, 0, Middle.X + 5, Size.Y));
            canvas.FillPath(rod, IsThumb ? Brush.Down(Box, Colour.BrassLight, Colour.Brass) : Brush.Down(Box, Colour.Dusk, Colour.Dusk));
        }
    }
}
