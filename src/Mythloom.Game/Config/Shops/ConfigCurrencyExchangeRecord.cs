namespace Mythloom.Game.Config;

/// <summary>One currency for another.</summary>
public sealed class ConfigCurrencyExchangeRecord
{
    /// <summary>The currency that is given away.</summary>
    public int id;
    public Item fromItem;

    /// <summary>So many of the first buy so many of the second.</summary>
    public List<int> rate = [];
    public Item toItem;

    public int Left => rate[0];

    public int Right => rate[1];
}
