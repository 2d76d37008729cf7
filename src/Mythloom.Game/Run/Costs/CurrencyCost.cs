using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>A price in a currency, paid from the run's or the account's balance.</summary>
/// <param name="isShowCurrent">Also shows how much the player has.</param>
public sealed class CurrencyCost(Item cost, InventoryAddess address = InventoryAddess.Adventure, bool isShowCurrent = false) : ICostUIDriven
{
    public static CurrencyCost Free => new(Item.Free);

    [UnusedByGame]
    public Item Cost => cost;

    int Held => DataAPIController.GetData<int>(
        address == InventoryAddess.General ? DataPath.DIC_CURRENCY_DATA : DataPath.IN_RUN_CURRENCY_DATA, (CurrencyType)cost.id);

    [UnusedByGame]
    public void ChangeCost(Item newCost) => cost = newCost;

    public Item GetCost() => cost;

    public bool IsActive() => cost != Item.Free;

    public bool IsEnoughCurrency() => !IsActive() || DataAPIController.IsHavingEnoughItem(address, cost);

    /// <summary>Ignores the parameter and checks the save.</summary>
    public bool IsEnoughCurrency(int amount) => IsEnoughCurrency();

    public Artwork? GetCurrencyIcon() => ResourceLoader.instance.GetCurrencySprite((CurrencyType)cost.id);

    public string GetCostString() => GetCostString(isShowCurrent && IsActive() ? Held : 0);

    public string GetCostString(int amount) => !IsActive() ? "" : isShowCurrent ? $"{cost.amount}/{amount}" : $"{cost.amount}";
}
