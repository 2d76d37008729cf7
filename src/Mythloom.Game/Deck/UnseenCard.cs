using System.Numerics;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Deck;

/// <summary>A card in hand during a battle without a screen.</summary>
public sealed class UnseenCard : ICardContainer
{
    public UnseenCard(CardBehaviorData card, int index)
    {
        cardData = card;
        SetIndex(index);
    }

    public CardBehaviorData cardData { get; }

    public int Index { get; private set; }

    public int LeftIndex { get; set; }

    public int RightIndex { get; set; }

    public Vector2 Position => Vector2.Zero;

    public void SetIndex(int index)
    {
        LeftIndex = index - 1;
        Index = index;
        RightIndex = index + 1;
    }

    public void GoToExecute() { }

    public void GoToMiss() { }

    public void GoToBurn() { }

    public void GoToConsume() { }

    public void GoToEmpty() { }
}
