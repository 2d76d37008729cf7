using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Tooltips;

/// <summary>Shows a full card and explains its keywords next to a small picture of it.</summary>
public sealed class CardInfoTooltipContainer : Singleton<CardInfoTooltipContainer>
{
    const double delay = .12;
    const float Gap = 14;

    static CardInfoTooltipContainer? _open;

    readonly AutoUIElement autoUI = new() { Name = "CardInfo", Blocks = false };
    readonly CardContainerUI uiContainer = new() { Anchor = Anchor.Centre };
    readonly TooltipTrigger tooltipTrigger = new() { delay = 0, seeksQuietPlace = true };
    Tween? _timer;
    Node? _shower;

    public bool IsActive => autoUI.IsActive;

    /// <summary>Closes the tooltip if it belongs to this node. Does not create it.</summary>
    public static void HideOpen(Node shower)
    {
        if (_open?._shower == shower) _open.Hide();
    }

    /// <summary>Shows a card that the enemy is going to play.</summary>
    /// <param name="shower">The node next to which the card is shown.</param>
    /// <param name="note">An entry above those of the card's keywords.</param>
    public void Show(CardBehaviorData card, Node shower, TooltipData? note = null) =>
        Open(() => uiContainer.InitCardInCombat(card), shower, delay, isOfEnemy: true, note);

    [UnusedByGame]
    public void Show(Int2 id, Node shower) => Show(new CardInHandData(id), shower);

    public void Show(CardInHandData data, Node shower) => Open(() => uiContainer.Init(data, false), shower, delay);

    public void Show(CardCollectionData data, Node shower) => Open(() => DrawStack(data), shower, delay);

    [UnusedByGame]
    public void ShowImmediately(Int2 id, Node shower) => ShowImmediately(new CardInHandData(id), shower);

    public void ShowImmediately(CardInHandData data, Node shower) => Open(() => uiContainer.Init(data, false), shower, 0);

    public void ShowImmediately(CardCollectionData data, Node shower) => Open(() => DrawStack(data), shower, 0);

    public void Hide()
    {
        _timer?.Kill();
        if (IsActive)
        {
            autoUI.Hide();
            tooltipTrigger.Hide();
        }
        _shower = _open = null;
    }

    protected override void OnAwake()
    {
        autoUI.Init();
        autoUI.Size = CardFace.FullSize;
        autoUI.Add(uiContainer, tooltipTrigger);
    }

    protected override void OnDestroyed()
    {
        _open = null;
        autoUI.Destroy();
    }

    /// <summary>The list around a node that has to stay in sight; null for none.</summary>
    static Node? ListOf(Node node)
    {
        Node? above = node.Parent;
        while (above is not (null or IReadAsWhole)) above = above.Parent;
        return above;
    }

    void DrawStack(CardCollectionData data)
    {
        uiContainer.Init(data, data.gemId > 0);
        uiContainer.ShowAmount(false);
    }

    void Open(Action draw, Node shower, double seconds, bool isOfEnemy = false, TooltipData? note = null)
    {
        Hide();
        (_shower, _open) = (shower, this);
        if (seconds > 0) _timer = Tweens.Call(seconds, Appear).For(this).OnRealTime();
        else Appear();

        void Appear()
        {
            draw();
            (uiContainer.Darkness, uiContainer.CostColour) = (CardDarkness.None, null);
            var (bottomLeft, _, topRight, _) = shower.ScreenCorners;
            if (ListOf(shower) is { } list) (bottomLeft.X, topRight.X) = (list.ScreenCorners.Item1.X, list.ScreenCorners.Item3.X);
            var place = isOfEnemy ? bottomLeft - Vector2.UnitY * Gap * Layers.CanvasScale : topRight + Vector2.UnitX * Gap * Layers.CanvasScale;
            autoUI.Show(place, Anchor.TopLeft, (topRight - bottomLeft) / Layers.CanvasScale + new Vector2(isOfEnemy ? 0 : Gap, 0), TooltipFixedData.Beside);
            var said = CardTooltipTrigger.WordsOf(uiContainer);
            if (isOfEnemy) TooltipData.ExplainEnemyBlock(said);
            if (note is not null) said.Insert(0, note);
            tooltipTrigger.SetImmediately(said, uiContainer.data?.id ?? default);
        }
    }
}
