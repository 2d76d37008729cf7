using Mythloom.Game.App;
using Mythloom.Game.Collection;

namespace Mythloom.Screens.Decks;

/// <summary>The deck whose classes are selected. The popup does not modify it.</summary>
/// <param name="OnBackFromSelectClass">Called with the confirmed classes.</param>
/// <param name="OnAbandoned">Called when the popup was closed before the deck had any class.</param>
/// <param name="BannedClasses">Root ids of the classes that the coming run bans. They can be selected, because the deck may serve another run.</param>
public sealed record SelectClassCustomDeckPopupParam(
    DeckDraft Draft, Action<int[]> OnBackFromSelectClass, Action OnAbandoned, IReadOnlyList<int> BannedClasses) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.SelectClassCustomDeckPopup;
}
