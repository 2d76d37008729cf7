namespace Mythloom.Game.Config;

/// <summary>How often a reward is a card of this rarity.</summary>
public sealed class CardRarityRewardWeightData(CardRarity rarity, float weight) : WeightElement((int)rarity, weight)
{
    public readonly CardRarity rarity = rarity;

    /// <summary>Reads "rarity~weight".</summary>
    public static CardRarityRewardWeightData FromString(string text)
    {
        string[] parts = text.Split('~');
        return new((CardRarity)int.Parse(parts[0]), float.Parse(parts[1]));
    }
}

/// <summary>Rarities with their weights, joined by ";".</summary>
public class JsonConvertCardRewardWeight : CellConverter
{
    protected override object Read(string text, Type type, Action<string> report) => text.Split(';').Select(CardRarityRewardWeightData.FromString).ToList();

    protected override string Write(object value) => throw new NotImplementedException();
}
