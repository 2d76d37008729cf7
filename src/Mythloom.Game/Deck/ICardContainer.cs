using System.Numerics;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Deck;

/// <summary>A card as it is shown in the player's hand. Without a screen, <see cref="UnseenCard"/> takes its place.</summary>
public interface ICardContainer
{
    /// <summary>Read it before the card is played or put away: views are reused, and the next draw may assign another card.</summary>
    CardBehaviorData cardData { get; }

    /// <summary>The card's index in the hand, -1 outside.</summary>
    int Index { get; }

    /// <summary>The neighbours' indices. They remain valid after the card has left the hand.</summary>
    int LeftIndex { get; set; }

    int RightIndex { get; set; }

    /// <summary>In stage units, relative to the centre of the stage.</summary>
    Vector2 Position { get; }

    /// <summary>Also sets <see cref="LeftIndex"/> and <see cref="RightIndex"/>.</summary>
    void SetIndex(int index);

    void GoToExecute();

    void GoToMiss();

    void GoToBurn();

    void GoToConsume();

    /// <summary>Leaves the card where it is; other code will move it.</summary>
    void GoToEmpty();
}
