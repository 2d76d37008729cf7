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
        var revealed = playerUnit.drawManager.RevealTopCard()!;
        var types = revealed.record!.cardType;
        bool isCorrect = type == CardType.All ? !types.Exists(one => one is CardType.Attack or CardType.Support or CardType.Defense) : types.Contains(type);
        return (isCorrect, revealed);
    }

    /// <summary>Plays the card, unless the run was left while the next one was being revealed.</summary>
    public void Finish(bool isCorrect)
    {
        if (CurrentCard is not { } card || parent.isDisposed) return;
        CurrentCard = null;
        card.ScaleTo(1, .12);
        parent.PlayCard(card, isCorrect);
    }

    public void Cancel()
    {
        if (CurrentCard is not { } card) return;
        CurrentCard = null;
        card.ScaleTo(1, .12);
        playerUnit.InsertCard(card, card.Index, card.cardData, false, false);
    }
}
