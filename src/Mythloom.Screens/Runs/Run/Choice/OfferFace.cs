using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Run;

/// <summary>The background of a stage option. Its colour depends on the kind of stage.</summary>
sealed record OfferFace(Vector2 Size, SKColor Dye, SKColor[] Metal) : Ornament(Size)
{
    public const float Corner = 26;

    protected override float Reach => 68;

    protected override bool HasOneSize => true;

    public override void Paint(SKCanvas canvas)
    {
        using var board = Outlines.Plate(Box, Corner);
        canvas.DrawShadow(board, 36, 14, .75f);
        canvas.FillPath(board, Brush.Down(Box, Dye.Mix(Colour.Plum, .25f), Dye.Mix(Colour.Night, .68f), Colour.Night));
        canvas.DrawLinen(board, .3f);
        canvas.DrawMetal(board, Metal, 5);
    }
}

/// <summary>The light behind the selected option.</summary>
sealed record OfferGlow(Vector2 Size) : Ornament(Size)
{
    protected override float Reach => 110;

    protected override float Detail => .25f;

    protected override bool HasOneSize => true;

    public override void Paint(SKCanvas canvas)
    {
        using var board = Outlines.Plate(Box, OfferFace.Corner);
        canvas.DrawGlow(board, Colour.Lamp, 70, 1);
    }
}

/// <summary>Darkens the picture of an option that cannot be chosen.</summary>
sealed record OfferShade(Vector2 Size) : Ornament(Size)
{
    protected override float Reach => 4;

    protected override bool HasOneSize => true;

    public override void Paint(SKCanvas canvas)
    {
        using var window = Outlines.Plate(Box, CornerRadius.Panel);
        canvas.FillPath(window, Colour.Night.Fade(.55f));
        canvas.DrawMetal(window, Metals.Iron, 3.4f);
    }
}

/// <summary>Marks an enemy that is required by a quest.</summary>
sealed record QuestRibbonFace(Vector2 Size) : Ornament(Size)
{
    public override void Paint(SKCanvas canvas)
    {
        using var ribbon = Outlines.Smooth([new(0, 0), new(Size.X, 0), new(Size.X, Size.Y), new(Middle.X, Size.Y - 20), new(0, Size.Y)],
            [true, true, true, true, true]);
        canvas.DrawShadow(ribbon, 12, 5, .7f);
        canvas.FillPath(ribbon, Brush.Down(Box, Colour.Glow, Colour.Lamp, Colour.Flame));
        canvas.DrawMetal(ribbon, Metals.Gold, 2.6f);
        using var sign = Icons.Outline(MaterialIconKind.ScriptText, Middle.X, Size.Y * .42f, 44);
        canvas.FillPath(sign, Colour.OnFlame);
    }
}
