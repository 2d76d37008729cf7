using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Maps;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Spare;
using static Mythloom.Tests.Save.Purse;

namespace Mythloom.Tests.Modes;

/// <summary>Whole dungeons, played without a screen.</summary>
public sealed class DungeonTests : IDisposable
{
    const int Hero = 18, Key = 1;

    readonly DungeonItinerary _way = new();
    readonly Traveller _player;

    public DungeonTests() => _player = new() { Itinerary = _way };

    DungeonGameplayMode Mode => (DungeonGameplayMode)_player.AnyMode;

    static int Keys => DataAPIController.GetData<int>(DataPath.DUNGEON_KEY_DATA, Key);

    public void Dispose()
    {
        string[] errors = [.. _player.Errors];
        _player.Dispose();
        Assert.Empty(errors);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 4)]
    [InlineData(3, 8)]
    public void A_dungeon_survives_a_crash_on_the_map_and_in_every_room(int map, int tier)
    {
        _way.Seed = DungeonItinerary.SeedOf(map, tier);
        BeginStrong(tier);
        for (int depth = 0; _player.Result is null; depth++)
        {
            string offer = _player.Offers[^1];
            _player.CrashAndReturn();
            Assert.Equal((offer, depth), (_player.Offers[^1], Mode.Dungeon.visitedLocations.Count));
            _player.Step();
            if (Traveller.IsFighting)
            {
                int enemy = DataAPIController.GetData<int>(DataPath.ENEMY_ID);
                _player.CrashAndReturn();
                // Some events have their own enemies.
                Assert.Contains(Mode.Dungeon.GetRoomAtCoordinate(Mode.Dungeon.currentNodeCoordinate).eventData!.specialID, new[] { enemy, 0 });
                Assert.Equal(enemy, DataAPIController.GetData<int>(DataPath.ENEMY_ID));
            }
            while (_player.Result is null && _player.Offer.Count == 0) _player.Step();
        }
        Assert.Equal((map, true, 0), _player.Result!.Value);
        Assert.Equal((2, 12), (DungeonRuns.At(0)!.attempt.amount, DungeonRuns.At(0)!.attempt.visitedLocations.Count));
    }

    [Fact]
    public void What_is_changed_outside_a_battle_reaches_the_slot_but_an_unfinished_turn_does_not()
    {
        BeginStrong(tier: 1);
        DataAdventureAPI.ChangeCurrency(CurrencyType.Coin, 77);
        _player.Run(.1);
        Assert.Equal(77, StoredCoins());

        _player.Step();
        Assert.True(Traveller.IsFighting);
        DataAdventureAPI.ChangeCurrency(CurrencyType.Coin, 5);
        _player.Run(.1);
        _player.LeaveAndReturn();
        Assert.Equal((77, 2), (StoredCoins(), DungeonRuns.At(0)!.attempt.amount));

        static int StoredCoins() => DungeonRuns.At(0)!.attempt.adventureData!.playerInventory.currency[StringUtility.ToKey(CurrencyType.Coin)];
    }

    [Fact]
    public void A_win_pays_its_rewards_twice_and_its_first_clear_once()
    {
        int diamonds = Owned(CurrencyType.Diamonds);
        DungeonResult[] results = [Win(slot: 0), Win(slot: 1)];
        Assert.Equal([true, false], results.Select(result => result.firstClearRewards.Items.Count > 0));
        Assert.All(results, static result => Assert.Equal(result.RoomCount, result.RoomsReached));
        Assert.Equal((diamonds + 100, 2), (Owned(CurrencyType.Diamonds), DungeonModeDataAPI.GetCurrentDungeonModeData().highestUnlockedTier));
        Assert.Equal(2, DataAPIController.GetValueCollection("clear_dungeon_"));
        Assert.Equal(DungeonRefusal.NothingToEnter, DungeonRuns.CheckStart(new(Hero, 0)));

        int spirit = Owned(CurrencyType.CardSpirit);
        Assert.Equal([true, false], new[] { DungeonRuns.ClaimBonus(results[0]), DungeonRuns.ClaimBonus(results[0]) });
        Assert.Equal(spirit + 57, Owned(CurrencyType.CardSpirit));
        Assert.Equal([true, false], new[] { DungeonRuns.Collect(results[0]), DungeonRuns.Collect(results[0]) });
        // The second result is created again, as after a restart, and its bonus is not claimed first.
        var rebuilt = DungeonResult.Cleared(1, DungeonRuns.At(1)!);
        Assert.Equal(results[1].winRewards.Items, rebuilt.winRewards.Items);
        Assert.True(DungeonRuns.Collect(rebuilt));
        Assert.Equal(spirit + 4 * 57, Owned(CurrencyType.CardSpirit));
        Assert.All(DungeonModeDataAPI.GetCurrentDungeonModeData().runs, Assert.Null);

        DungeonResult Win(int slot)
        {
            _way.Slot = slot;
            BeginStrong(tier: 1);
            DataAdventureAPI.ChangeCurrency(CurrencyType.CardSpirit, 7);
            Mode.OnWin();
            Mode.OnLose();
            _player.Run(3);
            return _player.DungeonResult!;
        }
    }

    [Fact]
    public void Lost_attempts_begin_at_the_entrance_of_the_same_dungeon_until_the_last_empties_the_slot()
    {
        List<(GameEndResult, int, int)> ends = [];
        List<string> entrances = [];
        for (int attempt = 0; attempt < 3; attempt++)
        {
            _player.Begin(map: 8, Hero, health: 1);
            entrances.Add(_player.Offers[^1]);
            _player.PlayToTheEnd();
            _player.Run(3);
            ends.Add((_player.DungeonResult!.gameResult, _player.DungeonResult.attemptQuantity, _player.DungeonResult.RoomsReached));
            Assert.False(DungeonRuns.Collect(_player.DungeonResult));
        }
        Assert.Equal([(GameEndResult.Retreat, 1, 1), (GameEndResult.Retreat, 2, 1), (GameEndResult.Lose, 3, 1)], ends);
        Assert.Single(entrances.Distinct());
        Assert.Null(DungeonRuns.At(0));
    }

    [Fact]
    public void A_refusal_costs_neither_key_nor_attempt()
    {
        DataAPIController.SetData(0, DataPath.DUNGEON_KEY_DATA, Key);
        Assert.Equal(DungeonRefusal.NoKey, DungeonRuns.Open(Key, 1, 0));
        DataInventoryAPI.AddItem(Item.DungeonKey(Key, 2));
        Assert.Equal(
            [DungeonRefusal.TierLocked, DungeonRefusal.TierLocked, DungeonRefusal.SlotTaken, DungeonRefusal.None, DungeonRefusal.SlotTaken],
            new (int Tier, int Slot)[] { (2, 0), (0, 0), (1, 3), (1, 0), (1, 0) }.Select(asked => DungeonRuns.Open(Key, asked.Tier, asked.Slot)));
        Assert.Equal(1, Keys);

        const int bull = 201;
        var banning = Enumerable.Range(1, 200).Select(seed => DungeonModeDataAPI.CreateNewDungeonModeRun(8, seed))
            .First(run => DungeonRuns.BannedClassesOf(run).Contains(bull));
        DungeonModeDataAPI.OverrideDungeonModeRun(banning, 1);
        Assert.Equal(
            [DungeonRefusal.BannedClass, DungeonRefusal.HeroNotOwned, DungeonRefusal.NothingToEnter],
            new StartRunParam[] { new(Hero, 1), new(34, 1), new(Hero, 2) }.Select(DungeonRuns.CheckStart));
        Assert.Throws<InvalidOperationException>(() => GameManager.StartDungeonMode(new(Hero, 1)));
        Assert.Equal(3, banning.attempt.amount);
    }

    [Fact]
    public void A_state_manager_keeps_the_mode_that_registers_it()
    {
        BeginStrong(tier: 1);
        var manager = Mode.Add(new DungeonStateEventManager());
        Mode.RegisterState(manager);
        Assert.Same(Mode, manager.Mode);
    }

    [Fact]
    public void An_attempt_whose_way_no_longer_exists_is_handed_back()
    {
        BeginStrong(tier: 1);
        Mode.OnExitToMainMenu();
        _player.Run(3);
        DungeonRuns.At(0)!.attempt.visitedLocations = [new(7, 0)];
        _way.Start();
        _player.Run(3);
        Assert.Empty(Mode.Dungeon.visitedLocations);
        Assert.Equal(2, DungeonRuns.At(0)!.attempt.amount);
    }

    [Fact]
    public void Deaths_door_is_gone_once_the_last_curse_is_lifted()
    {
        const int mapWithDoors = 3;
        int seed = 0;
        do seed = DungeonItinerary.SeedOf(mapWithDoors, tier: 1, seed + 1);
        while (!DungeonGenerator.Generate(
            DungeonModeDataAPI.CreateNewMapConfigData(ConfigController.DungeonConfig.Tier.GetRecordByKeySearch(1)!, seed)).Rooms.Any(IsDoor));
        _way.Seed = seed;
        BeginStrong(tier: 1);
        Assert.Contains(Mode.Dungeon.Rooms, IsDoor);
        DataAPIController.SetData<List<int>>([.. Mode.GetDiffCurseIndices()], DataPath.STAGE_EVENT_REMOVE_MONSTER_PASSIVE_ID);
        Mode.OnStageEventFinish();
        Assert.DoesNotContain(Mode.Dungeon.Rooms, IsDoor);
        _player.CrashAndReturn();
        Assert.DoesNotContain(Mode.Dungeon.Rooms, IsDoor);

        static bool IsDoor(Dungeon.Room room) => room.EventType == StageEventType.DeathDoor;
    }

    [Fact]
    public void Rooms_without_an_event_lead_on()
    {
        BeginStrong(tier: 1);
        var rooms = Mode.Dungeon.Rooms.ToLookup(room => room.coordinate.y);
        foreach (var room in rooms[0]) room.eventData = new(StageEventType.ConvertReward, 5, false);
        foreach (var room in rooms[1]) room.eventData = new(StageEventType.Skip, 0, false);
        _player.Step();
        Assert.Equal(1, DataAPIController.GetData<float>(DataPath.WORLD_INFO_CACHE_DATA, WorldInfoKey.LuckyMoney));
        _player.Step();
        Assert.All(Mode.Dungeon.NextRooms, room => Assert.Equal(2, room.coordinate.y));
        Assert.Equal(2, DataAPIController.GetData<int>(DataPath.CURRENT_STAGE_ADVENTURE_DATA));
    }

    [Theory]
    [InlineData("9~0~2,3,5", 3, 32)]
    [InlineData("9~0~0.5,0,0", 3, 5)]
    public void Rewards_of_events_grow_with_the_tier(string reward, int tier, int amount) =>
        Assert.Equal(amount, ExecutingStageEventState.GetRewardAmount(CurrencyRewardData.FromString(reward), tier));

    void BeginStrong(int tier)
    {
        _way.Equip = static run => run.attributes.soulStat[StringUtility.ToKey(StatType.PhysicalPower)] = 150;
        _player.Begin(tier, Hero);
    }
}
