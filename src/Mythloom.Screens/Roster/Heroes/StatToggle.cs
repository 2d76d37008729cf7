using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Heroes;

/// <summary>A tab button for a page of stats: lit, and not pressable, while its page is shown. No screen offers it yet.</summary>
public sealed class StatToggle : TextButton
{
    readonly Picture highlight = new(Colour.Lamp)
    {
        AnchorMin = Anchor.BottomLeft, AnchorMax = Anchor.BottomRight, SizeOffset = new(0, Space.Hair), On = false,
    };

    public StatToggle(string caption) : base(caption) => Add(highlight);

    public void SetOn(bool isOn) => (highlight.On, Interactable) = (isOn, !isOn);
}
