using Mythloom.Game.Effects;

namespace Mythloom.Game.Deck;

/// <summary>Shows how many cards lie where, and what lies in the piles.</summary>
public interface IDeckDisplay
{
    void ShowDrawPile(IReadOnlyList<CardBehaviorData> cards);

    void ShowDiscardPile(IReadOnlyList<CardBehaviorData> cards);

    void SetHandStatNumber(int count, int limit);

    /// <summary>The discard pile would have to be shuffled in, but an effect forbids it.</summary>
    void ShowReshuffleLocked();
}
