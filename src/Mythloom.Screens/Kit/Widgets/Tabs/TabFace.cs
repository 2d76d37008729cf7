using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>The background of a tab: a flap in a horizontal row, or a pennant pointing at the page in a vertical one.</summary>
sealed record TabFace(Vector2 Size, bool IsOn, bool IsHovered, bool IsGrey, bool IsPennant) : Ornament(Size)
{
    protected override float Reach => IsPennant ? 36 : 6;

    public override void Paint(SKCanvas canvas)
    {
        float w = Size.X, h = Size.Y;
        using var tab = IsPennant
            ? Outlines.Smooth([new(0, 0), new(w - 22, 0), new(w, h / 2), new(w - 22, h), new(0, h), new(10, h / 2)], [true, true, true, true, true, true])
            : Outlines.Smooth([new(0, h), new(20, 8), new(32, 0), new(w - 32, 0), new(w - 20, 8), new(w, h)], [true, false, true, true, false, true]);
        canvas.DrawShadow(tab, 8, IsPennant ? 4 : 0);
        if (IsOn && IsPennant) canvas.DrawGlow(tab, Colour.Flame, 22, .6f);
        var paper = IsGrey ? Colour.Plum : IsHovered ? Colour.Dusk.Nearer(.15f) : Colour.Dusk;
        canvas.FillPath(tab, IsOn ? Brush.Down(Box, Colour.Glow, Colour.Lamp, Colour.Flame) : Brush.Down(Box, paper, IsGrey ? Colour.Night : Colour.Plum));
        if (IsPennant) canvas.DrawLinen(tab, .25f);
        canvas.StrokePath(tab, IsOn ? Colour.BrassLight : (IsGrey ? Colour.Haze : Colour.Brass).Fade(.55f), 2);
    }
}
