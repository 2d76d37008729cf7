using Mythloom.Game.App;
using Mythloom.Screens.Shell;

namespace Mythloom.Screens;

/// <summary>Every screen of the game by its name. A new one enters itself here with one line.</summary>
static class Register
{
    public static readonly ViewResourceCollection Views = new()
    {
    };

    public static readonly PopupResourceCollection Popups = new()
    {
        { PopupIndex.CommonPopup, () => new CommonPopup() },
        { PopupIndex.CommonPopup1, () => new CommonPopup() },
        { PopupIndex.HelpPopup, () => new HelpPopup() },
        { PopupIndex.LoadingPopup, () => new LoadingPopup() },
    };
}
