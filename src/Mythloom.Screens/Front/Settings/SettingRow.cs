using Mythloom.Game.Config;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Settings;

/// <summary>
/// A line of the settings: a name and the field that changes it, which is stretched unless it is a switch. The field saves the choice with
/// <see cref="Preferences"/>, which belong to the device and not to the save: on the title screen, none is loaded. What is stored is shown by
/// <see cref="SettingPopupMobile.OnSetup"/>.
/// </summary>
sealed class SettingRow : Node
{
    const float NameWidth = 292, FieldWidth = 520, FieldHeight = 52;

    /// <param name="key">The name's entry of the general texts.</param>
    /// <param name="field">Gets its size here, except for a <see cref="Switch"/>, which has only one.</param>
    public SettingRow(string key, Node field)
    {
        Size = new(NameWidth + FieldWidth, FieldHeight);
        Add(new LocalLabel(Theme.Type.Strong with { Size = 27 }, new(GameConfig.GENERAL_LOCALIZE_TABLE, key)) { Anchor = Anchor.Left, Wraps = false });
        field.Anchor = Anchor.Right;
        if (field is not Switch) field.Size = new(FieldWidth, FieldHeight);
        Add(field);
    }
}
