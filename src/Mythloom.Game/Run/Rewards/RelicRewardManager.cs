using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>Draws the relics for the chests of elites.</summary>
public static class RelicRewardManager
{
    /// <summary>The relics that can be found now and that the hero lacks. In the campaign, only those of the current map and earlier ones.</summary>
    public static List<WorldItemDataSO> Pool()
    {
        int map = GameManager.CurrentGameMode == GameMode.Campaign ? DataAPIController.GetData<int>(DataPath.CAMPAIGN_MODE_MAP_ID) : int.MaxValue;
        var held = WorldInformation.instance?.GetAllWorldItemKey() ?? [];
        return [.. ConfigController.ConfigWorldItem.Records.Where(relic => relic.dropWeight > 0 && relic.firstMap <= map && !held.Contains(relic.key))];
    }

    /// <summary>Every elite leaves one, as long as there are any that the hero lacks. A relic that is used up comes as a full stack.</summary>
    public static WorldItemData? GetReward(EnemyTier tier)
    {
        if (tier != EnemyTier.EliteMonster || Pool() is not { Count: > 0 } pool) return null;
        var relic = pool[RandomFromWeight<int>.GetRandomIndexFromListRate(pool, relic => relic.dropWeight, place => place)];
        int stage = DataAPIController.GetData<int>(DataPath.CURRENT_STAGE_ADVENTURE_DATA);
        RewardLog.Add(stage, tier, $"{pool.Count} relics", "every elite", $"relic {relic.key} ({relic.rarity})");
        return new(relic.key, relic.maxStack);
    }
}
