using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A skull on a dark disc: the unit, or whoever plays the card, will die. Masks in its place: the unit will change its shape and go on.</summary>
public sealed class DeathSign : Surface
{
    public DeathSign() : base(static size => new DeathSignFace(size, IsEnd: true)) => (Size, Blocks) = (new(62), false);

    public bool IsEnd
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Show(size => new DeathSignFace(size, value));
        }
    } = true;
}

sealed record DeathSignFace(Vector2 Size, bool IsEnd) : Ornament(Size)
{
    public override void Paint(SKCanvas canvas)
    {
        var edge = IsEnd ? Colour.Alarm : Colour.Lamp;
        using var disc = Outlines.Circle(Middle.X, Middle.Y, Size.X / 2);
        using var sign = Icons.Outline(IsEnd ? MaterialIconKind.Skull : MaterialIconKind.DramaMasks, Middle.X, Middle.Y, Size.X * .68f);
        canvas.DrawGlow(disc, edge, 14, .8f);
        canvas.FillPath(disc, Brush.Ball(Middle.X, Middle.Y, Size.X / 2, Colour.Dusk, Colour.Night));
        canvas.StrokePath(disc, edge, 4);
        canvas.FillPath(sign, Colour.Text);
    }
}
