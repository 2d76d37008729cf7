/*
 * Builds one list of candidate gems when created, and draws from it for the rest of the run.
 * Normal rewards first roll a rarity with the weights of the current stage, then a gem of that
 * rarity; the reward with a minimum rarity filters the list instead and ignores those weights.
 * Each draw is logged before the gem is returned as an item.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>Chooses the gems that a run gives: those of the run's classes, and those for all classes. Gem 0 means none.</summary>
public sealed class AttachmentGemRewardManager(int[] classes)
{
    /// <summary>After this many draws, repeated gems are accepted.</summary>
    const int PatientDraws = 50;

    /// <summary>
    /// OfType drops ids without a record, and Distinct keeps a gem that is in several pools from
    /// being listed twice.
    /// </summary>
    readonly List<ConfigCardModifierGemRecord> listReward =
    [
        .. classes.Select(ConfigController.ConfigInitCardDeck.GetRecordByKeySearch).OfType<ConfigInitCardDeckRecord>().SelectMany(row => row.gemRewardPool)
            .Concat(GameConfig.instance.config.gemRewardPool).Distinct()
            .Select(ConfigController.ConfigCardModifierGem.GetRecordByKeySearch).OfType<ConfigCardModifierGemRecord>(),
    ];

    static int Stage => DataAPIController.GetData<int>(DataPath.CURRENT_STAGE_ADVENTURE_DATA);

    static ConfigAttachmentGemRewardRecord Weights => ConfigController.ConfigAttachmentGemReward.GetRecordByStage(Stage);

    public PlayerConsumableItem GetReward(EnemyTier tier, int quantity) => PlayerConsumableItem.AttachmentGem(Draw(Weights.GetData(tier), tier), quantity);

    public PlayerConsumableItem GetReward(int amount) => PlayerConsumableItem.AttachmentGem(Draw(Weights.defaultRewardData), amount);

    public PlayerConsumableItem GetRewardWithRarityCondition(int amount, ItemRarity rarity)
    {
        int gem = ConfigController.ConfigCardModifierGem.GetRandomCardReward(listReward.FindAll(gem => gem.rarity >= rarity));
        Report(gem, null, $"{rarity} or rarer");
        return PlayerConsumableItem.AttachmentGem(gem, amount);
    }

    /// <summary>Different gems, unless there are too few.</summary>
    public List<PlayerConsumableItem> GetUniqueAttachmentGemReward(int quantity)
    {
        List<int> gems = [];
        for (int draws = 0; gems.Count < quantity; draws++)
        {
            int gem = Draw(Weights.defaultRewardData);
            // Bounds the loop to 50 + quantity draws. If only one gem can come up and 3 are
            // wanted, draw 0 adds it, draws 1 to 49 are discarded, and draws 50 and 51 add it
            // again. Gem 0 counts as a result too.
            if (draws >= PatientDraws || !gems.Contains(gem)) gems.Add(gem);
        }
        return gems.ConvertAll(gem => PlayerConsumableItem.AttachmentGem(gem, 1));
    }

    static void Report(int gem, EnemyTier? tier, string rarity) => RewardLog.Add(Stage, tier, "gems of the classes", rarity, gem > 0 ? $"gem {gem}" : null);

    int Draw(List<GemRarityRewardWeightData> weights, EnemyTier? tier = null)
    {
        var rarity = (ItemRarity)RandomFromWeight<int>.GetRandomIndexFromListRate(weights);
        // Turns a negative result into 0, the value for no gem, which Report logs as nothing
        // found.
        int gem = Math.Max(ConfigController.ConfigCardModifierGem.GetRandomCardReward(rarity, listReward), 0);
        Report(gem, tier, $"{rarity}");
        return gem;
    }
}
