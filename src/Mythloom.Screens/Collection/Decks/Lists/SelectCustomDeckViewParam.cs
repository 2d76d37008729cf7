namespace Mythloom.Screens.Decks;

/// <summary>The hero whose deck is selected, and the classes that are banned in the coming run.</summary>
/// <param name="IsEndless">Whether the coming run is an endless one.</param>
public readonly record struct SelectCustomDeckViewParam(int CharacterId, List<int>? BannedClasses, bool IsEndless)
{
    public List<int> BannedClasses { get; } = BannedClasses ?? [];
}
