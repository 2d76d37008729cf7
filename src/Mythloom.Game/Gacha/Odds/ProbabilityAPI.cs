using Mythloom.Game.Config;

namespace Mythloom.Game.Gacha;

/// <summary>Turns weight tables into the rows of a table of chances. Arrays by tier hold Rare, Epic and Legendary.</summary>
public static class ProbabilityAPI
{
    static readonly CharacterTier[] Tiers = [CharacterTier.Rare, CharacterTier.Epic, CharacterTier.Legendary];

    public static bool IsShowProbability(Item itemShower) => itemShower.itemType == ItemType.ClassShardSummon;

    /// <summary>Alternating hero rows and shard rows. As in a real roll, the share of a tier without entries goes to the others.</summary>
    /// <param name="rateTier">The weights of the tiers; null for a pool without tiers.</param>
    /// <param name="godRate">The share of heroes, 0 to 1.</param>
    /// <param name="shardRange">By how much the amount of shards can vary.</param>
    public static List<ProbabilityData> GetSummonProbabilityData(
        List<ItemWeight> itemWeights, float[]? rateTier, float godRate, float shardRate, int shardRange, List<Item>? lsRateUp)
    {
        return CustomMixElement(Column(ItemType.Hero, godRate), Column(ItemType.Shard, shardRate));

        List<ProbabilityData> Column(ItemType type, float share)
        {
            var entries = FilterItemByType(itemWeights, type);
            float[] totals = GetTotalWeightByTier(entries), chances = GetActualRateByTier(share, SharesOfFilledTiers(rateTier ?? totals, totals));
            List<ProbabilityData> rows =
            [
                .. from entry in entries
                let tier = Array.IndexOf(Tiers, entry.tier)
                let item = entry.itemWeight.item
                where tier >= 0 && totals[tier] > 0
                select new ProbabilityData(item, chances[tier] * entry.itemWeight.weight / totals[tier], (int)entry.tier, false,
                    shardRange == 0 || type == ItemType.Hero ? default : new(Math.Max(item.amount - shardRange, 1), item.amount + shardRange)),
            ];
            SetHighlightByIDWithType(rows, lsRateUp);
            rows.Sort(SortByRate);
            return rows;
        }
    }

    /// <summary>The shares of the tiers among the heroes of a pool.</summary>
    public static float[] GetRateTier(List<ItemWeight> weights)
    {
        float[] totals = GetTotalWeightByTier(FilterItemByType(weights, ItemType.Hero));
        return RoundShares(SharesOfFilledTiers(totals, totals));
    }

    /// <summary>The shares of the tiers among the shard rows of a table.</summary>
    public static float[] GetShardTierRate(List<ProbabilityData> rows)
    {
        float[] totals = [.. Tiers.Select(tier => rows.Where(row => row.item.itemType == ItemType.Shard && row.star == (int)tier).Sum(row => row.rate))];
        return RoundShares(SharesOfFilledTiers(totals, totals));
    }

    /// <summary>The weights of the tiers in percent. Tiers whose entries have no weight get 0.</summary>
    public static float[] SharesOfFilledTiers(float[] tierWeights, float[] entryWeights)
    {
        float[] filled = [.. entryWeights.Select((weight, i) => weight > 0 ? tierWeights.ElementAtOrDefault(i) : 0)];
        float sum = filled.Sum();
        return [.. filled.Select(weight => sum > 0 ? weight / sum * 100 : 0)];
    }

    /// <summary>Rounds to one decimal and adjusts the last share above 0 so that the sum is 100.</summary>
    public static float[] RoundShares(float[] shares)
    {
        float[] rounded = [.. shares.Select(Round)];
        if (Array.FindLastIndex(shares, share => share > 0) is >= 0 and int last) rounded[last] = Round(100 - rounded[..last].Sum());
        return rounded;
    }

    public static List<ProbabilityData> GetTreasureProbabilityData(List<ItemWeight> itemWeights, List<Item>? lsRateUp)
    {
        float sum = itemWeights.Sum(entry => entry.weight);
        var rows = itemWeights.ConvertAll(entry => new ProbabilityData(entry.item, sum > 0 ? Round(entry.weight * 100 / sum) : 0,
            range: entry.item.itemType == ItemType.Shard ? new(entry.item.amount, entry.item.amount) : default));
        SetHighlightByIDWithType(rows, lsRateUp);
        rows.Sort(SortByTreasure);
        return rows;
    }

    /// <summary>The possible contents of a summon item; empty for other items.</summary>
    public static List<ProbabilityData> GetProbabilityDataByItemSummonType(Item item) =>
        Services.ItemRules.PoolOf(item.itemType) is var (pools, content) && pools.GetRecordByKeySearch(item.id) is { } record
            ? GetTreasureProbabilityData(record.pool.ConvertAll(entry => new ItemWeight(new(content, entry.id, 1), entry.weight, 0)), record.lsHighlight)
            : [];

    /// <summary>The chance of each single amount in the range.</summary>
    public static float GetRateShardOnRange(float rateCurrentShard, Int2 range) => rateCurrentShard / (range.y - range.x + 1);

    public static List<DataCustom> FilterItemByType(List<ItemWeight> weights, ItemType type) =>
    [
        .. weights.Where(entry => entry.item.itemType == type && ConfigCharacter.IsNotNPC(entry.item.id))
            .Select(entry => new DataCustom(entry, TierOf(entry.item.id))),
    ];

    public static float[] GetTotalWeightByTier(List<DataCustom> entries) =>
        [.. Tiers.Select(tier => entries.Where(entry => entry.tier == tier).Sum(entry => entry.itemWeight.weight))];

    /// <summary>Not rounded: one decimal would show a Legendary chance of 0.12% as 0.1%.</summary>
    public static float[] GetActualRateByTier(float currentRate, float[] rateGivenByTier) => [.. rateGivenByTier.Select(share => share * currentRate)];

    /// <summary>If an item has several rows, the amount must match as well, unless the list contains the item once without an amount.</summary>
    public static void SetHighlightByIDWithType(List<ProbabilityData> rows, List<Item>? lsID)
    {
        foreach (var row in rows)
        {
            var listed = lsID?.FindAll(row.item.CompareKind) ?? [];
            bool isAlone = rows.Count(other => other.item.CompareKind(row.item)) == 1;
            row.isHighlight |= isAlone ? listed.Count > 0 : listed is [{ amount: <= 0 }] || listed.Contains(row.item);
        }
    }

    public static int SortByRate(ProbabilityData a, ProbabilityData b) =>
        FirstDifference(ByHighlight(a, b), b.star.CompareTo(a.star), ByRate(a, b), a.item.id.CompareTo(b.item.id));

    /// <summary>Order: heroes, shards, everything else.</summary>
    public static int SortByTreasure(ProbabilityData a, ProbabilityData b)
    {
        return FirstDifference(Group(a).CompareTo(Group(b)), a.item.itemType == ItemType.Shard ? 0 : ByRate(a, b), ByHighlight(a, b),
            b.item.amount.CompareTo(a.item.amount), a.item.id.CompareTo(b.item.id));

        static int Group(ProbabilityData row) => row.item.itemType switch { ItemType.Hero => 0, ItemType.Shard => 1, _ => 2 };
    }

    /// <summary>Alternates between the two lists; the shorter one is filled up with empty rows.</summary>
    public static List<ProbabilityData> CustomMixElement(IList<ProbabilityData> listT1, IList<ProbabilityData> listT2) =>
    [
        .. Enumerable.Range(0, Math.Max(listT1.Count, listT2.Count))
            .SelectMany(i => new[] { listT1.ElementAtOrDefault(i) ?? new(), listT2.ElementAtOrDefault(i) ?? new() }),
    ];

    /// <summary>0 for a hero that isn't in the tables, which can't be rolled.</summary>
    internal static CharacterTier TierOf(int hero) => ConfigController.ConfigCharacter.GetRecordByKeySearch(hero)?.tier ?? default;

    internal static float[] ByTier(List<WeightElement> weights) =>
        [.. Tiers.Select(tier => weights.Where(entry => entry.id == (int)tier).Sum(entry => entry.weight))];

    static float Round(float percent) => (float)Math.Round((decimal)percent, 1, MidpointRounding.AwayFromZero);

    static int ByHighlight(ProbabilityData a, ProbabilityData b) => b.isHighlight.CompareTo(a.isHighlight);

    static int ByRate(ProbabilityData a, ProbabilityData b) =>
        Math.Abs(a.rate - b.rate) < Math.Max(1e-6f * Math.Max(Math.Abs(a.rate), Math.Abs(b.rate)), 8 * float.Epsilon) ? 0 : b.rate.CompareTo(a.rate);

    static int FirstDifference(params int[] comparisons) => Array.Find(comparisons, static order => order != 0);

    public sealed record DataCustom(ItemWeight itemWeight, CharacterTier tier);
}
