using Mythloom.Game.Config;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Dungeons;

/// <summary>Lists the equipped classes that are banned, with a button for changing them.</summary>
sealed class BannedClassWarningPopup : InnerPopup
{
    readonly ClassSigns elements = new(50) { Place = new(0, 76) };
    readonly Label _message = new(Theme.Type.Body with { Size = 26 })
    {
        Place = new(0, -44), Size = new(760, 100), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 26),
    };
    readonly TextButton _change = new("", isCall: true) { Name = "Change banned classes", Size = new(380, 76) };

    public BannedClassWarningPopup() : base(new(900, 460), "dungeon_banned_classes")
    {
        Panel.Add(elements, _message);
        AddButtons(_change);
    }

    public void OnShow(List<int> bannedClasses, Action changeClasses)
    {
        elements.Init(bannedClasses);
        (_message.Text, _change.Caption.Text) = (Texts.General("dungeon_banned_warning"), Texts.General("dungeon_change_classes"));
        _change.Clicked = changeClasses;
        Open();
    }
}
