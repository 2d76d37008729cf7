namespace Mythloom.Game.Run;

/// <summary>A price of any kind, as a button shows it. Paying is the business of whoever asks it.</summary>
public interface ICostUIDriven
{
    /// <summary><see cref="Item.Free"/> where no currency is asked.</summary>
    Item GetCost();

    /// <summary>False when it costs nothing.</summary>
    bool IsActive();

    bool IsEnoughCurrency();

    /// <param name="amount">What the player holds.</param>
    bool IsEnoughCurrency(int amount);

    Artwork? GetCurrencyIcon();

    string GetCostString();

    /// <param name="amount">What the player holds.</param>
    string GetCostString(int amount);
}
