using Mythloom.Game.Effects;

namespace Mythloom.Game.Deck;

/// <summary>
/// One entry of the draw pile. Equal cards, or one card that is in the pile twice, have separate slots. Queue and pools refer to slots instead of
/// cards, so that no card is drawn twice or lost.
/// </summary>
sealed class PileSlot(CardBehaviorData card)
{
    public CardBehaviorData Card { get; } = card;
}
