using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>The icon under the cost of a card that is paid with something other than mana.</summary>
sealed record CostSign(Vector2 Size, CardCostType Type) : Ornament(Size)
{
    protected override float Reach => 10;

    public static SKColor DyeOf(CardCostType type) => type switch
    {
        CardCostType.HP => Colour.Health,
        CardCostType.EarthEssence => Colour.Earth,
        CardCostType.Block => Colour.Block,
        CardCostType.Posion => Colour.Venom,
        _ => Colour.Mana,
    };

    public override void Paint(SKCanvas canvas)
    {
        var kind = Type switch
        {
            CardCostType.HP => MaterialIconKind.Heart,
            CardCostType.EarthEssence => MaterialIconKind.Terrain,
            CardCostType.Block => MaterialIconKind.Shield,
            _ => MaterialIconKind.Skull,
        };
        using var disc = Outlines.Circle(Middle.X, Middle.Y, Size.X / 2);
        using var sign = Icons.Outline(kind, Middle.X, Middle.Y, Size.X * .76f);
        canvas.DrawShadow(disc, 8, 3, .7f);
        canvas.FillPath(disc, Colour.Ink);
        canvas.DrawMetal(disc, Metals.Gold, 3);
        canvas.FillPath(sign, Brush.Down(sign.Bounds, DyeOf(Type).Hot, DyeOf(Type)));
    }
}
