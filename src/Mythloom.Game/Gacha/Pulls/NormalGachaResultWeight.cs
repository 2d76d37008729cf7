using Mythloom.Game.Config;
using Pools = System.Collections.Generic.Dictionary<Mythloom.Game.Config.CharacterTier, System.Collections.Generic.List<Mythloom.Game.Foundation.ItemWeight>>;

namespace Mythloom.Game.Gacha;

/// <summary>The weight table of the hero banners. Draws, in this order: hero or shard, the tier, the entry and, for shards, the change of the amount.</summary>
public sealed class NormalGachaResultWeight : IGachaResultWeight
{
    readonly Pools dicHeroWeight = [], dicShardWeight = [];

    public NormalGachaResultWeight(ConfigNormalGachaRecord cf)
    {
        config = cf;
        SetupWeightByCharacterTier();
    }

    public ConfigNormalGachaRecord config { get; }

    public GachaResultGetter Getter { private get; set; } = null!;

    public bool CanRoll => config.itemTypeWeight.Count > 0 && (CanGive(dicHeroWeight) || CanGive(dicShardWeight));

    public void SetupWeightByCharacterTier()
    {
        dicHeroWeight.Clear();
        dicShardWeight.Clear();
        foreach (var entry in config.heroWeightPool) AppendHeroPool(ProbabilityAPI.TierOf(entry.item.id), entry);
        foreach (var entry in config.shardWeightPool) AppendShardPool(ProbabilityAPI.TierOf(entry.item.id), entry);
    }

    public void AppendHeroPool(CharacterTier tier, ItemWeight weight) => Append(dicHeroWeight, tier, weight);

    public void AppendShardPool(CharacterTier tier, ItemWeight weight) => Append(dicShardWeight, tier, weight);

    /// <summary>Adds wished heroes that the record lacks, with the weight of its first Legendary hero.</summary>
    public void AppendWished(int[] wishList)
    {
        var known = Entries(dicHeroWeight, CharacterTier.Legendary);
        float weight = known.FirstOrDefault()?.weight ?? WeightElement.DEFAULT_WEIGHT;
        foreach (int id in wishList.Except(known.Select(entry => entry.item.id)).Where(IsLegendary).ToArray())
            AppendHeroPool(CharacterTier.Legendary, new(Item.Hero(id), weight, 0));

        static bool IsLegendary(int id) => ProbabilityAPI.TierOf(id) == CharacterTier.Legendary;
    }

    /// <summary>The hero entries, then the shard entries, that a roll with this wishlist can give.</summary>
    public List<ItemWeight> Reachable(int[]? wishList) =>
        [.. RolledTiers.SelectMany(tier => Entries(dicHeroWeight, tier, wishList)), .. RolledTiers.SelectMany(tier => Entries(dicShardWeight, tier))];

    /// <summary>Heroes or shards; if one of them has no entries, always the other.</summary>
    public ItemType GetItemType(int[]? wishList = null) => Getter.GetRandomIndexFromListRate<ItemType>(config.itemTypeWeight) switch
    {
        ItemType.Shard when !CanGive(dicShardWeight) => ItemType.Hero,
        ItemType.Hero when !CanGive(dicHeroWeight, wishList) => ItemType.Shard,
        var kind => kind,
    };

    public CharacterTier GetTier() => Getter.GetRandomIndexFromListRate<CharacterTier>(config.tierWeightPool);

    [UnusedByGame]
    public List<ItemWeight> GetHeroWeight(out CharacterTier tier) => RollTier(dicHeroWeight, null, out tier);

    public List<ItemWeight> GetHeroWeight(int[]? wishList, out CharacterTier tier) => RollTier(dicHeroWeight, wishList, out tier);

    public List<ItemWeight> GetShardWeight() => RollTier(dicShardWeight, null, out _);

    public Item Gacha(GachaPityManager? pitySystem, out int tierIndex, out bool isPity) => Gacha(pitySystem, null, out tierIndex, out isPity);

    public Item Gacha(GachaPityManager? pitySystem, int[]? wishList, out int tierIndex, out bool isPity)
    {
        var pityPool = pitySystem?.IsPity() == true
            ? Entries(dicHeroWeight, CharacterTier.Legendary, wishList).FindAll(entry => pitySystem.PoolCondition?.Invoke(entry.item.id) ?? true)
            : null;
        isPity = pityPool is [_, ..];
        tierIndex = isPity ? (int)CharacterTier.Legendary : 0;
        if (isPity) return Getter.GetRandomItemFromListRate(pityPool!);
        if (GetItemType(wishList) != ItemType.Hero) return Getter.Spread(Getter.GetRandomItemFromListRate(GetShardWeight()), config.error);

        var heroes = GetHeroWeight(wishList, out var tier);
        tierIndex = (int)tier;
        return Getter.GetRandomItemFromListRate(heroes);
    }

    /// <summary>Random numbers are whole here, so a tier with a weight below 1 may never be drawn.</summary>
    IEnumerable<CharacterTier> RolledTiers => config.tierWeightPool.Where(static tier => tier.weight >= 1).Select(static tier => (CharacterTier)tier.id);

    static void Append(Pools pools, CharacterTier tier, ItemWeight entry)
    {
        if (!pools.TryGetValue(tier, out var entries)) pools[tier] = entries = [];
        entries.Add(entry);
    }

    static List<ItemWeight> Entries(Pools pools, CharacterTier tier, int[]? wishList = null)
    {
        var entries = pools.GetValueOrDefault(tier) ?? [];
        return wishList is null || tier != CharacterTier.Legendary ? entries : entries.FindAll(entry => wishList.Contains(entry.item.id));
    }

    bool CanGive(Pools pools, int[]? wishList = null) => RolledTiers.Any(tier => Entries(pools, tier, wishList).Count > 0);

    /// <summary>Draws tiers until one has entries. If none has, draws nothing and returns an empty list.</summary>
    List<ItemWeight> RollTier(Pools pools, int[]? wishList, out CharacterTier tier)
    {
        tier = default;
        if (!CanGive(pools, wishList)) return [];
        while (true)
            if (Entries(pools, tier = GetTier(), wishList) is [_, ..] entries) return entries;
    }
}
