/*
 * Paints stacked paper stars with a picture of a knot on top; without a picture the paper remains
 * alone.
 */
using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Endless;

/// <summary>The leather knot of a completed difficulty, on lit paper.</summary>
sealed record TiedKnotFace(Vector2 Size, Artwork? Knot, Soul Colours) : Ornament(Size)
{
    const int Papers = 4;

    protected override float Reach => 70;

    public override void Paint(SKCanvas canvas)
    {
        float radius = Size.X / 2;
        // Goes from the largest star to the smallest, so that each covers the middle of the last.
        // The radius shrinks from 1 through .84 and .68 to .52 of the full one, and the star's
        // count from 20 to 14.
        for (int ring = Papers - 1; ring >= 0; ring--)
        {
            using var paper = Outlines.Star(Middle.X, Middle.Y, radius * (.52f + .16f * ring), 14 + 2 * ring, .9f, turn: 11 * ring);
            if (ring == Papers - 1) canvas.DrawGlow(paper, Colour.Lamp, 46, .7f);
            canvas.DrawShadow(paper, 12, 4, .45f);
            canvas.FillPath(paper, Colours.Papers[ring]);
            canvas.DrawLinen(paper, .25f);
            if (ring == Papers - 1) canvas.DrawMetal(paper, Metals.Gold, 4);
        }
        if (Knot is { } knot) PaintFilling(canvas, Outlines.Box(Bounds), knot, .82f);
    }
}
