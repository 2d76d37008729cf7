using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>A card of the first hand. It flies in from the draw pile and turns over; from then on it has a tooltip.</summary>
public sealed class StartingHandElement : Node, IHoverHandler
{
    const float CardScale = 1.03f, HoverScale = 1.08f;

    readonly CardContainerUI cardUI;
    readonly Surface backSide;
    Sequence? sq;

    /// <summary>Scale relative to the cards of a small hand.</summary>
    float _share = 1;

    public StartingHandElement()
    {
        Anchor = Anchor.Top;
        Pivot = Anchor.Centre;
        Size = CardFace.FullSize;
        Catches = true;
        Add(cardUI = new CardContainerUI { Fill = true, RestingScale = CardScale, Catches = false });
        Add(backSide = new Surface(static _ => new CardBack()));
        Add(new CardTooltipTrigger(cardUI));
    }

    public void SetData(CardBehaviorData card, Vector2 place, float share, double delay)
    {
        _share = share;
        cardUI.InitCardInCombat(card);
        cardUI.Darkness = CardDarkness.None;
        cardUI.CostColour = null;
        Alpha = 0;
        cardUI.On = false;
        backSide.On = true;
        sq?.Kill();
        sq = new Sequence(this)
            .At(delay, () =>
            {
                AudioController.instance.PlayAudioCueSO("card_draw");
                ScreenPlace = Layers.WorldToPixels(PlayerDeckUI.PileInWorld(DeckIndex.InDrawPipe));
                Scale = new(.3f);
                Angle = 45;
                Alpha = 1;
            })
            .At(delay + .001, this.TweenPlace(place, .3).Ease(Eases.OutCubic))
            .At(delay + .001, this.TweenAngle(0, .3))
            .At(delay + .001, this.TweenScale(new Vector2(0, CardScale * share), .13))
            .At(delay + .131, () => (cardUI.On, backSide.On) = (true, false))
            .At(delay + .131, this.TweenScale(CardScale * share, .2).Ease(Eases.OutBack));
    }

    public void OnPointerEnter(PointerTouch touch) => ScaleTo(HoverScale, Colour.Lamp);

    public void OnPointerExit(PointerTouch touch) => ScaleTo(CardScale, null);

    void ScaleTo(float scale, SkiaSharp.SKColor? glow)
    {
        if (sq is { IsOver: false }) return;
        cardUI.Glow = glow;
        this.TweenScale(scale * _share, Timing.Hover.Seconds).Ease(Timing.Hover.Ease);
    }
}
