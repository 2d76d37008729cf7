using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>
/// Chooses the cards that a run offers: first the pool (the main class, the other classes, or the map), then the rarity, then the card. If a pool has
/// no card of that rarity, the next lower one is used.
/// </summary>
public sealed class CardRewardManager
{
    /// <summary>After this many draws without a result, the offer stays smaller.</summary>
    const int MaxMisses = 100;

    static readonly string[] PoolNames = ["cards of the main class", "cards of the other classes", "cards of the map"];

    readonly List<ConfigCardDataRecord>[] cardPool = [[], [], []];
    readonly int poolQuantity;

    /// <param name="classes">The run's classes, the main one first.</param>
    /// <param name="cardPoolId">The pool of the map's cards; 0 for none.</param>
    public CardRewardManager(int[] classes, int cardPoolId)
    {
        cardPool[0] = CardsOf(classes.Take(1));
        cardPool[1] = CardsOf(classes.Skip(1));
        poolQuantity = 1 + classes.Skip(1).Count(ConfigInitCardDeckRecord.IsValid);
        SetDataCardPool(cardPoolId);
    }

    static int Stage => DataAPIController.GetData<int>(DataPath.CURRENT_STAGE_ADVENTURE_DATA);

    static List<CardRarityRewardWeightData> Rarities => ConfigController.ConfigCardRewardRarityWeight.GetRecordByStage(Stage).cardRarityRewardData;

    public void SetDataCardPool(int cardPoolId) =>
        cardPool[2] = ConfigController.ConfigCardReward.GetRecordByKeySearch(cardPoolId) is { } map
            ? ConfigController.ConfigCardData.GetRandomCardReward(map.cardPool)
            : [];

    /// <summary>More classes offer more.</summary>
    public int GetQuantity() => poolQuantity == 2 ? 2 + (Chance.Value > 0.5f ? 1 : 0) : Math.Max(poolQuantity, 2);

    /// <summary>The offer after a battle. Stronger enemies give rarer cards.</summary>
    public List<Int2> GetRewards(EnemyTier tier) =>
        DrawDistinct(GetQuantity(), ConfigController.ConfigMonsterCardRewardWeightMultiplier.GetRecordByStage(Stage).GetData(tier), tier);

    public List<Int2> GetUniqueReward(int quantity) => DrawDistinct(quantity, []);

    /// <summary>Cards for merchants; the same card may occur several times.</summary>
    public List<Int2> GetReward(int quantity)
    {
        List<Int2> cards = [];
        for (int misses = 0; cards.Count < quantity && misses < MaxMisses;)
        {
            int pool = GetPoolIndex();
            if (Draw(pool, cardPool[pool], [], null) is { } card) cards.Add(card.id);
            else misses++;
        }
        return cards;
    }

    /// <summary>Cards of these rarities from all pools. The same card may occur several times.</summary>
    public static List<Int2> GetRewardByRarityCondition(int quantity, List<CardRarity> cardRarities)
    {
        var candidates = ConfigController.ConfigCardData.GetDrawableRecords(card => card.IsOffered && cardRarities.Contains(card.rarity), false);
        return [.. Enumerable.Range(0, quantity)
            .Select(_ => Draw("all cards", candidates, UtilitiesFunction.GetRandomElementOfList(cardRarities), null)?.id).OfType<Int2>()];
    }

    /// <summary>Different cards that meet a condition; fewer if there aren't enough.</summary>
    public static List<Int2> GetRewardByCondition(int quantity, Func<ConfigCardDataRecord, bool> condition)
    {
        var candidates = ConfigController.ConfigCardData.GetCardByCodition(card => card.IsOffered && condition(card));
        List<Int2> cards = [];
        while (cards.Count < quantity && candidates.Count > 0)
        {
            var card = ConfigCardData.GetRandomCardReward(candidates)!;
            RewardLog.Add(Stage, null, $"{candidates.Count} cards that fit", "any rarity", Describe(card));
            candidates.Remove(card);
            cards.Add(card.id);
        }
        return cards;
    }

    static List<ConfigCardDataRecord> CardsOf(IEnumerable<int> classes) =>
    [
        .. classes.Select(ConfigController.ConfigInitCardDeck.GetRecordByKeySearch).OfType<ConfigInitCardDeckRecord>()
            .SelectMany(row => ConfigController.ConfigCardData.GetRandomCardReward(row.initCardPool)).Where(card => card.IsOffered),
    ];

    static ConfigCardDataRecord? Draw(int pool, List<ConfigCardDataRecord> candidates, List<CardRarityRewardWeightData> multiplier, EnemyTier? tier) =>
        Draw(PoolNames[pool], candidates, (CardRarity)RandomFromWeight<int>.GetRandomIndexFromListRate(Rarities, multiplier), tier);

    static ConfigCardDataRecord? Draw(string pool, List<ConfigCardDataRecord> candidates, CardRarity rarity, EnemyTier? tier)
    {
        var card = ConfigCardData.GetRandomCardReward(candidates, rarity);
        if (card is not null) RewardLog.Add(Stage, tier, pool, $"{rarity}", Describe(card));
        return card;
    }

    static string Describe(ConfigCardDataRecord card) => $"card {card.id} ({card.rarity})";

    /// <summary>Different cards as long as the pools have any, then repetitions.</summary>
    List<Int2> DrawDistinct(int quantity, List<CardRarityRewardWeightData> multiplier, EnemyTier? tier = null)
    {
        List<Int2> cards = [];
        for (int misses = 0; cards.Count < quantity && misses < 2 * MaxMisses;)
        {
            int pool = GetPoolIndex();
            var candidates = misses < MaxMisses ? cardPool[pool].FindAll(card => !cards.Contains(card.id)) : cardPool[pool];
            if (Draw(pool, candidates, multiplier, tier) is { } card) cards.Add(card.id);
            else misses++;
        }
        return cards;
    }

    int GetPoolIndex()
    {
        var weights = GameConfig.instance;
        float sub = cardPool[1].Count > 0 ? weights.SubCardDropWeigthMul : 0, map = cardPool[2].Count > 0 ? weights.MapCardDropWeigthMul : 0;
        float draw = Chance.Range(0, weights.MainCardDropWeigthMul + sub + map);
        return draw <= weights.MainCardDropWeigthMul ? 0 : draw <= weights.MainCardDropWeigthMul + sub || map == 0 ? 1 : 2;
    }
}
