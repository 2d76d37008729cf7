using Mythloom.Game.App;

namespace Mythloom.Screens.Decks;

/// <summary>Parameters of the deck editor.</summary>
/// <param name="DeckID">The slot to edit; negative for a new deck.</param>
/// <param name="HeroID">Passed back to the selection of decks, like the banned classes and the kind of run; -1 if opened from the library.</param>
/// <param name="TabIndex">Passed back to the library.</param>
public sealed record CustomDeckViewData(int DeckID, int HeroID, int TabIndex, List<int>? BannedClasses, bool IsEndless = false)
    : ViewParam<CustomDeckViewData>(ViewIndex.CustomDeckView);
