using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>
/// The card that the enemy plays. It appears face down before the enemy, turns over in the middle of the stage, and disappears after its effect.
/// </summary>
public sealed class EnemyCardPreview : Node, IEnemyCardPreview
{
    const float RevealScale = .9f, Rise = 40, Aside = 200, UsedScale = .15f;

    /// <summary>How long the used card stays visible: until just before its effect.</summary>
    const double UsedSeconds = .15;

    /// <summary>Draws back while the card is shown. The attack continues from there; after other cards the figure relaxes.</summary>
    static readonly PuppetAct DrawBack = new("attack", 1)
    {
        Share = CurveText.Read("0:0 .22:-.3 .5:-.34 .8:0 1:0"),
        Ahead = CurveText.Read("0:0 .22:-22 .5:-26 .8:0 1:0"),
    };

    /// <summary>Relative to the middle of the canvas's upper edge.</summary>
    static readonly Vector2 endPos = new(-60, -322);

    readonly Node backSide, _used;
    readonly BattleStage _stage;
    CardContainerUI uiContainer, _usedFace;
    CardBehaviorData? _card;
    Sequence? sq;

    /// <param name="stage">Contains the units.</param>
    /// <param name="usedCards">Parent of the used card, which is still visible when this view already shows another one.</param>
    public EnemyCardPreview(BattleStage stage, Node usedCards)
    {
        _stage = stage;
        Anchor = Anchor.Top;
        Pivot = Anchor.Centre;
        Size = CardFace.FullSize;
        Blocks = false;
        On = false;
        Add(uiContainer = NewFace());
        Add(backSide = new Surface(static _ => new CardBack()));
        _used = usedCards.Add(new Node { Size = CardFace.FullSize, On = false });
        _usedFace = _used.Add(NewFace());
    }

    /// <summary>At the feet of the widest enemies, below their faces and beside the card that is being played.</summary>
    Vector2 StartPos => new(134, BattleStage.FloorHeight + 60 - Parent!.Height);

    public void Init(CardBehaviorData card, float speed)
    {
        Prepare(card, isFaceDown: true);
        (Alpha, Place) = (0, StartPos);
        sq = new Sequence(this).Then(this.TweenPlaceY(StartPos.Y + Rise, .3 / speed)).Together(this.TweenAlpha(1, .2 / speed))
            .Together(this.TweenScale(.4f, .3 / speed));
    }

    public void ImmedateInit(CardBehaviorData card)
    {
        Prepare(card, isFaceDown: false);
        (Alpha, Place) = (1, StartPos + new Vector2(0, Rise));
    }

    public void Show(float speed)
    {
        sq?.Kill();
        On = true;
        Alpha = 1;
        Angle = 45;
        _stage.Enemy.Figure.Play(DrawBack);
        double half = .15 / speed;
        sq = new Sequence(this)
            .Then(this.TweenPlace(endPos, .3 / speed).Ease(Eases.OutCubic))
            .Together(this.TweenAngle(0, .3 / speed))
            .At(0, this.TweenScale(new Vector2(0, RevealScale * .8f), half))
            .At(half, () => (uiContainer.On, backSide.On) = (true, false))
            .At(half, this.TweenScale(RevealScale, half + .12 / speed).Ease(Eases.OutBack));
    }

    public void Hide()
    {
        sq?.Kill();
        if (On && uiContainer.On) ShowUsed();
        On = false;
    }

    public void Missed(string type, Action? callback)
    {
        sq?.Kill();
        FloatingText.instance.InitializeScriptableText("wet", ScreenPlace, Texts.Adventure(type));
        sq = new Sequence(this).Then(this.TweenPlaceX(Place.X + Aside, .15)).Together(this.TweenAlpha(0, .15));
        sq.OnCompleted(() =>
        {
            On = false;
            callback?.Invoke();
        });
    }

    static CardContainerUI NewFace() => new() { Fill = true, RestingScale = RevealScale, Catches = false };

    /// <summary>The card shrinks towards the unit that it acts on. It keeps its painted picture, and this view gets the other one.</summary>
    void ShowUsed()
    {
        bool isOnHero = _card!.record!.executerData.Exists(static effect => effect.target != TargetType.Self);
        var target = (isOnHero ? _stage.Hero : _stage.Enemy).particlePivot.ScreenPlace;
        (uiContainer, _usedFace) = (_usedFace, uiContainer);
        _used.Add(_usedFace);
        Insert(uiContainer, 0);
        Tweens.Kill(_used);
        _used.On = true;
        _used.Alpha = 1;
        _used.Scale = Scale;
        _used.ScreenPlace = ScreenPlace;
        _used.TweenPlace(_used.Place + (target - ScreenPlace) / Layers.CanvasScale, UsedSeconds).Ease(Eases.InCubic);
        _used.TweenScale(UsedScale, UsedSeconds);
        _used.TweenAlpha(0, UsedSeconds).Ease(Eases.InQuad).OnCompleted(() => _used.On = false);
    }

    void Prepare(CardBehaviorData card, bool isFaceDown)
    {
        sq?.Kill();
        _card = card;
        uiContainer.InitCardInCombat(card);
        (uiContainer.Darkness, uiContainer.CostColour) = (CardDarkness.None, null);
        On = true;
        Angle = 0;
        Scale = new(.1f);
        uiContainer.On = !isFaceDown;
        backSide.On = isFaceDown;
    }
}
