/*
 * Puts a centred number on a painted shield. The constructor derives both the square size and the
 * letters from the radius, so 50 gives a side of 100 and letters of 49. Later only the text
 * changes, through the label.
 */
using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A shield icon with the Block value of a unit.</summary>
public class BlockShield : Node
{
    readonly Label _number;

    public BlockShield(float radius)
    {
        Size = new(radius * 2);
        Blocks = false;
        Add(new Surface(size => new ShieldFace(size)));
        Add(_number = new Label(Theme.Type.Number(radius * .98f)) { Anchor = Anchor.Centre, Wraps = false });
    }

    public string Text { get => _number.Text; set => _number.Text = value; }
}

sealed record ShieldFace(Vector2 Size) : Ornament(Size)
{
    public override void Paint(SKCanvas canvas)
    {
        float r = Size.X / 2;
        // The points and the brush below are relative to the centre, so this has to come first.
        canvas.Translate(Middle.X, Middle.Y);
        // The lower tip lies at 1.08 r, slightly outside the box: 54 below the centre for a radius
        // of 50.
        using var shield = Outlines.Smooth(
            [new(0, -r), new(r * .9f, -r * .72f), new(r * .84f, r * .2f), new(0, r * 1.08f), new(-r * .84f, r * .2f), new(-r * .9f, -r * .72f)],
            [true, true, false, true, false, true]);
        canvas.DrawShadow(shield, 8, 3, .7f);
        canvas.DrawGlow(shield, Colour.Block, 14, .7f);
        canvas.FillPath(shield, Brush.Ball(0, -r * .3f, r * 1.6f, new SKColor(0xFFE6FAFF), Colour.Block, new SKColor(0xFF2B5FA8)));
        canvas.DrawMetal(shield, Metals.Silver, 2.6f);
    }
}
