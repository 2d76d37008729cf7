using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Endless;

/// <summary>The loose threads below the last tapestry, with a weight for each difficulty. The weights of those that were won are dyed and lit.</summary>
/// <param name="Won">A bit for each difficulty, the first one lowest.</param>
sealed record LoomWeightsFace(Vector2 Size, int Count, int Won) : Ornament(Size)
{
    const int Threads = 8, Group = 3;
    const float WeightHeight = 92, TopWidth = 40, FootWidth = 66, Hole = 8;

    protected override float Reach => 40;

    public override void Paint(SKCanvas canvas)
    {
        for (int i = 0; i < Count; i++) PaintWeight(canvas, i, Size.X * (i + .5f) / Count);
    }

    void PaintWeight(SKCanvas canvas, int index, float x)
    {
        bool isWon = (Won >> index & 1) != 0;
        var metal = Metals.All[1 + index / Group % Group];
        // Hanging at slightly different heights, as if still swinging.
        float top = Size.Y - WeightHeight - 44 * MathF.Abs(MathF.Sin(index * 1.9f + 1)), spread = Size.X / Count * .9f;

        using var thread = Brush.Line(isWon ? metal[0].Fade(.75f) : Colour.Haze.Fade(.6f), 2);
        for (int i = 0; i < Threads; i++)
        {
            float start = spread * ((i + .5f) / Threads - .5f);
            SKPoint bend = new(x + start * .6f, top * .6f), knot = new(x + start * .1f, top + Hole);
            canvas.DrawLine(new(x + start, 0), bend, thread);
            canvas.DrawLine(bend, knot, thread);
        }

        using var clay = Outlines.Smooth(
        [
            new(x - TopWidth / 2, top + 6), new(x, top), new(x + TopWidth / 2, top + 6),
            new(x + FootWidth / 2, top + WeightHeight - 8), new(x, top + WeightHeight), new(x - FootWidth / 2, top + WeightHeight - 8),
        ], [true, false, true, true, false, true]);
        canvas.DrawShadow(clay, 14, 6);
        if (isWon) canvas.DrawGlow(clay, Colour.Lamp, 26, .5f);
        new Leather(isWon ? metal[1] : Colour.Dusk, LeatherEdge.Line).Paint(canvas, clay);
        using var hole = Outlines.Circle(x, top + 22, Hole);
        canvas.FillPath(hole, isWon ? Colour.Lamp : Colour.Ink);
        using var star = Outlines.Star(x, top + 58, 13, 4, .44f);
        canvas.FillPath(star, isWon ? Colour.Glow : Colour.Ink.Fade(.5f));
    }
}
