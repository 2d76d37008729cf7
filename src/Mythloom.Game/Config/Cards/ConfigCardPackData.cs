namespace Mythloom.Game.Config;

/// <summary>The card packs.</summary>
public sealed class ConfigCardPackData : KeyedTable<ConfigCardPackDataRecord>
{
    /// <summary>Draws use whole numbers, so a rarity needs a large weight to share among its cards.</summary>
    const int WeightOfOnePercent = 1000;

    const int PacksPerColour = 100;

    public override string KeyCompare => nameof(ConfigCardPackDataRecord.id);

    /// <summary>Fills the packs that list no cards. The cards of a rarity share its weight equally, and pity gives a legendary one.</summary>
    public void Init(ConfigCardData cards, IReadOnlyList<CardRarityRewardWeightData> rarities)
    {
        List<ConfigCardDataRecord> all = [.. cards.Records.Where(card => !card.isSubCard && (card.classId > 0 || ConfigCardData.ColourOf(card.id) == 0))];
        foreach (var pack in records.Where(pack => pack.cardWeightPool.Count == 0))
        {
            var own = all.FindAll(card => IsIn(pack, card));
            var counts = own.CountBy(card => card.rarity).ToDictionary();
            var weights = rarities.ToDictionary(entry => entry.rarity,
                entry => MathF.Round(entry.weight * WeightOfOnePercent / counts.GetValueOrDefault(entry.rarity, 1)));
            pack.cardWeightPool = own.ConvertAll(card => new WeightElement(card.id.x, weights.GetValueOrDefault(card.rarity)));
            pack.pityCards = [.. own.Where(card => card.rarity == CardRarity.Legendary).Select(card => new WeightElement(card.id.x, 1))];
        }
    }

    /// <summary>By the number of a card alone, as packs name their cards.</summary>
    public CardRarity GetCardRarity(int cardId) => ConfigController.ConfigCardData.GetCardRarity(new(cardId, 0));

    /// <summary>The packs of a colour also have the colourless cards.</summary>
    static bool IsIn(ConfigCardPackDataRecord pack, ConfigCardDataRecord card) => pack.packType switch
    {
        CardPackType.Class => card.classId == pack.id,
        CardPackType.Color => ConfigCardData.ColourOf(card.id) is var colour && (colour == 0 || colour == pack.id / PacksPerColour),
        _ => true,
    };
}
