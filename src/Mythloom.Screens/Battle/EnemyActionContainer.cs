using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Effects;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>The cards that the enemy plays next, in their order. Its place is the button that folds them away.</summary>
public sealed class EnemyActionContainer : Node
{
    const float Side = 76, Arrow = 34, Margin = 16, ButtonRadius = 30;

    const int PerRow = 3;

    readonly Node rectAction;
    readonly Surface _board;
    readonly List<EnemyActionElement> _elements = [];
    readonly RoundButton btnHideAction;
    bool _isFolded;

    public EnemyActionContainer()
    {
        Size = Vector2.Zero;
        Add(rectAction = new Node { Pivot = new Anchor(1, 1), Place = new(-4, Margin + Side / 2) });
        rectAction.Add(_board = new Surface(static size => new PanelFace(size, Bite.Button, Inlaid: false) { Tint = new(0xFF1F1533), Edge = Colour.Brass.Fade(.8f) }));
        Add(btnHideAction = new RoundButton(MaterialIconKind.ChevronRight, ButtonRadius) { Clicked = () => Fold(!_isFolded) });
    }

    public IReadOnlyList<EnemyActionElement> Elements => _elements;

    public void Init(IReadOnlyList<CardBehaviorData> hand)
    {
        int columns = Math.Min(hand.Count, PerRow), rows = (hand.Count + PerRow - 1) / PerRow;
        // The button lies over the right end.
        rectAction.Size = new(columns * (Side + Arrow) - Arrow + 2 * Margin + ButtonRadius, rows * (Side + Arrow) - Arrow + 2 * Margin);
        foreach (var (i, element) in _elements.Use(hand.Count, () => rectAction.Add(new EnemyActionElement())))
        {
            // Rows run to and fro.
            int row = i / PerRow, column = row % 2 == 0 ? i % PerRow : columns - 1 - i % PerRow;
            element.Place = new(Margin + column * (Side + Arrow), -Margin - row * (Side + Arrow));
            bool isLast = i == hand.Count - 1;
            element.Init(hand[i], isLast ? null : i % PerRow == PerRow - 1 ? Vector2.UnitY * -1 : new(row % 2 == 0 ? 1 : -1, 0));
        }
        On = hand.Count > 0;
    }

    /// <summary>Whether a card is frozen may have changed.</summary>
    public void Refresh()
    {
        foreach (var element in _elements)
            if (element.On)
                element.Refresh();
    }

    void Fold(bool isFolded)
    {
        _isFolded = isFolded;
        btnHideAction.Icon = isFolded ? MaterialIconKind.Eye : MaterialIconKind.ChevronRight;
        Tweens.Kill(rectAction);
        if (!isFolded) rectAction.On = true;
        rectAction.TweenScale(isFolded ? 0 : 1, .2).Ease(Eases.OutCubic).OnCompleted(() => rectAction.On = !isFolded);
    }
}

/// <summary>One card that the enemy is going to play.</summary>
public sealed class EnemyActionElement : Button
{
    const float Side = 76, Away = 55;

    readonly Surface cardIcon;
    readonly Seal freezingObj;
    readonly Icon _arrow;
    CardBehaviorData? cardData;

    public EnemyActionElement()
    {
        (Anchor, Size) = (Anchor.TopLeft, new(Side));
        (ClickSound, HoverSound) = ("press", "hover");
        Add(cardIcon = new Surface(static size => new CardBack()));
        Add(freezingObj = new Seal(20, SealKind.Locked) { On = false });
        Add(_arrow = new Icon(MaterialIconKind.ChevronRight, 34, Colour.Lamp));
        Clicked = OnShowCardInfo;
    }

    /// <param name="next">Where the next card stands; null for the last.</param>
    public void Init(CardBehaviorData card, Vector2? next)
    {
        cardData = card;
        if (card.record is { } record) cardIcon.Show(size => new CardIconFace(size, CardContainerUI.LookOf(record)));
        _arrow.On = next is not null;
        if (next is { } way)
        {
            _arrow.Place = way * Away;
            _arrow.Angle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        }
        Refresh();
    }

    public void Refresh() => freezingObj.On = cardData is { IsPlayable: false };

    public override void OnPointerEnter(PointerTouch touch)
    {
        base.OnPointerEnter(touch);
        if (cardData is not null) CardInfoTooltipContainer.instance.Show(cardData, this);
    }

    public override void OnPointerExit(PointerTouch touch)
    {
        base.OnPointerExit(touch);
        CardInfoTooltipContainer.HideOpen(this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        CardInfoTooltipContainer.HideOpen(this);
    }

    void OnShowCardInfo()
    {
        if (cardData is null) return;
        CardInfoTooltipContainer.HideOpen(this);
        PopupController.instance.ShowPopup(PopupIndex.IngameCardInfoPopup, null, new IngameCardInfoPopupParam(cardData));
    }
}
