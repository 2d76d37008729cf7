using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>Something that works on a unit, with its stacks or, dimmed, the turns that it has left.</summary>
public class EffectBadge : Button
{
    static readonly SKColor Turns = new(0xFFFFD235), HarmfulTurns = new(0xFFD79EFF);

    readonly Picture _picture;
    readonly Label _number;

    public EffectBadge(float side = 42)
    {
        Size = new(side);
        Add(_picture = new Picture { Fill = true, Mode = PictureMode.Whole });
        Add(_number = new Label(Theme.Type.Number(side * .48f)) { Anchor = Anchor.Centre, Place = new(side * .38f, -side * .28f), Wraps = false });
    }

    /// <param name="picture">Round for what helps, on its tip for what harms.</param>
    /// <param name="stacks">Shown in white; empty for none.</param>
    public void ShowStacks(Artwork? picture, string stacks) => Show(picture, stacks, 1, null);

    public void ShowTurns(Artwork? picture, string turns, bool harms) => Show(picture, turns, .55f, harms ? HarmfulTurns : Turns);

    void Show(Artwork? picture, string text, float alpha, SKColor? colour)
    {
        (_picture.Art, _picture.Alpha) = (picture, alpha);
        (_number.Text, _number.Colour) = (text, colour);
    }
}
