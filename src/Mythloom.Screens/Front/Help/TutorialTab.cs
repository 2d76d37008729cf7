using Material.Icons;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Help;

/// <summary>The tab of a help page. A short line connects it to the next tab, unless one of the two is selected.</summary>
public sealed class TutorialTab : StandardTextIconToggle
{
    public const float Gap = 12;

    readonly Picture? seprationLineObj;

    public TutorialTab(int page, MaterialIconKind icon, bool hasLine) : base("", icon)
    {
        Page = page;
        IsPennant = true;
        Size = new(300, 65);
        if (hasLine) seprationLineObj = Add(new Picture(Colour.Brass) { Anchor = Anchor.Bottom, Pivot = Anchor.Top, Size = new(3, Gap) });
    }

    public int Page { get; }

    [UnusedByGame]
    public bool IsLineShown => seprationLineObj is { On: true };

    public void OnToggleChange(bool isSelected) => SetSeprationLine(!isSelected);

    public void SetSeprationLine(bool isActive) => seprationLineObj?.On = isActive;

    protected override void OnSwitched(bool isOn)
    {
        base.OnSwitched(isOn);
        OnToggleChange(isOn);
    }
}
