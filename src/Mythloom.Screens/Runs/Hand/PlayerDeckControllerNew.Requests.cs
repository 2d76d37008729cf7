using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;

namespace Mythloom.Screens.Hand;

/// <summary>Requests by cards, skills and effects that ask the player to select cards, or show some. They are handled one at a time.</summary>
public partial class PlayerDeckControllerNew
{
    /// <summary>Asks for cards of the hand. Unsuitable ones are locked.</summary>
    public void ModifyHand(DiscardParam param) => Ask(param, [], () =>
    {
        modifyCardContainer.OnShow(param, []);
        RefreshLocks();
    });

    /// <inheritdoc cref="ModifyHand"/>
    public void ChooseCard(DiscardParam param) => ModifyHand(param);

    /// <summary>Asks for a card of the draw pile, which is added to the hand as if it had been drawn.</summary>
    public void LookIntoFuture(DiscardParam param, List<CardBehaviorData> cards) => Offer(param, cards, card =>
    {
        card.cardData.OnAdded();
        modifyCardContainer.PopAndReturn(card, true);
    });

    /// <summary>Only shows the cards.</summary>
    public void ShowSomeCard(DiscardParam param, List<CardBehaviorData> cards) => Offer(param, cards, null);

    public void SelectPool(DiscardParam param, List<CardBehaviorData> cards, Action<ICardContainer> callback) => Offer(param, cards, card =>
    {
        modifyCardContainer.TakeOut(card);
        callback(card);
    });

    /// <summary>Offers cards in the middle of the screen. The selected one is added to the hand as if it had been drawn.</summary>
    [UnusedByGame]
    public void SelectInPool(DiscardParam param, List<CardBehaviorData> cards) =>
        Offer(param, cards, card => modifyCardContainer.PopAndReturn(card, true), from: Middle);

    /// <summary>Moves a card from the hand to the selection area, or shows why it cannot be selected.</summary>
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

    [UnusedByGame]
    public bool TryPushCardIntoModifyStateByIndex(int handIndex) => At(handIndex) is { } card && TryPushCardIntoModifyState(card);

    /// <summary>Moves a selected card back to the hand.</summary>
    public void UnModifyCard(ICardContainer card)
    {
        var view = (CardContainer)card;
        modifyCardContainer.Pop(view);
        Insert(view, false);
        RefreshLocks();
    }

    /// <param name="isDrawing">Whether it counts as drawn.</param>
    public void Insert(CardContainer card, bool isDrawing) => playerUnit!.InsertCard(card, card.Index, card.cardData, isDrawing, false);

    public void InsertCards(List<CardContainer> cards, bool isTransforming) => playerUnit!.InsertCards([.. cards], isTransforming);

    /// <summary>Returns the card that asked for a selection to the hand, because the selection was cancelled.</summary>
    public void InsertAfterCancelModify(CardContainer card, CardBehaviorData cardData)
    {
        card.ScaleTo(1, .12);
        playerUnit!.InsertCard(card, card.Index, cardData, false, true);
    }

    /// <summary>Applies the requested action to the selected cards.</summary>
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
        ArrangeCards();
    }

    /// <param name="from">Where the cards appear from; null for the draw pile.</param>
    void Offer(DiscardParam param, List<CardBehaviorData> cards, Action<CardContainer>? onClick, Vector2? from = null) => Ask(param, cards, () =>
    {
        List<CardContainer> offered = [];
        foreach (var data in cards)
        {
            var card = from is { } place ? deckUI.OnGenCard(place, .2f) : deckUI.OnGenCard();
            InitOutsideHand(card, data, card.EmptyState);
            card.OnClickToModify(onClick is null ? null : () => onClick(card));
            offered.Add(card);
        }
        modifyCardContainer.OnShow(param, offered);
    });

    /// <summary>Opens the selection area, or queues the request while it is in use.</summary>
    void Ask(DiscardParam param, List<CardBehaviorData> offered, Action open)
    {
        if (isDisposed) return;
        if (IsModifying)
        {
            modifyCardContainer.AddToQueue(() => Ask(param, offered, open));
            return;
        }
        if (!param.isPossible())
        {
            param.Decline(offered);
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
