using Mythloom.Game.Config;

namespace Mythloom.Game.Gacha;

/// <summary>The weight table of a card pack. Draws the card, whether it has a gem, and the gem; a pity card never has one.</summary>
public sealed class CardPackGachaResultWeight(ConfigCardPackDataRecord configPack, ConfigGachaCardPack configGacha) : FixedPoolWeight
{
    const int Plain = 0;

    public override bool CanRoll => configPack.cardWeightPool.Count > 0;

    List<WeightElement> CardTypes => configPack.specialCardTypeWeight.Count > 0 ? configPack.specialCardTypeWeight : configGacha.defaultCardTypeWeight;

    public int GetCardType() => Getter.GetRandomIndexFromListRate<int>(CardTypes);

    public override Item Gacha(GachaPityManager? pitySystem, out int tierIndex, out bool isPity)
    {
        (tierIndex, isPity) = (0, configPack.pityCards.Count > 0 && pitySystem?.IsPity() == true);
        int card = Getter.GetRandomIndexFromListRate<int>(isPity ? configPack.pityCards : configPack.cardWeightPool);
        int gem = !isPity && GetCardType() != Plain && GemsOf(card) is [_, ..] gems ? Getter.GetRandomIndexFromListRate<int>(gems) : 0;
        return Item.CardCollectionItem(card, gem, 1);
    }

    /// <summary>In percent, for a pull without pity.</summary>
    public float GetCardChance(int card) =>
        100 * configPack.cardWeightPool.Where(entry => entry.id == card).Sum(entry => entry.weight) / configPack.cardWeightPool.Sum(entry => entry.weight);

    /// <summary>In percent: no gem (id 0) first, then each gem that the card can have. A card that can't have gems always comes without one.</summary>
    public List<(int Gem, float Chance)> GetGemChances(int card)
    {
        var gems = GemsOf(card);
        float all = CardTypes.Sum(type => type.weight), gemWeights = gems.Sum(gem => gem.weight);
        float withGem = gems.Count == 0 || all <= 0 ? 0 : 100 * CardTypes.Where(type => type.id != Plain).Sum(type => type.weight) / all;
        return [(0, 100 - withGem), .. gems.Select(gem => (gem.id, withGem * gem.weight / gemWeights))];
    }

    List<WeightElement> GemsOf(int card)
    {
        var allowed = ConfigController.ConfigCardData.GetRecordByKeySearch(new Int2(card, 0))?.listAvailableGem ?? [];
        return configGacha.gemWeightPool.FindAll(gem => allowed.Contains(gem.id));
    }
}
