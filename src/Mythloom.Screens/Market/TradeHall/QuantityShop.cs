using Mythloom.Game.Config;
using Mythloom.Game.Shops;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.TradeHall;

/// <summary>A shop whose offers are bought in any quantity for one currency. Hidden until it is unlocked.</summary>
public abstract class QuantityShop : TradeShopPopupContent
{
    const int MAX_CELLS_ROW = 6;

    readonly ScrollGrid<MysteriousShopItem> scroller;
    List<PackShopElementData> _datas = [];

    protected QuantityShop(MysteriousMerchantPopup hall, string key, ShopLook look) : base(hall, key, look) =>
        scroller = Page.AddGrid(MAX_CELLS_ROW, 198, ShowOffer);

    public override bool IsShown => IsUnlocked;

    protected abstract List<PackShopElementData> GetOffers();

    protected abstract bool TryBuy(PackShopElementData offer, int quantity);

    protected void Reload(bool keepPlace)
    {
        (_datas, scroller.EmptyText) = (GetOffers(), Texts.General("shop_is_empty"));
        scroller.Show(_datas.Count, keepPlace);
    }

    void ShowOffer(MysteriousShopItem view, int index)
    {
        var offer = _datas[index];
        string limit = offer.Record.amount > 0 && !offer.IsSoldOut ? Texts.Compose($"{Texts.General("limit")}: {offer.CurrentStack}/{offer.Record.amount}")
            : "";
        // Unlimited shards are sold until their hero can use no more.
        string? refusal = offer.IsSoldOut ? Texts.General(offer.Record.amount > 0 ? "out_of_stock" : "enough_shards") : null;
        view.Show(new(offer.Record.reward.itemType, offer.Record.reward.id), offer.Cost, limit, refusal);
        view.OnBuy($"Ware {offer.Record.reward.itemType} {offer.Record.reward.id}",
            offer.IsSoldOut ? null : () => Popup.Purchase.OnSetup(offer, quantity => OnBuy(offer, quantity)));
    }

    void OnBuy(PackShopElementData offer, int quantity)
    {
        if (TryBuy(offer, quantity)) Reload(keepPlace: true);
        else ShopScene.Refuse();
    }
}
