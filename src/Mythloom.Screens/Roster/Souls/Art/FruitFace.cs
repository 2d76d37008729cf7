/*
 * Draws a row of Count fruits below a curved twig, the first Ripe of them as glowing fruits with a
 * leaf and the rest as small dark buds. Paint lays the twig down first and divides the width into
 * equal steps, then PaintFruit puts one fruit in the middle of each step.
 */
using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Souls;

/// <summary>The charges of a passive as fruits on a twig; used charges are bare buds.</summary>
sealed record FruitFace(Vector2 Size, int Ripe, int Count) : Ornament(Size)
{
    public override void Paint(SKCanvas canvas)
    {
        using var twig = ShapeText.Rib($"0,10,7 {Size.X * .3f},6,6 {Size.X * .65f},10,5 {Size.X},6,3");
        canvas.StrokePath(twig, Colour.Ink, 3);
        canvas.FillPath(twig, Colour.BrassDark);
        // Count may be 0, so the divisor is at least 1. A width of 270 with 5 fruits gives steps
        // of 54 and a radius of 16, because 54 * .38 = 20.5 is capped.
        float step = Size.X / Math.Max(Count, 1), radius = Math.Min(step * .38f, 16);
        for (int i = 0; i < Count; i++) PaintFruit(canvas, (i + .5f) * step, radius, i < Ripe);
    }

    static void PaintFruit(SKCanvas canvas, float x, float radius, bool isRipe)
    {
        // Both kinds have their top edge at 17: a fruit through 17 + radius, a bud through 24 - 7.
        // The stalk reaches down to 22, so its end is covered.
        float y = isRipe ? 17 + radius : 24;
        using SKPath stalk = Outlines.Box(new(x - 1.5f, 8, x + 1.5f, 22)), fruit = Outlines.Circle(x, y, isRipe ? radius : 7);
        canvas.FillPath(stalk, Colour.BrassDark);
        if (isRipe) canvas.DrawGlow(fruit, Colour.Flame, 10, .5f);
        canvas.FillPath(fruit, Brush.Ball(x + 4, y - 5, radius * 1.4f, isRipe ? [Colour.Glow, Colour.Gold, Colour.Ember] : [Colour.Dusk, Colour.Night]));
        canvas.StrokePath(fruit, isRipe ? Colour.Ink : Colour.Haze, 2);
        if (!isRipe) return;
        using var leaf = SoulTreeFace.Leaf(x + 1, 17, 17, -24);
        canvas.StrokePath(leaf, Colour.Ink, 3);
        canvas.FillPath(leaf, Soul.Green.Papers[2]);
    }
}
