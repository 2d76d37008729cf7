using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>Generates the offer of a merchant.</summary>
static class MerchantStock
{
    static ConfigMerchantData Table => ConfigController.ConfigMerchantData;

    static RewardController Rewards => RewardController.instance!;

    public static List<MerchantShopCardData> Cards() => Rewards.GetCardRewards(Table.number).ConvertAll(id => new MerchantShopCardData { idCard = id });

    /// <summary>Two gems and two different usable items.</summary>
    public static List<MerchantShopConsumableData> Goods()
    {
        var pool = Table.consumableItems.FindAll(static entry => UsableConsumableItem.WorksInThisMode(entry.type));
        return [Gem(), Gem(), Usable(pool), Usable(pool)];
    }

    static MerchantShopConsumableData Gem() => new() { type = ConsumableItemType.AttachmentGem, idItem = Rewards.GetAttachmentGemReward(1).id };

    static MerchantShopConsumableData Usable(List<ConsumableItemMerchantShop> pool)
    {
        var entry = TakeFrom(pool);
        int amount = UtilitiesFunction.GetRandomElementOfArray(entry.amount);
        return new() { type = ConsumableItemType.UsableConsumableItem, idItem = (int)entry.type, amount = amount, price = entry.pricePerStack * amount };
    }

    static ConsumableItemMerchantShop TakeFrom(List<ConsumableItemMerchantShop> pool)
    {
        float draw = Chance.Range(0, pool.Sum(entry => entry.weight));
        foreach (var (place, entry) in pool.Index())
        {
            draw -= entry.weight;
            if (draw >= 0) continue;
            pool.RemoveAt(place);
            return entry;
        }
        return Table.consumableItems[0];
    }
}
