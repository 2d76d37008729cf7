using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Screens.Hand;

/// <summary>A card that is played only after the player has predicted the next one.</summary>
public sealed class PlayForetellCard(PlayerDeckControllerNew parent, PlayerUnit playerUnit) : IForetell
{
    /// <summary>Opens the prediction panel of the current mode. If null, the card is played as if the prediction had been wrong.</summary>
    public static Action<IForetell>? Panel { get; set; }

    public CardContainer? CurrentCard { get; private set; }

    public Action? Closed { private get; set; }

    /// <summary>Returns false if there is no panel.</summary>
    public bool TryAsk(CardContainer card)
    {
        if (Panel is null) return false;
        CurrentCard = card;
        card.ScaleTo(0, .12);
        Panel(this);
        return true;
    }

    public (bool IsCorrect, CardBehaviorData Revealed) CheckResult(CardType type)
    {
        var revealed = playerUnit.drawManager.ShowTopCard()!;
        var types = revealed.record!.cardType;
        bool isCorrect = type == CardType.All ? !types.Exists(one => one is CardType.Attack or CardType.Support or CardType.Defense) : types.Contains(type);
        return (isCorrect, revealed);
    }

    public void Finish(bool isCorrect)
    {
        if (Close() is not { } card) return;
        card.ScaleTo(1, .12);
        parent.PlayCard(card, isCorrect);
    }

    public void Cancel()
    {
        if (Close() is not { } card) return;
        card.ScaleTo(1, .12);
        playerUnit.InsertCard(card, card.Index, card.cardData, false, false);
    }

    /// <summary>Closes the question and returns its card, which is neither played nor returned to the hand. Null if no question was open.</summary>
    public CardContainer? Close()
    {
        if (CurrentCard is not { } card) return null;
        CurrentCard = null;
        Closed?.Invoke();
        return card;
    }
}
