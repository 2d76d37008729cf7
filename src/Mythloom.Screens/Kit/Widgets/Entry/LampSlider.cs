using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A slider with a bar that is filled up to the handle.</summary>
public class LampSlider : Slider
{
    const float TubeHeight = 16, Stone = 38;

    public LampSlider()
    {
        Size = new(300, 44);
        var tube = Add(new Bar(Colour.Flame) { AnchorMin = Anchor.Left, AnchorMax = Anchor.Right, SizeOffset = new(0, TubeHeight) });
        // Only measures the position of the handle. A bar that changed its length would have to be repainted each time.
        var length = Add(new Node { Fill = true });
        length.SizeChanged += () => tube.Value = Width > 0 ? length.Width / Width : 0;
        Bar = length;
        Handle = Add(new Node { Size = new(Stone), Anchor = Anchor.Left, Pivot = Anchor.Centre, Place = Vector2.Zero });
        Handle.Add(new Surface(size => new SliderStone(size)));
    }
}

sealed record SliderStone(Vector2 Size) : Ornament(Size)
{
    public override void Paint(SKCanvas canvas)
    {
        using var stone = Outlines.Star(Middle.X, Middle.Y, Size.X / 2, 8, turn: 22.5f);
        canvas.DrawShadow(stone, 8, 3, .7f);
        canvas.DrawGlow(stone, Colour.Lamp, 18, .8f);
        canvas.FillPath(stone, Brush.Ball(Middle.X, Middle.Y - 4, Size.X * .63f, SKColors.White, Colour.Lamp, Colour.Flame));
        canvas.DrawMetal(stone, Metals.Gold, 2.2f);
    }
}
