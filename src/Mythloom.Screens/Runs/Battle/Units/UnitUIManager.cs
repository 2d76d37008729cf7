using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>The displays that both units of a battle have: Health, Block and effects below the feet, and a forecast above the head.</summary>
public abstract class UnitUIManager : Node, IUnitPanel
{
    /// <summary>Height of the health bar's middle above the lower edge of the canvas.</summary>
    const float BarHeight = 371;

    /// <summary>Distances of the forecast from the head and from the top of the screen.</summary>
    const float AboveHead = 52, BelowTop = 122;

    /// <summary>How far the health bar moves up to stay visible above a raised card, at which distance from the card's centre, and how fast.</summary>
    const float Lift = 262, CardReach = 350, LiftSpeed = 18;

    /// <summary>
    /// How long the pointer rests on a card before the bar moves up, and how long after the last card that covered it the bar returns. It would follow every
    /// movement across the hand otherwise.
    /// </summary>
    const float RestBeforeLift = .12f, RestBeforeReturn = .25f;

    /// <summary>Width reserved for the tooltips on the right of a raised card.</summary>
    const float TooltipWidth = 330;

    readonly Node _lifted = new() { Fill = true };
    readonly UnitFeedbackManager _figure;
    Node? _raised;
    float _rested;
    bool _isLifted;

    /// <summary>What the next turn does to the unit or by it, and what it does after the raised card, which can change that.</summary>
    ExecutersPredictData? _turn, _turnAfterCard;
    bool _isCardRaised;
    int _playedBefore;

    /// <param name="figure">The figure above the displays.</param>
    /// <param name="effectRoom">See <see cref="UnitEffectIconContainerManager.Room"/>.</param>
    /// <param name="forecast">See <see cref="PredictContainer.Explained"/>.</param>
    protected UnitUIManager(UnitFeedbackManager figure, (float Left, float Right, float UpperRight) effectRoom, string forecast)
    {
        _figure = figure;
        Fill = true;
        On = false;
        Alpha = 0;
        Add(Body = new Button { Anchor = Anchor.Bottom, Place = new(figure.Place.X, BattleStage.FloorHeight), Size = new(320, 420), ClickSound = "press" });
        Add(_lifted);
        _lifted.Add(infoRect = new Node { Anchor = Anchor.Bottom, Size = Vector2.Zero, Place = new(figure.Place.X, BarHeight) });
        infoRect.Add(healthBar = new FancyHealthBar());
        infoRect.Add(shieldContainer = new ShieldContainer { Place = new(-150, 1) });
        infoRect.Add(Effects = new UnitEffectIconContainerManager { Place = new(-96, -43), Room = effectRoom });
        infoRect.Add(lethalObject = new DeathSign { Place = new(0, 54), On = false });
        Add(predictContainer = new PredictContainer { Anchor = Anchor.Bottom, Explained = forecast });
    }

    /// <summary>An invisible button over the figure.</summary>
    public Button Body { get; }

    public UnitEffectIconContainerManager Effects { get; }

    /// <summary>Displays the current health.</summary>
    public FancyHealthBar healthBar { get; }

    public ShieldContainer shieldContainer { get; }

    public PredictContainer predictContainer { get; }

    protected Node infoRect { get; }

    protected DeathSign lethalObject { get; }

    /// <summary>Whether the unit will die even if no card is played.</summary>
    protected bool IsDoomed
    {
        get;
        set
        {
            if (field == value) return;
            lethalObject.On = field = value;
        }
    }

    /// <summary>Only then are deaths announced: once the enemy acts, it is too late, and forecasts leave out the start of the hero's turn.</summary>
    protected static bool IsHerosTurn => CombatController.instance is { TurnOwner: TargetType.Self };

    /// <summary>The forecast of the next turn: as it stands, or after the raised card. Null if there is none, or if the card ends the battle.</summary>
    protected ExecutersPredictData? Turn
    {
        get => _isCardRaised ? _turnAfterCard : _turn;
        set => _turn = value;
    }

    /// <summary>Where the middle of the forecast belongs: above the head.</summary>
    protected virtual Vector2 ForecastPlace => new(_figure.Place.X, Math.Min(BattleStage.FloorHeight + _figure.Top + AboveHead, Height - BelowTop));

    protected float _maxHp { get; private set; } = 1;

    protected float _currentHp { get; private set; }

    public virtual void SetMaxHP(float maxHp, float currentHp)
    {
        (_maxHp, _currentHp) = (maxHp, Math.Min(currentHp, maxHp));
        (_figure.MostHealth, _figure.Health) = (maxHp, _currentHp);
        healthBar.OnInit(_currentHp, maxHp);
    }

    public virtual void SetCurrentHP(float hp)
    {
        _figure.Health = _currentHp = Math.Min(hp, _maxHp);
        healthBar.OnUpdateValue(_currentHp);
    }

    public void ChangeCurrentHP(float change) => SetCurrentHP(_currentHp + change);

    public void OnSetShield(float shield, bool isHit = false)
    {
        _figure.Block = shield;
        if (!isHit)
        {
            shieldContainer.Set(shield);
            return;
        }
        _figure.Say(shield > 0 ? "hit_on_block" : "block_broken");
        shieldContainer.ChangeTo(shield);
    }

    public void OnChangeShield(float change) => OnSetShield(shieldContainer.CurrentShield + change, isHit: change < 0);

    public virtual void OnHide()
    {
        predictContainer.Init(null);
        Tweens.Kill(this);
        this.TweenAlpha(0, .2).OnCompleted(() => On = false);
    }

    /// <summary>
    /// Called once per frame. Moves health bar and effects above a raised card, because they show its forecast, and up where the effects need a second row.
    /// </summary>
    public void MoveAboveCard(Node? card)
    {
        bool isCovered = (infoRect.ScreenPlace.X - card?.ScreenPlace.X) / Layers.CanvasScale is > -CardReach and < CardReach + TooltipWidth;
        bool isOtherCard = isCovered && card != _raised;
        _rested = isCovered != _isLifted && !isOtherCard ? _rested + Clock.RealDelta : 0;
        _raised = card;
        if (_rested >= (isCovered ? RestBeforeLift : RestBeforeReturn)) _isLifted = isCovered;
        float goal = (_isLifted ? Lift : 0) + Effects.AddedHeight, height = float.Lerp(_lifted.Place.Y, goal, Math.Min(1, LiftSpeed * Clock.RealDelta));
        _lifted.Place = new(0, MathF.Abs(goal - height) < 1 ? goal : height);
    }

    /// <summary>Returns the tooltip of the health bar.</summary>
    protected LinkKeywordTooltipTrigger Explain(TooltipData health, TooltipData block)
    {
        shieldContainer.Add(new LinkKeywordTooltipTrigger { anchor = Anchor.BottomLeft }).InitData(block);
        var ofHealth = healthBar.Add(new LinkKeywordTooltipTrigger { anchor = Anchor.BottomLeft });
        ofHealth.InitData(health);
        return ofHealth;
    }

    protected void OnShow()
    {
        Tweens.Kill(this);
        On = true;
        IsDoomed = false;
        // Forgets the forecasts of the last battle.
        (_turn, _turnAfterCard, _isCardRaised) = (null, null, false);
        UnPredict();
        predictContainer.Init(null);
        infoRect.Place = infoRect.Place with { Y = BarHeight - 40 };
        infoRect.TweenPlaceY(BarHeight, .3).Ease(Eases.OutCubic);
        this.TweenAlpha(1, .3);
    }

    /// <param name="afterwards">The turn after the card.</param>
    protected void FollowCard(bool isRaised, ExecutersPredictData? afterwards)
    {
        int played = CombatController.instance.playerUnit.CardPlayedInTurn;
        // If the card was played, this holds until the next forecast of the turn.
        if (!isRaised && _isCardRaised && played > _playedBefore) _turn = _turnAfterCard;
        (_isCardRaised, _turnAfterCard, _playedBefore) = (isRaised, afterwards, played);
    }

    /// <param name="lost">Points of Health that the card would take.</param>
    /// <param name="block">Points of Block that the card would add.</param>
    protected void Preview(bool isDead, float lost, float block)
    {
        lethalObject.On = isDead || IsDoomed;
        shieldContainer.SetPredict(block);
        if (lost != 0) healthBar.SetPreviewHP(isDead ? 0 : Math.Min(ShownPoints.Of(_currentHp) - lost, _maxHp));
        else healthBar.UnPreview();
    }

    protected void UnPredict()
    {
        lethalObject.On = IsDoomed;
        shieldContainer.UnPredict();
        healthBar.UnPreview();
    }

    protected override void OnUpdate()
    {
        // The height of the figure may have changed.
        if (predictContainer.On) predictContainer.Place = ForecastPlace;
    }
}
