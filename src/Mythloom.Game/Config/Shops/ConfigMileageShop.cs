namespace Mythloom.Game.Config;

/// <summary>The mileage shop, or the shop of card packs.</summary>
public sealed class ConfigMileageShop : KeyedTable<ConfigMileageShopRecord>
{
    public override string KeyCompare => nameof(ConfigMileageShopRecord.id);
}
