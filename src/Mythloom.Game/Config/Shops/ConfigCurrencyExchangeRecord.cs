namespace Mythloom.Game.Config;

/// <summary>An exchange rate between two currencies.</summary>
public sealed class ConfigCurrencyExchangeRecord
{
    /// <summary>The currency that the player pays.</summary>
    public int id;
    public Item fromItem;

    /// <summary>The first number is paid, the second received.</summary>
    public List<int> rate = [];
    public Item toItem;

    public int Left => rate[0];

    public int Right => rate[1];
}
