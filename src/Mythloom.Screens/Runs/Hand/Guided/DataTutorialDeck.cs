namespace Mythloom.Screens.Hand;

/// <summary>The card of a <see cref="TutorialPlayerDeck"/> that can be used, with callbacks for the player's actions.</summary>
/// <param name="indexToHover">An index in the hand, or <see cref="AnyCard"/>.</param>
/// <param name="OnActiveCard">Called when the card was played.</param>
/// <param name="OnDiscardedCard">Called when a card was selected for a request.</param>
public sealed record DataTutorialDeck(int indexToHover = DataTutorialDeck.AnyCard, Action? OnActiveCard = null, Action? OnDiscardedCard = null)
{
    public const int AnyCard = -1;

    /// <summary>Called when the player begins or ends dragging the card.</summary>
    public Action<bool>? OnDragging { get; init; }

    /// <summary>Called when the dragged card moves above or below the line at which it is played.</summary>
    public Action<bool>? OnGoIntoActiveRegion { get; init; }
}
