using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>The light background of a short message.</summary>
public sealed record ToastFace(Vector2 Size) : Ornament(Size)
{
    protected override float Reach => 36;

    public override void Paint(SKCanvas canvas)
    {
        using var paper = Outlines.Plate(Box, CornerRadius.Button);
        canvas.DrawShadow(paper, 18, 8, .7f);
        canvas.DrawGlow(paper, Colour.Lamp, 18, .5f);
        canvas.FillPath(paper, Brush.Down(Box, Colour.Glow, Colour.Paper, Colour.PaperShade));
        canvas.DrawLinen(paper, .25f);
        canvas.DrawMetal(paper, Metals.Gold, 2.4f);
    }
}
