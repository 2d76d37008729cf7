namespace Mythloom.Game.Config;

/// <summary>Something the merchant can offer. Amount, price and discount are drawn for each offer.</summary>
public sealed class ConfigMysteriousMerchantPoolRecord
{
    public int id;
    public Item baseitem;
    public List<int> amounts = [];

    /// <summary>For one piece.</summary>
    public List<ItemWeight> costs = [];
    public List<float> discounts = [];
    public float weight;
}
