namespace Mythloom.Game.Config;

/// <summary>The rarity of the cards that are offered from a stage on.</summary>
public sealed class ConfigCardRewardRarityWeightRecord
{
    public int id;

    /// <summary>The first stage to which it applies.</summary>
    public int stageRange;
    public List<CardRarityRewardWeightData> cardRarityRewardData = [];
}
