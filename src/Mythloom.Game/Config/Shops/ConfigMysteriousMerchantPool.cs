namespace Mythloom.Game.Config;

/// <summary>Everything the merchant can offer.</summary>
public sealed class ConfigMysteriousMerchantPool : KeyedTable<ConfigMysteriousMerchantPoolRecord>
{
    public override string KeyCompare => nameof(ConfigMysteriousMerchantPoolRecord.id);
}
