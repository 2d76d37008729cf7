namespace Mythloom.Game.Config;

/// <summary>An offer of a shop with a stock.</summary>
public sealed class ConfigMileageShopRecord
{
    public int id;
    public Item reward;

    /// <summary>-1 when it never runs out.</summary>
    public int amount;
    public int cost;
}
