using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Hand;

/// <summary>What a card can be doing. It has one object for each, for its whole life.</summary>
public sealed partial class CardContainer
{
    /// <summary>A drawn card swings into its place.</summary>
    static readonly Ease Landing = Eases.Mirrored(Eases.Back(.7f));

    public CardIdleState IdleState { get; } = new();
    public CardHoverState HoverState { get; } = new();
    public CardDraggingState DraggingState { get; } = new();
    public CardBackToPositionState BackToPositionState { get; } = new();
    public CardExecuteState ExecuteState { get; } = new();
    public CardMissState MissState { get; } = new();
    public CardFlightState DiscardState { get; } = new(DeckIndex.InDiscardPipe);
    public CardFlightState GoBackToDrawPileState { get; } = new(DeckIndex.InDrawPipe);
    public CardDissolveState ConsumeState { get; } = new();
    public CardFleetingState FleetingState { get; } = new();
    public CardBurnState BurnState { get; } = new();
    public CardModifyState ModifyState { get; } = new();
    public CardTransformingState TransformingState { get; } = new();
    public CardCloningState CloningState { get; } = new();
    public CardInsertGemState InsertGemState { get; } = new();
    public AutoExecuteDoubleState AutoExecuteDoubleState { get; } = new();

    /// <summary>The card does nothing by itself.</summary>
    public CardState EmptyState { get; } = new();

    public void OnHover()
    {
        // A quick player is here before things have come to rest.
        if (IsNeededToPredict() && !_hand.isExecuting) Simulation();
        GotoState(HoverState);
    }

    public void OnClickToDrag()
    {
        if (currentState == HoverState) GotoState(DraggingState);
    }

    public void OnClickToModify(Action? callback)
    {
        SetIsPlayerable(false);
        GotoState(ModifyState, callback!);
    }

    /// <summary>In the picker a card can be clicked as soon as it lies still.</summary>
    public void FinishGotoModifyPanel(bool isFinish)
    {
        if (currentState == ModifyState) ModifyState.IsClickable = isFinish;
    }

    public void OnGoBackToPosision()
    {
        if (currentState != InsertGemState) GotoState(BackToPositionState);
    }

    public void OnSpawn() => GotoState(BackToPositionState);

    public void OnGoToIdle() => GotoState(IdleState);

    public void GoToExecute() => GotoState(ExecuteState);

    public void GoToMiss() => GotoState(MissState);

    public void GoToBurn() => GotoState(BurnState);

    public void GoToConsume() => GotoState(ConsumeState);

    public void GoToEmpty() => GotoState(EmptyState);

    /// <summary>Where a card goes that was played.</summary>
    internal void PutAway() => GotoState(cardData.IsEcho || cardData.CardConsumeType != CardConsumeType.Normal ? ConsumeState : DiscardState);

    /// <summary>Its picture flies on with a trail; the card itself can be used again at once.</summary>
    internal void FlyTo(DeckIndex pile, bool isNotSameUp)
    {
        var trail = CardTrailControl.Get();
        (trail.ScreenPlace, trail.Scale, _uiContainer.Glow) = (ScreenPlace, Scale, null);
        trail.MoveToAndDisable(ref _uiContainer, PlayerDeckUI.PileInWorld(pile), isNotSameUp);
        Release();
    }

    /// <summary>Goes up in embers, then back to the pool.</summary>
    internal void Vanish(double seconds)
    {
        IsLeaving = true;
        StopMoving();
        _uiContainer.Glow = null;
        Tweens.To(_uiContainer, static face => face.FadeAmount, static (face, amount) => face.FadeAmount = amount, 1, seconds).For(this).Ease(Eases.Linear)
            .OnCompleted(Release);
    }

    internal void Release() => PoolManager.DespawnPool(PlayerDeckUI.CARD_POOL_NAME, this);

    internal void ShowTooltip()
    {
        var entries = _uiContainer.GetDescriptionKeywordData();
        if (cardData.GetGemID() is > 0 and var gem) entries.Add(TooltipData.GemTooltipData(gem));
        _tooltipTrigger.Set(entries, cardData.id);
    }

    internal void HideTooltip() => _tooltipTrigger.Hide();

    internal void Raise(int handIndex) => _hand.OnHoverCardByIndex(handIndex);

    internal void Drop()
    {
        Raise(-1);
        if (currentState == DraggingState) OnGoBackToPosision();
    }

    /// <summary>The pointer has gone on, perhaps past several cards, or off the end of the fan.</summary>
    internal void RaiseOther(bool isRight)
    {
        int nearest = _hand.NearestPlace();
        Raise(nearest != HandIndex ? nearest : HandIndex + (isRight ? 1 : -1));
    }

    internal void TellIdle() => _hand.OnCardGoToIdle(HandIndex);

    internal void ReturnToHand() => _hand.TakeBack(this);

    void RegisterStates()
    {
        foreach (var state in (ReadOnlySpan<CardState>)[IdleState, HoverState, DraggingState, BackToPositionState, ExecuteState, MissState, DiscardState,
            GoBackToDrawPileState, ConsumeState, FleetingState, BurnState, ModifyState, TransformingState,
            CloningState, InsertGemState, AutoExecuteDoubleState, EmptyState])
            RegisterState(state);
    }
}
