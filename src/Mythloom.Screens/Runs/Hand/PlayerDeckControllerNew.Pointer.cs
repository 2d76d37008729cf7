using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;

namespace Mythloom.Screens.Hand;

/// <summary>The player's pointer: it raises cards, opens the fan around them and carries them.</summary>
public partial class PlayerDeckControllerNew
{
    /// <summary>Units of the canvas that a pressed card must be pulled before it comes along, and pixels that a tap may tremble.</summary>
    const float PullDistance = 14, TapDistance = 50;

    /// <summary>The running press began on the raised card.</summary>
    bool _isHeld;

    /// <summary>A short tap on a card opens it large.</summary>
    protected virtual bool ShowsTappedCard => true;

    /// <summary>Once a frame while the player may act.</summary>
    public virtual void OnUpdateInMainPhase()
    {
        if (isDisposed || State == PlayerDeckState.Skipping) return;
        try
        {
            NoticePress();
            if (_raised is not { } card) DetectHoveringCard();
            else if (State == PlayerDeckState.Modify) Pick(card);
            else Carry(card);
        }
        catch (Exception e)
        {
            Log.Exception(e, $"Hand Crash At Current Index: {currentCard}");
            RefreshHand();
        }
    }

    public virtual void DetectHoveringCard()
    {
        if (!IsPlayable && State != PlayerDeckState.Modify) return;
        // The uppermost lies at the right end.
        for (int i = listCard.Count - 1; i >= 0; i--)
        {
            var card = listCard[i];
            if (card.currentState == card.BackToPositionState || !card.IsInBounds(Pointer.Place)) continue;
            if (playerUnit?.drawManager.IsValidCard(card.cardData) != false) OnCardDetectedMouse(i);
            return;
        }
    }

    public virtual void OnCardDetectedMouse(int index)
    {
        if (_raised is null) OnHoverCardByIndex(index);
    }

    /// <summary>Raises a card, or none for a place outside the hand.</summary>
    [Command("hand.hover")]
    public virtual void OnHoverCardByIndex(int index)
    {
        var card = index >= 0 && index < listCard.Count ? listCard[index] : null;
        if (card == _raised) return;
        var former = _raised;
        _raised = card;
        former?.OnGoBackToPosision();
        card?.OnHover();
        Settle();
    }

    public void OnCardGoToIdle(int index)
    {
        if (index != currentCard || _raised is null) return;
        _raised = null;
        Settle();
    }

    public void OnCardExecuted(int index)
    {
        if (index >= 0 && index < listCard.Count) RemoveFromFan(listCard[index]);
        else Log.Error($"theres not enough card for index: {index}");
    }

    /// <summary>The card whose place in the fan is nearest to the pointer.</summary>
    internal int NearestPlace()
    {
        float x = _fan.FromScreen(Pointer.Place).X;
        return Enumerable.Range(0, listCard.Count).MinBy(i => MathF.Abs(deckUI.PosInHand(i).X - x));
    }

    /// <summary>Sends every card to its place; those beside the raised one make room for it.</summary>
    internal void Settle()
    {
        // Behind a card that the player carries away the fan closes to the gap it came from.
        int raised = _raised is { } card && card.currentState != card.DraggingState ? currentCard : -1;
        int layer = 0;
        for (int i = 0; i < listCard.Count; i++)
        {
            // The raised one lies on top of all.
            if (listCard[i] != _raised) listCard[i].Order = layer++;
            listCard[i].ReCalculatePos(listCard.Count, deckUI.PosBeside(i, raised));
        }
    }

    /// <summary>A quick hand presses before the card under the pointer has risen.</summary>
    void NoticePress()
    {
        if (Pointer.Touch is not { Phase: TouchPhase.Began }) return;
        int pressed = Pointer.Hit is CardContainer card ? listCard.IndexOf(card) : -1;
        _isHeld = pressed >= 0;
        if (_isHeld && (IsPlayable || IsModifying)) OnHoverCardByIndex(pressed);
    }

    /// <summary>From the press on a raised card to its release.</summary>
    void Carry(CardContainer card)
    {
        if (Pointer.Touch is not { } touch) return;
        bool isDragged = card.currentState == card.DraggingState;
        if (!touch.IsOver)
        {
            if (!isDragged && IsPlayable && _isHeld && Vector2.Distance(touch.Place, touch.Start) > PullDistance * Layers.CanvasScale)
            {
                card.OnClickToDrag();
                Settle();
            }
        }
        else if (isDragged)
        {
            // A card that was pulled out of the window, or let go while others are still moving, comes back.
            bool isPlayed = touch.Phase == TouchPhase.Ended && IsPlayable && !isExecuting && touch.Place.Y >= PlayLine;
            _raised = null;
            ExecuteCurrentCard(card, isPlayed);
            Settle();
        }
        else if (ShowsTappedCard && touch.Seconds < InputController.PRESSING_THRESHOLD && IsTap(touch))
        {
            PopupController.instance.ShowPopup(PopupIndex.IngameCardInfoPopup, null, new IngameCardInfoPopupParam(card.cardData));
            OnHoverCardByIndex(-1);
        }
    }

    /// <summary>In the picker a press on a card of the hand is enough.</summary>
    void Pick(CardContainer card)
    {
        if (Pointer.Touch is { Phase: TouchPhase.Ended } touch && IsTap(touch)) TryPushCardIntoModifyState(card);
    }

    bool IsTap(Touch touch) => _isHeld && Vector2.Distance(touch.Place, touch.Start) < TapDistance;
}
