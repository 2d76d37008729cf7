/*
 * Paints the light punches of leather for Leather.PaintInside, which sets the clip first and adds
 * the light on the rim afterwards. One Paint covers the whole piece with a texture, through
 * Lattice or, for stripes, a path effect. The other sets stamps along the outline by a path effect
 * that turns them with its direction.
 */
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>The punches that let light through leather, in rows along an edge or all over a piece.</summary>
static class LeatherPunch
{
    /// <summary>Paints all over the shape. The canvas is clipped to it.</summary>
    public static void Paint(SKCanvas canvas, SKPath shape, LeatherTexture texture, SKColor light)
    {
        // None matches no case and leaves the leather plain.
        switch (texture)
        {
            case LeatherTexture.Scale:
                using (var arc = SKPath.ParseSvgPathData("M6.6 2.4Q0 11 -6.6 2.4")) Lattice(canvas, shape, arc, 13, 9, SKPaintStyle.Stroke, light);
                break;
            case LeatherTexture.Mail:
                using (var ring = Outlines.Circle(0, 0, 3.2f)) Lattice(canvas, shape, ring, 8, 5, SKPaintStyle.Stroke, light);
                break;
            case LeatherTexture.Dots:
                using (var dot = Outlines.Circle(0, 0, 1.9f)) Lattice(canvas, shape, dot, 11, 7, SKPaintStyle.Fill, light);
                break;
            case LeatherTexture.Feather:
                using (var vane = ShapeText.Cut("0,-10! 4,-2 0,9! -4,-2")) Lattice(canvas, shape, vane, 11, 12, SKPaintStyle.Fill, light);
                break;
            case LeatherTexture.Stripe:
                using (var paint = Brush.Fill(light.Fade(.5f)))
                using (paint.PathEffect = SKPathEffect.Create2DLine(1.5f, SKMatrix.CreateScale(8, 8))) canvas.DrawPath(shape, paint);
                break;
        }
    }

    /// <summary>Paints a row a little inside the outline. The canvas is clipped to it.</summary>
    public static void Paint(SKCanvas canvas, SKPath shape, LeatherEdge edge, SKColor light)
    {
        // Positive y lies to the right of the path's direction, which is inside only if the
        // outline runs clockwise; otherwise the clip would hide the stamps. A bead covers 5.6 to
        // 9.4 from the edge, and a step of 8.5 leaves 4.7 between beads on a straight edge.
        var (stamp, step) = edge switch
        {
            LeatherEdge.Bead => (Outlines.Circle(0, 7.5f, 1.9f), 8.5f),
            LeatherEdge.Slot => (Outlines.Rounded(new(-3.6f, 6, 3.6f, 8.6f), 1.3f), 11f),
            LeatherEdge.Teeth => (ShapeText.Cut("-4,5! 4,5! 0,12!"), 10f),
            LeatherEdge.Petal => (ShapeText.Cut("0,4! 3,9 0,14! -3,9"), 9f),
            _ => default,
        };
        // None and Line have no stamp; Leather.PaintBody draws the line itself.
        if (stamp == null) return;
        SpareCores.StandBack();
        using (stamp)
        using (var paint = Brush.Fill(light.Fade(.95f)))
        using (paint.PathEffect = SKPathEffect.Create1DPath(stamp, step, 0, SKPath1DPathEffectStyle.Rotate)) canvas.DrawPath(shape, paint);
    }

    /// <summary>Repeats the stamp in staggered rows.</summary>
    static void Lattice(SKCanvas canvas, SKPath shape, SKPath stamp, float column, float row, SKPaintStyle style, SKColor light)
    {
        // Two rows high, because a staggered pattern repeats only after the second row. Dots get a
        // tile of 11 by 14, with stamps at the corners and at 5.5, 7.
        var tile = new SKRect(0, 0, column, row * 2);
        using var recorder = new SKPictureRecorder();
        var recorded = recorder.BeginRecording(tile);
        using (var paint = Brush.Fill(light.Fade(.5f)))
        {
            (paint.Style, paint.StrokeWidth) = (style, 1.3f);
            // Stamps on the border of the tile show in both neighbours.
            foreach (var (x, y) in new[] { (0, 0), (1, 0), (0, 2), (1, 2), (.5f, 1), (.5f, -1), (-.5f, 1), (1.5f, 1) })
            {
                // Restored after each stamp, so that the next offset counts from the tile's corner
                // again. An arc of Scale reaches 6.6 to each side in a tile 13 wide, so the middle
                // one crosses both borders; the stamps at -.5 and 1.5 supply the ends that are cut
                // off there.
                recorded.Save();
                recorded.Translate(x * column, y * row);
                recorded.DrawPath(stamp, paint);
                recorded.Restore();
            }
        }
        using var picture = recorder.EndRecording();
        // The tiles are laid from the origin of the canvas, not from the shape, so a shape's
        // position decides where the punches fall on it.
        using var shader = SKShader.CreatePicture(picture, SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, SKFilterMode.Linear, tile);
        canvas.FillPath(shape, shader);
    }
}
