namespace Mythloom.Game.Config;

/// <summary>How likely a gem of a rarity is; none is a rarity too.</summary>
public sealed class GemRarityRewardWeightData : WeightElement
{
    public ItemRarity rarity;

    public GemRarityRewardWeightData() { }

    public GemRarityRewardWeightData(ItemRarity rarity, float weight) : base((int)rarity, weight) => this.rarity = rarity;

    public override object Clone() => new GemRarityRewardWeightData(rarity, weight);

    public override int GetValue() => (int)rarity;

    /// <summary>Reads "rarity~weight".</summary>
    public static GemRarityRewardWeightData FromString(string text)
    {
        Pieces parts = new(text, '~');
        return new((ItemRarity)parts.Member(0, typeof(ItemRarity)), parts.Decimal(1));
    }
}

/// <summary>A cell without entries means that there is never a gem.</summary>
public class JsonConvertAttachmentGemRewardWeight : CellConverter
{
    protected override object Read(string text, Type type, Action<string> report)
    {
        var weights = text.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(GemRarityRewardWeightData.FromString).ToList();
        if (weights.Count == 0) weights.Add(new(ItemRarity.None, 1));
        return weights;
    }
}
