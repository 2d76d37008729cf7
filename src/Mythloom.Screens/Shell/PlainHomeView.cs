using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shell;

/// <summary>A place behind the title.</summary>
sealed class PlainHomeView : BaseView
{
    public PlainHomeView()
    {
        Add(new BackdropView { Backdrop = Backdrops.Find("isles") });
        Add(new TextButton(Texts.General("settings")) { Anchor = Anchor.Centre, Clicked = () => PopupController.instance.ShowPopup(PopupIndex.SettingPopup) });
    }
}
