using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Spare;

/// <summary>The button of a page with stats, lit and disabled while its page is shown. Not used by any screen yet.</summary>
public sealed class StatToggle : TextButton
{
    readonly Picture highlight = new(Colour.Lamp)
    {
        AnchorMin = Anchor.BottomLeft, AnchorMax = Anchor.BottomRight, SizeOffset = new(0, Space.Hair), On = false,
    };

    public StatToggle(string caption) : base(caption) => Add(highlight);

    public void SetOn(bool isOn) => (highlight.On, Interactable) = (isOn, !isOn);
}
