using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>A stepper with a minus and a plus button at its ends. They repeat while held and are disabled at the limits.</summary>
public abstract class ButtonStepper : ChangeNumberChange
{
    readonly RoundButton _less, _more;

    protected ButtonStepper(Vector2 size)
    {
        Size = size;
        Add(_less = MakeButton(-1), _more = MakeButton(1));
        Add(Between = new Node { Fill = true, SizeOffset = new(-2 * (size.Y + Space.Medium), 0) });
    }

    /// <summary>The area between the buttons.</summary>
    protected Node Between { get; }

    protected override void OnShown() => (_less.Interactable, _more.Interactable) = (Value > MinValue, TakesIncrease);

    RoundButton MakeButton(int step) => new(step < 0 ? MaterialIconKind.MinusThick : MaterialIconKind.PlusThick, Height / 2)
    {
        Name = step < 0 ? "Less" : "More", Anchor = step < 0 ? Anchor.Left : Anchor.Right, Type = AdvanceButtonType.RepeatOnHeld, RepeatFactor = .9f,
        Clicked = () => PlusValue(step),
    };
}
