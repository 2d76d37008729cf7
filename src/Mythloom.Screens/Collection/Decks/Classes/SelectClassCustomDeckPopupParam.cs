using Mythloom.Game.App;
using Mythloom.Game.Collection;

namespace Mythloom.Screens.Decks;

/// <summary>The deck whose classes are chosen. The popup only reads it.</summary>
/// <param name="OnBackFromSelectClass">Receives the classes that the player accepted.</param>
/// <param name="OnAbandoned">The player closed the popup before the deck had any class.</param>
public sealed record SelectClassCustomDeckPopupParam(DeckDraft Draft, Action<int[]> OnBackFromSelectClass, Action OnAbandoned) : IPopupParam;
