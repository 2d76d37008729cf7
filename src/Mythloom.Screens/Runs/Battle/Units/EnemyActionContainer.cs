using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>The enemy's next cards in order. The node's position is that of the button that collapses the list.</summary>
public sealed class EnemyActionContainer : Node
{
    const float Side = 76, Arrow = 34, Margin = 16, ButtonRadius = 30;

    const int PerRow = 3;

    readonly Node rectAction;
    readonly List<EnemyActionElement> _elements = [];
    readonly RoundButton btnHideAction;
    bool _isFolded;

    public EnemyActionContainer()
    {
        Size = Vector2.Zero;
        Add(rectAction = new Node { Pivot = new Anchor(1, 1), Place = new(-4, Margin + Side / 2) });
        rectAction.Add(new Surface(static size => new PanelFace(size, CornerRadius.Button, Inlaid: false)
        {
            Tint = new(0xFF1F1533), Edge = Colour.Brass.Fade(.8f),
        }));
        Add(btnHideAction = new RoundButton(MaterialIconKind.ChevronRight, ButtonRadius) { Clicked = () => Fold(!_isFolded) });
        btnHideAction.Add(new LinkKeywordTooltipTrigger()).InitData(new TooltipData(GameConfig.GENERAL_LOCALIZE_TABLE, "enemy_cards", "enemy_cards_hint"));
    }

    [UnusedByGame]
    public IReadOnlyList<EnemyActionElement> Elements => _elements;

    /// <summary>The panel with the cards.</summary>
    public Node Board => rectAction;

    public void Init(IReadOnlyList<CardBehaviorData> hand)
    {
        int columns = Math.Min(hand.Count, PerRow), rows = (hand.Count + PerRow - 1) / PerRow;
        // The button covers the right end of the panel.
        rectAction.Size = new(columns * (Side + Arrow) - Arrow + 2 * Margin + ButtonRadius, rows * (Side + Arrow) - Arrow + 2 * Margin);
        foreach (var (i, element) in _elements.Use(hand.Count, () => rectAction.Add(new EnemyActionElement())))
        {
            // The direction alternates from row to row.
            int row = i / PerRow, column = row % 2 == 0 ? i % PerRow : columns - 1 - i % PerRow;
            element.Place = new(Margin + column * (Side + Arrow), -Margin - row * (Side + Arrow));
            bool isLast = i == hand.Count - 1;
            element.Init(hand[i], isLast ? null : i % PerRow == PerRow - 1 ? Vector2.UnitY * -1 : new(row % 2 == 0 ? 1 : -1, 0));
        }
        On = hand.Count > 0;
    }

    /// <summary>Updates which cards are frozen.</summary>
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
