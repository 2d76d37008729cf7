using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Shops;

/// <summary>The Secret Library: eight stacks of class books a day, for the coins of their class or for feathers.</summary>
public static class ClassShopAPI
{
    /// <summary>Each book after the first multiplies the price of a stack by this.</summary>
    const float BulkFactor = .95f;

    /// <summary>A Spider Coin if the player has one, otherwise diamonds.</summary>
    public static Item RefreshCost =>
        Prices.CanPay(GameConfig.RefreshClassShopCostByCoin) ? GameConfig.RefreshClassShopCostByCoin : GameConfig.RefreshClassShopCostByDiamond;

    /// <summary>Generated on the first call of the day and saved, so that every screen shows the same offers.</summary>
    public static List<MysteriousClassShopData> GetOffers() => Stored() is [_, ..] offers ? offers : DataInventoryAPI.RefreshClassShop();

    public static Item GoodsOf(MysteriousClassShopData offer) => Item.ClassShard(offer.idClass, offer.stack);

    public static Item PriceOf(MysteriousClassShopData offer)
    {
        var record = ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(offer.idClass)!;
        return offer.isFeatherNeeded
            ? Item.Currency(CurrencyType.PhoenixFeather, GetStackCost(offer.stack, record.featherPrice))
            : Item.ClassCurrency(offer.idClass, GetStackCost(offer.stack, record.price));
    }

    /// <summary>Calculated with single precision; halves are rounded to the even number.</summary>
    public static int GetStackCost(int amount, int unitPrice) => (int)MathF.Round(MathF.Pow(BulkFactor, amount - 1) * (amount * unitPrice));

    /// <summary>Returns false and changes nothing if the offer is sold or too expensive.</summary>
    public static bool TryBuy(int index)
    {
        var offers = GetOffers();
        if (offers[index].isBought || !Prices.TryPay(PriceOf(offers[index]))) return false;
        offers[index].isBought = true;
        DataAPIController.SetData(offers, DataPath.MYSTERIOUS_CLASS_SHOP_DATA);
        RewardGiver.Give(GoodsOf(offers[index]));
        return true;
    }

    public static bool TryRefresh()
    {
        if (!Prices.TryPay(RefreshCost)) return false;
        DataInventoryAPI.RefreshClassShop();
        return true;
    }

    internal static void DropOffers()
    {
        if (Stored().Count > 0) DataAPIController.SetData<List<MysteriousClassShopData>>([], DataPath.MYSTERIOUS_CLASS_SHOP_DATA);
    }

    static List<MysteriousClassShopData> Stored() => DataAPIController.GetData<List<MysteriousClassShopData>?>(DataPath.MYSTERIOUS_CLASS_SHOP_DATA) ?? [];
}
