using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A small version of a card with only its picture and border.</summary>
public sealed record CardIconFace(Vector2 Size, CardLook Look) : Ornament(Size)
{
    public override void Paint(SKCanvas canvas)
    {
        float side = Size.X;
        var papers = Look.Soul.Papers;
        using var plate = Outlines.Plate(Box, side * .13f);
        canvas.DrawShadow(plate, 10, 4, .6f);
        canvas.FillPath(plate, Brush.Ball(Middle.X, Middle.Y, side * .75f, papers[1], papers[2], papers[4]));
        canvas.DrawLinen(plate, .25f);
        if (Look.Picture is { } picture) PaintFilling(canvas, plate, picture, .68f);
        canvas.DrawMetal(plate, Metal.Of(Look.Rarity), 3);
    }
}
