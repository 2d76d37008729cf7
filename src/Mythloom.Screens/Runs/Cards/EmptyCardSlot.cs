using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Cards;

/// <summary>The outline of an empty slot for a card.</summary>
sealed record EmptyCardSlot(Vector2 Size) : Ornament(Size)
{
    protected override float Reach => 3;

    public override void Paint(SKCanvas canvas)
    {
        using var hollow = Outlines.Plate(Box, CornerRadius.Card);
        canvas.FillPath(hollow, Colour.Ink.Fade(.55f));
        canvas.StrokePath(hollow, Colour.Haze.Fade(.4f), 2);
    }
}
