namespace Mythloom.Screens.Decks;

/// <summary>Whose deck is chosen, and which classes the coming run bans.</summary>
public readonly record struct SelectCustomDeckViewParam(int CharacterId, List<int>? BannedClasses)
{
    public List<int> BannedClasses { get; } = BannedClasses ?? [];
}
