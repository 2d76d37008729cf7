using Mythloom.Game.Config;
using Mythloom.Game.Debugging;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Save;
using static Mythloom.Game.Modes.AutoModeDataAPI;
using static Mythloom.Game.Save.AutoRunState;

namespace Mythloom.Tests.Modes;

public sealed class ExpeditionTests : IDisposable
{
    readonly SavedGame _game = new();

    public ExpeditionTests()
    {
        foreach (var (hero, stage) in ((int, int)[])[(19, 180), (17, 300), (18, 300)]) DebugController.ChangeCharacterHI(hero, stage);
        DataAPIController.SetData(AutoModeData.MIN_SLOT, DataPath.AUTO_MODE_CURRENT_AVAILABLE_SLOT);
        DataStaminaAPI.WithdrawStamina();
    }

    static int Cost => DifficultyOf(5).staminaRequired;

    static int Energy
    {
        get => DataAPIController.GetData<int>(DataPath.DIC_CURRENCY_DATA, CurrencyType.Energy);
        set => DataAPIController.SetData(value, DataPath.DIC_CURRENCY_DATA, CurrencyType.Energy);
    }

    static IEnumerable<AutoRunState> States => Data.runs.Select(run => run.IsFinished ? FINISHED : run.state);

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(59, new[] { ONGOING, INQUEUE, INQUEUE }, 1, 121)]
    [InlineData(150, new[] { FINISHED, FINISHED, ONGOING }, 30, 30)]
    [InlineData(365 * 24 * 60, new[] { FINISHED, FINISHED, FINISHED }, 0, 0)]
    [InlineData(-365 * 24 * 60, new[] { ONGOING, INQUEUE, INQUEUE }, 60, 180)]
    public void The_queue_goes_on_while_the_game_is_closed(int minutesAway, AutoRunState[] states, int toNext, int toFinish)
    {
        SendAll();
        Pass(minutesAway);
        Restart();
        Assert.Equal(states, States);
        Assert.Equal((toNext, toFinish), (Minutes(SecondsToNext), Minutes(SecondsToFinish)));

        var results = Data.runs.ConvertAll(run => run.state);
        Restart();
        Assert.Equal(results, Data.runs.Select(run => run.state));
    }

    [Fact]
    public void A_plan_costs_nothing_until_it_is_confirmed_stops_where_energy_ends_and_is_paid_once()
    {
        Energy = 2 * Cost + 1;
        Assert.True(TryAutoFillSlot(out var plan));
        Assert.Equal((0, 2 * Cost + 1, 2 * Cost), (Data.runs.Count, Energy, plan.Cost));
        ApplyFillState(plan.Record);
        Assert.Equal(NoStamina, TryAutoFillSlot(out _).message);
        Assert.Equal(new(false, null), TryManualFill(19, 3, out _));

        Energy = 100;
        ApplyFillState(plan.Record);
        Assert.Equal(NotAvailable, TryManualFill(17, 5, out _).message);
        Assert.Equal([(17, 5), (18, 5)], Data.runs.Select(run => (run.idCharacter, run.diffLevel)));
        Assert.Equal(100, Energy);
    }

    [Fact]
    public void Six_slots_are_open_from_the_start_and_no_more_heroes_leave()
    {
        foreach (int hero in (int[])[22, 25, 27, 28])
        {
            DebugController.AddCharacter(hero);
            DebugController.ChangeCharacterHI(hero, 60);
        }
        SendAll();
        Assert.Equal((6, Full, OutOfSlots), (Data.runs.Count, TryAutoFillSlot(out _).message, TryManualFill(28, 1, out _).message));
    }

    [Theory]
    [InlineData(0, 60, 120)]
    [InlineData(1, 20, 80)]
    public void A_hero_who_is_called_back_returns_energy_and_booster_and_makes_room(int index, int toNext, int toFinish)
    {
        SendAll();
        DataInventoryAPI.AddItems([Item.AutoModeItem(1, 1), Item.AutoModeItem(2, 1)]);
        Assert.True(TryApplyItem(1, index, out _));
        Assert.False(TryApplyItem(2, index, out _));
        Assert.False(TryChangeItem(3, index));
        Assert.True(TryChangeItem(2, index));
        Assert.Equal([Item.AutoModeItem(1, 1)], OwnedBoosters());

        Pass(40);
        int energy = Energy;
        Assert.True(TryAbandonRun(index, out _, out _));
        Assert.Equal([ONGOING, INQUEUE], States);
        Assert.Equal(energy + Cost, Energy);
        Assert.Equal(2, OwnedBoosters().Count);
        Assert.Equal(toNext, Minutes(SecondsToNext));
        Assert.Equal(toFinish, Minutes(SecondsToFinish));
    }

    [Fact]
    public void A_finished_run_is_paid_once_and_can_no_longer_be_changed()
    {
        TryManualFill(17, 5, out _);
        DataInventoryAPI.AddItem(Item.AutoModeItem(1, 1));
        Assert.False(TryClaimReward(0, out _, out _, out _));
        Pass(61);
        Assert.False(TryChangeItem(1, 0) || TryAbandonRun(0, out _, out _));

        var gold = Item.Currency(CurrencyType.Gold, 0);
        int before = Item.GetItemAmount(gold);
        Assert.True(TryClaimReward(0, out var reward, out _, out _));
        Restart();
        Assert.False(TryClaimReward(0, out _, out _, out _));
        Assert.Equal(before + reward.Single(item => (item.itemType, item.id) == (gold.itemType, gold.id)).amount, Item.GetItemAmount(gold));
    }

    [Fact]
    public void The_chance_that_is_shown_is_the_one_that_is_rolled()
    {
        // Two heroes have cleared difficulty 5. Difficulty 3 was cleared by one, and is two levels and one group lower.
        Assert.Equal(DifficultyOf(5).autoModeSuccessRate + .04, GetSuccessRate(5), 4);
        Assert.Equal(Math.Min(DifficultyOf(3).autoModeSuccessRate + .02 + .2, 1), GetSuccessRate(3), 4);
        Assert.Equal(default, GetBonusRate(4));

        const int trips = 1500;
        int won = 0;
        for (int i = 0; i < trips; i++)
        {
            AutoModeData data = new() { nextQueueTime = TimerUtility.GetNow(), runs = [new(17, 5, ONGOING, itemIDUsed: 1)] };
            DataAPIController.SetData(data, DataPath.AUTO_MODE_DATA);
            CheckState();
            if (Data.runs[0].state == SUCCESS) won++;
        }
        Assert.Equal(DifficultyOf(5).autoModeSuccessRate + .04 + .1, GetSuccessRate(5, 1), 4);
        Assert.Equal(GetSuccessRate(5, 1), (double)won / trips, .025);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(9)]
    public void A_success_brings_a_loops_money_and_heroes_and_a_failure_a_share_of_the_money(int diff)
    {
        var (won, lost) = (Trips(SUCCESS), Trips(FAILED));
        Assert.All(won, trip => Assert.Contains(trip.PoolEnemy!, ConfigCharacter.IsNotNPC));
        Assert.All(lost, trip => Assert.Null(trip.PoolEnemy));
        Assert.All(won.Concat(lost).SelectMany(trip => trip.Rewards), item =>
            Assert.True(item.amount > 0 && (item.itemType == ItemType.ClassCurrency || (CurrencyType)item.id is CurrencyType.Gold or CurrencyType.Diamonds)));
        Assert.Equal(ConfigController.ConfigAutomodeGeneral.rewardKeepWhenLose, Sum(lost, ItemType.Currency) / Sum(won, ItemType.Currency), .05);
        Assert.Equal(.15, Sum(lost, ItemType.ClassCurrency) / Sum(won, ItemType.ClassCurrency), .03);
        Assert.DoesNotContain(_game.Stage.Lines, line => line.Level >= LogLevel.Warning);

        List<(List<Item> Rewards, List<int>? PoolEnemy)> Trips(AutoRunState result) =>
            [.. Enumerable.Range(0, 40).Select(_ => AutoModeSimulation.Simulate(new(17, diff, result)))];

        static double Sum(List<(List<Item> Rewards, List<int>? PoolEnemy)> trips, ItemType type) =>
            trips.SelectMany(trip => trip.Rewards).Where(item => item.itemType == type).Sum(item => item.amount);
    }

    static void SendAll()
    {
        Assert.True(TryAutoFillSlot(out var plan));
        ApplyFillState(plan.Record);
    }

    static int Minutes(double seconds) => (int)Math.Round(seconds / 60);

    void Pass(int minutes)
    {
        _game.Stage.UtcNow += TimeSpan.FromMinutes(minutes);
        _game.Stage.Step();
    }

    void Restart()
    {
        DataAPIController.SaveIntoDeviceIfDirty();
        _game.Start();
    }
}
