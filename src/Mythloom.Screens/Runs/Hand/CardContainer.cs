using System.Numerics;
using Material.Icons;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Hand;

/// <summary>
/// A card in the player's hand. It shows whether it can be played and moves as it is told; what it does at the moment is its state. The hand
/// uses a few of them again and again.
/// </summary>
public sealed partial class CardContainer : FSMSystem, ICardContainer, CardDataUIListerner, IPredictListerner, IHoverHandler, IClickHandler
{
    /// <summary>From the full size of a card's face to that in hand.</summary>
    public const float FaceScale = .72f;

    const float PulseScale = 1.1f;

    /// <summary>A card that lasts only this turn flickers, but hides what lies under it.</summary>
    const float DimmestFlicker = .6f;

    /// <summary>The card of the set of five that completes it.</summary>
    static readonly Int2 SetFinisher = new(Executer.EXODIA_ID_X, 5);

    readonly PlayerDeckControllerNew _hand;
    readonly HeldCard _held;
    readonly Icon _lethalObject;
    readonly Seal _lockDiscard;
    readonly TooltipTrigger _tooltipTrigger;

    /// <summary>Its picture may leave with a trail, which gives another one for it.</summary>
    CardContainerUI _uiContainer;

    PredictionManager? _forecaster;
    bool _isOver, _isPlayable, _isTrigged, _isFlicking, _isDraggable;
    Movement _move, _scale, _rotate;

    public CardContainer(PlayerDeckControllerNew hand)
    {
        _hand = hand;
        Size = CardFace.FullSize * FaceScale;
        Catches = true;
        Add(PlayMark = new Surface(static size => new PlayFrame(size)) { Alpha = 0 });
        Add(CardContent = new Node { Fill = true });
        _uiContainer = CardContent.Add(new CardContainerUI { Scale = new(FaceScale), RestingScale = FaceScale, Catches = false });
        Add(_held = new HeldCard { Scale = new(FaceScale), On = false });
        Add(GlowingLayer = new Surface(static size => new CardFlash(size)) { On = false });
        Add(Gem = new Picture { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, 11), Size = new(30), Mode = PictureMode.Whole, On = false });
        Add(_lethalObject = new Icon(MaterialIconKind.Skull, 64, Colour.Alarm) { Anchor = Anchor.Top, Place = new(0, 40), On = false });
        Add(_lockDiscard = new Seal(27, SealKind.Locked) { Place = new(0, 51), On = false });
        Add(_tooltipTrigger = new TooltipTrigger());
        _tooltipTrigger.Init(() => !isDispose && (currentState == HoverState || currentState == ModifyState));
    }

    /// <summary>The flame around a card that would be played if it were let go.</summary>
    public Surface PlayMark { get; }

    public Node CardContent { get; }

    public Surface GlowingLayer { get; }

    public Picture Gem { get; }

    public PlayerDeckUI DeckUI => _hand.deckUI;

    /// <summary>The screen that the hand belongs to.</summary>
    internal Node? BattleView => _hand.Parent;

    public CardBehaviorData cardData { get; private set; } = null!;

    public int Index { get; private set; } = -1;

    public int LeftIndex { get; set; }

    public int RightIndex { get; set; }

    /// <summary>Its place in the fan; -1 outside.</summary>
    public int HandIndex { get; set; } = -1;

    public Vector2 Position => Layers.PixelsToWorld(ScreenPlace);

    public bool IsTransforming { get; set; }

    public bool IsMoving => _move.IsRunning;

    /// <summary>A card that is to be picked rises only a little, or it would cover what has to be pressed next.</summary>
    public float RaisedHeight => _hand.IsModifying ? 24 : UIGameConfig.yInspectorPos;

    /// <summary>How far from its place in the fan it stands while it is raised.</summary>
    public float RaisedAside => _hand.IsModifying ? 0 : DeckUI.AsideWhenRaised(HandIndex);

    /// <summary>Pixels from the left edge of the window to its place in the fan, wherever it is now.</summary>
    internal float PlaceInWindow => _hand.Fan.ToScreen(DeckUI.PosInHand(HandIndex)).X;

    public float RaisedScale => _hand.IsModifying ? 1.1f : UIGameConfig.cardScaleFactor;

    /// <summary>Units from the card's middle to where the hover ends.</summary>
    public float HoverHeight => _hand.IsModifying ? Height / 2 * RaisedScale : UIGameConfig.cardHalfHeight;

    internal bool IsInTheWay => !_hand.IsModifying && _hand.GivesWayTo is { Active: true } hidden && hidden.Covers(Pointer.Place);

    /// <summary>On its way out of the battle's screen; nothing calls it back.</summary>
    public bool IsLeaving { get; internal set; }

    /// <summary>How far the pointer may go to either side before the neighbour rises; the left one is below 0.</summary>
    public float rightPadding { get; private set; } = UIGameConfig.cardHalfWidth;

    /// <inheritdoc cref="rightPadding"/>
    public float leftPadding { get; private set; } = -UIGameConfig.cardHalfWidth;

    ConfigCardDataRecord? Record => cardData.record;

    public int RequiredDiscardTime => Record?.requiredDiscardTime ?? 0;

    /// <summary>Puts a card of the pool on the stage.</summary>
    /// <param name="place">In the world's units.</param>
    internal void Appear(Vector2 place, float scale)
    {
        (Angle, Alpha, IsLeaving) = (0, 1, false);
        ScreenPlace = Layers.WorldToPixels(place);
        Scale = new(scale);
    }

    public void Init(CardBehaviorData data, int index)
    {
        (IsTransforming, _isOver, _isTrigged, _isPlayable) = (false, false, false, false);
        (Alpha, PlayMark.Alpha, _uiContainer.FadeAmount) = (1, 0, 0);
        _lethalObject.On = GlowingLayer.On = Gem.On = false;
        cardData = data;
        _uiContainer.InitCardInCombat(data);
        _isDraggable = _hand.IsPlayable;
        SetCardData(data, false);
        SetIndex(index);
        HandIndex = index;
        Name = $"CardInHand_{index}";
        RegisterStates();
        Initialize();
        _held.Forecast.Init(null);
        (_forecaster = PredictionManager.instance).AddListener(this);
    }

    public void SetCardData(CardBehaviorData data, bool isUpdateMod)
    {
        cardData = data;
        data.SetListener(this);
        _uiContainer.SetCardData(data, isUpdateMod);
        if (data.IsDirty || !data.IsShowed)
        {
            data.IsShowed = true;
            _isFlicking = data.CardEffects.Contains(CardEffect.Fleeting);
            if (!_isFlicking) Alpha = 1;
        }
        SetIsPlayerable(_isDraggable);
    }

    public void UpdateCost(CardCostType costType)
    {
        if (cardData?.CostType == costType) SetCardData(cardData, false);
    }

    public void OnCostTypeChange() => _uiContainer.SetCost(cardData);

    public void SetTimeLife() => SetCardData(cardData, false);

    /// <summary>Shows what has changed about the card, or turns it into another if it waits for that.</summary>
    public void InteractWithCardData()
    {
        if (TryTransform()) return;
        if (cardData.IsDirty)
        {
            SetCardData(cardData, true);
            CardBeingInteract();
            cardData.IsDirty = cardData.IsNeedToRefreshDes = false;
        }
        else if (cardData.deckIndex != DeckIndex.InHand)
        {
            _uiContainer.RefreshDescription(cardData);
            CardBeingInteract();
        }
    }

    /// <summary>Some cards become another one as soon as they can be seen.</summary>
    public bool TryTransform()
    {
        if (!cardData.TryTransform()) return false;
        GotoState(TransformingState, cardData);
        cardData.IsDirty = false;
        return true;
    }

    /// <summary>Draws the eye for a moment.</summary>
    public void CardBeingInteract()
    {
        if (!_scale.IsRunning) _scale.Start(this.TweenScale(PulseScale, .2).Loops(2, Loop.ThereAndBack), null);
    }

    /// <summary>For a card that becomes another: only its picture is still the old one.</summary>
    internal void Become(CardBehaviorData data) => cardData = data;

    internal void ShowAnew()
    {
        _uiContainer.InitCardInCombat(cardData);
        SetCardData(cardData, false);
    }

    public void SetIndex(int index) => (LeftIndex, Index, RightIndex) = (index - 1, index, index + 1);

    public bool IsHasEnoughMana() => HandRules.IsHasEnoughMana(cardData);

    /// <summary>Finds out whether the card can be played, and lets it shine if the player may play now.</summary>
    public void SetIsPlayerable(bool isAllowToPlay)
    {
        _isPlayable = cardData.IsPlayable && !cardData.CardEffects.Contains(CardEffect.Unplayerable) && IsHasEnoughMana();
        _uiContainer.SetUsable(_isPlayable);
        if (_isPlayable && isAllowToPlay) SetTrigger(_isTrigged);
        else _uiContainer.Glow = null;
    }

    internal void ShowPlayable() => SetIsPlayerable(_isDraggable);

    /// <param name="isTrigged">A condition of the card holds.</param>
    public void SetTrigger(bool isTrigged)
    {
        _isTrigged = isTrigged;
        _uiContainer.Glow = !_isPlayable || !_isDraggable ? null
            : isTrigged || IsSetComplete() ? CardBehaviorData.TRIGGER_COLOR
            : cardData.GetHighlightColor();
    }

    public void SetBtn(bool isDraggable)
    {
        _isDraggable = isDraggable;
        SetIsPlayerable(isDraggable);
    }

    /// <summary>Points out cards that could still be played.</summary>
    public void SetRemind(bool isRemind)
    {
        if (isDispose || currentState != IdleState) return;
        if (isRemind && _isPlayable) _uiContainer.Glow = CardBehaviorData.REMIND_COLOR;
        else SetIsPlayerable(_isDraggable);
    }

    public void SetDiscardLock(bool isLocked) => _lockDiscard.On = isLocked;

    /// <summary>While the player picks cards, a card shines if it will do, whatever it costs.</summary>
    public void ShowPickable(bool isPickable)
    {
        SetDiscardLock(!isPickable);
        _uiContainer.Veil = isPickable ? CardVeil.None : CardVeil.All;
        _uiContainer.Glow = isPickable ? Colour.Lamp : null;
    }

    public void SetPredictData(ExecutersPredictData data)
    {
        PredictData = data;
        _lethalObject.On = data.isOwnerDead;
        _held.Forecast.Init(data.isOwnerDead ? null : data);
        SetTrigger(data.isTriggerCondition);
    }

    /// <summary>What the card would do now; none before it was asked.</summary>
    public ExecutersPredictData? PredictData { get; private set; }

    public bool IsNeededToPredict() => !isDispose && HandIndex >= 0 && _hand is { IsPlayable: true, IsModifying: false };

    /// <summary>Whatever changed what the card would do may have changed the numbers in its rules as well.</summary>
    public void StartPredict()
    {
        RefreshRules();
        Simulation();
    }

    public void Simulation()
    {
        if (_hand.PlaceInRules(this) is >= 0 and var index) PredictionManager.instance.Simulation(cardData, index, SetPredictData, TargetType.Self);
    }

    internal void RefreshRules() => _uiContainer.RefreshDescription(cardData);

    /// <summary>While the player carries the card, only its picture and what it would do are seen.</summary>
    internal void ShowHeld(bool isHeld)
    {
        if (isHeld) _held.Show(_uiContainer, Record!);
        (_held.On, CardContent.Alpha) = (isHeld, isHeld ? 0 : 1);
    }

    public void MoveTo(Vector2 world, double seconds, Action? callback = null) =>
        _move.Start(this.TweenScreenPlace(Layers.WorldToPixels(world), seconds), callback);

    public void LocalMoveTo(Vector2 place, double seconds, Action? callback = null, Ease? ease = null) =>
        _move.Start(this.TweenLocalPlace(place, seconds).Ease(ease ?? Eases.OutQuad), callback);

    public void ScaleTo(float scale, double seconds, Action? callback = null) => _scale.Start(this.TweenScale(scale, seconds), callback);

    /// <param name="direction">Where the card's upper edge points in the end.</param>
    public void RotateTo(Vector2 direction, double seconds, Action? callback = null) =>
        _rotate.Start(this.TweenAngle(float.RadiansToDegrees(MathF.Atan2(-direction.X, direction.Y)), seconds), callback);

    public void StopMoving()
    {
        _move.Stop();
        _scale.Stop();
        _rotate.Stop();
    }

    /// <summary>To its place in a fan of so many cards. What the player holds or looks at is left where it is.</summary>
    public void ReCalculatePos(int cardCount, Vector2 place)
    {
        const double seconds = .22;
        rightPadding = HandIndex >= cardCount - 1 ? UIGameConfig.cardHalfWidth : DeckUI.distanceBetween2Card;
        leftPadding = HandIndex < 1 ? -UIGameConfig.cardHalfWidth : -DeckUI.distanceBetween2Card;
        if (currentState == DraggingState || currentState == EmptyState || currentState == InsertGemState) return;
        if (currentState == HoverState)
        {
            LocalMoveTo(new(place.X + RaisedAside, RaisedHeight), seconds);
            return;
        }
        LocalMoveTo(place, seconds, ease: currentState == BackToPositionState ? Landing : Eases.OutCubic);
        RotateTo(DeckUI.GetUpByPoint(place), seconds);
    }

    public void SetLayerToTop() => Order = int.MaxValue;

    public void OnPointerEnter(PointerTouch touch)
    {
        _isOver = true;
        if (currentState == ModifyState) ModifyState.OnPointerEnter();
    }

    public void OnPointerExit(PointerTouch touch)
    {
        _isOver = false;
        if (currentState == ModifyState) ModifyState.OnPointerExit();
    }

    public void OnClick(PointerTouch touch)
    {
        // A card that was given up may still lie there until its flight begins.
        if (currentState == ModifyState && _hand.modifyCardContainer.Holds(this)) ModifyState.OnClick();
    }

    /// <summary>The pointer is on the card, and nothing lies between them.</summary>
    public bool IsInBounds(Vector2 pixels) => _isOver && Covers(pixels);

    public override void Dispose(bool isAutoDisposed)
    {
        (IsTransforming, _isFlicking, PredictData) = (false, false, null);
        _forecaster?.RemoveListener(this);
        Tweens.Kill(this);
        StopMoving();
        _tooltipTrigger.Hide();
        base.Dispose(isAutoDisposed);
    }

    protected override void SystemFixedUpdate()
    {
        if (_isFlicking) Alpha = float.Lerp(DimmestFlicker, 1, UIGameConfig.cardFlickeringValue);
    }

    bool IsSetComplete() => cardData.id == SetFinisher && _hand.playerUnit?.CheckForFivePieceSet() is not null;

    /// <summary>
    /// One kind of motion. A card has at most one of each: whoever waits for the end of the old one hears of it when a new one takes its place.
    /// </summary>
    struct Movement
    {
        Tween? _tween;
        Action? _callback;

        public readonly bool IsRunning => _tween is { IsOver: false };

        public void Start(Tween tween, Action? callback)
        {
            var (former, waiting) = (_tween, IsRunning ? _callback : null);
            (_tween, _callback) = (tween, callback);
            former?.Kill();
            if (callback is not null) tween.OnCompleted(callback);
            waiting?.Invoke();
        }

        public readonly void Stop() => _tween?.Kill();
    }
}

/// <summary>A card that is all light.</summary>
sealed record CardFlash(Vector2 Size) : Ornament(Size)
{
    public override void Paint(SKCanvas canvas)
    {
        using var body = Outlines.Plate(Box, Bite.Card * CardContainer.FaceScale);
        canvas.DrawGlow(body, Colour.Glow, 24);
        canvas.FillPath(body, Colour.Glow);
    }
}

/// <summary>A frame of fire.</summary>
sealed record PlayFrame(Vector2 Size) : Ornament(Size)
{
    protected override float Reach => 52;

    public override void Paint(SKCanvas canvas)
    {
        using var body = Outlines.Plate(SKRect.Inflate(Box, 4, 4), Bite.Card * CardContainer.FaceScale);
        canvas.DrawGlow(body, Colour.Ember, 34, 1);
        canvas.DrawGlow(body, Colour.Alarm, 12, 1);
        canvas.StrokePath(body, Colour.Ember, 10);
        canvas.StrokePath(body, Colour.Glow, 4);
    }
}
