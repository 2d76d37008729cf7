namespace Mythloom.Screens.Hand;

/// <summary>The hand of the first battle. Only the card of the current tutorial step can be used.</summary>
public sealed class TutorialPlayerDeck : PlayerDeckControllerNew
{
    bool isGoIntoRegion, isDraging;

    /// <summary>Null while no card can be used.</summary>
    public DataTutorialDeck? currentTutorialData { get; private set; }

    protected override bool ShowsTappedCard => IsFree;

    bool IsFree => currentTutorialData is { indexToHover: DataTutorialDeck.AnyCard };

    /// <returns>The only card that can be used, if there is one.</returns>
    public CardContainer? SetCurrentTut(DataTutorialDeck? data)
    {
        currentTutorialData = data;
        isGoIntoRegion = false;
        isDraging = false;
        OnHoverCardByIndex(-1);
        data?.OnGoIntoActiveRegion?.Invoke(false);
        return data is null ? null : listCard.ElementAtOrDefault(data.indexToHover);
    }

    public override void OnUpdateInMainPhase()
    {
        if (currentTutorialData is not { } data) return;
        int picked = modifyCardContainer.listCard.Count;
        base.OnUpdateInMainPhase();
        if (modifyCardContainer.listCard.Count > picked) data.OnDiscardedCard?.Invoke();
        if (data != currentTutorialData) return;
        bool isHeld = listCard.ElementAtOrDefault(currentCard) is { } card && card.currentState == card.DraggingState;
        bool isAbove = isHeld && IsOverLine;
        if (isHeld != isDraging) data.OnDragging?.Invoke(isDraging = isHeld);
        if (isAbove != isGoIntoRegion) data.OnGoIntoActiveRegion?.Invoke(isGoIntoRegion = isAbove);
    }

    /// <summary>Prevents a drag that began on a blocked card from raising the allowed one.</summary>
    public override void DetectHoveringCard()
    {
        if (IsFree || Pointer.Touch is null) base.DetectHoveringCard();
    }

    public override void OnHoverCardByIndex(int index) => base.OnHoverCardByIndex(IsAllowed(index) ? index : -1);

    public override bool ExecuteCurrentCard(CardContainer card, bool isAllowToExecute)
    {
        var data = currentTutorialData;
        bool isPlayed = base.ExecuteCurrentCard(card, isAllowToExecute);
        if (isPlayed) data?.OnActiveCard?.Invoke();
        return isPlayed;
    }

    bool IsAllowed(int index) => IsFree || currentTutorialData?.indexToHover == index;
}
