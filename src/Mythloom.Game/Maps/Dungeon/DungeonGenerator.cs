using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Maps;

/// <summary>
/// Builds a dungeon from its stored set-up and the tables, and from nothing else. Every step draws from a new generator of the same seed. The order
/// of the draws within a step must never change: saved attempts hold only the seed and the coordinates visited.
/// </summary>
public static partial class DungeonGenerator
{
    public static Dungeon Generate(DungeonMapConfigData mapConfigData)
    {
        Dungeon dungeon = new(mapConfigData);
        int[] quantities = GenerateRoomQuantityAtDepths(dungeon);
        GenerateRoutes(dungeon, quantities);
        FillRoomsUntilAtLeastQuantityAtDepth(dungeon, quantities);
        GenerateEvents(dungeon);
        GenerateRoomStates(dungeon);
        dungeon.curseIndices = GetCurseIndices(dungeon.tierRecord, dungeon.mapRecord, mapConfigData.seed);
        TrimRoomConnections(dungeon, quantities);
        return dungeon;
    }

    /// <summary>The tier's curses, then the map's, without duplicates.</summary>
    public static IReadOnlyList<int> GetCurseIndices(ConfigDungeonTierRecord tierRecord, ConfigDungeonMapRecord mapRecord, int seed)
    {
        SeededRandom random = new(seed);
        List<int> curses = [];
        Draw(tierRecord.curseIdPool, tierRecord.generalCurseQuantity);
        Draw(GetMapCursePool(mapRecord, tierRecord.tier), tierRecord.mapCurseQuantity);
        return curses;

        void Draw(List<WeightElement> pool, int count)
        {
            while (count-- > 0 && pool.FindAll(curse => !curses.Contains(curse.id)) is { Count: > 0 } left)
                curses.Add(RandomFromWeight<int>.GetRandomItemFromItemWeight(left, random));
        }
    }

    /// <summary>Root ids of classes.</summary>
    public static IReadOnlyList<int> GetBannedClassIndices(ConfigDungeonTierRecord tierRecord, ConfigDungeonMapRecord mapRecord, int seed)
    {
        var classes = ConfigController.ConfigInitCardDeck.Records.Select(row => ConfigInitCardDeckRecord.RootOf(row.id));
        return PickAtRandom(classes.Except(mapRecord.excludeBannedClassIndices), tierRecord.bannedClassQuantity, new(seed));
    }

    /// <summary>Draws an enemy, and returns it as <see cref="MonsterGenerator.DungeonMonster.Id"/> encodes it.</summary>
    public static int GetEnemyCompositeId(
        EnemyTier enemyTier, ConfigMonsterCollectionRecord monsterCollectionRecord, ConfigDungeonTierRecord tierRecord, SeededRandom random)
    {
        var (character, variant) = MonsterGenerator.GetEnemyCharacterIdWithVariant(enemyTier, monsterCollectionRecord, random);
        return new MonsterGenerator.DungeonMonster.Id(character, tierRecord.GetMonsterConfig(enemyTier).ActionTierId, variant).ToCompositeId();
    }

    /// <summary>Generates that many dungeons of a tier and logs how often each map and boss occurs.</summary>
    [Command("dungeon.test.generate")]
    public static void TestDungeonGenerating(int tier, int attempt)
    {
        var row = ConfigController.DungeonConfig.Tier.GetRecordByKeySearch(tier) ?? throw new ArgumentException($"There is no dungeon tier {tier}.");
        var made = Enumerable.Range(0, Math.Max(attempt, 0))
            .Select(_ => DungeonModeDataAPI.CreateNewMapConfigData(row, Chance.Range(0, int.MaxValue))).ToList();
        Log.Information(string.Concat(made.CountBy(map => map.mapId).Select(count => $"Map ID: {count.Key}, Amount: {count.Value}\n")));
        Log.Information(string.Concat(made.CountBy(map => map.bossMonsterId).Select(count => $"Boss ID: {count.Key}, Amount: {count.Value}\n")));
    }

    /// <summary>Up to that many of the items in random order. Uses one random number per item.</summary>
    public static List<T> PickAtRandom<T>(IEnumerable<T> items, int count, SeededRandom random) =>
        [.. items.Select(item => (Item: item, Key: random.Next(int.MaxValue))).ToList().OrderBy(entry => entry.Key).Take(count).Select(entry => entry.Item)];

    static void GenerateRoomStates(Dungeon dungeon)
    {
        foreach (var room in dungeon.Rooms) room.state = room.coordinate.y == 0 ? Dungeon.Room.State.Next : Dungeon.Room.State.Far;
    }

    /// <summary>The first range is also used for lower tiers.</summary>
    static List<WeightElement> GetMapCursePool(ConfigDungeonMapRecord mapRecord, int tier)
    {
        var ranges = mapRecord.cursePoolIdByTierRanges;
        int pool = ranges[ranges.Skip(1).TakeWhile(range => range.startingTier <= tier).Count()].cursePoolId;
        return ConfigController.DungeonConfig.CursePool.GetRecordByKeySearch(pool)!.curseIdPool;
    }

    static SeededRandom NewRandom(Dungeon dungeon) => new(dungeon.mapConfigData.seed);
}
