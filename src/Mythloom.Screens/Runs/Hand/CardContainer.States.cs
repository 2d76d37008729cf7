using Mythloom.Game.App;
using Mythloom.Game.Config;

namespace Mythloom.Screens.Hand;

/// <summary>The states of a card. Each card creates one object per state and reuses it.</summary>
public sealed partial class CardContainer
{
    /// <summary>A drawn card slightly overshoots its position.</summary>
    static readonly Ease Landing = Eases.Mirrored(Eases.Back(.7f));

    public CardIdleState IdleState { get; } = new();
    public CardHoverState HoverState { get; } = new();
    public CardDraggingState DraggingState { get; } = new();
    public CardBackToPositionState BackToPositionState { get; } = new();
    public CardExecuteState ExecuteState { get; } = new();
    public CardMissState MissState { get; } = new();
    public CardDiscardState DiscardState { get; } = new();
    public CardDiscardState PlayedState { get; } = new(isPlayed: true);
    public CardGoBackToDrawPileState GoBackToDrawPileState { get; } = new();
    public CardConsumeState ConsumeState { get; } = new();
    public CardFleetingState FleetingState { get; } = new();
    public CardBurnState BurnState { get; } = new();
    public CardModifyState ModifyState { get; } = new();
    public CardTransformingState TransformingState { get; } = new();
    public CardCloningState CloningState { get; } = new();
    public CardInsertGemState InsertGemState { get; } = new();
    public AutoExecuteDoubleState AutoExecuteDoubleState { get; } = new();

    /// <summary>A state without behaviour, for cards that are moved by other code.</summary>
    public CardState EmptyState { get; } = new();

    public void OnHover()
    {
        // The player may hover a card before the animations of the last change have ended.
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
        GotoState(ModifyState, callback);
    }

    /// <summary>Sets whether the card can be clicked; during its movement into the selection area it cannot.</summary>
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

    /// <summary>Moves a played card to where it belongs.</summary>
    internal void PutAway(bool isHeard) => GotoState(!cardData.GoesToPile ? ConsumeState : isHeard ? DiscardState : PlayedState);

    /// <summary>Starts a flight animation with the card's picture. The card itself is returned to the pool at once.</summary>
    internal void FlyTo(DeckIndex pile, bool isPlayed)
    {
        var trail = isPlayed ? CardTrailControl.GetBehindUnits() : CardTrailControl.Get();
        trail.ScreenPlace = ScreenPlace;
        trail.Scale = Scale;
        _uiContainer.Glow = null;
        trail.MoveToAndDisable(ref _uiContainer, PlayerDeckUI.PileInWorld(pile), isNotSameUp: true);
        Release();
    }

    /// <summary>Lets the card's picture sink and fade. The card itself can be returned to the pool at once.</summary>
    internal void Sink()
    {
        var picture = CardTrailControl.Get(_hand.Fan);
        picture.ScreenPlace = ScreenPlace;
        (picture.Scale, picture.Angle) = (Scale, Angle);
        _uiContainer.Glow = null;
        picture.SinkAndDisable(ref _uiContainer);
    }

    /// <summary>Plays the burning animation, then returns the card to the pool.</summary>
    internal void BurnAndRelease(double seconds)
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
        foreach (var type in cardData.CardType.Except(cardData.record!.cardType))
            entries.Insert(0, TooltipData.Plain(Texts.Keyword($"ct_{type}_key".ToLowerInvariant()), Texts.General("added_type_hint")));
        if (_missSign.On) entries.Insert(0, TooltipData.Plain(Texts.General("misses"), Texts.General("misses_hint")));
        else if (_lethalObject.On) entries.Insert(0, TooltipData.Plain("", Texts.General("deadly_card_hint")));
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

    /// <summary>Raises the card nearest to the pointer, or the next one in its direction. This lowers the card if there is none.</summary>
    internal void RaiseOther(bool isRight)
    {
        int nearest = _hand.NearestPlace();
        Raise(nearest != HandIndex ? nearest : HandIndex + (isRight ? 1 : -1));
    }

    internal void ReportIdle() => _hand.OnCardGoToIdle(HandIndex);

    internal void ReturnToHand() => _hand.ReturnToFan(this);

    void RegisterStates()
    {
        foreach (var state in (ReadOnlySpan<CardState>)[IdleState, HoverState, DraggingState, BackToPositionState, ExecuteState, MissState, DiscardState,
            PlayedState, GoBackToDrawPileState, ConsumeState, FleetingState, BurnState, ModifyState, TransformingState, CloningState,
            InsertGemState, AutoExecuteDoubleState, EmptyState])
            RegisterState(state);
    }
}
