using System.Numerics;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Deck;

/// <summary>A card as the player holds it. Where nobody looks, <see cref="UnseenCard"/> stands in.</summary>
public interface ICardContainer
{
    /// <summary>Read it before the card is played or put away: the view is pooled, and the next draw may give it another card.</summary>
    CardBehaviorData cardData { get; }

    /// <summary>The card's place in the hand of the rules, -1 outside.</summary>
    int Index { get; }

    /// <summary>Its neighbours' places, which outlast its own when it leaves the hand.</summary>
    int LeftIndex { get; set; }

    int RightIndex { get; set; }

    /// <summary>In the stage's units, seen from its middle.</summary>
    Vector2 Position { get; }

    /// <summary>Sets the neighbours too.</summary>
    void SetIndex(int index);

    void GoToExecute();

    void GoToMiss();

    void GoToBurn();

    void GoToConsume();

    /// <summary>The card stays where it is until somebody else moves it.</summary>
    void GoToEmpty();
}
