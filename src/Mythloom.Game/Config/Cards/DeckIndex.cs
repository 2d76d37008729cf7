namespace Mythloom.Game.Config;

/// <summary>
/// Where a card is. Methods that take a pile treat every value but <see cref="InDrawPipe"/> as the discard pile, unless they mention the hand.
/// </summary>
public enum DeckIndex
{
    InDeck = -1,
    InDrawPipe = 0,
    InHand = 1,
    InDiscardPipe = 2,
}
