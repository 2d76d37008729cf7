/*
 * Draws the pictures used on the quarry board: stacked paper sheets, their torn halves, the ground
 * and light beneath them, the rays behind content and the frame around a block. Each face is a
 * record that paints itself from its parameters, and measures are mostly fractions of Size, so a
 * face scales with the block. Irregular shapes come from a SeededRandom that is created anew for
 * each painting, so equal parameters give an equal picture. The order of the random draws is
 * therefore part of the look. PaintSheet is shared by whole blocks and torn halves, which keeps
 * both in the same style.
 */
using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Quarry;

/// <summary>A block made of torn sheets of paper, one per layer.</summary>
/// <param name="Variant">Random seed for the torn edges.</param>
sealed record PaperBlockFace(Vector2 Size, int Stiffness, int Variant) : Ornament(Size)
{
    public const int Variants = 4;

    /// <summary>
    /// One colour per layer, lowest first. DyeOf throws for a layer outside 1 to 3, so a block with
    /// more layers needs more entries here.
    /// </summary>
    static readonly SKColor[] Dyes = [new(0xFFA87C58), new(0xFFA8483A), new(0xFF4E4C8C)];

    protected override float Reach => 10;
    protected override bool HasOneSize => true;

    /// <param name="layer">Counted from 1 for the lowest layer.</param>
    public static SKColor DyeOf(int layer) => Dyes[layer - 1];

    public override void Paint(SKCanvas canvas)
    {
        // Goes from the lowest sheet upwards, because each higher sheet is smaller and has to lie
        // on top of the one before.
        for (int layer = 1; layer <= Stiffness; layer++) PaintSheet(canvas, Size, layer, Variant);
    }

    public static void PaintSheet(SKCanvas canvas, Vector2 size, int layer, int variant)
    {
        // The seed uses the sheet's own layer and not the height of the stack, so the lower sheets
        // look the same after the top one is torn off. Variant 2 with layer 3 gives 2 * 17 + 3 =
        // 37.
        SeededRandom random = new(variant * 17 + layer);
        // Each layer is set in further by 8.5% of the width: 3% for layer 1, 11.5% for layer 2 and
        // 20% for layer 3, so a rim of the lower sheets stays visible.
        float inset = size.X * (.03f + .085f * (layer - 1));
        var (box, dye) = (new SKRect(inset, inset, size.X - inset, size.Y - inset), DyeOf(layer));
        using var sheet = Torn(box, size.X * .018f, random);
        canvas.DrawShadow(sheet, 5, 3, .8f);
        canvas.FillPath(sheet, Brush.Down(box, dye.Nearer(.14f), dye, dye.Farther(.3f)));
        canvas.DrawLinen(sheet, .5f);
        canvas.Save();
        // The strata below run far past the sheet on three sides and are cut to its torn outline
        // here.
        canvas.ClipPath(sheet, SKClipOperation.Intersect, true);
        for (int i = 1; i <= 3; i++)
        {
            float y = box.Top + box.Height * i / 4;
            // Each call draws a new random number and moves the point by up to 10% of the box
            // height, up or down.
            SKPoint Wave(float along) => new(box.Left + box.Width * along, y + (random.NextSingle() - .5f) * box.Height * .2f);
            // The last two points lie far below the sheet, so the fill covers everything under the
            // wave. The three fills overlap, which makes the sheet darker in steps towards the
            // bottom.
            using var stratum = Outlines.Smooth([Wave(-.1f), Wave(.3f), Wave(.7f), Wave(1.1f), new(size.X * 2, size.Y * 2), new(-size.X, size.Y * 2)],
                [true, false, false, true, true, true]);
            canvas.FillPath(stratum, Colour.Ink.Fade(.08f));
            canvas.StrokePath(stratum, dye.Nearer(.35f).Fade(.45f), 1.5f);
        }
        using var star = Outlines.Star(box.Left + box.Width * (.2f + .5f * random.NextSingle()), box.Top + box.Height * .22f, size.X * .045f, 4, .36f);
        canvas.FillPath(star, Colour.Lamp.Fade(.8f));
        canvas.Restore();
        // Drawn after Restore, since the clip would cut off the outer half of the line.
        canvas.StrokePath(sheet, Brush.Down(box, dye.Nearer(.6f), dye.Nearer(.1f)), 2);
    }

    static SKPath Torn(SKRect box, float roughness, SeededRandom random)
    {
        const int PointsPerSide = 8;
        SKPoint[] corners = [new(box.Left, box.Top), new(box.Right, box.Top), new(box.Right, box.Bottom), new(box.Left, box.Bottom)];
        var points = new SKPoint[4 * PointsPerSide];
        for (int i = 0; i < points.Length; i++)
        {
            // The quotient selects the side and the remainder the position along it; % 4 leads the
            // last side back to the first corner. Point 9 is on the right side, at (1 + .4) / 7.8
            // = .18 of its length.
            var (from, to) = (corners[i / PointsPerSide], corners[(i / PointsPerSide + 1) % 4]);
            // Runs from .05 to .95, so no point falls on a corner and the last point of a side
            // stays apart from the first of the next.
            float along = (i % PointsPerSide + .4f) / (PointsPerSide - .2f);
            var jitter = random.InsideUnitCircle() * roughness;
            points[i] = new(float.Lerp(from.X, to.X, along) + jitter.X, float.Lerp(from.Y, to.Y, along) + jitter.Y);
        }
        return Outlines.Smooth(points, Array.ConvertAll(points, static _ => true));
    }
}

/// <summary>The left (-1) or right (1) half of a torn sheet.</summary>
sealed record TornHalfFace(Vector2 Size, int Layer, int Side) : Ornament(Size)
{
    protected override float Reach => 10;
    protected override bool HasOneSize => true;

    public override void Paint(SKCanvas canvas)
    {
        // The tear is drawn on a square of 100 units and scaled to the block. It extends to -20 at
        // the left and to -10 and 110 vertically, so that ragged edges and shadow outside the
        // block are not cut off.
        using var tear = ShapeText.Cut("56,-10! 44,18! 57,34! 42,55! 55,72! 45,110! -20,110! -20,-10!");
        using var left = tear.Moved(SKMatrix.CreateScale(Size.X / 100, Size.Y / 100));
        canvas.Save();
        // Both halves use the same path, one keeping its inside and the other its outside, so they
        // fit together without a gap at the start of the animation.
        canvas.ClipPath(left, Side < 0 ? SKClipOperation.Intersect : SKClipOperation.Difference, true);
        // Uses variant 0 whatever the block's own variant is, so two pictures per layer serve the
        // whole board.
        PaperBlockFace.PaintSheet(canvas, Size, Layer, 0);
        canvas.Restore();
    }
}

/// <summary>The light behind a block that is being scanned.</summary>
sealed record ScannedBlockFace(Vector2 Size) : Ornament(Size)
{
    protected override float Reach => 2;
    protected override bool HasOneSize => true;

    public override void Paint(SKCanvas canvas)
    {
        using var square = Outlines.Box(SKRect.Inflate(Box, 1, 1));
        canvas.FillPath(square, Brush.Ball(Middle.X, Middle.Y, Size.X * .56f, Colour.Diamond, Colour.Diamond.Mix(Colour.Water.Deep, .5f), Colour.Water.Deep));
        canvas.DrawLinen(square, .25f);
    }
}

/// <summary>The ground below a block that was dug away. Colours and seams meet at the edges, so that neighbouring open blocks are connected.</summary>
/// <param name="Variant">Random seed for the seams and scraps.</param>
sealed record OpenBlockFace(Vector2 Size, int Variant) : Ornament(Size)
{
    const int Seams = 3, Scraps = 5;

    static readonly SKColor Ground = new(0xFF6A4443), Hollow = new(0xFF4E303B);

    protected override float Reach => 2;
    protected override bool HasOneSize => true;

    public override void Paint(SKCanvas canvas)
    {
        SeededRandom random = new(Variant * 31 + 7);
        using var square = Outlines.Box(SKRect.Inflate(Box, 1, 1));
        canvas.FillPath(square, Brush.Ball(Middle.X, Middle.Y, Size.X * .62f, Ground.Nearer(.1f), Ground, Hollow));
        // The seams are centred at 1/6, 1/2 and 5/6 of the height in every variant, which is what
        // lets them continue in the next block.
        for (int i = 0; i < Seams; i++) PaintSeam(canvas, Size.Y * (i + .5f) / Seams, random);
        for (int i = 0; i < Scraps; i++) PaintScrap(canvas, random);
        canvas.DrawLinen(square, .6f);
    }

    /// <summary>The border between two layers of the ground, lit from above.</summary>
    void PaintSeam(SKCanvas canvas, float y, SeededRandom random)
    {
        // Only the two inner points are random, by up to 8% of the height. The ends stay at y, or
        // the seams of neighbouring blocks would not meet.
        SKPoint Bend(float along) => new(Size.X * along, y + (random.NextSingle() - .5f) * Size.Y * .16f);
        SKPoint left = new(-2, y), right = new(Size.X + 2, y);
        using var seam = Outlines.Smooth([left, Bend(.3f), Bend(.7f), right, new(right.X, y + Size.Y * .07f), new(left.X, y + Size.Y * .07f)],
            [true, false, false, true, true, true]);
        canvas.FillPath(seam, Brush.Down(new(0, y - Size.Y * .05f, Size.X, y + Size.Y * .07f), Colour.Ink.Fade(.3f), Colour.Ink.Fade(0)));
    }

    /// <summary>A scrap that remained of the sheets above.</summary>
    void PaintScrap(SKCanvas canvas, SeededRandom random)
    {
        // The centre stays between 12% and 88% of the block and the radius is at most 4%, so no
        // scrap crosses the edge.
        float x = Size.X * (.12f + .76f * random.NextSingle()), y = Size.Y * (.12f + .76f * random.NextSingle()),
            radius = Size.X * (.018f + .022f * random.NextSingle());
        using var scrap = Outlines.Star(x, y, radius, 5, .78f);
        canvas.DrawShadow(scrap, 3, 2, .7f);
        // Takes the colour of layer 1, the last sheet to be removed, darkened by a random amount.
        canvas.FillPath(scrap, PaperBlockFace.DyeOf(1).Farther(.3f * random.NextSingle()));
    }
}

/// <summary>The rays behind a chest or a door.</summary>
sealed record RaysFace(Vector2 Size, SKColor Dye) : Ornament(Size)
{
    protected override float Reach => 0;

    protected override bool HasOneSize => true;

    public override void Paint(SKCanvas canvas)
    {
        // The tips reach .7 of the width, almost the distance to a corner (.707), but the colour
        // has already faded out at .62.
        using var rays = Outlines.Star(Middle.X, Middle.Y, Size.X * .7f, 14, .42f);
        canvas.FillPath(rays, Brush.Ball(Middle.X, Middle.Y, Size.X * .62f, Dye.Fade(.9f), Dye.Fade(.45f), Dye.Fade(0)));
    }
}

/// <summary>The frame around a block on which a tool can be used, or which the bell indicates.</summary>
sealed record BlockFrameFace(Vector2 Size, SKColor Dye) : Ornament(Size)
{
    protected override bool HasOneSize => true;

    public override void Paint(SKCanvas canvas)
    {
        using var frame = Outlines.Plate(SKRect.Inflate(Box, -6, -6), CornerRadius.Button);
        canvas.FillPath(frame, Dye.Fade(.14f));
        // The dark line is 8 wide and the coloured one on top of it 4.5, which leaves a dark rim
        // of 1.75 on either side and keeps the frame visible on any ground.
        canvas.StrokePath(frame, Colour.Ink, 8);
        canvas.StrokePath(frame, Dye, 4.5f);
    }
}
