using Mythloom.Game.Effects;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>Shows a card of the battle, with all that it does now, beside the small picture that the pointer rests on.</summary>
public sealed class CardInfoTooltipContainer : Singleton<CardInfoTooltipContainer>
{
    const double delay = .12;

    static CardInfoTooltipContainer? _open;

    readonly AutoUIElement autoUI = new() { Name = "CardInfo", Blocks = false };
    readonly CardContainerUI uiContainer = new() { Anchor = Anchor.Centre };
    readonly TooltipTrigger tooltipTrigger = new() { delay = 0 };
    Tween? _timer;
    Node? _shower;

    public bool IsActive => autoUI.IsActive;

    /// <summary>Closes it if this is what it explains, without making it.</summary>
    public static void HideOpen(Node shower)
    {
        if (_open?._shower == shower) _open.Hide();
    }

    /// <param name="shower">What the card is shown beside.</param>
    public void Show(CardBehaviorData card, Node shower)
    {
        Hide();
        (_shower, _open) = (shower, this);
        _timer = Tweens.Call(delay, () =>
        {
            uiContainer.InitCardInCombat(card);
            uiContainer.Veil = CardVeil.None;
            uiContainer.CostColour = null;
            var (bottomLeft, _, topRight, _) = shower.ScreenCorners;
            autoUI.Show(new(bottomLeft.X, bottomLeft.Y - 14 * Layers.CanvasScale), Anchor.TopLeft, (topRight - bottomLeft) / Layers.CanvasScale,
                TooltipFixedData.Beside);
            tooltipTrigger.SetImmediately(uiContainer.GetDescriptionKeywordData(), card.id);
        }).For(this).OnRealTime();
    }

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
}
