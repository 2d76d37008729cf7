using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;

namespace Mythloom.Screens.TradeHall;

/// <summary>Sells shards, books, keys and cards for mileage.</summary>
public sealed class MileageElementContainer : QuantityShop
{
    public MileageElementContainer(MysteriousMerchantPopup hall)
        : base(hall, "mileage_shop_name", new(new(0xFF1F6A58), MaterialIconKind.ShoePrint, "coast_dawn", "daedalus")) =>
        Page.Explain("mileage_shop_name_about");

    public override bool IsUnlocked => FeatureUnlockAPI.IS_UNLOCK_MILEAGE;

    public override string UnlockConditionKey() => Texts.General("mileage_unlock_requirement");

    public override string KeyHelpPopup() => "mileage_store_help";

    public override void Show()
    {
        Popup.Scene.SetCost([Item.Currency(CurrencyType.Mileage, 0)]);
        Reload(keepPlace: false);
    }

    protected override List<PackShopElementData> GetOffers() => MileageShopAPI.GetMileageData();

    protected override bool TryBuy(PackShopElementData offer, int quantity) => MileageShopAPI.TryBuy(offer.Record, quantity);
}
