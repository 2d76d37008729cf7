using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shell;

/// <summary>The question mark on a screen: it explains what the player sees, in the words of an entry of the general texts.</summary>
public sealed class LocalizeHelpPopupTrigger : RoundButton
{
    public LocalizeHelpPopupTrigger(string key, float radius = 30) : base(MaterialIconKind.Help, radius) =>
        Clicked = () => PopupController.instance.ShowPopup(PopupIndex.HelpPopup, null, HelpPopupParam.GeneralPopupParam(key));
}
