using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A place or figure in a framed window with concave corners. A locked one is unlit.</summary>
public sealed record LightBoxFace(Vector2 Size, Artwork Picture, SKColor[] Metal, bool IsLit = false, bool IsLocked = false) : Ornament(Size)
{
    protected override float Reach => IsLit ? 84 : 46;

    public override void Paint(SKCanvas canvas)
    {
        using var window = Outlines.Plate(Box, CornerRadius.Panel);
        canvas.DrawShadow(window, 24, 9, .6f);
        if (IsLit) canvas.DrawGlow(window, Colour.Lamp, 56, .85f);
        PaintFilling(canvas, window, Picture);
        if (IsLocked) PaintLampOut(canvas, window);
        canvas.DrawMetal(window, IsLocked ? Metals.Iron : Metal, 4);
    }
}
