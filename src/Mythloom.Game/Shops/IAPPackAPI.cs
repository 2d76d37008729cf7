using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Shops;

/// <summary>Sells the packs of the catalogue that have a price and a stock for a period.</summary>
public static class IAPPackAPI
{
    public static List<IAPRecord> EnergyPacks => StartingWith("energy_pack_");

    public static int StockLeft(IAPRecord pack) => Math.Max(pack.maxStack - DataAPIController.GetPackageBought(pack.iapLimitType, pack.productID), 0);

    /// <summary>Returns false and changes nothing if the pack is sold out or too expensive.</summary>
    public static bool TryBuy(IAPRecord pack)
    {
        if (StockLeft(pack) < 1 || !Prices.TryPay(pack.ingameItemPrice)) return false;
        DataAPIController.AddPackageBought(pack.iapLimitType, pack.productID);
        RewardGiver.Give(pack.rewardItems);
        return true;
    }

    internal static List<IAPRecord> StartingWith(string prefix) =>
        [.. ConfigController.ConfigIAP.Records.Where(pack => pack.productID.StartsWith(prefix, StringComparison.Ordinal)).OrderBy(static pack => pack.id)];
}
