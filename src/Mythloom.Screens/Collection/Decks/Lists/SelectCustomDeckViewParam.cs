namespace Mythloom.Screens.Decks;

/// <summary>The hero whose deck is selected, and the classes that are banned in the coming run.</summary>
public readonly record struct SelectCustomDeckViewParam(int CharacterId, List<int>? BannedClasses)
{
    public List<int> BannedClasses { get; } = BannedClasses ?? [];
}
