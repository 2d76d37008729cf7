using Mythloom.Game.App;

namespace Mythloom.Screens.Decks;

/// <summary>The hero whose deck is selected, and the classes that are banned in the coming run.</summary>
/// <param name="IsEndless">Whether the coming run is an endless one.</param>
public sealed record SelectCustomDeckViewParam(int CharacterId, List<int>? BannedClasses, bool IsEndless)
    : ViewParam<SelectCustomDeckViewParam>(ViewIndex.SelectCustomDeckView)
{
    public List<int> BannedClasses { get; } = BannedClasses ?? [];

    /// <summary>The deck for which the player was in the shop, which the hero takes at once; below 0 for none.</summary>
    public int DeckId { get; init; } = -1;
}
