using Mythloom.Game.App;

namespace Mythloom.Screens.Decks;

/// <summary>A deck with classes that a hero lacks.</summary>
/// <param name="OnUnlockAllCallback">Runs when none is missing any more.</param>
/// <param name="Shortcut">The view to which the shop leads back.</param>
public sealed record UnlockClassPopupParam(int deckId, int idCharacter, Action? OnUnlockAllCallback, ITomeShopShortcut? Shortcut = null) : IPopupParam;
