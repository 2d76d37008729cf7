/*
 * Paints the tree from back to front: two crowns of leaves, the wood with its shadow, then a third
 * crown that overlaps the branches. The wood is written as text for the trunk and the left limbs,
 * mirrored for the right side and melted into one outline. One random generator runs through all
 * three crowns, so their order and counts decide where each rosette lands. Leaf is also used by
 * FruitFace.
 */
using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Souls;

/// <summary>The symmetrical tree with trunk, roots and branches in front of three layers of leaves.</summary>
sealed record SoulTreeFace() : Ornament(new Vector2(1920, 900))
{
    const string Trunk = "960,905,250 960,800,170 954,620,140 964,450,140 960,300,100 960,150,40";

    /// <summary>The branches of the left half. The lanterns hang from the first one.</summary>
    const string Limbs = "940,470,96 830,330,70 690,268,54 580,256,44 400,258,36 210,238,26 100,246,16 60,280,10 @-20"
        + "|950,340,64 850,200,44 700,140,30 520,128,20 420,96,10 @16|700,268,30 600,196,22 440,178,15 300,140,9 @14"
        + "|930,770,80 850,862,52 740,890,30 650,884,16 @22|930,560,44 850,520,26 800,470,12 @-18";

    static readonly SKColor Bark = new(0xFF7A4630);

    protected override float Reach => 60;

    /// <summary>A pointed leaf that starts at a point, rotated clockwise in degrees from the right.</summary>
    public static SKPath Leaf(float x, float y, float length, float turn)
    {
        // The leaf is defined with length 1 along the x axis, with sharp points at both ends and
        // smooth sides. Scaling and turning happen around its base at 0,0, so the move to x,y must
        // come last.
        using var leaf = Outlines.Smooth([new(0, 0), new(.45f, -.24f), new(1, 0), new(.45f, .24f)], [true, false, true, false]);
        return leaf.Moved(SKMatrix.CreateScale(length, length).PostConcat(SKMatrix.CreateRotationDegrees(turn)).PostConcat(SKMatrix.CreateTranslation(x, y)));
    }

    public override void Paint(SKCanvas canvas)
    {
        // The fixed seed is set anew for each painting, so a repaint gives the same tree. Changing
        // the count of one crown shifts the random values of the crowns after it.
        SeededRandom random = new(7);
        PaintCrown(canvas, random, Soul.Green.Papers[5], y: 150, radius: 170, count: 11);
        PaintCrown(canvas, random, Soul.Green.Papers[4], y: 110, radius: 135, count: 12);
        SKPath[] left = [.. ShapeText.ReadAll(Limbs)];
        // The right half is the left one flipped around the middle, 960: a limb end at x 100
        // reappears at 1820.
        SKPath[] parts = [ShapeText.Rib(Trunk), .. left, .. left.Select(limb => limb.Moved(SKMatrix.CreateScale(-1, 1, Middle.X, 0)))];
        using var wood = Outlines.Melt(parts);
        canvas.Save();
        // The clip is widened at the sides only, so limbs and shadow may pass the left and right
        // edges but are cut at the top and bottom.
        canvas.ClipRect(SKRect.Inflate(Box, Reach, 0));
        canvas.DrawShadow(wood, 16, 6);
        new Leather(Bark, LeatherEdge.Bead).Paint(canvas, wood);
        canvas.Restore();
        PaintCrown(canvas, random, Soul.Green.Papers[3], y: 24, radius: 104, count: 13);
        // The paths in left are the same objects as in parts, so this releases them too.
        foreach (var part in parts) part.Dispose();
    }

    /// <summary>Paints a curved row of leaf rosettes with leaf-shaped holes for the light.</summary>
    void PaintCrown(SKCanvas canvas, SeededRandom random, SKColor dye, float y, float radius, int count)
    {
        for (int i = 0; i < count; i++)
        {
            // Runs evenly from -1 at the left to 1 at the right. The division needs a count of at
            // least 2.
            float side = i / (count - 1f) * 2 - 1;
            SKPoint middle = new(Middle.X + side * 850, y + side * side * 60 + random.Next(-22, 22));
            // Rosettes shrink towards the sides: a radius of 170 in the middle becomes 127.5 at
            // the ends, where the row also hangs 60 lower.
            float size = radius * (1 - .25f * side * side), turn = random.Next(0, 30);
            SKPath[] leaves = [.. Enumerable.Range(0, 12).Select(leaf => Leaf(middle.X, middle.Y, size, turn + leaf * 30))];
            foreach (var (n, leaf) in leaves.Index())
            {
                canvas.StrokePath(leaf, Colour.Ink.Fade(.7f), 4);
                canvas.FillPath(leaf, n % 2 == 0 ? dye : dye.Nearer(.1f));
                leaf.Dispose();
            }
            // Holes go into every second leaf, six in all, from half its length to about three
            // quarters.
            for (int hole = 0; hole < 12; hole += 2)
            {
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turn + hole * 30));
                using var cut = Leaf(middle.X + cos * size * .5f, middle.Y + sin * size * .5f, size * .24f, turn + hole * 30);
                canvas.FillPath(cut, dye.Mix(Colour.Lamp, .55f));
            }
        }
    }
}
