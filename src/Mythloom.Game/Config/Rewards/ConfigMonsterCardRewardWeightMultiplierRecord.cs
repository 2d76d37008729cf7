namespace Mythloom.Game.Config;

/// <summary>How much the enemy improves the weights of card rewards, from a stage on.</summary>
public sealed class ConfigMonsterCardRewardWeightMultiplierRecord
{
    public int id;
    public int stageRange;
    public List<CardRarityRewardWeightData> monsterWeightMultiplierData = [];
    public List<CardRarityRewardWeightData> eliteMonsterWeightMultiplierData = [];
    public List<CardRarityRewardWeightData> bossWeightMultiplierData = [];

    public List<CardRarityRewardWeightData> GetData(EnemyTier tier) =>
        tier.Choose(monsterWeightMultiplierData, eliteMonsterWeightMultiplierData, bossWeightMultiplierData);
}
