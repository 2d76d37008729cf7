using Mythloom.Game.Maps.Island;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Island;

/// <summary>Lamplight along the edge of a region.</summary>
sealed record PatchGlowArt(RegionShapeData Shape) : Artwork
{
    public override SKRect Bounds { get; } = Needlework.BoxOf(Shape.path, 40);

    protected override bool MayComeLate => true;

    public override void Paint(SKCanvas canvas)
    {
        using var patch = Needlework.Area(Shape.path);
        using var light = Brush.Line(Colour.Flame.Fade(.9f), 16);
        using (light.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 10)) canvas.DrawPath(patch, light);
        canvas.FillPath(patch, Colour.Glow.Fade(.1f));
        canvas.StrokePath(patch, Colour.Lamp, 6);
        canvas.StrokePath(patch, Colour.Glow, 2.5f);
    }
}
