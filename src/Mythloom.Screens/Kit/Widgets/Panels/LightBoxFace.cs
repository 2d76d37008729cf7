using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A small light box: a place or a puppet seen through a window with bitten corners. Locked, the lamp behind it is out.</summary>
public sealed record LightBoxFace(Vector2 Size, Artwork Picture, SKColor[] Metal, bool IsLit = false, bool IsLocked = false) : Ornament(Size)
{
    protected override float Reach => IsLit ? 84 : 46;

    public override void Paint(SKCanvas canvas)
    {
        using var window = Outlines.Plate(Box, Bite.Panel);
        canvas.DrawShadow(window, 24, 9, .6f);
        if (IsLit) canvas.DrawGlow(window, Colour.Lamp, 56, .85f);
        PaintFilling(canvas, window, Picture);
        if (IsLocked) PaintLampOut(canvas, window);
        canvas.DrawMetal(window, IsLocked ? Metals.Iron : Metal, 4);
    }
}
