using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>The ribbon with two tails at the top edge of a panel.</summary>
public sealed record RibbonFace(Vector2 Size, SKColor Dye) : Ornament(Size)
{
    const float Tail = 34;

    protected override float Reach => Tail + 12;

    public override void Paint(SKCanvas canvas)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            using var tail = Outlines.Smooth(
                [At(-26, 12), At(Tail, 12), At(Tail - 18, Size.Y / 2 + 8), At(Tail, Size.Y + 6), At(-26, Size.Y + 6)], [true, true, true, true, true]);
            canvas.DrawShadow(tail, 8, 3);
            canvas.FillPath(tail, Dye.Farther(.5f));
            canvas.StrokePath(tail, Colour.Ink, 2);

            SKPoint At(float outward, float y) => new(Size.X / 2 + side * (Size.X / 2 + outward), y);
        }
        using var band = Outlines.Plate(Box, 10);
        canvas.DrawShadow(band, 12, 5);
        canvas.FillPath(band, Brush.Down(Box, Dye.Hot.Mix(Dye, .55f), Dye, Dye.Deep));
        canvas.DrawLinen(band, .25f);
        canvas.DrawMetal(band, Metals.Gold, 2.6f);
    }
}
