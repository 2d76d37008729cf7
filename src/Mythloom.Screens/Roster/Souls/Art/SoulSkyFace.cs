/*
 * Fills the background with night blue and stacks seven star-shaped papers of shrinking size on
 * it, all around one point 470 above the lower edge.
 */
using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Souls;

/// <summary>Rings of dark blue around the light behind the tree.</summary>
sealed record SoulSkyFace(Vector2 Size) : Ornament(Size)
{
    const int Rings = 7;

    protected override float Reach => 0;

    protected override float Detail => .5f;

    public override void Paint(SKCanvas canvas)
    {
        using var all = Outlines.Box(Box);
        canvas.FillPath(all, Colour.Night);
        // The largest ring comes first, since each smaller one must lie on top of it. Sizes run
        // from 1040 for ring 6 down to 230 for ring 0.
        for (int ring = Rings - 1; ring >= 0; ring--)
        {
            using var paper = Outlines.Star(Middle.X, Size.Y - 470, 230 + 135 * ring, 22 + 8 * ring, .965f, turn: 7 * ring);
            var papers = Soul.Blue.Papers;
            // Rings beyond the end of the palette reuse its last colour, moved farther away.
            canvas.FillPath(paper, ring < papers.Length ? papers[ring].Farther(ring * .07f) : papers[^1].Farther(.5f));
            canvas.StrokePath(paper, Colour.Ink.Fade(.2f), 4);
        }
    }
}
