namespace Mythloom.Game.Config;

/// <summary>The settings that all card packs share.</summary>
public sealed class ConfigGachaCardPack : SingleDataCreator<ConfigGachaCardPack>
{
    /// <summary>0 for a plain card, anything else for one with a gem.</summary>
    public List<WeightElement> defaultCardTypeWeight = [];
    [Refers(typeof(ConfigCardModifierGem))] public List<WeightElement> gemWeightPool = [];

    /// <summary>The share of each rarity in the packs that list no cards.</summary>
    public List<CardRarityRewardWeightData> rarityWeight = [];
}
