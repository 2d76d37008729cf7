using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>Draws gems that all share one rarity.</summary>
/// <param name="rarity">The rarities to draw from; empty for any.</param>
public sealed class TreasureRewardGenerator(List<ItemRarity> rarity, int amount = 1, TreasureType type = TreasureType.ConsumableItem)
{
    /// <summary>Equal gems are combined into one stack. Other types of treasure yield nothing.</summary>
    public List<OpenRewardData> GetTreasure()
    {
        if (type != TreasureType.ConsumableItem) return [];
        var drawn = rarity.Count > 0 ? rarity[Chance.Range(0, rarity.Count)] : (ItemRarity)Chance.Range(0, (int)ItemRarity.Legendary + 1);
        return
        [
            .. Enumerable.Range(0, amount).CountBy(_ => ConfigController.ConfigCardModifierGem.GetRandomCardReward(drawn))
                .Select(stack => new OpenRewardData(TreasureType.ConsumableItem, PlayerConsumableItem.AttachmentGem(stack.Key, stack.Value))),
        ];
    }
}
