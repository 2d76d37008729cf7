namespace Mythloom.Screens.Hand;

/// <summary>Which card of a <see cref="TutorialPlayerDeck"/> may be touched, and who hears what is done with it.</summary>
/// <param name="indexToHover">A place in the hand, or <see cref="AnyCard"/>.</param>
/// <param name="OnActiveCard">The card was played.</param>
/// <param name="OnDiscardedCard">A card was put into the picker.</param>
public sealed record DataTutorialDeck(int indexToHover = DataTutorialDeck.AnyCard, Action? OnActiveCard = null, Action? OnDiscardedCard = null)
{
    public const int AnyCard = -1;

    /// <summary>The player picked the card up, or let it go.</summary>
    public Action<bool>? OnDragging { get; init; }

    /// <summary>The held card crossed the play line upwards, or back.</summary>
    public Action<bool>? OnGoIntoActiveRegion { get; init; }
}
