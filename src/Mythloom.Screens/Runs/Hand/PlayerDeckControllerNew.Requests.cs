using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;

namespace Mythloom.Screens.Hand;

/// <summary>Cards, skills and effects ask the player to pick cards, or show some. One of them is answered at a time.</summary>
public partial class PlayerDeckControllerNew
{
    /// <summary>Cards of the hand are to be picked; those that won't do are locked.</summary>
    public void ModifyHand(DiscardParam param) => Ask(() =>
    {
        modifyCardContainer.OnShow(param, []);
        RefreshLocks();
    });

    /// <inheritdoc cref="ModifyHand"/>
    public void ChooseCard(DiscardParam param) => ModifyHand(param);

    /// <summary>The picked card comes into the hand as if it had been drawn.</summary>
    public void LookIntoFuture(DiscardParam param, List<CardBehaviorData> cards) => Offer(param, cards, card =>
    {
        card.cardData.OnAdded();
        modifyCardContainer.PopAndReturn(card, true);
    });

    /// <summary>The cards are only shown.</summary>
    public void ShowSomeCard(DiscardParam param, List<CardBehaviorData> cards) => Offer(param, cards, null);

    public void SelectPool(DiscardParam param, List<CardBehaviorData> cards, Action<ICardContainer> callback) => Offer(param, cards, card =>
    {
        modifyCardContainer.Take(card);
        callback(card);
    });

    /// <summary>The cards appear in the middle; the picked one comes into the hand as if it had been drawn.</summary>
    public void SelectInPool(DiscardParam param, List<CardBehaviorData> cards) =>
        Offer(param, cards, card => modifyCardContainer.PopAndReturn(card, true), from: Middle);

    /// <summary>Moves a card of the hand into the picker, or says why it won't do.</summary>
    public bool TryPushCardIntoModifyState(CardContainer card)
    {
        if (!modifyCardContainer.IsAllowToPush(card, out string? reason))
        {
            if (reason is not null) FlashNoti.OnShow(reason);
            return false;
        }
        AudioController.instance.PlayAudioCueSO("card_lift");
        if (_raised == card) _raised = null;
        card.OnClickToModify(() => UnModifyCard(card));
        PutOutside(card);
        RemoveFromFan(card);
        modifyCardContainer.Push(card);
        RefreshLocks();
        return true;
    }

    public bool TryPushCardIntoModifyStateByIndex(int handIndex) => At(handIndex) is { } card && TryPushCardIntoModifyState(card);

    /// <summary>A picked card goes back to the hand.</summary>
    public void UnModifyCard(ICardContainer card)
    {
        var view = (CardContainer)card;
        modifyCardContainer.Pop(view);
        Insert(view, false);
        RefreshLocks();
    }

    /// <param name="isDrawing">It counts as drawn.</param>
    public void Insert(CardContainer card, bool isDrawing) => playerUnit!.InsertCard(card, card.Index, card.cardData, isDrawing, false);

    public void InsertCards(List<CardContainer> cards, bool isTransforming) => playerUnit!.InsertCards([.. cards], isTransforming);

    /// <summary>The card that asked for others is not played after all.</summary>
    public void InsertAfterCancelModify(CardContainer card, CardBehaviorData cardData)
    {
        card.ScaleTo(1, .12);
        playerUnit!.InsertCard(card, card.Index, cardData, false, true);
    }

    /// <summary>The player has confirmed: the rules do with the cards what was asked for.</summary>
    public void FinishDiscard(List<CardContainer> result, ModifyHandType type)
    {
        if (type != ModifyHandType.SelectGeneratedCardToTransform) playerUnit!.FinishDiscard([.. result], type);
    }

    public void FinishModifyHand()
    {
        State = PlayerDeckState.Normal;
        OnHoverCardByIndex(-1);
        foreach (var card in listCard)
        {
            card.SetDiscardLock(false);
            card.SetBtn(IsPlayable);
        }
        Settle();
    }

    /// <param name="from">None for the draw pile.</param>
    void Offer(DiscardParam param, List<CardBehaviorData> cards, Action<CardContainer>? onClick, Vector2? from = null) => Ask(() =>
    {
        List<CardContainer> offered = [];
        foreach (var data in cards)
        {
            var card = from is { } place ? deckUI.OnGenCard(place, .2f) : deckUI.OnGenCard();
            Guest(card, data, card.EmptyState);
            card.OnClickToModify(onClick is null ? null : () => onClick(card));
            offered.Add(card);
        }
        modifyCardContainer.OnShow(param, offered);
    });

    /// <summary>Opens the picker, or lets the request wait until it is free.</summary>
    void Ask(Action open)
    {
        if (isDisposed) return;
        if (IsModifying)
        {
            modifyCardContainer.AddToQueue(() => Ask(open));
            return;
        }
        OnHoverCardByIndex(-1);
        State = PlayerDeckState.Modify;
        open();
    }

    void RefreshLocks()
    {
        foreach (var card in listCard) card.ShowPickable(modifyCardContainer.IsAllowToPush(card, out _));
    }
}
