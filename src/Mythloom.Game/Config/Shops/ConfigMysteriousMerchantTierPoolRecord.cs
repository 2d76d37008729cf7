namespace Mythloom.Game.Config;

/// <summary>What the merchant offers at one of his levels.</summary>
public sealed class ConfigMysteriousMerchantTierPoolRecord
{
    public int id;
    public List<WeightElement> pool = [];
}
