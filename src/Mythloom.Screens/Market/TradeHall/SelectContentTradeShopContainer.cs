using Material.Icons;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.TradeHall;

/// <summary>The entrance of the hall, with a card for each visible shop.</summary>
public sealed class SelectContentTradeShopContainer : TradeShopPopupContent
{
    const float Step = 312;

    readonly List<TradeShopEntranceElement> elements;

    public SelectContentTradeShopContainer(MysteriousMerchantPopup hall, IEnumerable<TradeShopPopupContent> shops)
        : base(hall, "trade", new(new(0xFF8A2F3C), MaterialIconKind.Spider))
    {
        Page.Explain("trade_des");
        elements = [.. shops.Select((shop, i) => Page.Goods.Add(new TradeShopEntranceElement(shop) { Clicked = () => hall.OnClickTab(i + 1) }))];
    }

    public override bool IsUnlocked => true;

    public override void Show()
    {
        Popup.Scene.SetCost([]);
        foreach (var card in elements) card.Refresh();
        var shown = elements.FindAll(static card => card.On);
        foreach (var (i, card) in shown.Index())
            card.SlideIn(new(0, -Space.Huge), new((i - (shown.Count - 1) / 2f) * Step, 0), i * Timing.CardInterval);
    }
}
