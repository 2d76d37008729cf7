using Mythloom.Game.Maps.Island;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Island;

/// <summary>The light around a region that can be entered, or on the one under the pointer.</summary>
sealed record PatchGlowArt(RegionShapeData Shape, bool IsPointedAt = false) : Artwork
{
    readonly Uncompared<SKRect> _bounds = new(Needlework.BoxOf(Shape.path, 40));

    public override SKRect Bounds => _bounds.Value;

    protected override bool MayComeLate => true;

    public override void Paint(SKCanvas canvas)
    {
        using var patch = Needlework.Area(Shape.path);
        if (IsPointedAt)
        {
            canvas.FillPath(patch, Colour.Glow.Fade(.16f));
            canvas.StrokePath(patch, Colour.Glow.Fade(.8f), 3);
            return;
        }
        using var light = Brush.Line(Colour.Lamp, 14);
        canvas.Save();
        canvas.ClipPath(patch, SKClipOperation.Difference);
        using (light.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7)) canvas.DrawPath(patch, light);
        canvas.Restore();
        canvas.StrokePath(patch, Colour.Ember, 8);
        canvas.StrokePath(patch, Colour.Glow, 5);
    }
}
