namespace Mythloom.Game.Run;

/// <summary>A price of any kind, as displayed on a button. The caller takes the payment.</summary>
public interface ICostUIDriven
{
    /// <summary><see cref="Item.Free"/> if the price is not in currency.</summary>
    Item GetCost();

    /// <summary>False when it costs nothing.</summary>
    bool IsActive();

    bool IsEnoughCurrency();

    /// <param name="amount">The amount that the player has.</param>
    bool IsEnoughCurrency(int amount);

    Artwork? GetCurrencyIcon();

    string GetCostString();

    /// <param name="amount">The amount that the player has.</param>
    string GetCostString(int amount);
}
