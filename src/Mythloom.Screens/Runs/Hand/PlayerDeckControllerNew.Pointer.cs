using System.Numerics;
using Mythloom.Game.App;

namespace Mythloom.Screens.Hand;

/// <summary>Handles the pointer: raising, dragging and selecting cards.</summary>
public partial class PlayerDeckControllerNew
{
    /// <summary>Canvas units that a pressed card must be moved before a drag begins.</summary>
    const float PullDistance = 14;

    /// <summary>Whether the current press began on a card.</summary>
    bool _isHeld;

    /// <summary>Whether a dragged card would be played if it was released now. Near the place where it was taken, it may be a click that slipped.</summary>
    internal static bool IsOverLine => Pointer.Touch is { } touch && touch.Place.Y >= PlayLine && !IsNearStart(touch);

    /// <summary>Pixels by which a click may slip. They are fewer in a small window, where cards are thrown less far.</summary>
    static float TapDistance => Math.Min(50, 75 * Layers.CanvasScale);

    /// <summary>Whether a short tap shows a card in detail.</summary>
    protected virtual bool ShowsTappedCard => true;

    /// <summary>Called once per frame while the player can act.</summary>
    public virtual void OnUpdateInMainPhase()
    {
        if (isDisposed || State == PlayerDeckState.Skipping) return;
        try
        {
            RaisePressedCard();
            if (_raised is not { } card) DetectHoveringCard();
            else if (State == PlayerDeckState.Modify) SelectOnTap(card);
            else HandlePress(card);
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
        // Cards further to the right are drawn on top.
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

    /// <summary>Raises the card at an index; an index outside the hand raises none.</summary>
    [Command("hand.hover")]
    public virtual void OnHoverCardByIndex(int index)
    {
        var card = index >= 0 && index < listCard.Count ? listCard[index] : null;
        if (card == _raised) return;
        var former = _raised;
        _raised = card;
        former?.OnGoBackToPosision();
        card?.OnHover();
        ArrangeCards();
    }

    public void OnCardGoToIdle(int index)
    {
        if (index != currentCard || _raised is null) return;
        _raised = null;
        ArrangeCards();
    }

    [UnusedByGame]
    public void OnCardExecuted(int index)
    {
        if (index >= 0 && index < listCard.Count) RemoveFromFan(listCard[index]);
        else Log.Error($"theres not enough card for index: {index}");
    }

    /// <summary>Index of the card whose position in the hand is nearest to the pointer.</summary>
    internal int NearestPlace()
    {
        float x = _fan.FromScreen(Pointer.Place).X;
        return Enumerable.Range(0, listCard.Count).MinBy(i => MathF.Abs(deckUI.PosInHand(i).X - x));
    }

    /// <summary>Moves all cards to their positions. Those next to a raised card make room for it.</summary>
    internal void ArrangeCards()
    {
        // A dragged card needs no room; the others only leave a gap at its position.
        int raised = _raised is { } card && card.currentState != card.DraggingState ? currentCard : -1;
        int layer = 0;
        for (int i = 0; i < listCard.Count; i++)
        {
            // The raised card is drawn on top.
            if (listCard[i] != _raised) listCard[i].Order = layer++;
            listCard[i].ReCalculatePos(listCard.Count, deckUI.PosBeside(i, raised));
        }
    }

    /// <summary>Raises a card at once if the player presses it before the hover has done so.</summary>
    void RaisePressedCard()
    {
        if (Pointer.Touch is not { Phase: TouchPhase.Began }) return;
        int pressed = Pointer.Hit is CardContainer card ? listCard.IndexOf(card) : -1;
        _isHeld = pressed >= 0;
        if (_isHeld && (IsPlayable || IsModifying)) OnHoverCardByIndex(pressed);
    }

    /// <summary>Handles the press on a raised card: the beginning and end of a drag, or a tap.</summary>
    void HandlePress(CardContainer card)
    {
        if (Pointer.Touch is not { } touch) return;
        bool isTap = IsTap(touch) && touch.Seconds < InputController.PRESSING_THRESHOLD;
        // The last frame can bring the whole drag if it was long.
        if (card.currentState != card.DraggingState && IsPlayable && _isHeld && !isTap
            && Vector2.Distance(touch.Place, touch.Start) > PullDistance * Layers.CanvasScale)
        {
            card.OnClickToDrag();
            ArrangeCards();
        }
        if (!touch.IsOver) return;
        if (card.currentState == card.DraggingState)
        {
            // The card returns to the hand if the press was cancelled outside the window, or released while other cards are still moving.
            bool isPlayed = touch.Phase == TouchPhase.Ended && IsPlayable && !isExecuting && IsOverLine;
            _raised = null;
            ExecuteCurrentCard(card, isPlayed);
            ArrangeCards();
        }
        else if (ShowsTappedCard && isTap)
        {
            PopupController.instance.ShowPopup(new IngameCardInfoPopupParam(card.cardData));
            OnHoverCardByIndex(-1);
        }
    }

    /// <summary>Selects a card of the hand on a tap while the player has to choose cards.</summary>
    void SelectOnTap(CardContainer card)
    {
        if (Pointer.Touch is { Phase: TouchPhase.Ended } touch && IsTap(touch)) TryPushCardIntoModifyState(card);
    }

    bool IsTap(Touch touch) => _isHeld && IsNearStart(touch);

    static bool IsNearStart(Touch touch) => Vector2.Distance(touch.Place, touch.Start) < TapDistance;
}
