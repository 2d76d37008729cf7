using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Hand;

/// <summary>The base of the card states, which does nothing.</summary>
public class CardState : IState
{
    protected static readonly Vector2 Upright = Vector2.UnitY;

    public virtual bool canTransitionToSelf => false;

    protected CardContainer parent { get; private set; } = null!;

    public void Initialize(FSMSystem parent) => this.parent = (CardContainer)parent;

    public virtual void OnEnter() { }

    public void OnEnterFromSameState() => OnEnter();

    public virtual void OnExit() { }

    public virtual void OnUpdate() { }

    public virtual void OnFixedUpdate() { }
}

/// <summary>The card is at its position in the hand.</summary>
public sealed class CardIdleState : CardState
{
    public override void OnEnter() => parent.ReportIdle();
}

/// <summary>The card is raised on hover, upright and readable.</summary>
public sealed class CardHoverState : CardState
{
    const double Seconds = .16;

    /// <summary>Additional distance in pixels before a neighbour is raised, if the pointer has just come from there. It prevents flickering.</summary>
    const float SwitchMargin = 20;

    float tempRightPadding, tempLeftPadding;

    /// <summary>While the button is pressed, the card stays raised, because the press may become a drag.</summary>
    static bool IsPressed => Pointer.Touch is { IsOver: false };

    public override void OnEnter()
    {
        parent.StopMoving();
        parent.ShowTooltip();
        parent.LocalMoveTo(new(parent.DeckUI.PosInHand(parent.HandIndex).X + parent.RaisedAside, parent.RaisedHeight), Seconds, ease: Eases.OutCubic);
        parent.ScaleTo(parent.RaisedScale, Seconds);
        // Painted until the card rests there. For a whole hand in advance, it would take as much memory as a figure.
        CardContainerUI.Prepare(parent.cardData.id, CardContainer.FaceScale * parent.RaisedScale).Forget();
        parent.RotateTo(Upright, Seconds / 2);
        parent.SetLayerToTop();
        AudioController.instance.PlayAudioCueSO("SFX_HOVER_PAPER");
        float distance = Pointer.Place.X - parent.PlaceInWindow, scale = Layers.CanvasScale;
        (tempRightPadding, tempLeftPadding) = (parent.rightPadding * scale, parent.leftPadding * scale);
        if (MathF.Abs(distance - tempRightPadding) <= SwitchMargin) tempRightPadding += SwitchMargin;
        if (MathF.Abs(distance - tempLeftPadding) <= SwitchMargin) tempLeftPadding -= SwitchMargin;
    }

    /// <summary>Raises a neighbouring card or none when the pointer leaves the card.</summary>
    public override void OnUpdate()
    {
        if (IsPressed) return;
        var distance = Pointer.Place - parent.ScreenPlace with { X = parent.PlaceInWindow };
        if (distance.Y >= parent.HoverHeight * Layers.CanvasScale || parent.CoversPointedNode || IsCovered()) parent.Raise(-1);
        else if (distance.X >= tempRightPadding || distance.X <= tempLeftPadding) parent.RaiseOther(distance.X > 0);
    }

    public override void OnExit()
    {
        parent.HideTooltip();
        parent.StopMoving();
    }

    /// <summary>Whether a popup or another layer covers the hand.</summary>
    bool IsCovered() => Pointer.Hit is { } hit && LayerOf(hit) >= LayerOf(parent) && !IsWithin(hit, parent.BattleView);

    static bool IsWithin(Node? node, Node? view) => node is not null && (node == view || IsWithin(node.Parent, view));

    static int LayerOf(Node node)
    {
        while (node.Parent is { Parent: not null } above) node = above;
        return node.Order;
    }
}

/// <summary>The card follows the pointer and shows whether it would be played when released.</summary>
public sealed class CardDraggingState : CardState
{
    const float HeldScale = .75f;

    const double FadeTime = .2;

    bool isExcuteable;

    public override void OnEnter()
    {
        parent.StopMoving();
        parent.RotateTo(Upright, .05);
        parent.ScaleTo(HeldScale, .2);
        // The flame replaces the usual highlight.
        parent.SetIsPlayerable(false);
        parent.ShowHeld(true);
        (parent.PlayMark.Alpha, isExcuteable) = (0, false);
        AudioController.instance.PlayAudioCueSO("card_lift");
    }

    /// <summary>Drops the card if the press ended while the player could not act.</summary>
    public override void OnUpdate()
    {
        if (Pointer.Touch is null) parent.Drop();
        else parent.ShowHeld(true);
    }

    public override void OnFixedUpdate()
    {
        parent.ScreenPlace = Vector2.Lerp(parent.ScreenPlace, Pointer.Place, .5f);
        bool isOverLine = PlayerDeckControllerNew.IsOverLine;
        if (isOverLine == isExcuteable) return;
        isExcuteable = isOverLine;
        Tweens.Kill(parent.PlayMark);
        parent.PlayMark.TweenAlpha(isOverLine ? 1 : 0, FadeTime);
    }

    public override void OnExit()
    {
        parent.StopMoving();
        Tweens.Kill(parent.PlayMark);
        parent.PlayMark.Alpha = 0;
        parent.ShowHeld(false);
        parent.ShowPlayable();
    }
}

/// <summary>The card moves to its position in the hand. It checks its own progress instead of using a callback, because other code may redirect it.</summary>
public sealed class CardBackToPositionState : CardState
{
    public override void OnEnter()
    {
        parent.ScaleTo(1, .15);
        parent.LocalMoveTo(parent.DeckUI.PosInHand(parent.HandIndex), .2, ease: Eases.OutCubic);
        parent.RotateTo(parent.DeckUI.UpDirectorInHand(parent.HandIndex), .2);
    }

    public override void OnUpdate()
    {
        if (!parent.IsMoving) parent.OnGoToIdle();
    }
}

/// <summary>The card has been played and moves to where it belongs.</summary>
public sealed class CardExecuteState : CardState
{
    public override void OnEnter()
    {
        AudioController.instance.PlayAudioCueSO("card_play");
        parent.PutAway(isHeard: false);
    }
}

/// <summary>The card was played but missed.</summary>
public sealed class CardMissState : CardState
{
    /// <summary>In world units.</summary>
    const float Recoil = 1;

    public override void OnEnter()
    {
        FloatingText.instance.InitializeScriptableText("wet", parent.ScreenPlace, Texts.Adventure("wet"));
        parent.MoveTo(parent.Position - new Vector2(Recoil, 0), .15, () => parent.PutAway(isHeard: true));
    }
}

/// <summary>The card flies to a pile.</summary>
/// <param name="pile">Where it goes.</param>
/// <param name="isPlayed">The card has just been played, which was heard.</param>
public abstract class CardFlightState(DeckIndex pile, bool isPlayed) : CardState
{
    public override void OnEnter()
    {
        if (!isPlayed) AudioController.instance.PlayAudioCueSO("card_discard");
        parent.FlyTo(pile, isPlayed);
    }
}

public sealed class CardDiscardState(bool isPlayed = false) : CardFlightState(DeckIndex.InDiscardPipe, isPlayed);

public sealed class CardGoBackToDrawPileState() : CardFlightState(DeckIndex.InDrawPipe, isPlayed: false);

/// <summary>The card is removed for this battle or permanently.</summary>
public sealed class CardConsumeState : CardState
{
    public override void OnEnter() => parent.BurnAndRelease(1);
}

/// <summary>The card only lasted this turn and disappears.</summary>
public sealed class CardFleetingState : CardState
{
    public override void OnEnter()
    {
        parent.IsLeaving = true;
        parent.RotateTo(Upright, .1);
        parent.MoveTo(new(parent.Position.X, Layers.PixelsToWorld(new(0, PlayerDeckControllerNew.PlayLine)).Y), .3, () => parent.BurnAndRelease(1));
    }
}

public sealed class CardBurnState : CardState
{
    public override void OnEnter()
    {
        AudioController.instance.PlayAudioCueSO("card_burn");
        parent.CardBeingInteract();
        parent.BurnAndRelease(1.1);
    }
}

/// <summary>The card is in the selection area, where a click has the effect defined by the current request.</summary>
public sealed class CardModifyState : CardState, IStateWith<Action?>
{
    const float UnderPointer = 1.06f;

    Action? _callback;

    /// <summary>Scale of the card while it is there.</summary>
    public float RestingScale { get; set; } = 1;

    public bool IsClickable { get; set; }

    public void OnEnter(Action? onClick)
    {
        IsClickable = false;
        _callback = onClick;
        parent.RotateTo(Upright, .1);
    }

    public override void OnExit()
    {
        IsClickable = false;
        parent.HideTooltip();
    }

    public void OnClick()
    {
        if (!IsClickable || _callback is null) return;
        IsClickable = false;
        _callback();
    }

    public void OnPointerEnter()
    {
        if (!IsClickable) return;
        parent.ScaleTo(RestingScale * UnderPointer, .12);
        parent.ShowTooltip();
    }

    public void OnPointerExit()
    {
        if (!IsClickable) return;
        parent.ScaleTo(RestingScale, .1);
        parent.HideTooltip();
    }
}

/// <summary>A flash during which the card changes. A new one restarts it.</summary>
public abstract class CardGlowState : CardState
{
    Sequence? _sequence;

    public sealed override bool canTransitionToSelf => true;

    protected Surface Glow => parent.GlowingLayer;

    /// <summary>Ends the last flash and prepares a new one.</summary>
    protected Sequence Begin()
    {
        _sequence?.Kill();
        Glow.On = true;
        Glow.Alpha = 0;
        Glow.Scale = Vector2.One;
        return _sequence = new Sequence(parent);
    }

    protected void End(CardState? next)
    {
        Glow.On = false;
        if (next is not null && parent.currentState == this) parent.GotoState(next);
    }
}

/// <summary>Changes into another card, then returns to its position in the hand.</summary>
public sealed class CardTransformingState : CardGlowState, IStateWith<CardBehaviorData>
{
    /// <summary>Only the flash, for a card that was changed already.</summary>
    public override void OnEnter() => Begin().Then(Glow.TweenAlpha(1, .3)).At(.8, Glow.TweenAlpha(0, .15)).OnCompleted(() => End(null));

    public void OnEnter(CardBehaviorData card)
    {
        var sequence = Begin();
        parent.ReplaceData(card);
        sequence.Then(Glow.TweenAlpha(1, .2)).Then(parent.ShowAnew).At(.4, Glow.TweenAlpha(0, .15)).OnCompleted(() => End(parent.IdleState));
    }
}

/// <summary>Creates a copy of the card.</summary>
public sealed class CardCloningState : CardGlowState, IStateWith<CardState>
{
    public override void OnEnter() => OnEnter(parent.IdleState);

    /// <param name="next">Where the copy goes afterwards.</param>
    public void OnEnter(CardState next) => Begin().Then(Glow.TweenAlpha(1, .3)).At(.5, Glow.TweenAlpha(0, .3)).OnCompleted(() => End(next));
}

/// <summary>A gem is inserted into the card.</summary>
public sealed class CardInsertGemState : CardGlowState, IStateWith<CardBehaviorData>
{
    public void OnEnter(CardBehaviorData card)
    {
        var sequence = Begin();
        parent.ReplaceData(card);
        var gem = parent.Gem;
        gem.Art = ResourceLoader.instance.GetAttachmentGemWithoutOutlineSprite(parent.cardData.GetGemID());
        gem.Scale = new(2);
        gem.Alpha = 0;
        gem.On = true;
        sequence.Then(gem.TweenAlpha(1, .1)).Together(gem.TweenScale(1, .1).Ease(Eases.OutBack))
            .At(.1, parent.CardContent.Shake(new(8), .2))
            .At(.2, Glow.TweenAlpha(1, .1)).At(.3, parent.ShowAnew).At(.4, Glow.TweenAlpha(0, .1))
            .At(.7, () => gem.On = false)
            .OnCompleted(() =>
            {
                End(null);
                parent.ReturnToHand();
                parent.GotoState(parent.BackToPositionState);
            });
    }
}

/// <summary>The card is executed again.</summary>
public sealed class AutoExecuteDoubleState : CardGlowState
{
    public override void OnEnter()
    {
        var sequence = Begin();
        Glow.Scale = new(.5f);
        sequence.Then(Glow.TweenScale(1, .15)).Together(Glow.TweenAlpha(1, .15)).At(.3, Glow.TweenAlpha(0, .15)).OnCompleted(() => End(null));
    }
}
