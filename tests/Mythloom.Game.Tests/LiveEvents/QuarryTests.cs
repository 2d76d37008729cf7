/*
 * Plays a digging minigame on a clock that the tests set: floors are generated or laid by hand,
 * tools break stones, a marker walks to finds, and doors lead on. Each test gets its own game,
 * started one hour into a 28-day round. Helpers such as Lay and Give prepare the state,
 * QuarryTurns makes the moves, and the static event queries read the same saved data afterwards.
 * Starting the game again shows what was stored, and moving the clock past the end shows the
 * payout and the next round.
 */
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Save;
using Mythloom.Tests.Save;
using static Mythloom.Game.Config.QuarryState;
using static Mythloom.Game.Config.QuarryTool;
using static Mythloom.Game.LiveEvents.QuarryEventAPI;
using static Mythloom.Tests.Save.Purse;
using static Mythloom.Tests.Save.QuarryFloor;

namespace Mythloom.Tests.LiveEvents;

/// <summary>The quarry's rules. Floor 1 has 5 x 5 blocks, and the marker starts on block 20, at the lower left.</summary>
public sealed class QuarryTests : IDisposable
{
    /// <summary>
    /// Each group is a row from the top and each digit a block's stiffness, 0 being open. Blocks
    /// are numbered row by row, so 15 is row 3, column 0, with stiffness 2.
    /// </summary>
    const string Solid = "33333 33333 33333 23333 01333";

    static readonly DateTime RoundEnd = new(2026, 1, 31, 0, 0, 0, DateTimeKind.Utc), RoundStart = RoundEnd.AddDays(-28).AddHours(1);

    readonly SavedGame _game = new(isStarted: false);

    public QuarryTests() => _game.StartAt(RoundStart);

    static NorseEventAPI Event => NorseEventAPI.Running(EventType.MiniGame)!;

    public void Dispose()
    {
        _game.Dispose();
        TimerUtility.DisposeTimer();
    }

    [Fact]
    public void Five_thousand_floors_hide_all_their_things_away_from_the_start_and_have_one_door()
    {
        SavedGame.StopWriting();
        for (int i = 0; i < 5000; i++)
        {
            // The remainders 0 to 24 each come up 200 times, so all three floor sizes are
            // generated often.
            Data.mapData.currentFloor = i % 25;
            NextFloor();
            Assert.Equal(CurrentFloor <= 4 ? 25 : CurrentFloor <= 19 ? 36 : 49, Blocks.Count());
            int[] things = [.. Blocks.Where(CanShowReward)];
            Assert.Equal([Tool, Tool, Tool, NextDoor, NormalChest, GoldenChest], things.Select(GetState).Order());
            Assert.Equal([To1DArrayIndex(MaxRow - 1, 0)], Blocks.Where(block => !IsCovered(block)));
            Assert.DoesNotContain(things, block => IsNeighbor8(GetCurrentBlock(), To2DArrayIndex(block)));
            // Here x is the row and y the column, so the door also stays out of the 3 x 3 blocks
            // at the lower left; on a 5 x 5 floor these are rows 2 to 4, columns 0 to 2.
            Assert.DoesNotContain(things, block => GetState(block) == NextDoor && To2DArrayIndex(block) is { y: <= 2 } door && door.x >= MaxRow - 3);
            Assert.DoesNotContain(GetBlocksByNeighbor4(GetCurrentBlock(), false, false), block => GetStiffness(block) > 2);
        }
    }

    [Theory]
    [InlineData(Tool, 23)]
    [InlineData(GoldenChest, 23)]
    [InlineData(Tool, 40)]
    public void A_floor_that_cannot_hold_its_things_still_has_its_door(QuarryState thing, int count)
    {
        for (int i = 0; i < 20; i++)
        {
            // The marker's block and its 3 neighbours take no things, which leaves 21 of 25
            // blocks. A door and 23 things make 24, so some are dropped, and the door must not be
            // among them.
            CreateMap([NextDoor, .. Enumerable.Repeat(thing, count)]);
            Assert.Single(Blocks, block => GetState(block) == NextDoor);
        }
    }

    [Theory]
    [InlineData(Pickaxe, 15, "33333 33333 33333 13333 01333")]
    [InlineData(Pickaxe, 16, null)]
    [InlineData(DiamondPickaxe, 15, "33333 33333 33333 03333 01333")]
    [InlineData(Bomb, 20, "33333 33333 33333 03333 00333")]
    [InlineData(Bomb, 21, null)]
    [InlineData(Missiles, 9, "33300 33300 33300 23333 01333")]
    [InlineData(Scan, 0, Solid)]
    [InlineData(DiscoverChest, 21, null)]
    public void A_tool_hits_its_area_and_is_paid_and_saved_together_or_is_refused_for_nothing(QuarryTool tool, int block, string? after)
    {
        // The expected layouts show each reach: a pickaxe takes 1 from block 15, a diamond pickaxe
        // clears it, a bomb clears the blocks above and beside 20, and missiles clear the 3 x 3
        // blocks around 9, cut to two columns by the right edge. A null means the tool is refused.
        Lay(Solid);
        Assert.Null(QuarryTurns.Use(tool, block));
        Give(tool);
        Assert.Equal(after != null, QuarryTurns.Use(tool, block) != null);
        // The new start makes the next check read stored data: a used tool must be gone along with
        // its stones, a refused one still owned with the floor unchanged.
        _game.StartAt(RoundStart.AddHours(1));
        Assert.Equal((after ?? Solid, after == null ? 1 : 0), (Stones, GetToolAmount(tool)));
        Assert.Equal(tool == Scan ? [0, 1, 5, 6] : [], Blocks.Where(IsBlockPreview));
    }

    [Fact]
    public void A_walk_stops_on_each_find_and_before_stone_and_nothing_is_taken_twice()
    {
        Lay("33333 33333 33333 33333 00010", (21, Tool), (22, NormalChest));
        // The first walk stops at 21 for the tool, the second at 22 for the chest, and the third
        // cannot leave 22 because block 23 still has stiffness 1. The way back over 21 yields
        // nothing more.
        Assert.Equal((Tool, 21, true), (QuarryTurns.Walk(24).State, To1DArrayIndex(), IsRewardAppears()));
        Assert.Equal(2, QuarryTurns.Walk(24).Items.Distinct().Count());
        Assert.Equal((0, 22, false), (QuarryTurns.Walk(24).Items.Count, To1DArrayIndex(), IsRewardAppears()));
        Assert.Equal((0, 20, 1), (QuarryTurns.Walk(20).Items.Count, To1DArrayIndex(), GetToolAmount(Bomb)));
        Assert.False(QuarryTurns.TryLeaveFloor());
    }

    [Fact]
    public void The_bell_leads_to_the_golden_chest_which_pays_once_and_becomes_a_door()
    {
        Lay("33333 33333 33333 33333 00333", (22, GoldenChest));
        Give(Scan);
        Give(DiamondPickaxe);
        // Scanning 18 covers the chest at 22, yet the bell stays off until the marker stands
        // beside it on 21; uncovering the chest turns it off again.
        QuarryTurns.Use(Scan, 18);
        Assert.False(QuarryTurns.IsDiscoverGoldenChest);
        QuarryTurns.Walk(21);
        Assert.True(QuarryTurns.IsDiscoverGoldenChest);
        QuarryTurns.Use(DiamondPickaxe, 22);
        Assert.False(QuarryTurns.IsDiscoverGoldenChest);
        Assert.Equal([GoldenChest, NextDoorByGoldenChest], [QuarryTurns.Walk(22).State, QuarryTurns.Walk(22).State]);
        Assert.Equal((5, false, true), (Owned(CurrencyType.Mileage), IsHasGoldenChest(), QuarryTurns.TryLeaveFloor()));

        // In the order of the chains: broken stones; chests; floors 2, 6 and 10; used tools, bell and compass.
        Assert.Equal([1, 1, 1, 1, 1, 1, 1, 0, 0, 2, 1, 1], Event.BattlePassMainQuest.Select(quest => (int)quest.Progress));
    }

    [Fact]
    public void A_rounds_pickaxes_dig_from_door_to_door_and_finish_the_chain_of_floors()
    {
        // The last pass sets the clock to 27 days after the start, still 23 hours before the round
        // ends; one more day would go past the end.
        for (int day = 1; day < 28; day++)
        {
            EventPlay.Complete(Event.BattlePassDailyQuest);
            Assert.True(Event.TryClaimAllDailyPassQuest(out _));
            Event.ClaimALlBattlePassReward();
            Assert.False(Event.ClaimALlBattlePassReward());
            while (GetToolAmount(Pickaxe) > 0) DigInRows();
            _game.Stage.SetClock(RoundStart.AddDays(day));
        }
        Assert.InRange(CurrentFloor, 10, 35);
        Assert.All(Event.BattlePassMainQuest.GetRange(6, 3), quest => Assert.True(quest.IsCompleted()));

        // Digs without knowing the hidden objects: along each row, then one row up.
        static void DigInRows()
        {
            var (row, column) = GetCurrentBlock();
            // Rows an even distance from the bottom are dug to the right, the others to the left.
            // From block 24 the column ahead would be 5, so the next block is 19, one row up.
            int ahead = column + ((MaxRow - 1 - row) % 2 == 0 ? 1 : -1);
            int next = ahead >= 0 && ahead < MaxColumn ? To1DArrayIndex(row, ahead) : To1DArrayIndex(row - 1, column);
            if (IsCovered(next)) Assert.NotNull(QuarryTurns.Use(Pickaxe, next));
            else if (QuarryTurns.Walk(next).State is NextDoor or GoldenChest) Assert.True(QuarryTurns.TryLeaveFloor());
        }
    }

    [Theory]
    [InlineData("in the menus")]
    [InlineData("in a lost battle")]
    [InlineData("three rounds ago")]
    public void A_round_that_ended_is_paid_and_the_next_start_begins_a_new_one_at_floor_1_with_the_tools_kept(string when)
    {
        NextFloor();
        Give(Bomb);
        if (when == "in a lost battle") DataAPIController.SwitchToTempData();
        if (when == "three rounds ago") _game.StartAt(RoundEnd.AddDays(85));
        else _game.Stage.SetClock(RoundEnd);
        if (when == "in a lost battle") DataAPIController.SwitchToMainData(false);
        Assert.Null(QuarryTurns.Use(Bomb, 20));

        Assert.True(LimitedEventAPI.TryWithdrawEventData(out _));
        Assert.Empty(Blocks);
        _game.StartAt(_game.Stage.UtcNow.AddHours(1));
        Assert.Equal(1, CurrentFloor);
        Assert.Equal(5, GetToolAmount(Pickaxe));
        Assert.Equal(1, GetToolAmount(Bomb));
        Assert.Equal(0, Event.Pass.Exp);
        Assert.Equal((4, 3), (Event.BattlePassDailyQuest.Count, LimitedEventAPI.CURRENT_EVENT.Keys.Count(type => NorseEventAPI.Running(type) != null)));

        // The clock is set back to the previous round.
        string stones = Stones;
        _game.StartBackAt(RoundEnd.AddDays(-2));
        Assert.Equal((false, stones), (LimitedEventAPI.TryWithdrawEventData(out _), Stones));
    }

    [Fact]
    public void A_stored_floor_of_another_size_is_made_anew()
    {
        // Floor 7 needs 36 blocks, but the stored ones are still the 25 of floor 1, so the next
        // start has to replace them.
        Data.mapData.currentFloor = 7;
        SaveMap();
        _game.StartAt(RoundStart.AddHours(1));
        Assert.Equal((7, 36), (CurrentFloor, Blocks.Count()));
    }
}
