using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Shops;

/// <summary>Takes prices from the player's inventory.</summary>
static class Prices
{
    public static bool CanPay(Item price) => DataAPIController.IsHavingEnoughItem(InventoryAddess.General, price);

    public static bool TryPay(Item price)
    {
        if (!CanPay(price)) return false;
        DataInventoryAPI.SubtractItem(price);
        return true;
    }
}
