using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>An effect on a unit, with its stacks below. While it is dimmed, the remaining turns are shown above.</summary>
public class EffectBadge : Button
{
    const float Waiting = .45f;

    /// <summary>The distance to the next icon from which on three digits fit between both, as a share of the side.</summary>
    const float Roomy = 1.3f;

    static readonly SKColor Turns = new(0xFFFFD235), HarmfulTurns = new(0xFFD79EFF);
    static readonly SKColor HelpfulOutline = Soul.Green.Papers[5].Deep, HarmfulOutline = Soul.Red.Papers[5].Deep;

    readonly Picture _picture;
    readonly Label stackTxt, cooldownTxt;

    public EffectBadge(float side = 42)
    {
        Size = new(side);
        Add(_picture = new Picture { Fill = true, Mode = PictureMode.Whole });
        Add(Numbers = new Node { Size = new(side) });
        Numbers.Add(stackTxt = new Label(Theme.Type.Number(side * .48f)) { Anchor = Anchor.Centre, Wraps = false });
        Numbers.Add(cooldownTxt = new Label(Theme.Type.Number(side * .48f)) { Anchor = Anchor.Centre, Wraps = false });
        Fit(float.PositiveInfinity);
    }

    /// <summary>The stacks and turns. In a crowded row they can be moved to a node above all icons.</summary>
    public Node Numbers { get; }

    /// <param name="picture">The picture is round for a positive effect and stands on a corner for a negative one.</param>
    /// <param name="stacks">Empty for no stacks.</param>
    /// <param name="turns">Empty if the effect is not waiting.</param>
    /// <param name="affectivity">Above 0 for a positive effect, below 0 for a negative one.</param>
    public void Show(Artwork? picture, string stacks, string turns = "", int affectivity = 1)
    {
        (_picture.Art, _picture.Alpha) = (picture, turns.Length > 0 ? Waiting : 1);
        (stackTxt.Text, stackTxt.Style) = (stacks, stackTxt.Style with { OutlineColour = affectivity < 1 ? HarmfulOutline : HelpfulOutline });
        (cooldownTxt.Text, cooldownTxt.Colour) = (turns, affectivity < 0 ? HarmfulTurns : Turns);
    }

    /// <summary>
    /// Keeps the numbers off the next icon. If that is close, they are in the middle of what it leaves visible, and as small as they have to be.
    /// </summary>
    /// <param name="step">The distance to the next icon.</param>
    public void Fit(float step)
    {
        float side = Size.X;
        bool isClose = step < side * Roomy;
        float middle = Math.Min(0, (step - side) / 2);
        Put(stackTxt, isClose ? middle : side * .38f, -side * .28f);
        Put(cooldownTxt, isClose ? middle : -side * .32f, side * (isClose ? .28f : .2f));

        void Put(Label number, float x, float y) =>
            (number.Place, number.Scale) = (new(x, y), new(isClose ? Math.Min(1, step / Math.Max(1, number.TextSize.X)) : 1));
    }
}
