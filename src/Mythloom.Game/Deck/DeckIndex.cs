namespace Mythloom.Game.Deck;

/// <summary>
/// Where a card is. Rules that pick one of the piles take every value but <see cref="InDrawPipe"/> for the discard pile, unless they name the hand.
/// </summary>
public enum DeckIndex
{
    InDeck = -1,
    InDrawPipe = 0,
    InHand = 1,
    InDiscardPipe = 2,
}
