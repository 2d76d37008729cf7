using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Run;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Battle;

/// <summary>
/// The user interface of a battle: hand, piles, mana, souls, skills, the enemy's next cards, and the button that ends the turn. It displays the state
/// of the battle and passes on the player's input.
/// </summary>
public sealed class CombatView : BaseView, ICombatView, IDeckDisplay
{
    const double SlideTime = .5;

    const int SkillSlots = 4;

    readonly BattleStage _stage;
    readonly PileButton deckCard, discardPile;
    readonly Node handIndicator, turnIndicator;
    readonly Surface _dusk;
    UnitFeedbackJobManager? _player;
    readonly Label handQuantity, turnQuantity;

    /// <summary>Beside the number of the turn, from the turn before the one in which both sides begin to wear out.</summary>
    readonly EffectBadge _longFight;

    readonly LinkKeywordTooltipTrigger _turnMeaning;
    readonly ManaDrop manaContainer = new() { Anchor = Anchor.BottomLeft, Pivot = Anchor.Centre, Place = new(113, 346) };
    readonly SkillUIContainer[] _skills = new SkillUIContainer[SkillSlots];

    /// <summary>The elements that slide out of the view, with their normal position and the direction of the movement.</summary>
    readonly List<(Node Part, Vector2 Home, Vector2 Away)> _parts = [];

    /// <param name="stage">Contains the units.</param>
    /// <param name="hand">Null for the default hand.</param>
    public CombatView(BattleStage stage, PlayerDeckControllerNew? hand = null)
    {
        _stage = stage;
        Add(PlayerPanel = new PlayerUIManager(stage.Hero, manaContainer), EnemyPanel = new EnemyUIManager(stage.Enemy));
        AddPart(Souls = new SoulContainer { Anchor = Anchor.Bottom, Place = new(0, 317) }, new(0, -480));
        var skillContainer = AddPart(new Node { Anchor = Anchor.BottomLeft, Size = new(132, 400), Place = new(0, 440) }, new(-250, 0));
        for (int i = 0; i < SkillSlots; i++) _skills[i] = skillContainer.Add(new SkillUIContainer { Anchor = Anchor.Left, Pivot = Anchor.Centre });
        AddPart(manaContainer, new(-280, 0));
        AddPart(handIndicator = new Node { Anchor = Anchor.BottomLeft, Pivot = Anchor.Centre, Size = new(138, 42), Place = new(90, 233) }, new(-280, 0));
        handIndicator.Add(new Surface(static size => new CounterFace(size)));
        handIndicator.Add(new Icon(MaterialIconKind.HandBackRight, 28, Colour.Muted) { Anchor = Anchor.Left, Place = new(12, 0) });
        handIndicator.Add(handQuantity = new Label(Theme.Type.Body with { Size = 25, Weight = FontWeight.ExtraBold })
        {
            Anchor = Anchor.Left, Place = new(48, 0), Wraps = false,
        });
        handIndicator.Add(new LinkKeywordTooltipTrigger()).InitData(TooltipData.Keyword("hand"));
        deckCard = new(Texts.General("draw_pile"), isDiscard: false) { Anchor = Anchor.BottomLeft, Pivot = Anchor.Centre, Place = new(94, 108) };
        AddPart(deckCard, new(-280, -100));
        discardPile = new(Texts.General("discard_pile"), isDiscard: true) { Anchor = Anchor.BottomRight, Pivot = Anchor.Centre, Place = new(-94, 108) };
        AddPart(discardPile, new(280, -100));
        turnIndicator = new() { Name = "TurnTag", Anchor = Anchor.BottomRight, Pivot = Anchor.Centre, Size = new(218, 50), Place = new(-152, 463) };
        AddPart(turnIndicator, new(450, 0));
        turnIndicator.Add(new Surface(static size => new TagFace(size, 10)));
        turnIndicator.Add(turnQuantity = new Label(Theme.Type.Carved(30, Colour.Text)) { Wraps = false });
        turnIndicator.Add(_longFight = new EffectBadge(38) { Anchor = Anchor.Left, Pivot = Anchor.Centre, Place = new(34, 0), Blocks = false });
        _longFight.Show(ResourceLoader.instance.GetEffectIconSprite("wear"), "", affectivity: -1);
        turnIndicator.Add(_turnMeaning = new LinkKeywordTooltipTrigger { anchor = Anchor.BottomLeft });
        endButtonUI = new() { Anchor = Anchor.BottomRight, Pivot = Anchor.Centre, Place = new(-152, 391), MayPlayMore = MayPlayMore };
        AddPart(endButtonUI, new(450, 0));
        // Below the hand, so that the band of a turn never covers a raised card.
        Add(Banner = new BattleBanner { TurnShown = SetTurnNumber, BossWarned = stage.Enemy.Reveal });
        Add(playerDeck = hand ?? new());
        playerDeck.GivesWayTo = endButtonUI;
        Add(_dusk = new Surface(static size => new DuskFace(size))
        {
            AnchorMin = new(0, 0), AnchorMax = new(1, 0), Pivot = Anchor.Bottom, Blocks = false, Alpha = 0,
        });
        (_dusk.SizeOffset, _dusk.Place) = (new(0, 330), Vector2.Zero);
        Add(Banner.BossWarning, Banner.Opening);
        var usedCards = Add(new Node { Fill = true, Blocks = false });
        IEnemyCardPreview[] previews =
            [Add(new EnemyCardPreview(stage, usedCards)), Add(new EnemyCardPreview(stage, usedCards)), Add(new EnemyCardPreview(stage, usedCards))];
        Add(TrailParent = new Node { Fill = true, Blocks = false });
        Add(StartingHand = new StartingHandContainer(), Foretell = new ForetellPanel());
        deckCard.Clicked = () => PileOpened?.Invoke(DeckIndex.InDrawPipe);
        discardPile.Clicked = () => PileOpened?.Invoke(DeckIndex.InDiscardPipe);
        Shown = new()
        {
            IsPaced = true, View = this, Banner = Banner, StartingHand = StartingHand, Hand = playerDeck, PlayerPanel = PlayerPanel, EnemyPanel = EnemyPanel,
            PlayerFeedback = stage.Hero, EnemyFeedback = stage.Enemy, PlayerEffects = PlayerPanel.Effects,
            EnemyEffects = EnemyPanel.Effects, EnemyCards = previews,
            PlayerTurnAudio = "turn_player", EnemyTurnAudio = "turn_enemy", StartBattleAudio = "battle_start", VictoryAudio = "fight_won",
        };
        SetHandStatNumber(0, PlayerDeckDataManager.MAX_CARD_IN_HAND);
    }

    /// <summary>The displays and callbacks that a battle uses.</summary>
    public BattleShown Shown { get; }

    public PlayerUIManager PlayerPanel { get; }

    public EnemyUIManager EnemyPanel { get; }

    public Node Mana => manaContainer;

    public SoulContainer Souls { get; }

    public IReadOnlyList<SkillUIContainer> Skills => _skills;

    public EndTurnButtonUI endButtonUI { get; }

    public PlayerDeckControllerNew playerDeck { get; }

    public StartingHandContainer StartingHand { get; }

    public ForetellPanel Foretell { get; }

    public BattleBanner Banner { get; }

    /// <summary>Parent of the cards that fly to their piles.</summary>
    public Node TrailParent { get; }

    [UnusedByGame]
    public string TurnText => turnQuantity.Text;

    [UnusedByGame]
    public string HandText => handQuantity.Text;

    public PileButton Pile(DeckIndex place) => place == DeckIndex.InDrawPipe ? deckCard : discardPile;

    /// <summary>Called when the player clicks a pile to see its cards.</summary>
    public Action<DeckIndex>? PileOpened { get; set; }

    /// <summary>Creates the controller of a battle that is displayed here.</summary>
    public CombatController CreateController() => Join(new(Shown));

    /// <summary>Connects the souls and skills to a battle that was created with <see cref="Shown"/>.</summary>
    public CombatController Join(CombatController battle)
    {
        PlayerDeckDataManager.Display = this;
        battle.playerUnit.playerComboManager.soulContainer = Souls;
        var skills = battle.playerUnit.skillManager;
        for (int i = 0; i < skills.skillBehaviors.Length; i++) skills.skillBehaviors[i].uiContainer = _skills[i];
        skills.uniqueSkillBehavior.uiContainer = _skills[PlayerUnitSkillManager.UniqueSlot];
        return battle;
    }

    public override void OnSetup()
    {
        foreach (var (part, home, away) in _parts) part.Place = home + away;
        SetDrawPileStat(true);
        (turnQuantity.Text, turnIndicator.On) = ("", false);
    }

    public override void OnShowView(Action? callBack)
    {
        // The view is drawn before its first update.
        FadeNextCards();
        Slide(isIn: true, callBack);
    }

    public override void OnHideView(Action callBack) => Slide(isIn: false, callBack);

    void ICombatView.ShowEmpty(Action? callback)
    {
        if (IngameViewUIManager.instance != IIngameViews.Unseen) IngameViewUIManager.instance.OnSwitchView(ViewIndex.EmptyView, callback);
        else OnHideView(callback ?? (static () => { }));
    }

    public void SetTreasure(CombatController controller) => BattleHost.Run.SetTreasure(controller);

    public void InitCombatPile()
    {
        deckCard.Reset();
        discardPile.Reset();
    }

    public void SetTurnNumber(int round)
    {
        const int longFight = CombatEnvironmentController.LongFightRound;
        (turnQuantity.Text, turnIndicator.On, _longFight.On) = (Texts.General("current_turn", round), true, round >= longFight - 1);
        _turnMeaning.InitData(TooltipData.Plain(turnQuantity.Text, Texts.General("long_fight_hint", longFight)));
    }

    public void SetEndTurnButton(bool isActive)
    {
        endButtonUI.SetButton(isActive);
        manaContainer.SetLit(isActive);
        Tweens.Kill(_dusk);
        _dusk.TweenAlpha(isActive ? 0 : 1, .3);
    }

    public void SetDrawPileStat(bool unlocked) => deckCard.SetLocked(!unlocked);

    public void ManaTrigger() => manaContainer.Trigger();

    public void ResetHPBar(float maxHp) => IngameUIController.instance.ResetHPBar(maxHp);

    public void ShowDrawLocked() => deckCard.Refuse();

    public void ShowReshuffleLocked() => discardPile.Refuse();

    public void SetUpDrawPile(IReadOnlyList<CardBehaviorData> cards) => deckCard.Cards = cards;

    public void SetUpDiscardile(IReadOnlyList<CardBehaviorData> cards) => discardPile.Cards = cards;

    public void SetHandStatNumber(int count, int limit) => handQuantity.Text = $"{count}/{limit}";

    protected override void OnEnabled()
    {
        _player = UnitFeedbackJobManager.instance;
        _player.Pictures = new FeedbackStage(_stage, ManaTrigger);
        PlayForetellCard.Panel = Foretell.Init;
        var marks = UIGameConfig.instance;
        marks.spawmCardPos = deckCard;
        marks.discardPilePos = discardPile;
        marks.mainCanvasSafeZone = TrailParent;
        marks.behindUnits = _stage.BehindUnits;
        (marks.playerPosition, marks.enemyPosition) = (_stage.Hero.particlePivot, _stage.Enemy.particlePivot);
        BattleStage.PrepareEffects();
    }

    protected override void OnDestroyed()
    {
        PlayForetellCard.Panel = null;
        if (PlayerDeckDataManager.Display == this) PlayerDeckDataManager.Display = null;
        _player?.Pictures = IFeedbackStage.Unseen;
    }

    protected override void OnUpdate()
    {
        FadeNextCards();
        PlayerPanel.MoveAboveCard(playerDeck.RaisedCard);
        EnemyPanel.MoveAboveCard(playerDeck.RaisedCard);
    }

    /// <summary>The next cards of the enemy give way where the player has to choose something.</summary>
    void FadeNextCards() =>
        EnemyPanel.FadeNextCards(StartingHand.IsCovering || Foretell.On || playerDeck.IsModifying, isUnknown: _stage.Enemy.IsSilhouette);

    T AddPart<T>(T part, Vector2 away) where T : Node
    {
        _parts.Add((Add(part), part.Place, away));
        return part;
    }

    void Slide(bool isIn, Action? callback)
    {
        foreach (var (part, home, away) in _parts)
        {
            Tweens.Kill(part);
            part.TweenPlace(isIn ? home : home + away, SlideTime).Ease(isIn ? Eases.OutCubic : Eases.InCubic);
        }
        if (callback is not null) Tweens.Call(SlideTime, callback).For(this);
    }

    bool MayPlayMore() => playerDeck.playerUnit is { } hero
        && playerDeck.listCard.Exists(card => HandRules.IsHasEnoughMana(card.cardData) && HandRules.IsAllowToPlay(hero, card.cardData));

    /// <summary>Darkens the player's controls while the enemy acts.</summary>
    sealed record DuskFace(Vector2 Size) : SoftLight(Size)
    {
        protected override bool KeepsEnlargedCopy => true;

        protected override SKShader Light =>
            Brush.Down(Box, Colour.Night.Fade(0), Colour.Night.Fade(.5f), Colour.Night.Fade(.62f), Colour.Night.Fade(.62f));
    }
}
