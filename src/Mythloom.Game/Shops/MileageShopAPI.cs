using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Shops;

/// <summary>Sells selected items for mileage. Purchase limits are permanent; shards are sold only while their hero can use them.</summary>
public static class MileageShopAPI
{
    const string Bought = $"{DataPath.MILEAGE_STACK_DATA}/{nameof(MileageStackData.stacks)}";

    /// <summary>Sorted by id, with sold-out offers last.</summary>
    public static List<PackShopElementData> GetMileageData() =>
        [.. ConfigController.ConfigMileageShop.Records.Select(OfferOf).OrderBy(static offer => offer.IsSoldOut).ThenBy(static offer => offer.Record.id)];

    /// <summary>Returns false and changes nothing for an amount of 0, or more than stock and balance allow.</summary>
    public static bool TryBuy(ConfigMileageShopRecord record, int quantity)
    {
        var offer = OfferOf(record);
        if (!offer.TryPay(quantity)) return false;
        if (record.amount > 0) DataAPIController.ChangeAmountIntData(quantity, Bought, record.id, isClampZero: true);
        // Heroes are given one by one, because each is converted separately if it is a duplicate.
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
