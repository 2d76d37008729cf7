using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shell;

/// <summary>A question mark button that explains a screen with a general text.</summary>
public sealed class LocalizeHelpPopupTrigger : RoundButton
{
    public LocalizeHelpPopupTrigger(string key, float radius = 30) : base(MaterialIconKind.Help, radius) =>
        Clicked = () => PopupController.instance.ShowPopup(HelpPopupParam.GeneralPopupParam(key));
}
