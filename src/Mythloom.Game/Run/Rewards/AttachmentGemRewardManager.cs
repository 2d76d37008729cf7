using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>Chooses the gems that a run gives: those of the run's classes, and those for all classes. Gem 0 means none.</summary>
public sealed class AttachmentGemRewardManager(int[] classes)
{
    /// <summary>After this many draws, repeated gems are accepted.</summary>
    const int PatientDraws = 50;

    readonly List<ConfigCardModifierGemRecord> listReward =
    [
        .. classes.Select(ConfigController.ConfigInitCardDeck.GetRecordByKeySearch).OfType<ConfigInitCardDeckRecord>().SelectMany(row => row.gemRewardPool)
            .Concat(GameConfig.instance.config.gemRewardPool).Distinct()
            .Select(ConfigController.ConfigCardModifierGem.GetRecordByKeySearch).OfType<ConfigCardModifierGemRecord>(),
    ];

    static ConfigAttachmentGemRewardRecord Weights =>
        ConfigController.ConfigAttachmentGemReward.GetRecordByStage(DataAPIController.GetData<int>(DataPath.CURRENT_STAGE_ADVENTURE_DATA));

    public PlayerConsumableItem GetReward(EnemyTier tier, int quantity) => PlayerConsumableItem.AttachmentGem(Draw(Weights.GetData(tier)), quantity);

    public PlayerConsumableItem GetReward(int amount) => PlayerConsumableItem.AttachmentGem(Draw(Weights.defaultRewardData), amount);

    public PlayerConsumableItem GetRewardWithRarityCondition(int amount, ItemRarity rarity) =>
        PlayerConsumableItem.AttachmentGem(ConfigController.ConfigCardModifierGem.GetRandomCardReward(listReward.FindAll(gem => gem.rarity >= rarity)), amount);

    /// <summary>Different gems, unless there are too few.</summary>
    public List<PlayerConsumableItem> GetUniqueAttachmentGemReward(int quantity)
    {
        List<int> gems = [];
        for (int draws = 0; gems.Count < quantity; draws++)
        {
            int gem = Draw(Weights.defaultRewardData);
            if (draws >= PatientDraws || !gems.Contains(gem)) gems.Add(gem);
        }
        return gems.ConvertAll(gem => PlayerConsumableItem.AttachmentGem(gem, 1));
    }

    int Draw(List<GemRarityRewardWeightData> weights)
    {
        var rarity = (ItemRarity)RandomFromWeight<int>.GetRandomIndexFromListRate(weights);
        return Math.Max(ConfigController.ConfigCardModifierGem.GetRandomCardReward(rarity, listReward), 0);
    }
}
