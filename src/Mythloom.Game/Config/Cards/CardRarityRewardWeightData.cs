namespace Mythloom.Game.Config;

/// <summary>How often a reward is a card of this rarity.</summary>
public sealed class CardRarityRewardWeightData(CardRarity rarity, float weight) : WeightElement((int)rarity, weight)
{
    public readonly CardRarity rarity = rarity;

    /// <summary>Reads "rarity~weight".</summary>
    public static CardRarityRewardWeightData FromString(string text)
    {
        Pieces parts = new(text, '~');
        return new((CardRarity)parts.Member(0, typeof(CardRarity)), parts.Decimal(1));
    }
}

public class JsonConvertCardRewardWeight() : EntriesConverter<CardRarityRewardWeightData>(CardRarityRewardWeightData.FromString, allowsGaps: false);
