using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Screens.Home;
using Mythloom.Screens.Shop;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.TradeHall;

/// <summary>The weekly card packs, sold for Card Spirit.</summary>
public sealed class CardPackShop : QuantityShop
{
    readonly EventTimerCountdown timer = new(ShopPage.HeadStyle) { Anchor = Anchor.Left, Wraps = false };

    public CardPackShop(MysteriousMerchantPopup hall)
        : base(hall, "card_pack_shop_name", new(new(0xFF94502A), MaterialIconKind.CardsPlaying, "birch_blue", "scheherazade")) => Page.Head.Add(timer);

    public override bool IsUnlocked => FeatureUnlockAPI.IS_UNLOCK_DUNGEON;

    public override string UnlockConditionKey() => Texts.General("card_pack_unlock_requirement");

    public override string KeyHelpPopup() => "pack_shop_help";

    public override void Show()
    {
        Popup.Scene.SetCost([Item.Currency(CurrencyType.CardSpirit, 0)], GoToSpiritIAPStore);
        timer.StartTime(0, (float)CardPackShopAPI.SecondsLeft, ShopPage.Prefix("new_goods_in"), null);
        Reload(keepPlace: false);
    }

    protected override List<PackShopElementData> GetOffers() => CardPackShopAPI.GetData();

    protected override bool TryBuy(PackShopElementData offer, int quantity) => CardPackShopAPI.OnBuy(offer.Record.reward, quantity);

    protected override void OnEnabled() => CardPackShopAPI.Restocked += Show;

    protected override void OnDisabled()
    {
        base.OnDisabled();
        CardPackShopAPI.Restocked -= Show;
        timer.StopTime();
    }

    /// <summary>If the hall was opened from the summons, going back from the shop leads to the card pack banner.</summary>
    static void GoToSpiritIAPStore() => MysteriousMerchantPopup.GoTo(Gates.Shop,
        new(IAPCardSpiritShop.TAB_KEY) { Return = new GachaViewData(GachaBannerType.PackBanner) });
}
