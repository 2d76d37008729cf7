namespace Mythloom.Game.Config;

/// <summary>What the merchant offers at one of his levels.</summary>
public sealed class ConfigMysteriousMerchantTierPoolRecord
{
    public int id;
    [Refers(typeof(ConfigMysteriousMerchantPool))] public List<WeightElement> pool = [];
}
