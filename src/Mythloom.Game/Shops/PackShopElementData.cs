using Mythloom.Game.Config;
using Mythloom.Game.Services;

namespace Mythloom.Game.Shops;

/// <summary>An offer of the card-pack shop or the mileage shop as it stands now.</summary>
/// <param name="CurrentStack">Units that can still be bought; below 0 for no limit.</param>
public sealed record PackShopElementData(ConfigMileageShopRecord Record, int CurrentStack, CurrencyType CostType)
{
    /// <summary>The price of one unit.</summary>
    public Item Cost => Item.Currency(CostType, Record.cost);

    public bool IsSoldOut => CurrentStack == 0;

    /// <summary>The largest amount that stock and balance allow. Its price therefore fits into 32 bits.</summary>
    public int MostToBuy => Math.Min(CurrentStack < 0 ? int.MaxValue : CurrentStack, Item.GetItemAmount(Cost) / Math.Max(Record.cost, 1));

    /// <summary>Takes the price of that many units. Returns false and takes nothing for 0 or more than <see cref="MostToBuy"/>.</summary>
    internal bool TryPay(int quantity)
    {
        if (quantity < 1 || quantity > MostToBuy) return false;
        DataInventoryAPI.SubtractItem(Cost * quantity);
        return true;
    }

    /// <summary>The items for that many units. The amount in the record's reward is ignored.</summary>
    internal Item Goods(int quantity) => new(Record.reward.itemType, Record.reward.id, quantity);
}
