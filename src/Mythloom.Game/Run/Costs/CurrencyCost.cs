using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>An amount of a currency, out of the run's purse or the player's.</summary>
public sealed class CurrencyCost(Item cost, InventoryAddess address = InventoryAddess.Adventure) : ICostUIDriven
{
    public static readonly CurrencyCost Free = new(Item.Free);

    public Item GetCost() => cost;

    public bool IsActive() => cost != Item.Free;

    public bool IsEnoughCurrency() => !IsActive() || DataAPIController.IsHavingEnoughItem(address, cost);

    public Artwork? GetCurrencyIcon() => ResourceLoader.instance.GetCurrencySprite((CurrencyType)cost.id);

    public string GetCostString() => IsActive() ? $"{cost.amount}" : "";
}
