using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Shops;

/// <summary>Sells card packs. The stock comes back every seven days, counted from the player's first.</summary>
public static class CardPackShopAPI
{
    /// <summary>A full stock.</summary>
    public static CardPackShopData CreateWeeklyCardPackShopData(DateTime lastRefresh) =>
        new(ConfigController.ConfigCardPackShop.Records.ToDictionary(offer => StringUtility.ToKey(offer.id), offer => offer.amount), lastRefresh);
}
