using Mythloom.Game.Effects;

namespace Mythloom.Game.Deck;

/// <summary>Shows the number of cards in hand and piles, and the content of the piles.</summary>
public interface IDeckDisplay
{
    void SetUpDrawPile(IReadOnlyList<CardBehaviorData> cards);

    void SetUpDiscardile(IReadOnlyList<CardBehaviorData> cards);

    void SetHandStatNumber(int count, int limit);

    /// <summary>Called when the discard pile would have to be shuffled in, but an effect forbids it.</summary>
    void ShowReshuffleLocked();
}
