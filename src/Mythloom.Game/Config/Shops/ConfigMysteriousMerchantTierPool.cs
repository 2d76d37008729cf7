namespace Mythloom.Game.Config;

/// <summary>The merchant's offers, by his level.</summary>
public sealed class ConfigMysteriousMerchantTierPool : KeyedTable<ConfigMysteriousMerchantTierPoolRecord>
{
    public override string KeyCompare => nameof(ConfigMysteriousMerchantTierPoolRecord.id);
}
