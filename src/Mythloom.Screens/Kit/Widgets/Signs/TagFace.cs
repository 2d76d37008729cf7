using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A small dark background for words on a picture.</summary>
public sealed record TagFace(Vector2 Size, float Corner = CornerRadius.Tag) : Ornament(Size)
{
    protected override float Reach => 3;

    public override void Paint(SKCanvas canvas)
    {
        using var plate = Outlines.Plate(Box, Corner);
        canvas.FillPath(plate, Colour.Night.Fade(.9f));
        canvas.StrokePath(plate, Colour.Brass.Fade(.7f), 1.6f);
    }
}
