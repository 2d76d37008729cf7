using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A cost on a drop-shaped icon for mana or whatever else is paid.</summary>
public class CostDrop : Node
{
    readonly Surface _drop;
    readonly Label _text;

    public CostDrop(float height)
    {
        (Size, Blocks) = (new(height * .8f, height), false);
        Add(_drop = new Surface(static size => new DropFace(size, Colour.Mana)));
        Add(_text = new Label(Theme.Type.Number(height * .58f)) { Anchor = Anchor.Centre, Place = new(0, -height * .08f), Wraps = false });
    }

    /// <summary>Null for white.</summary>
    public SKColor? TextColour { get => _text.Colour; set => _text.Colour = value; }

    public void Show(string cost, CardCostType type)
    {
        _text.Text = cost;
        _text.Scale = new(cost.Length > 2 ? .7f : 1);
        _drop.Show(size => new DropFace(size, CostSign.DyeOf(type)));
    }

    sealed record DropFace(Vector2 Size, SKColor Dye) : Ornament(Size)
    {
        protected override float Reach => 8;

        public override void Paint(SKCanvas canvas)
        {
            float half = Size.X / 2;
            using var drop = Outlines.Smooth(
                [new(half, 0), new(Size.X, Size.Y * .58f), new(half, Size.Y), new(0, Size.Y * .58f)], [true, false, false, false]);
            canvas.StrokePath(drop, Colour.Ink, 5);
            canvas.FillPath(drop, Brush.Ball(half * .9f, Size.Y * .5f, half * 1.5f, Dye.Hot, Dye, Dye.Deep));
        }
    }
}
