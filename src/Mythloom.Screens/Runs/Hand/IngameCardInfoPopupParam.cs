using Mythloom.Game.App;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Hand;

/// <summary>The card to show in detail, and optionally how to buy it.</summary>
public sealed class IngameCardInfoPopupParam(CardInHandData data, bool showBuyButton = false, int price = 0, Action? onBuy = null) : IPopupParam
{
    public IngameCardInfoPopupParam(CardBehaviorData card) : this(card.ToData()) => CardDataInCombat = card;

    public PopupIndex Popup => PopupIndex.IngameCardInfoPopup;

    public CardInHandData data { get; } = data;

    public CardBehaviorData? CardDataInCombat { get; }

    public bool showBuyButton { get; } = showBuyButton;

    public int price { get; } = price;

    /// <summary>Called when the popup has closed.</summary>
    public Action? onBuy { get; } = onBuy;
}
