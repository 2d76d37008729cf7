using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Run;

/// <summary>Draws the relics for the chests of battles.</summary>
public static class RelicRewardManager
{
    /// <summary>From this stage of a campaign map on, a hero without a relic finds one in the chest of the next battle.</summary>
    const int FirstSureStage = 3;

    static bool IsCampaign => GameManager.CurrentGameMode == GameMode.Campaign;

    /// <summary>Quest items and the burdens of stories don't count.</summary>
    static bool HasNone =>
        WorldInformation.instance?.GetAllWorldItem()
            .Any(static item => item.worldItemDataSO is { isBurden: false, worldItemType: not WorldItemType.QuestItem }) != true;

    /// <summary>
    /// The relics that can be found now, that the hero lacks, and that do something for the deck. In the campaign, only those of the current map and
    /// earlier ones.
    /// </summary>
    public static List<WorldItemDataSO> Pool()
    {
        int map = IsCampaign ? DataAPIController.GetData<int>(DataPath.CAMPAIGN_MODE_MAP_ID) : int.MaxValue;
        var held = WorldInformation.instance?.GetAllWorldItemKey() ?? [];
        HashSet<CardType> types = [CardType.All,
            .. DataAdventureAPI.Deck().SelectMany(static card => ConfigController.ConfigCardData.GetRecordByKeySearch(card.id)!.cardType)];
        return [.. ConfigController.ConfigWorldItem.Records
            .Where(relic => relic.dropWeight > 0 && relic.firstMap <= map && !held.Contains(relic.key) && types.Contains(relic.neededCard))];
    }

    /// <summary>
    /// Every elite leaves one, and in the campaign the first is certain, as long as there are any that the hero lacks. A relic that is used up comes
    /// as a full stack.
    /// </summary>
    public static WorldItemData? GetReward(EnemyTier tier)
    {
        int stage = DataAPIController.GetData<int>(DataPath.CURRENT_STAGE_ADVENTURE_DATA);
        bool isElite = tier == EnemyTier.EliteMonster;
        if (!isElite && !(tier == EnemyTier.Monster && IsCampaign && stage >= FirstSureStage && HasNone) || Pool() is not { Count: > 0 } pool) return null;
        var relic = pool[RandomFromWeight<int>.GetRandomIndexFromListRate(pool, relic => relic.dropWeight, place => place)];
        RewardLog.Add(stage, tier, $"{pool.Count} relics", isElite ? "every elite" : "the first relic", $"relic {relic.key} ({relic.rarity})");
        return new(relic.key, relic.maxStack);
    }
}
