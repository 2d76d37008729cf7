namespace Mythloom.Game.Config;

/// <summary>A card pack.</summary>
public sealed class ConfigCardPackDataRecord
{
    public int id;
    public CardPackType packType;

    /// <summary>Card numbers. Empty in the table for all cards of the pack's class or colour; <see cref="ConfigCardPackData.Init"/> then lists them.</summary>
    [Refers(typeof(ConfigCardData))] public List<WeightElement> cardWeightPool = [];

    /// <summary>0 for a plain card, anything else for one with a gem. Empty for the weights that all packs share.</summary>
    public List<WeightElement> specialCardTypeWeight = [];

    /// <summary>The pool after <see cref="pityCount"/> draws. These cards have no gem. Filled together with <see cref="cardWeightPool"/>.</summary>
    [Refers(typeof(ConfigCardData))] public List<WeightElement> pityCards = [];
    public int pityCount;

    /// <summary>The share of each card rarity, from common to legendary.</summary>
    public float[] GetRate(ConfigCardData cards)
    {
        float total = cardWeightPool.Sum();
        float Share(CardRarity rarity) => cardWeightPool.Where(card => cards.GetCardRarity(new(card.id, 0)) == rarity).Sum(card => card.weight) / total;
        return [.. Enum.GetValues<CardRarity>().Select(Share)];
    }
}
