using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>
/// The card that the enemy plays. It appears face down above the enemy, turns over in the middle of the stage, and disappears after its effect.
/// </summary>
public sealed class EnemyCardPreview : Node, IEnemyCardPreview
{
    const float RevealScale = .9f, Rise = 40, Aside = 200;

    /// <summary>Relative to the middle of the canvas's upper edge.</summary>
    static readonly Vector2 endPos = new(-60, -322);

    readonly CardContainerUI uiContainer;
    readonly Node backSide;
    readonly UnitFeedbackManager _enemy;
    Sequence? sq;

    public EnemyCardPreview(UnitFeedbackManager enemy)
    {
        _enemy = enemy;
        (Anchor, Pivot, Size, Blocks, On) = (Anchor.Top, Anchor.Centre, CardFace.FullSize, false, false);
        Add(uiContainer = new CardContainerUI { Fill = true, RestingScale = RevealScale });
        Add(backSide = new Surface(static _ => new CardBack()));
    }

    Vector2 StartPos => new(_enemy.Place.X, BattleStage.FloorHeight + _enemy.Top * .75f - Parent!.Height);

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
        (On, Alpha, Angle) = (true, 1, 45);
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

    void Prepare(CardBehaviorData card, bool isFaceDown)
    {
        sq?.Kill();
        uiContainer.InitCardInCombat(card);
        (uiContainer.Darkness, uiContainer.CostColour) = (CardDarkness.None, null);
        (On, Angle, Scale, uiContainer.On, backSide.On) = (true, 0, new(.1f), !isFaceDown, isFaceDown);
    }
}
