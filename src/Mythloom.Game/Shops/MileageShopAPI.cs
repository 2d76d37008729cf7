using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Shops;

/// <summary>Sells chosen things for mileage. Limits hold for the life of the save; shards are sold as long as their hero can use them.</summary>
public static class MileageShopAPI
{
    const string Bought = $"{DataPath.MILEAGE_STACK_DATA}/{nameof(MileageStackData.stacks)}";

    /// <summary>By id, the sold-out offers last.</summary>
    public static List<PackShopElementData> GetMileageData() =>
        [.. ConfigController.ConfigMileageShop.Records.Select(OfferOf).OrderBy(static offer => offer.IsSoldOut).ThenBy(static offer => offer.Record.id)];

    /// <summary>False, and nothing changed, for no units or more than stock and balance allow.</summary>
    public static bool TryBuy(ConfigMileageShopRecord record, int quantity)
    {
        var offer = OfferOf(record);
        if (!offer.TryPay(quantity)) return false;
        if (record.amount > 0) DataAPIController.ChangeAmountIntData(quantity, Bought, record.id, isClampZero: true);
        // Heroes are converted one by one, whatever the amount of their item.
        RewardGiver.Give(record.reward.itemType == ItemType.Hero ? [.. Enumerable.Repeat(Item.Hero(record.reward.id), quantity)] : [offer.Goods(quantity)]);
        return true;
    }

    static PackShopElementData OfferOf(ConfigMileageShopRecord record) => new(record, record switch
    {
        { reward: { itemType: ItemType.Shard, id: int hero }, amount: < 1 } =>
            DataInventoryAPI.IsHeroMaxEnhanceOrHaveEnoughShardToMaxEnhance(hero) ? 0 : DataInventoryAPI.GetShardCanBuy(hero),
        { amount: < 0 } => int.MaxValue,
        _ => Math.Max(record.amount - DataAPIController.GetData<int>(Bought, record.id), 0),
    }, CurrencyType.Mileage);
}
