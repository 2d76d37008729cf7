/*
 * Checks that generated dungeons are playable and repeatable, that moves open and close the right
 * rooms, and that event weights are shifted correctly. Layout tests call AddTier, which adds a
 * tier and a map under one spare id; DungeonShape then generates from a seed and looks for flaws
 * or describes the result. The added tables and the saved game are state shared with the code
 * under test, so both are disposed after each test.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Maps;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Spare;
using Mythloom.Tests.Config;
using Mythloom.Tests.Modes;
using Mythloom.Tests.Save;
using State = Mythloom.Game.Maps.Dungeon.Room.State;

namespace Mythloom.Tests.Maps;

public sealed class DungeonGeneratorTests : IDisposable
{
    const int Own = ChangedTables.NewId;

    readonly SavedGame _game = new();
    readonly ChangedTables _tables = new();

    static ConfigController.Dungeon Config => ConfigController.DungeonConfig;

    public void Dispose()
    {
        _tables.Dispose();
        _game.Dispose();
    }

    [Fact]
    public void Every_tier_gives_playable_dungeons_with_its_curses_and_banned_classes()
    {
        foreach (var tier in Config.Tier.Records)
        {
            // The seeds run from -400,000 to 383,981, so negative ones are covered too, and 100
            // dungeons must be enough to draw each map record.
            var dungeons = Enumerable.Range(0, 100).Select(seed => DungeonShape.Generate(tier.tier, seed * 7919 - 400_000)).ToList();
            Assert.Equal(Config.Map.Records.Count, dungeons.DistinctBy(dungeon => dungeon.mapRecord).Count());
            Assert.All(dungeons, dungeon =>
            {
                Assert.Null(DungeonShape.FindFlaw(dungeon));
                Assert.Equal(tier.generalCurseQuantity + tier.mapCurseQuantity, dungeon.curseIndices.Distinct().Count());
                var banned = DungeonGenerator.GetBannedClassIndices(tier, dungeon.mapRecord, dungeon.mapConfigData.seed);
                // Classes excluded by the map and ids from 1000 up do not count towards the tier's
                // number of bans.
                Assert.Equal(tier.bannedClassQuantity, banned.Except(dungeon.mapRecord.excludeBannedClassIndices).Count(id => id < 1000));
            });
        }
    }

    [Theory]
    [InlineData("8,2,1~1;2~1;3~1")]
    [InlineData("10,2,3")]
    [InlineData("5,3,1")]
    [InlineData("14,1,2~1;3~1")]
    public void No_layout_leaves_a_dead_end(string layout)
    {
        AddTier(layout, fixedEvents: "3~1");
        Assert.All(Enumerable.Range(0, 300), seed => Assert.Null(DungeonShape.FindFlaw(DungeonShape.Generate(Own, seed))));
    }

    /// <summary>Saved attempts contain only seed and coordinates, so the random numbers must be used in the same order.</summary>
    [Fact]
    public void A_seed_gives_the_same_rooms_and_links_for_ever()
    {
        AddTier("7,3,2~1;3~2");
        var dungeon = DungeonShape.Generate(Own, 20);
        Assert.Equal(DungeonShape.Describe(dungeon), DungeonShape.Describe(DungeonShape.Generate(Own, 20)));
        string shape = string.Join(' ', dungeon.Rooms.Select(room => $"{room.coordinate.x}>{string.Concat(room.children.Select(to => to.coordinate.x))}"));
        // The listing goes depth by depth: 0>10 is a room in column 0 whose children are in
        // columns 1 and 0, in that order. It shows 7 depths, the last a single room without
        // children.
        Assert.Equal("0>10 2>12 0>0 1>01 2>2 0>0 1>1 2>2 0>0 1>1 2>2 0>0 1>1 2>1 0>0 1>0 0>", shape);
    }

    [Fact]
    public void A_fixed_event_has_its_depth_alone_and_inserted_ones_take_the_first_rooms()
    {
        // The depths in the event texts count from 1, those of the rooms from 0: 5~30 fills y 4,
        // and 6~15,3 puts two events into y 5.
        AddTier("8,3,3", fixedEvents: "5~30", insertedEvents: "6~15,3");
        var dungeon = DungeonShape.Generate(Own, 3);
        var ambush = Assert.Single(dungeon.GetSortedRoomsAtDepth(4));
        Assert.Equal(new Int2(0, 4), ambush.coordinate);
        Assert.Equal(StageEventType.Ambushed, ambush.EventType);
        Assert.Equal(3, ambush.parents.Count);
        Assert.Equal(3, ambush.children.Count);
        var rooms = dungeon.GetSortedRoomsAtDepth(5);
        Assert.Equal([true, true, false], rooms.Select(room => room.eventData!.isInserted));
        Assert.Equal([StageEventType.EliteMonster, StageEventType.BlackSmith], rooms.Take(2).Select(room => room.EventType).Order());
        Assert.Null(DungeonShape.FindFlaw(dungeon));
    }

    [Fact]
    public void A_move_closes_what_can_no_longer_be_reached_and_a_stored_way_restores_it()
    {
        var dungeon = DungeonShape.Generate(1, 5);
        for (int depth = 0; depth < 4; depth++)
        {
            var room = dungeon.MoveToNewRoom(dungeon.NextRooms.Last());
            Assert.Equal(room.children.ToHashSet(), dungeon.NextRooms.ToHashSet());
            // Ahead follows the children recursively and repeats rooms where ways meet, hence the
            // sets. Only rooms that can still be reached may stay Next or Far.
            Assert.Equal(Ahead(room).ToHashSet(), dungeon.Rooms.Where(other => other.state is State.Next or State.Far).ToHashSet());
            Assert.Equal(depth, dungeon.Rooms.Count(other => other.state == State.Visited));
        }
        var again = DungeonShape.Generate(1, 5);
        // Without the coordinate at depth 1 the way has a gap, so it must be refused.
        Assert.False(again.CanReplay(dungeon.visitedLocations.Where(coordinate => coordinate.y != 1)));
        Assert.True(again.CanReplay(dungeon.visitedLocations.Reverse()));
        Assert.Equal(DungeonShape.Describe(dungeon), DungeonShape.Describe(again.SetVisitedLocations(dungeon.visitedLocations.Reverse())));

        static IEnumerable<Dungeon.Room> Ahead(Dungeon.Room room) => room.children.Concat(room.children.SelectMany(Ahead));
    }

    [Theory]
    [InlineData(0, new int[0])]
    [InlineData(2, new[] { 7, 8 })]
    [InlineData(9, new[] { 7, 8, 9, 10 })]
    public void The_spring_reveals_the_next_depths_but_never_the_boss(int sight, int[] depths)
    {
        DataPath.SetupModePath(DataPath.DungeonMode.CURRENT_RUN_DATA_ADVENTURE_DATA);
        DataAPIController.SetData(new AdventureData(), DataPath.DungeonMode.CURRENT_RUN_DATA_ADVENTURE_DATA);
        DataAPIController.SetData(sight, DataPath.STAGE_EVENT_HIDDEN_SPRING_ATTEMPT);
        var dungeon = DungeonShape.Generate(1, 5);
        while (dungeon.UpdateRevealedRooms().currentNodeCoordinate.y < 6) dungeon.MoveToNewRoom(dungeon.NextRooms.First());
        // The loop reveals before it tests the depth, so the last update happens at y 6. A sight
        // of 2 then gives 7 and 8; a sight of 9 would reach 15, but the list ends at 10, before
        // the boss.
        Assert.Equal(depths, dungeon.Rooms.Where(room => room.isReveal).Select(room => room.coordinate.y).Distinct());
    }

    [Fact]
    public void Pools_of_tier_and_map_add_up_and_a_drawn_event_hands_its_weight_on()
    {
        _tables.Add(Config.StageEventSource, new() { id = Own, data = [new(StageEventType.Monster, 2, 1, 1), new(StageEventType.Trap, 4, 1, 3)] });
        _tables.Add(Config.StageEventSource, new() { id = Own + 1, data = [new(StageEventType.Campfire, 1, 1, 1), new(StageEventType.Monster, 3, 7, 0)] });
        StageEventUnstableWeightSystem picker = new(new(1));
        picker.SetupRandomEvent(Dungeon.GetStageEventSources(Own, Own + 1));
        // Both sources are added up by type: Monster 2 + 3 = 5, Trap 4, Campfire 1.
        Assert.Equal([5, 4, 1], picker.Weights);
        picker.ChangeWeight(StageEventType.Monster);
        // Drawing Monster takes off the sum of its third numbers, 1 + 7 = 8, so 5 becomes -3. The
        // others share the 8 by their fourth numbers, 3 to 1: Trap gets 6 and Campfire 2. The
        // total stays 10.
        Assert.Equal([-3, 10, 3], picker.Weights);
        Assert.DoesNotContain(StageEventType.Monster, Enumerable.Range(0, 50).Select(_ => picker.GetRandomEventType()));
    }

    [Fact]
    public void A_crash_just_after_opening_keeps_either_the_key_or_its_dungeon()
    {
        DataInventoryAPI.AddItem(Item.DungeonKey(1, 1));
        DataAPIController.SaveIntoDeviceIfDirty();
        Assert.Equal(DungeonRefusal.None, DungeonRuns.Open(1, 1, 0));
        _game.Crash();
        // The key was stored before the opening, so a crash may undo the opening as a whole: no
        // dungeon in slot 0 goes with one key, a dungeon with none.
        Assert.Equal(DungeonRuns.At(0) is null ? 1 : 0, DataAPIController.GetData<int>(DataPath.DUNGEON_KEY_DATA, 1));
    }

    [Fact]
    public void A_chain_of_events_gives_the_borrowed_weight_back_when_it_ends()
    {
        ConfigEventDecision goOn = new() { borrowWeight = 4, listSubEventIDAndWeightFactor = [new(7, 3)] }, end = new();
        MainEvent main = new(new() { weight = 10 });
        main.OnChooseDes(goOn);
        // The choice lends 4 of the main event's 10 and leaves 6; event 7 is listed with the
        // factor 3, while event 8 is not listed and gets 0.
        Assert.Equal((3, 0, 6), (main.LayWeight(7), main.LayWeight(8), main.currentWeight));

        SubEvent first = new() { dataConfig = new() { idEvent = 7 }, dicBorrowWiehgt = { [main] = new(4, 12) }, currentWeight = 12 };
        first.OnChooseDes(goOn);
        Assert.Equal((new Int2(4, 12), 0), (first.dicBorrowWiehgt[main], first.currentWeight));
        // The second event is built on the first one's borrowings, and its choice changes the
        // entry that the first one holds.
        SubEvent second = new(first.dicBorrowWiehgt) { dataConfig = first.dataConfig, previousSubEvent = first };
        second.OnChooseDes(goOn);
        Assert.Equal((new Int2(12, 3), 6), (first.dicBorrowWiehgt[main], main.currentWeight));
        second.OnChooseDes(end);
        // Ending the chain returns 12, the 4 borrowed times the factor 3, so the main event goes
        // from 6 to 18.
        Assert.Equal(18, main.currentWeight);
    }

    /// <summary>The lobby shows the level of a curse, which is only known to the row of its first level.</summary>
    [Fact]
    public void Every_stronger_curse_of_a_dungeon_is_known_as_a_higher_level() => Assert.All(
        Config.CursePool.Records.SelectMany(pool => pool.curseIdPool).Concat(Config.Tier.Records.SelectMany(tier => tier.curseIdPool)),
        curse => Assert.Equal(curse.id % 10, ConfigMapPassive.GetCurseLevelByID(curse.id) + 1));

    [Fact]
    public void A_factory_holds_the_layout_of_a_tier()
    {
        DungeonFactory factory = new(DungeonLayout.FromString("8,2,;;2~3;1"), Tier: 1, Seed: 5);
        // Empty entries are dropped, and an entry without a weight gets 1, so ;;2~3;1 becomes
        // 2~3;1~1.
        Assert.Equal("8,2,2~3;1~1", factory.Layout.ToString());
    }

    void AddTier(string layout, string fixedEvents = "", string insertedEvents = "")
    {
        // The new tier's map pool holds only the new map, so generating with Own cannot pick
        // another. Curse pools, monsters and random events come from the first records, which
        // leaves the layout and the given events as what a test varies.
        var first = Config.Tier.Records[0];
        _tables.Add(Config.Map, new()
        {
            mapId = Own, monsterGroupIdPool = [new(1, 1)], cursePoolIdByTierRanges = Config.Map.Records[0].cursePoolIdByTierRanges,
        });
        _tables.Add(Config.Tier, new()
        {
            tier = Own, layout = DungeonLayout.FromString(layout), mapPool = [new(Own, 1)], monsterConfigs = first.monsterConfigs,
            stageEventPool = first.stageEventPool,
            fixedStageEvents = fixedEvents is "" ? [] : [FixEventData.FromString(fixedEvents)],
            insertedStageEvents = insertedEvents is "" ? [] : [InsertedStageEventData.FromString(insertedEvents)],
        });
    }
}
