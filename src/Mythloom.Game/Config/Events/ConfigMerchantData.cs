namespace Mythloom.Game.Config;

/// <summary>What the merchants of a run offer.</summary>
public sealed class ConfigMerchantData : SingleDataCreator<ConfigMerchantData>
{
    /// <summary>How many cards.</summary>
    public int number;
    public List<ConsumableItemMerchantShop> consumableItems = [];
}
