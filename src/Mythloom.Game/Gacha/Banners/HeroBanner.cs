using Mythloom.Game.Config;

namespace Mythloom.Game.Gacha;

/// <summary>A banner from <see cref="ConfigNormalGacha"/>: heroes and shards by tier, without pity.</summary>
public abstract class HeroBanner : SummonBanner
{
    readonly int _idConfig;

    protected HeroBanner(int idConfig)
    {
        _idConfig = idConfig;
        InitConfigBanner(null);
    }

    /// <summary>The heroes that a pull can give now, the highest tier first.</summary>
    public List<int> Heroes =>
    [
        .. (Table(Wishlist)?.Reachable(Wishlist) ?? []).Where(entry => entry.item.itemType == ItemType.Hero).Select(entry => entry.item.id)
            .OrderByDescending(ProbabilityAPI.TierOf),
    ];

    protected ConfigNormalGachaRecord? Record => ConfigController.ConfigNormalGacha.GetRecordByKeySearch(_idConfig);

    /// <summary>The chances of a pull with a wishlist, calculated from the table that is used for pulls.</summary>
    public SummonOdds GetOdds(int[]? wishlist)
    {
        if (Table(wishlist) is not { config: var record } table) return new([], new float[3], 0);

        var entries = table.Reachable(wishlist);
        bool Has(ItemType kind) => entries.Exists(entry => entry.item.itemType == kind);
        float heroWeight = record.itemTypeWeight.Where(kind => kind.id == (int)ItemType.Hero).Sum(kind => kind.weight);
        float godRate = !Has(ItemType.Hero) ? 0 : !Has(ItemType.Shard) ? 1 : heroWeight / record.itemTypeWeight.Sum(kind => kind.weight);
        float[] tiers = ProbabilityAPI.ByTier(record.tierWeightPool);
        float[] heroWeights = ProbabilityAPI.GetTotalWeightByTier(ProbabilityAPI.FilterItemByType(entries, ItemType.Hero));
        var rateUp = wishlist is null ? record.lsHighlight : [.. wishlist.Select(Item.Hero)];
        return new(ProbabilityAPI.GetSummonProbabilityData(entries, tiers, godRate, 1 - godRate, record.error, rateUp),
            ProbabilityAPI.RoundShares(ProbabilityAPI.SharesOfFilledTiers(tiers, heroWeights)), godRate);
    }

    /// <summary>Prepares the manager for pulls with a wishlist.</summary>
    public void InitConfigBanner(int[]? wishlist)
    {
        if (Table(wishlist) is { } table) GachaManager.Init(table, null, table.config.x1Cost, table.config.x10Cost);
    }

    protected override void Prepare() => InitConfigBanner(Wishlist);

    protected static Item Tickets(int amount) => Item.Currency(CurrencyType.PremiumSummonTicket, amount);

    NormalGachaResultWeight? Table(int[]? wishlist)
    {
        if (Record is not { } record) return null;
        NormalGachaResultWeight table = new(record);
        table.AppendWished(wishlist ?? []);
        return table;
    }
}

/// <summary>The chances of a hero banner.</summary>
/// <param name="Tiers">The shares of Rare, Epic and Legendary heroes among all heroes, in percent.</param>
/// <param name="GodRate">The share of heroes, 0 to 1; the rest are shards.</param>
public sealed record SummonOdds(List<ProbabilityData> Rows, float[] Tiers, float GodRate);
