using Mythloom.Game.Config;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>The "don't show again" option of a notice.</summary>
public sealed class DoNotRemindPopupSelector : Node
{
    readonly Switch remindIcon = new() { Name = "DontRemind" };

    public DoNotRemindPopupSelector()
    {
        var row = Add(new Row { Align = Anchor.Centre, Spacing = Space.Large });
        row.Add(remindIcon, new LocalLabel(Theme.Type.Strong, new(GameConfig.GENERAL_LOCALIZE_TABLE, "dont_ask_again")) { Wraps = false });
        row.SizeChanged += () => Size = row.Size;
    }

    public bool IsChecked() => remindIcon.IsOn;

    public void SetIsChecked(bool isChecked) => remindIcon.SetSilently(isChecked);
}
