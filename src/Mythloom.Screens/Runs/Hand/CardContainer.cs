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
/// A card in the player's hand. It shows whether it can be played and carries out movements; its current behaviour is a <see cref="CardState"/>.
/// The objects are pooled.
/// </summary>
public sealed partial class CardContainer : FSMSystem, ICardContainer, CardDataUIListerner, IPredictListerner, IHoverHandler, IClickHandler
{
    /// <summary>Size relative to a full-size card.</summary>
    public const float FaceScale = .72f;

    const float PulseScale = 1.1f;

    /// <summary>How far below the upper edge the sign of a miss stands, and how much it moves up where the rules of a covered card begin higher.</summary>
    const float MissDepth = 100, MissRise = .74f;

    /// <summary>How far above the middle the lock stands, and how much it and the sign of a miss shrink per unit by which the rules begin higher.</summary>
    const float LockHeight = 51, SignShrinking = .0048f;

    /// <summary>Where the sign of a miss begins on a covered card with a sign for the kind of its cost.</summary>
    const float CostSignEnd = 46;

    /// <summary>How far a card fades that flickers because it only lasts this turn.</summary>
    const float MostFading = .4f;

    /// <summary>The last card of a set of five cards that has an effect when complete.</summary>
    static readonly Int2 SetFinisher = new(Executer.EXODIA_ID_X, 5);

    readonly PlayerDeckControllerNew _hand;
    readonly HeldCard _held;
    readonly DeathSign _lethalObject;
    readonly Tag _missSign;
    readonly Seal _lockDiscard;
    readonly TooltipTrigger _tooltipTrigger;

    /// <summary>Not readonly, because the flight animation takes over the picture and leaves another one.</summary>
    CardContainerUI _uiContainer;

    PredictionManager? _forecaster;
    ExecutersPredictData? _outcome;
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
        Add(_lethalObject = new DeathSign { Anchor = Anchor.Top, Place = new(0, 40), On = false });
        // On the picture, because the hero's effects are above the hand.
        Add(_missSign = new Tag(Texts.General("misses"), 28, MaterialIconKind.WeatherWindy)
        {
            Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -MissDepth), On = false,
        });
        Add(_lockDiscard = new Seal(27, SealKind.Locked) { Place = new(0, LockHeight), On = false });
        Add(_tooltipTrigger = new TooltipTrigger { seeksQuietPlace = true, mayLeaveTarget = true });
        _tooltipTrigger.Init(() => !isDispose && (currentState == HoverState || currentState == ModifyState));
    }

    /// <summary>The flame around a dragged card that would be played when released.</summary>
    public Surface PlayMark { get; }

    public Node CardContent { get; }

    public Surface GlowingLayer { get; }

    public Picture Gem { get; }

    public PlayerDeckUI DeckUI => _hand.deckUI;

    /// <summary>The view to which the hand belongs.</summary>
    internal Node? BattleView => _hand.Parent;

    public CardBehaviorData cardData { get; private set; } = null!;

    public int Index { get; private set; } = -1;

    public int LeftIndex { get; set; }

    public int RightIndex { get; set; }

    /// <summary>Index in the displayed hand; -1 if it is not there.</summary>
    public int HandIndex
    {
        get;
        set
        {
            field = value;
            if (value < 0) ShowPart(CardFace.FullSize.X);
        }
    } = -1;

    public Vector2 Position => Layers.PixelsToWorld(ScreenPlace);

    public bool IsTransforming { get; set; }

    public bool IsMoving => _move.IsRunning;

    /// <summary>Raised only slightly while the player selects cards, because it would cover the buttons otherwise.</summary>
    public float RaisedHeight => _hand.IsModifying ? 24 : UIGameConfig.yInspectorPos;

    /// <summary>Horizontal offset from its position in the hand while it is raised.</summary>
    public float RaisedAside => _hand.IsModifying ? 0 : DeckUI.AsideWhenRaised(HandIndex);

    /// <summary>Distance in pixels from the left edge of the window to its position in the hand, even if it is elsewhere at the moment.</summary>
    internal float PlaceInWindow => _hand.Fan.ToScreen(DeckUI.PosInHand(HandIndex)).X;

    public float RaisedScale => _hand.IsModifying ? 1.1f : UIGameConfig.cardScaleFactor;

    /// <summary>Distance from the card's centre to the upper limit of the hover area.</summary>
    public float HoverHeight => _hand.IsModifying ? Height / 2 * RaisedScale : UIGameConfig.cardHalfHeight;

    internal bool CoversPointedNode => !_hand.IsModifying && _hand.GivesWayTo is { Active: true } hidden && hidden.Covers(Pointer.Place);

    /// <summary>Whether the card is being removed from the battle, which cannot be interrupted.</summary>
    public bool IsLeaving { get; internal set; }

    /// <summary>Horizontal distance at which the neighbouring card is raised instead; negative for the left side.</summary>
    public float rightPadding { get; private set; } = UIGameConfig.cardHalfWidth;

    /// <inheritdoc cref="rightPadding"/>
    public float leftPadding { get; private set; } = -UIGameConfig.cardHalfWidth;

    ConfigCardDataRecord? Record => cardData.record;

    public int RequiredDiscardTime => Record?.requiredDiscardTime ?? 0;

    /// <summary>Places a pooled card in the scene.</summary>
    /// <param name="place">In world units.</param>
    internal void Appear(Vector2 place, float scale)
    {
        Angle = 0;
        Alpha = 1;
        IsLeaving = false;
        ScreenPlace = Layers.WorldToPixels(place);
        Scale = new(scale);
    }

    public void Init(CardBehaviorData data, int index)
    {
        Reset();
        cardData = data;
        // Otherwise a card that was shown before would not flicker in its new view.
        data.IsShowed = false;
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

    /// <summary>
    /// Removes all signs of the card that was shown before. The end of a battle can interrupt any state or animation, so nothing else can be relied on to do
    /// it.
    /// </summary>
    void Reset()
    {
        IsTransforming = false;
        _isOver = false;
        _isTrigged = false;
        _isPlayable = false;
        Tweens.Kill(PlayMark);
        Alpha = 1;
        PlayMark.Alpha = 0;
        CardContent.Alpha = 1;
        _uiContainer.FadeAmount = 0;
        CardContent.Place = Vector2.Zero;
        _held.On = _lethalObject.On = _missSign.On = GlowingLayer.On = Gem.On = false;
        SetDiscardLock(false);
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
            if (!_isFlicking) _uiContainer.Fading = 0;
        }
        SetIsPlayerable(_isDraggable);
    }

    public void UpdateCost(CardCostType costType)
    {
        if (cardData?.CostType == costType) SetCardData(cardData, false);
    }

    public void OnCostTypeChange() => _uiContainer.SetCost(cardData);

    public void SetTimeLife() => SetCardData(cardData, false);

    /// <summary>Shows changes of the card, or transforms it if a transformation is pending.</summary>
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

    /// <summary>Transforms the card if it has to change as soon as it is visible.</summary>
    public bool TryTransform()
    {
        if (!cardData.TryTransform()) return false;
        GotoState(TransformingState, cardData);
        cardData.IsDirty = false;
        return true;
    }

    /// <summary>Highlights the card with a short animation.</summary>
    public void CardBeingInteract()
    {
        if (!_scale.IsRunning) _scale.Start(this.TweenScale(PulseScale, .2).Loops(2, Loop.ThereAndBack), null);
    }

    /// <summary>Replaces the data during a transformation, while the old picture is still shown.</summary>
    internal void ReplaceData(CardBehaviorData data) => cardData = data;

    internal void ShowAnew()
    {
        _uiContainer.InitCardInCombat(cardData);
        SetCardData(cardData, false);
    }

    public void SetIndex(int index)
    {
        LeftIndex = index - 1;
        Index = index;
        RightIndex = index + 1;
    }

    public bool IsHasEnoughMana() => HandRules.IsHasEnoughMana(cardData);

    /// <summary>Checks whether the card can be played, and highlights it if the player can act.</summary>
    public void SetIsPlayerable(bool isAllowToPlay)
    {
        bool isAllowed = _hand.playerUnit is { } hero && HandRules.IsAllowToPlay(hero, cardData);
        _isPlayable = isAllowed && IsHasEnoughMana();
        _uiContainer.SetUsable(isAllowed);
        if (_isPlayable && isAllowToPlay) SetTrigger(_isTrigged);
        else _uiContainer.Glow = null;
    }

    internal void ShowPlayable() => SetIsPlayerable(_isDraggable);

    /// <param name="isTrigged">Whether a condition of the card is met.</param>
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

    /// <summary>Highlights the card as a reminder that it can still be played.</summary>
    public void SetRemind(bool isRemind)
    {
        if (isDispose || currentState != IdleState) return;
        if (isRemind && _isPlayable) _uiContainer.Glow = CardBehaviorData.REMIND_COLOR;
        else SetIsPlayerable(_isDraggable);
    }

    /// <summary>The lock takes the place of the sign of a miss, of which it would hide half.</summary>
    public void SetDiscardLock(bool isLocked) => (_lockDiscard.On, _missSign.Alpha) = (isLocked, isLocked ? 0 : 1);

    /// <summary>While the player selects cards: highlights suitable ones, regardless of their cost.</summary>
    public void ShowPickable(bool isPickable)
    {
        SetDiscardLock(!isPickable);
        _uiContainer.Darkness = isPickable ? CardDarkness.None : CardDarkness.All;
        _uiContainer.Glow = isPickable ? Colour.Lamp : null;
    }

    public void SetPredictData(ExecutersPredictData data)
    {
        _outcome = data;
        _lethalObject.On = data.isOwnerDead;
        _missSign.On = data is { isMissed: true, isOwnerDead: false };
        PlaceMissSign();
        _held.Forecast.Init(data.isOwnerDead ? null : data);
        SetTrigger(data.isTriggerCondition);
    }

    /// <summary>The predicted result of playing the card; null if it can't be played, or was not calculated yet.</summary>
    public ExecutersPredictData? PredictData => _isPlayable ? _outcome : null;

    /// <summary>While a beaten enemy falls, the cards keep their numbers: what the last blow has used up would change them.</summary>
    public bool IsNeededToPredict() => !isDispose && HandIndex >= 0 && _hand is { IsPlayable: true, IsModifying: false }
        && CombatController.instance?.enemyUnit.unitHealthManager.CurrentHP > 0;

    /// <summary>Also updates the rules text and whether the card can be played, because both may have changed as well.</summary>
    public void StartPredict()
    {
        RefreshRules();
        ShowPlayable();
        Simulation();
    }

    public void Simulation()
    {
        if (_hand.PlaceInRules(this) is >= 0 and var index) PredictionManager.instance.Simulation(cardData, index, SetPredictData, TargetType.Self);
    }

    internal void RefreshRules() => _uiContainer.RefreshDescription(cardData);

    /// <summary>While the card is dragged, shows only a small picture and the predicted result, as soon as that picture is painted.</summary>
    internal void ShowHeld(bool isHeld)
    {
        if (isHeld == _held.On || isHeld && !_held.Show(_uiContainer, Record!, FaceScale)) return;
        (_held.On, CardContent.Alpha) = (isHeld, isHeld ? 0 : 1);
    }

    public void MoveTo(Vector2 world, double seconds, Action? callback = null) =>
        _move.Start(this.TweenScreenPlace(Layers.WorldToPixels(world), seconds), callback);

    public void LocalMoveTo(Vector2 place, double seconds, Action? callback = null, Ease? ease = null) =>
        _move.Start(this.TweenLocalPlace(place, seconds).Ease(ease ?? Eases.OutQuad), callback);

    public void ScaleTo(float scale, double seconds, Action? callback = null) => _scale.Start(this.TweenScale(scale, seconds), callback);

    /// <param name="direction">Final direction of the card's upper edge.</param>
    public void RotateTo(Vector2 direction, double seconds, Action? callback = null) =>
        _rotate.Start(this.TweenAngle(float.RadiansToDegrees(MathF.Atan2(-direction.X, direction.Y)), seconds), callback);

    public void StopMoving()
    {
        _move.Stop();
        _scale.Stop();
        _rotate.Stop();
    }

    /// <summary>Moves to a position in a hand of this size. A dragged card stays where it is, and a raised one stays raised.</summary>
    public void ReCalculatePos(int cardCount, Vector2 place)
    {
        const double seconds = .22;
        rightPadding = HandIndex >= cardCount - 1 ? UIGameConfig.cardHalfWidth : DeckUI.distanceBetween2Card;
        leftPadding = HandIndex < 1 ? -UIGameConfig.cardHalfWidth : -DeckUI.distanceBetween2Card;
        bool isLying = currentState == IdleState || currentState == BackToPositionState;
        ShowPart(isLying ? DeckUI.ShownWidth(HandIndex) : CardFace.FullSize.X);
        if (currentState == DraggingState || currentState == EmptyState || currentState == InsertGemState) return;
        if (currentState == HoverState)
        {
            LocalMoveTo(new(place.X + RaisedAside, RaisedHeight), seconds);
            return;
        }
        LocalMoveTo(place, seconds, ease: currentState == BackToPositionState ? Landing : Eases.OutCubic);
        RotateTo(DeckUI.GetUpByPoint(place), seconds);
    }

    /// <summary>Sets how much is seen of the card below the next one. Its signs stand in the middle of that part.</summary>
    void ShowPart(float width)
    {
        _uiContainer.ShownWidth = width;
        float middle = (width * FaceScale - Width) / 2, rise = CardLook.RulesRiseAt(width);
        _lethalObject.Place = _lethalObject.Place with { X = middle };
        (_lockDiscard.Place, _lockDiscard.Scale) = (new(middle, LockHeight + rise * FaceScale / 2), new(1 - rise * SignShrinking));
        PlaceMissSign();
    }

    /// <summary>On a covered card, the sign fits between the name and the counters, and beside the sign for the kind of cost.</summary>
    void PlaceMissSign()
    {
        float width = _uiContainer.ShownWidth, rise = CardLook.RulesRiseAt(width), scale = 1 - rise * SignShrinking;
        bool isBesideCost = width < CardFace.FullSize.X && cardData.CostType != CardCostType.Mana;
        float left = isBesideCost ? CostSignEnd : 0;
        (_missSign.HasIcon, _missSign.Scale, _missSign.MostWidth) = (!isBesideCost, new(scale), (width - left) * FaceScale / scale);
        _missSign.Place = new(((left + width) * FaceScale - Width) / 2, rise * FaceScale * MissRise - MissDepth);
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
        // A card chosen to be given up may still be here until its animation begins.
        if (currentState == ModifyState && _hand.modifyCardContainer.Holds(this)) ModifyState.OnClick();
    }

    /// <summary>Whether the pointer is over the card and nothing covers it.</summary>
    public bool IsInBounds(Vector2 pixels) => _isOver && Covers(pixels);

    public override void Dispose(bool isAutoDisposed)
    {
        IsTransforming = false;
        _isFlicking = false;
        _outcome = null;
        _forecaster?.RemoveListener(this);
        Tweens.Kill(this);
        StopMoving();
        _tooltipTrigger.Hide();
        base.Dispose(isAutoDisposed);
    }

    protected override void SystemUpdate()
    {
        if (_isFlicking && Ambience.IsMoving) _uiContainer.Fading = MostFading * (1 - UIGameConfig.cardFlickeringValue);
    }

    bool IsSetComplete() => cardData.id == SetFinisher && _hand.playerUnit?.CheckForFivePieceSet() is not null;

    /// <summary>One kind of movement, of which only one can be active. When a new one replaces it, the callback of the old one still runs.</summary>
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

/// <summary>A white, card-shaped flash.</summary>
sealed record CardFlash(Vector2 Size) : Ornament(Size)
{
    public override void Paint(SKCanvas canvas)
    {
        using var body = Outlines.Plate(Box, CornerRadius.Card * CardContainer.FaceScale);
        canvas.DrawGlow(body, Colour.Glow, 24);
        canvas.FillPath(body, Colour.Glow);
    }
}

/// <summary>A frame of flames.</summary>
sealed record PlayFrame(Vector2 Size) : Ornament(Size)
{
    protected override float Reach => 52;

    public override void Paint(SKCanvas canvas)
    {
        using var body = Outlines.Plate(SKRect.Inflate(Box, 4, 4), CornerRadius.Card * CardContainer.FaceScale);
        canvas.DrawGlow(body, Colour.Ember, 34, 1);
        canvas.DrawGlow(body, Colour.Alarm, 12, 1);
        canvas.StrokePath(body, Colour.Ember, 10);
        canvas.StrokePath(body, Colour.Glow, 4);
    }
}
