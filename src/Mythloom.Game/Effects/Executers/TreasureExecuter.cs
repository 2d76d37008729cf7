using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

/// <summary>Adds an item to the battle's reward; some items are limited per run. Parameters: item type, item, amount.</summary>
public sealed class InsertTreasureExecuterType : Executer
{
    const string RewardItems = "/listItemRewards";

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        var type = (ItemType)Whole(0);
        int id = Whole(1), amount = Whole(2);
        if (type == ItemType.ConsumableItem && (UsableConsumableItemType)id is UsableConsumableItemType.GoldenFur or UsableConsumableItemType.SoulEssence)
        {
            amount = Count((UsableConsumableItemType)id, amount);
            if (amount < 1) return;
        }
        string path = DataPath.COMBAT_REWARD + RewardItems;
        List<Item> rewards = [.. DataAPIController.GetData<List<Item>>(path) ?? [], new(type, id, amount)];
        DataAPIController.SetData(rewards, path);
    }

    /// <summary>How many may still be given in this run. Counts them as given.</summary>
    static int Count(UsableConsumableItemType type, int amount)
    {
        string key = BattleHost.Run.GetUniqueKey(type);
        if (key.Length == 0) return amount;
        int given = (int)DataAPIController.GetData<float>(DataPath.WORLD_INFO_CACHE_DATA, key);
        int allowed = Math.Min(amount, BattleHost.Run.GetMaxUsabbleItemStackGainableByEffect(key) - given);
        if (allowed >= 1) DataAPIController.SetData((float)(given + allowed), DataPath.WORLD_INFO_CACHE_DATA, key);
        return allowed;
    }
}
