using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A place or figure in a framed window with concave corners. A locked one is unlit.</summary>
/// <param name="Shade">How much darker the picture is than usual, 0 to 1. Unlike a locked one it keeps its colours.</param>
public sealed record LightBoxFace(Vector2 Size, Artwork Picture, SKColor[] Metal, bool IsLit = false, bool IsLocked = false, float Shade = 0) : Ornament(Size)
{
    protected override float Reach => IsLit ? 84 : 46;

    public override void Paint(SKCanvas canvas)
    {
        using var window = Outlines.Plate(Box, CornerRadius.Panel);
        canvas.DrawShadow(window, 24, 9, .6f);
        if (IsLit) canvas.DrawGlow(window, Colour.Lamp, 56, .85f);
        PaintFilling(canvas, window, Picture);
        if (Shade > 0) canvas.FillPath(window, Colour.Night.Fade(Shade));
        if (IsLocked) PaintLampOut(canvas, window);
        canvas.DrawMetal(window, IsLocked ? Metals.Iron : Metal, 4);
    }

    public override void Sketch(SKCanvas canvas, float alpha)
    {
        using var window = Outlines.Plate(Box, CornerRadius.Panel);
        SketchWindow(canvas, window, IsLocked ? Metals.Iron : Metal, alpha);
    }
}
