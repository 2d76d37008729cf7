using Mythloom.Screens.Theme;

namespace Mythloom.Spare;

/// <summary>The title of a section with an optional second text after a divider.</summary>
public sealed class CustomHeaderView : Row
{
    readonly LocalLabel titleTxt;
    readonly Picture divider = new(Colour.Brass) { Size = new(2, Space.Wide), On = false };
    readonly Label additionalInfoText = new(Screens.Theme.Type.Note) { Wraps = false, On = false };

    public CustomHeaderView(LocalText title)
    {
        (Spacing, Align) = (Space.Medium, Anchor.Centre);
        Add(titleTxt = new(Screens.Theme.Type.Label, title) { Wraps = false }, divider, additionalInfoText);
    }

    public void SetString(string value) => titleTxt.Text = value;

    public void SetAdditionalInfo(string value)
    {
        additionalInfoText.Text = value;
        additionalInfoText.On = true;
        divider.On = true;
    }
}
