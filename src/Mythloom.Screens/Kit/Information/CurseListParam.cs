using Mythloom.Game.App;

namespace Mythloom.Screens.Information;

/// <summary>Opens the curse list outside a run. The curse ids include their level.</summary>
public sealed record CurseListParam(IReadOnlyList<int> Curses) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.CurseListPopup;
}
