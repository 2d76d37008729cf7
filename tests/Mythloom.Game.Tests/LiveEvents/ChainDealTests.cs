using Mythloom.Game.LiveEvents;
using Mythloom.Game.Save;
using Mythloom.Tests.Save;
using static Mythloom.Tests.Save.EventPlay;
using static Mythloom.Tests.Save.Purse;

namespace Mythloom.Tests.LiveEvents;

/// <summary>The calendars of both chain deals. The quarry's round ends on day 28.</summary>
public sealed class ChainDealTests : IDisposable
{
    static readonly DateTime Start = new(2026, 1, 3, 1, 0, 0, DateTimeKind.Utc);

    readonly SavedGame _game = new(isStarted: false);

    public ChainDealTests()
    {
        _game.StartAt(Start);
        Assert.False(ChainDealAPI.CheckChainDealEvent() || QuarryChainDealAPI.CheckOpenChainDealEvent());
        DataAPIController.SetData(true, $"{DataPath.PLAYER_INFO}/{nameof(PlayerInfo.isUnlockedDungeon)}");
        _game.StartAt(Start);
        Assert.True(ChainDealAPI.CheckChainDealEvent() && QuarryChainDealAPI.CheckOpenChainDealEvent());
    }

    public void Dispose()
    {
        _game.Dispose();
        TimerUtility.DisposeTimer();
    }

    [Fact]
    public void Packs_are_taken_in_order_once_each_and_only_with_a_pick_from_their_pool()
    {
        ChainDealAPI.ClaimPack(ChainDealAPI.Chain.Picked(1));
        ChainDealAPI.ClaimPack(ChainDealAPI.Chain.GetPack(0));
        Assert.Equal(0, ChainDealAPI.Data!.CurrentPack);
        foreach (int pack in (int[])[0, 0, 1, 2, 3, 4, 5, 5]) ChainDealAPI.ClaimPack(ChainDealAPI.Chain.Picked(pack));
        Assert.Equal((6 * 20, true), (Owned(CurrencyType.Mileage), ChainDealAPI.IsOutOfStock()));
    }

    [Theory]
    [InlineData(1, 7.1, false, 14, 15)]
    [InlineData(2, 7.1, false, 14, 0)]
    [InlineData(6, 7.1, true, 14, 0)]
    [InlineData(3, 30, true, 42, 30)]
    public void An_ended_cycle_owes_the_free_pack_that_was_next_and_the_next_one_opens_on_its_day(
        int taken, double day, bool wasClosed, int nextDay, int owed)
    {
        for (int pack = 0; pack < taken; pack++) ChainDealAPI.ClaimPack(ChainDealAPI.Chain.Picked(pack));
        int diamonds = Owned(CurrencyType.Diamonds);
        if (wasClosed) _game.StartAt(Start.AddDays(day));
        else _game.Stage.SetClock(Start.AddDays(day));
        ChainDealAPI.ClaimPack(ChainDealAPI.Chain.Picked(0));
        Assert.Equal((true, 0f, false), (ChainDealAPI.HasEnd, ChainDealAPI.GetTime(), ChainDealAPI.IsOutOfStock()));

        _game.StartAt(Start.AddDays(nextDay - .1));
        Assert.Equal(taken % 2 == 1, ChainDealAPI.HasRewardNotClaimed(out var rewards));
        Assert.Equal((taken % 2 * 3, diamonds + owed), (rewards.Count, Owned(CurrencyType.Diamonds)));
        Assert.False(ChainDealAPI.HasRewardNotClaimed(out _) || ChainDealAPI.CheckChainDealEvent());
        _game.Stage.SetClock(Start.AddDays(nextDay + .1));
        Assert.Equal((true, 0), (ChainDealAPI.CheckChainDealEvent(), ChainDealAPI.Data!.CurrentPack));
    }

    [Fact]
    public void A_clock_set_back_does_not_begin_a_chain_again()
    {
        ChainDealAPI.ClaimPack(ChainDealAPI.Chain.Picked(0));
        QuarryChainDealAPI.ClaimPack(QuarryChainDealAPI.Chain.Picked(0));
        _game.StartBackAt(Start.AddDays(-1));
        _game.Stage.SetClock(Start.AddDays(1));
        ChainDealAPI.CheckChainDealEvent();
        Assert.Equal((1, 1), (ChainDealAPI.Data!.CurrentPack, QuarryChainDealAPI.Data!.CurrentPack));
    }

    [Fact]
    public void The_quarrys_chain_begins_anew_after_three_days_but_not_in_a_battle_and_ends_with_its_round()
    {
        QuarryChainDealAPI.ClaimPack(QuarryChainDealAPI.Chain.Picked(0));
        DataAPIController.SwitchToTempData();
        _game.Stage.SetClock(Start.AddDays(3.1));
        Assert.Equal((1, false), (QuarryChainDealAPI.Data!.CurrentPack, QuarryChainDealAPI.IsFirstTimeAppear));
        DataAPIController.SwitchToMainData(false);
        Assert.True(QuarryChainDealAPI.HasRewardNotClaimed(out _));
        Assert.Equal((0, true, false), (QuarryChainDealAPI.Data!.CurrentPack, QuarryChainDealAPI.IsFirstTimeAppear, QuarryChainDealAPI.IsEndEvent));

        QuarryChainDealAPI.ClaimPack(QuarryChainDealAPI.Chain.Picked(0));
        _game.Stage.SetClock(Start.AddDays(28));
        Assert.Equal((false, true), (QuarryChainDealAPI.CheckOpenChainDealEvent(), QuarryChainDealAPI.IsEndEvent));
        Assert.True(QuarryChainDealAPI.HasRewardNotClaimed(out _));
        LimitedEventAPI.TryWithdrawEventData(out _);
        _game.StartAt(Start.AddDays(40));
        Assert.Equal((false, true, true),
            (QuarryChainDealAPI.HasRewardNotClaimed(out _), QuarryChainDealAPI.CheckOpenChainDealEvent(), QuarryChainDealAPI.IsFirstTimeAppear));
    }
}
