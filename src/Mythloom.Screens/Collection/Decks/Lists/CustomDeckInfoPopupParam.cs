using Mythloom.Game.App;
using Mythloom.Game.Collection;

namespace Mythloom.Screens.Decks;

/// <summary>The deck to show, and the available actions.</summary>
/// <param name="Manager">Null for a read-only popup.</param>
/// <param name="OnClose">Called on closing if the name or the favourite mark has changed.</param>
public sealed record CustomDeckInfoPopupParam(
    ICustomDeckInfoManager? Manager, CustomDeckUIElementData Data, CustomDeckInfoPopup.ViewType ViewType, Action? OnClose = null) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.CustomDeckInfoPopup;
}
