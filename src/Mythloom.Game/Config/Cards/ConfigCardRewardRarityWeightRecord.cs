namespace Mythloom.Game.Config;

/// <summary>How rare the cards offered from a stage on are.</summary>
public sealed class ConfigCardRewardRarityWeightRecord
{
    public int id;

    /// <summary>The first stage it counts for.</summary>
    public int stageRange;
    public List<CardRarityRewardWeightData> cardRarityRewardData = [];
}
