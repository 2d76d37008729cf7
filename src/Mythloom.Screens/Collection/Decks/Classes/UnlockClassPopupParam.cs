using Mythloom.Game.App;

namespace Mythloom.Screens.Decks;

/// <summary>A deck with classes that the hero has not unlocked.</summary>
/// <param name="OnUnlockAllCallback">Called when all classes are unlocked.</param>
/// <param name="Shortcut">The view to which the player returns from the shop.</param>
public sealed record UnlockClassPopupParam(int deckId, int idCharacter, Action? OnUnlockAllCallback, ITomeShopShortcut? Shortcut = null) : IPopupParam
{
    public PopupIndex Popup => PopupIndex.UnlockClassCustomDeckPopup;
}
