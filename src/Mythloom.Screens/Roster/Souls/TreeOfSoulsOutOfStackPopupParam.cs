using Mythloom.Game.App;

namespace Mythloom.Screens.Souls;

public sealed record TreeOfSoulsOutOfStackPopupParam(int HeroID) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.TreeOfSoulsOutOfStackPopup;
}
