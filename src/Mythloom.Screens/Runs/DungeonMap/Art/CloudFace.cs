/*
 * Paints one cloud in a fixed size, so that only the dye differs between two clouds. Paint melts
 * the circles and strokes of the outline into one silhouette, lays shadow, edge and gradient under
 * the scrolls, and ends with the linen.
 */
using System.Numerics;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.DungeonMap;

/// <summary>A paper cloud with ornaments cut into it.</summary>
sealed record CloudFace(SKColor Dye) : Ornament(FullSize)
{
    public static readonly Vector2 FullSize = new(680, 300);

    const string Outline = "o 130,196,84|o 240,130,104|o 390,116,112|o 520,166,92|o 590,214,62|o 250,216,80|o 420,212,86|o 335,220,70"
        + "|100,250,60 40,256,30 -10,240,4";
    const string Scrolls = "60,232,3 130,250,7 190,222,7 182,178,6 @-26|330,60,3 410,44,7 466,90,7 450,140,6 @30|250,266,2 350,272,6 420,244,6 @-20"
        + "|168,110,3 214,62,6 282,76,6 @22|520,250,2 590,248,5 620,208,5 @-17";

    protected override float Reach => 48;

    protected override bool HasOneSize => true;

    public override void Paint(SKCanvas canvas)
    {
        using var cloud = Outlines.Melt([.. ShapeText.ReadAll(Outline)]);
        canvas.DrawShadow(cloud, 26, 8, .8f);
        // The fill comes after the line and covers its inner half, so about 2 of the 4 units
        // remain as a rim.
        canvas.StrokePath(cloud, Dye.Nearer(.3f), 4);
        canvas.FillPath(cloud, Brush.Down(Box, Dye.Nearer(.1f), Dye, Dye.Farther(.4f)));
        using var scrolls = Outlines.Join(ShapeText.ReadAll(Scrolls));
        canvas.FillPath(scrolls, Dye.Farther(.45f));
        canvas.DrawLinen(cloud);
    }
}
