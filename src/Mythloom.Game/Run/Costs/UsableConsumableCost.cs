using Mythloom.Game.Config;

namespace Mythloom.Game.Run;

/// <summary>A price in usable items, taken from one of the run's two inventories.</summary>
/// <param name="isShowCurrentStack">Also shows how many the player has.</param>
public sealed class UsableConsumableCost(UsableConsumableItemType type, int amount, bool isFromCarryInventory, bool isShowCurrentStack) : ICostUIDriven
{
    int Held => WorldInformation.GetStackUsableItem(type, isFromCarryInventory);

    public Item GetCost() => Item.Free;

    public bool IsActive() => true;

    public bool IsEnoughCurrency() => IsEnoughCurrency(Held);

    public bool IsEnoughCurrency(int having) => having >= amount;

    public Artwork? GetCurrencyIcon() => ResourceLoader.instance.GetConsumableItemSprite(type);

    public string GetCostString() => GetCostString(Held);

    public string GetCostString(int having) => isShowCurrentStack ? $"x{amount}/</color>{having}" : $"{amount}";
}
