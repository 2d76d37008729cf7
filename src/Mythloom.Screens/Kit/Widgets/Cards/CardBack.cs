using Material.Icons;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>The back side of all cards.</summary>
public sealed record CardBack() : Ornament(CardArt.FullSize)
{
    public override void Paint(SKCanvas canvas)
    {
        using var body = Outlines.Plate(Box, CornerRadius.Card);
        canvas.DrawShadow(body, 14, 6, .6f);
        canvas.FillPath(body, Brush.Ball(Middle.X, Middle.Y, 260, new SKColor(0xFF6A3F8C), Colour.Plum, Colour.Night));
        canvas.DrawLinen(body);
        canvas.DrawMetal(body, Metals.Gold, 4);
        using var inlay = Outlines.Plate(SKRect.Inflate(Box, -20, -20), 26);
        canvas.StrokePath(inlay, Colour.Brass.Fade(.7f), 2.4f);
        SKColor[] light = [Colour.Glow, Colour.Lamp, Colour.Flame, Colour.Ember];
        for (int i = light.Length; i > 0; i--)
        {
            using var rose = Outlines.Star(Middle.X, Middle.Y, 26 + i * 24, 16, .8f, i * 11);
            canvas.DrawShadow(rose, 12, 3, .6f);
            canvas.FillPath(rose, light[i - 1].Mix(Colour.Plum, i * .17f));
        }
        using var fire = Icons.Outline(MaterialIconKind.Fire, Middle.X, Middle.Y, 62);
        PaintSign(canvas, fire, Colour.Ember, 3);
    }
}
