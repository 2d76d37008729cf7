/*
 * Shows a short text on a pill that grows with it. Each change of the text or the language leads
 * to Fit, which measures the label and sets the width, while the height stays fixed. The surface
 * behind the label gets its BadgeFace from a function of the size.
 */
using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A small red label with a number or a word at the corner of something new.</summary>
public class Badge : Node
{
    const float PillHeight = 26, LetterSize = 17;

    /// <summary>Dark enough for small white letters.</summary>
    static readonly SKColor Red = new(0xFFD03030);

    readonly Label _label;

    public Badge(string text = "!", SKColor? dye = null)
    {
        Size = new(PillHeight);
        Blocks = false;
        Add(new Surface(size => new BadgeFace(size, dye ?? Red)));
        var style = Theme.Type.Body with { Size = LetterSize, Weight = FontWeight.ExtraBold, Colour = SKColors.White };
        Add(_label = new Label(style) { Anchor = Anchor.Centre, Wraps = false });
        // Goes through the setter for the first fit, so the label must exist by now.
        Text = text;
    }

    public string Text
    {
        get => _label.Text;
        set
        {
            _label.Text = value;
            Fit();
        }
    }

    protected override void OnLanguageChanged() => Fit();

    /// <summary>
    /// Leaves 7 units on each side of the centred text, but is never narrower than high: a text 10
    /// wide gives 26, one 30 wide gives 44.
    /// </summary>
    void Fit() => Width = Math.Max(PillHeight, _label.TextSize.X + 14);
}

sealed record BadgeFace(Vector2 Size, SKColor Dye) : Ornament(Size)
{
    protected override float Reach => 8;

    public override void Paint(SKCanvas canvas)
    {
        using var pill = Outlines.Pill(Box);
        canvas.DrawShadow(pill, 6, 2, .7f);
        canvas.FillPath(pill, Brush.Down(Box, Dye, Dye.Mix(Dye.Deep, .4f)));
        canvas.StrokePath(pill, Colour.Text, 2.2f);
    }
}
