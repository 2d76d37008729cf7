using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>A slider between minus and plus buttons, with the current value and the maximum above.</summary>
public class QuantitySlider : ButtonStepper
{
    readonly LampSlider _slider = new() { Name = "Quantity", IsWhole = true, Fill = true, SizeOffset = new(-Space.Huge, 0) };
    readonly Label _count = new(Theme.Type.Number(34)) { Anchor = Anchor.Top, Pivot = Anchor.Bottom, Wraps = false };

    public QuantitySlider(float width = 560, float height = 56) : base(new(width, height)) => Between.Add(_slider, _count);

    protected override void OnShown()
    {
        base.OnShown();

        // A new range may move the slider, which must not count as a choice by the player.
        _slider.Changed = null;
        _slider.Least = MinValue;
        _slider.Most = MaxValue;
        _slider.Value = Value;
        _slider.Interactable = MaxValue > MinValue;
        _slider.Changed = value => PlusValue((int)value - Value);
        _count.Text = $"{Value}/{MaxValue}";
    }
}
