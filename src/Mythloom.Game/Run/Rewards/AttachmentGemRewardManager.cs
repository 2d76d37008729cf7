using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Run;

/// <summary>
/// Chooses the gems that a run gives: those of the run's classes, and those for all classes. A gem that no card of the deck can take is only given if
/// there is no other of its rarity. Gem 0 means none.
/// </summary>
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

    static int Stage => DataAPIController.GetData<int>(DataPath.CURRENT_STAGE_ADVENTURE_DATA);

    static ConfigAttachmentGemRewardRecord Weights => ConfigController.ConfigAttachmentGemReward.GetRecordByStage(Stage);

    public PlayerConsumableItem GetReward(EnemyTier tier, int quantity) => PlayerConsumableItem.AttachmentGem(Draw(Weights.GetData(tier), tier), quantity);

    [UnusedByGame]
    public PlayerConsumableItem GetReward(int amount) => PlayerConsumableItem.AttachmentGem(Draw(Weights.defaultRewardData), amount);

    public PlayerConsumableItem GetRewardWithRarityCondition(int amount, ItemRarity rarity)
    {
        int gem = ConfigController.ConfigCardModifierGem.GetRandomCardReward(UsefulAmong(listReward.FindAll(gem => gem.rarity >= rarity)));
        Report(gem, null, $"{rarity} or rarer");
        return PlayerConsumableItem.AttachmentGem(gem, amount);
    }

    /// <summary>The gem that a table promises. If no card of the deck can take it, another of its rarity.</summary>
    public PlayerConsumableItem GetPromised(int gem, int quantity)
    {
        bool isUseless = GemService.CardsFor([gem]).Count == 0;
        if (isUseless && ConfigController.ConfigCardModifierGem.GetRecordByKeySearch(gem) is { rarity: var rarity }) gem = Draw(rarity);
        return PlayerConsumableItem.AttachmentGem(gem, quantity);
    }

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

    static List<ConfigCardModifierGemRecord> UsefulAmong(List<ConfigCardModifierGemRecord> gems) =>
        gems.FindAll(static gem => GemService.CardsFor([gem.id]).Count > 0) is { Count: > 0 } useful ? useful : gems;

    static void Report(int gem, EnemyTier? tier, string rarity) => RewardLog.Add(Stage, tier, "gems of the classes", rarity, gem > 0 ? $"gem {gem}" : null);

    int Draw(List<GemRarityRewardWeightData> weights, EnemyTier? tier = null) =>
        Draw((ItemRarity)RandomFromWeight<int>.GetRandomIndexFromListRate(weights), tier);

    int Draw(ItemRarity rarity, EnemyTier? tier = null)
    {
        var gems = UsefulAmong(listReward.FindAll(gem => gem.rarity == rarity));
        int gem = Math.Max(ConfigController.ConfigCardModifierGem.GetRandomCardReward(rarity, gems), 0);
        Report(gem, tier, $"{rarity}");
        return gem;
    }
}
