using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>Rolls and gives the summons of endless loops and expeditions.</summary>
public static class EndlessGachaPuller
{
    /// <summary>The hero used if none was met.</summary>
    const int StandIn = 17;

    /// <summary>The heroes among these characters, highest tier first; never empty.</summary>
    public static List<int> HeroesAmong(IEnumerable<int> characters) =>
        [.. characters.Where(ConfigCharacter.IsNotNPC).DefaultIfEmpty(StandIn).OrderByDescending(TierOf)];

    public static Dictionary<CharacterTier, List<int>> GroupByCharacterTier(IEnumerable<int> pool) =>
        pool.GroupBy(TierOf).ToDictionary(group => group.Key, group => group.ToList());

    /// <summary>Each result is given before the next roll, so that a second copy of a new hero becomes shards.</summary>
    public static List<GachaResultData> Pulls(IReadOnlyList<int> pool, ConfigEndlessGachaRecord record, int time)
    {
        var groups = GroupByCharacterTier(pool);
        var weights = record.tierWeightPool.FindAll(tier => groups.ContainsKey((CharacterTier)tier.id));
        List<GachaResultData> results = [];
        for (int pull = 0; pull < time; pull++)
        {
            var heroes = weights.Count == 0 ? [.. pool] : groups[(CharacterTier)RandomFromWeight<int>.GetRandomIndexFromListRate(weights)];
            var rolled = Roll(UtilitiesFunction.GetRandomElementOfList(heroes), record);
            var granted = Item.Convert(rolled);
            DataInventoryAPI.AddItem(granted);
            results.Add(granted == rolled ? new(rolled) : new(rolled, granted));
        }
        ViewController.RefreshHeroCollection();
        return results;
    }

    /// <summary>Like <see cref="Pulls"/>, but returns the items that were given.</summary>
    public static List<Item> PullRewards(IReadOnlyList<int> pool, ConfigEndlessGachaRecord record, int time) =>
        Pulls(pool, record, time).ConvertAll(result => result.Credited);

    static Item Roll(int hero, ConfigEndlessGachaRecord record)
    {
        if (RandomFromWeight<int>.GetRandomIndexFromListRate(record.itemTypeWeight) == (int)ItemType.Hero) return Item.Hero(hero);

        int shards = GameConfig.instance.GetShardGachaByTier((int)TierOf(hero)) + Chance.Range(-record.error, record.error + 1);
        return Item.Shard(hero, Math.Max(shards, 1));
    }

    static CharacterTier TierOf(int hero) => ConfigController.ConfigCharacter.GetRecordByKeySearch(hero)!.tier;
}
