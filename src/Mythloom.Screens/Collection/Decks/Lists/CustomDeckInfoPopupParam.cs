using Mythloom.Game.App;
using Mythloom.Game.Collection;

namespace Mythloom.Screens.Decks;

/// <summary>A deck to show, and which actions its popup offers.</summary>
/// <param name="Manager">None where the deck is only looked at.</param>
/// <param name="OnClose">Runs when the popup closes after the name or the favourite mark changed.</param>
public sealed record CustomDeckInfoPopupParam(
    ICustomDeckInfoManager? Manager, CustomDeckUIElementData Data, CustomDeckInfoPopup.ViewType ViewType, Action? OnClose = null) : IPopupParam;
