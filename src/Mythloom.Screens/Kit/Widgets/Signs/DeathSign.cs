using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A skull on a dark disc: the unit, or whoever plays the card, will die.</summary>
public sealed class DeathSign : Surface
{
    public DeathSign() : base(static size => new DeathSignFace(size)) => (Size, Blocks) = (new(62), false);
}

sealed record DeathSignFace(Vector2 Size) : Ornament(Size)
{
    public override void Paint(SKCanvas canvas)
    {
        using var disc = Outlines.Circle(Middle.X, Middle.Y, Size.X / 2);
        using var skull = Icons.Outline(MaterialIconKind.Skull, Middle.X, Middle.Y, Size.X * .68f);
        canvas.DrawGlow(disc, Colour.Alarm, 14, .8f);
        canvas.FillPath(disc, Brush.Ball(Middle.X, Middle.Y, Size.X / 2, Colour.Dusk, Colour.Night));
        canvas.StrokePath(disc, Colour.Alarm, 4);
        canvas.FillPath(skull, Colour.Text);
    }
}
