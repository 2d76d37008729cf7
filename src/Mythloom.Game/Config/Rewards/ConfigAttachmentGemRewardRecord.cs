namespace Mythloom.Game.Config;

/// <summary>The gems that rewards carry from a stage on.</summary>
public sealed class ConfigAttachmentGemRewardRecord
{
    public int id;
    public int stageRange;

    /// <summary>For rewards that no enemy gives.</summary>
    public List<GemRarityRewardWeightData> defaultRewardData = [];
    public List<GemRarityRewardWeightData> monsterRewardData = [];
    public List<GemRarityRewardWeightData> eliteMonsterRewardData = [];
    public List<GemRarityRewardWeightData> bossWeigthRewardData = [];

    public List<GemRarityRewardWeightData> GetData(EnemyTier tier) => tier.Choose(monsterRewardData, eliteMonsterRewardData, bossWeigthRewardData);
}
