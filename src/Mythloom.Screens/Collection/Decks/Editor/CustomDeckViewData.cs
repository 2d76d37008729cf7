namespace Mythloom.Screens.Decks;

/// <summary>What the deck editor is opened with.</summary>
/// <param name="DeckID">The slot to edit; negative for a new deck.</param>
/// <param name="HeroID">Handed back to the deck choice, with the banned classes; -1 from the library.</param>
/// <param name="TabIndex">Handed back to the library.</param>
public readonly record struct CustomDeckViewData(int DeckID, int HeroID, int TabIndex, List<int>? BannedClasses);
