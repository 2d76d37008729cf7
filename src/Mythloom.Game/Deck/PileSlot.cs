using Mythloom.Game.Effects;

namespace Mythloom.Game.Deck;

/// <summary>
/// One place in the draw pile. Two equal cards, or one card that lies there twice, have a place each: what is forced to come next or
/// waits in a pool is the place, so that no card is drawn twice and none gets lost.
/// </summary>
sealed class PileSlot(CardBehaviorData card)
{
    public CardBehaviorData Card { get; } = card;
}
