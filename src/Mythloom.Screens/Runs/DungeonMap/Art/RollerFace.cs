/*
 * Paints an upright roll with a brass knob at each end. Gradients across the width, dark at both
 * sides, make the flat shapes look round.
 */
using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.DungeonMap;

/// <summary>The decorative rollers at both sides of the map.</summary>
sealed record RollerFace(Vector2 Size, SKColor Dye) : Ornament(Size)
{
    protected override float Reach => 70;

    public override void Paint(SKCanvas canvas)
    {
        using var roll = Outlines.Rounded(Box, 8);
        canvas.DrawShadow(roll, 46, 0, 1);
        // The knobs reach 3 units into the roll, from -19 to 3 at the top, so they are painted
        // first and the roll covers the overlap.
        foreach (float y in (ReadOnlySpan<float>)[-8, Size.Y + 8])
        {
            using var knob = Outlines.Pill(new(-4, y - 11, Size.X + 4, y + 11));
            canvas.StrokePath(knob, Colour.Ink, 5);
            canvas.FillPath(knob, Brush.Across(0, Size.X, Colour.BrassDark, Colour.BrassLight, Colour.Brass, Colour.BrassDark));
        }
        canvas.StrokePath(roll, Colour.Ink, 5);
        canvas.FillPath(roll, Brush.Across(0, Size.X, Dye.Farther(.6f), Dye.Nearer(.16f), Dye, Dye.Farther(.7f)));
        canvas.DrawLinen(roll);
    }
}
