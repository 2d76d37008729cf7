using Mythloom.Game.Combat;
using Mythloom.Game.App;
using Mythloom.Game.Config;

namespace Mythloom.Screens.Hand;

/// <summary>Plays the cards that the player has released.</summary>
public partial class PlayerDeckControllerNew
{
    /// <summary>Plays a released card if that is allowed, and shows the reason otherwise. Returns whether it has left the hand.</summary>
    public virtual bool ExecuteCurrentCard(CardContainer card, bool isAllowToExecute)
    {
        // Between the last blow and its picture, a card would be paid for and do nothing.
        if (!isAllowToExecute || CombatController.instance.IsExecutionStopped() || !MayPlay(card))
        {
            card.OnGoBackToPosision();
            return false;
        }
        FindIndices();
        PutOutside(card);
        RemoveFromFan(card);
        card.GoToEmpty();
        if (card.RequiredDiscardTime > 0) AskForCards(card);
        else if (card.cardData.record!.cardEffects.Contains(CardEffect.Foretell) && Foretell!.TryAsk(card)) return true;
        else PlayCard(card, false);
        return true;
    }

    [UnusedByGame]
    public bool ExecuteCurrentCardIndex(int cardIndex) => cardIndex >= 0 && cardIndex < listCard.Count && ExecuteCurrentCard(listCard[cardIndex], true);

    /// <param name="isForetell">Whether the player has predicted the next card correctly.</param>
    public void PlayCard(CardContainer card, bool isForetell) => playerUnit!.PlayCard(card, false, card.GoToMiss, true, isForetell);

    bool MayPlay(CardContainer card)
    {
        if (!card.IsHasEnoughMana())
        {
            FlashNoti.OnShow(GameConfig.ADVENTURE_LOCALIZE_TABLE, "not_enough_energy_to_play_card",
                Texts.Keyword(LocalizeUtility.GetCostLocalizeKey(card.cardData.CostType)),
                BigNumberVisualizer.Convert(card.cardData.GetCost()), BigNumberVisualizer.Convert(card.cardData.GetOwnerEnergy()));
            return false;
        }
        if (HandRules.IsAllowToPlay(playerUnit!, card.cardData)) return true;
        if (HandRules.IsTurnFull(playerUnit!)) FlashNoti.OnShow(GameConfig.ADVENTURE_LOCALIZE_TABLE, "too_many_cards_in_turn", $"{HandRules.MostCardsInTurn}");
        else if (HandRules.LackOfCards(playerUnit!, card.cardData) is { } lack) FlashNoti.OnShow(lack);
        else FlashNoti.OnShow(GameConfig.ADVENTURE_LOCALIZE_TABLE, "cannot_play_this_card");
        return false;
    }

    /// <summary>Hides the card until the player has selected the cards that it requires.</summary>
    void AskForCards(CardContainer card)
    {
        var record = card.cardData.record!;
        playerUnit!.RemoveCardThatDiscard(card);
        card.ScaleTo(0, .12);
        ModifyHand(new()
        {
            titleDisard = record.titleDiscard,
            btnDiscard = record.btnTitleDiscard,
            max = record.requiredDiscardTime,
            type = record.modifyHandType,
            callback = chosen =>
            {
                card.ScaleTo(1, .12);
                playerUnit.AddCardPlayCounter(card.cardData);
                playerUnit.ExecuteCardById(card, chosen.ConvertAll(static one => one.cardData), false, true);
            },
            onCancel = () => InsertAfterCancelModify(card, card.cardData),
            onConfirmDiscard = () =>
            {
                bool isSuccess = false;
                playerUnit.OnTryToPlayCard(card, card.cardData, () => isSuccess = true);
                return isSuccess;
            },
        });
    }
}
