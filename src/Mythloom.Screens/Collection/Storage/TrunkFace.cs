/*
 * Paints an open trunk from back to front: the lid with its brass straps, then the wooden body,
 * the lined interior and the corner plates. PaintWood draws both the lid and the body, so their
 * boards match. Lid and Wall define the space inside, which Paint uses for the lining and Inside
 * for the placement of content; SatchelFace relies on the same two values.
 */
using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Storage;

/// <summary>An open travelling trunk seen from the front. Its content is placed in <see cref="Inside"/>.</summary>
sealed record TrunkFace(Vector2 Size) : Ornament(Size)
{
    public const float Lid = 96, Wall = 26;

    static readonly SKColor Wood = new(0xFF8A4A2A), Lining = new(0xFF5A1E3C);

    /// <summary>Makes the node fill the space inside the trunk.</summary>
    public static T Inside<T>(T node) where T : Node
    {
        node.Fill = true;
        // Takes a wall off each side and the lid off the top. A trunk of 920 x 722 leaves 868 x
        // 574.
        node.SizeOffset = new Vector2(-2 * Wall, -Lid - 2 * Wall);
        // Only the top loses the height of the lid, so the centre moves down by half of it, here
        // 48.
        node.Place = new Vector2(0, -Lid / 2);
        return node;
    }

    public override void Paint(SKCanvas canvas)
    {
        using var lid = Outlines.Smooth(
            [new(6, Lid), new(26, 22), new(Middle.X, 0), new(Size.X - 26, 22), new(Size.X - 6, Lid)], [true, true, false, true, true]);
        PaintWood(canvas, lid);
        foreach (float x in (float[])[70, Size.X - 70]) PaintStrap(canvas, lid, x);

        SKRect box = new(0, Lid, Size.X, Size.Y), room = SKRect.Inflate(box, -Wall, -Wall);
        using var body = Outlines.Rounded(box, CornerRadius.Button);
        PaintWood(canvas, body);
        using var inside = Outlines.Plate(room, CornerRadius.Button);
        canvas.FillPath(inside, Brush.Ball(room.MidX, room.Top + room.Height * .3f, Math.Max(room.Width, room.Height) * .8f, Lining, Colour.Night, Colour.Ink));
        canvas.DrawLinen(inside, .4f);
        canvas.DrawMetal(inside, Metals.Copper, 3);
        foreach (var corner in (SKPoint[])[new(box.Left, box.Top), new(box.Right, box.Top), new(box.Left, box.Bottom), new(box.Right, box.Bottom)])
        {
            // Moves each plate 15 inwards from its corner. The left edge is at x = 0 and the top
            // edge at y = Lid, so a larger value means the right or the bottom side.
            float x = corner.X + (corner.X > 0 ? -15 : 15), y = corner.Y + (corner.Y > Lid ? -15 : 15);
            using var plate = Outlines.Star(x, y, 25, 8, .8f);
            canvas.FillPath(plate, Brush.Ball(x, y - 6, 30, Colour.BrassLight, Colour.Brass, Colour.BrassDark));
            canvas.StrokePath(plate, Colour.Ink, 2.5f);
            PaintRivet(canvas, x, y);
        }
    }

    static void PaintWood(SKCanvas canvas, SKPath outline)
    {
        var box = outline.Bounds;
        canvas.DrawShadow(outline, 16, 6, .7f);
        canvas.FillPath(outline, Brush.Down(box, Wood.Hot, Wood, Wood.Deep));
        canvas.DrawLinen(outline, .5f);
        canvas.Save();
        // Keeps the joints between the boards within the outline, which is curved at the lid.
        canvas.ClipPath(outline, SKClipOperation.Intersect, true);
        using var joint = Brush.Line(Colour.Ink.Fade(.4f), 2);
        for (float y = box.Top + 32; y < box.Bottom; y += 32) canvas.DrawLine(box.Left, y, box.Right, y, joint);
        // The clip ends before the outline is stroked; otherwise the outer half of the line would
        // be cut off.
        canvas.Restore();
        canvas.StrokePath(outline, Colour.Ink, 4);
    }

    static void PaintStrap(SKCanvas canvas, SKPath lid, float x)
    {
        using var band = Outlines.Box(new(x - 17, 0, x + 17, Lid));
        // Cuts the upright band with the lid's shape, so the strap ends at the curved edge.
        using var strap = band.Op(lid, SKPathOp.Intersect);
        canvas.FillPath(strap, Brush.Across(x - 17, x + 17, Colour.BrassLight, Colour.Brass, Colour.BrassDark));
        canvas.StrokePath(strap, Colour.Ink, 2.5f);
        // With a Lid of 96 the rivets are at y = 34, 56 and 78.
        for (float y = 34; y < Lid - 8; y += 22) PaintRivet(canvas, x, y);
    }

    static void PaintRivet(SKCanvas canvas, float x, float y)
    {
        using var rivet = Outlines.Circle(x, y, 4);
        canvas.FillPath(rivet, Colour.BrassDark.Deep);
    }
}
