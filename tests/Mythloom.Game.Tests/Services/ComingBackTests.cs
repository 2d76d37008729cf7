using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Services;

/// <summary>Everything that refills or expires with time, also while the game is closed.</summary>
public sealed class ComingBackTests : IDisposable
{
    const int Borrowed = 182;

    readonly SavedGame _game = new();
    readonly SmallTables _tables = new();

    public ComingBackTests()
    {
        ConfigController.ConfigPlayerStamina = new() { maxStamina = 60, timeToRefillPerStamina = 300 };
        ConfigController.ConfigEndlessFreeStamina = new() { activeCondition = [0, 1, 1], duration = 3600 };
        TimerUtility.SetupGlobalTimer();
    }

    public void Dispose()
    {
        _tables.Dispose();
        _game.Dispose();
    }

    static int Energy
    {
        get => Item.GetItemAmount(Item.Currency(CurrencyType.Energy, 0));
        set => DataAPIController.SetData(value, DataPath.DIC_CURRENCY_DATA, CurrencyType.Energy);
    }

    static int Keys => DataAPIController.GetData<int>(DataPath.DUNGEON_KEY_DATA, 1);

    /// <summary>Lets time pass as when the computer sleeps.</summary>
    void Sleep(double seconds)
    {
        _game.Stage.Minimise();
        _game.Stage.UtcNow += TimeSpan.FromSeconds(seconds);
        _game.Stage.Restore();
        _game.Stage.Step(2);
    }

    /// <summary>Lets time pass while the game is closed.</summary>
    void StayAway(double seconds)
    {
        _game.Stage.UtcNow += TimeSpan.FromSeconds(seconds);
        _game.Stage.Step();
        _game.Start();
        TimerUtility.SetupGlobalTimer();
    }

    [Fact]
    public void Energy_is_full_at_first_and_comes_back_in_whole_points()
    {
        Assert.Equal(60, DataStaminaAPI.WithdrawStamina());
        Energy = 50;
        StayAway(300 * 2.5);
        Assert.Equal(52, DataStaminaAPI.WithdrawStamina());
        Assert.Equal(150, DataStaminaAPI.TIME_TO_REFILL_ONE_STAMINA, 1f);
        Assert.Equal(150 + 300 * 7, DataStaminaAPI.TIME_TO_REFILL_FULL, 1f);
        Sleep(300 * 100);
        Assert.Equal(60, Energy);
        Energy = 75;
        Sleep(300 * 100);
        Assert.Equal(75, DataStaminaAPI.WithdrawStamina());
    }

    [Fact]
    public void A_clock_that_is_set_back_takes_no_energy_and_the_next_start_counts_from_its_date()
    {
        DataStaminaAPI.WithdrawStamina();
        Energy = 5;
        Clock.TimeScale = 0;
        _game.Stage.Step();
        _game.Stage.UtcNow -= TimeSpan.FromDays(3);
        _game.Stage.Step();
        Clock.TimeScale = 1;
        _game.Stage.Step(2);
        Assert.Equal(5, Energy);
        // Corrected, it reports days that the date of the last point has not seen.
        DataStaminaAPI.OnGameResume(3 * TimerUtility.SECOND_PER_DAY);
        Assert.Equal(5, Energy);

        // Then the clock counts as right.
        StayAway(TimerUtility.SECOND_PER_DAY);
        Assert.Equal(5, DataStaminaAPI.WithdrawStamina());
        StayAway(300 * 2);
        Assert.Equal(7, DataStaminaAPI.WithdrawStamina());
    }

    [Fact]
    public void While_energy_is_shown_each_point_comes_at_its_time()
    {
        DataStaminaAPI.WithdrawStamina();
        Energy = 50;
        StayAway(300);
        List<int> seen = [];
        DataStaminaAPI.OnAutoClaim += seen.Add;
        DataStaminaAPI.WithdrawStamina();
        _game.Stage.Run(302);
        DataStaminaAPI.OnAutoClaim -= seen.Add;
        Assert.Equal([52], seen);
    }

    [Fact]
    public void Energy_that_came_back_during_a_lost_battle_is_not_lost_with_it()
    {
        DataStaminaAPI.WithdrawStamina();
        Energy = 10;
        DataAPIController.SwitchToTempData();
        Sleep(300 * 12.5);
        Assert.Equal(22, Energy);
        DataAPIController.SwitchToMainData(false);
        Assert.Equal(22, DataStaminaAPI.WithdrawStamina());
    }

    [Fact]
    public void Energy_pays_for_a_run_only_when_there_is_enough()
    {
        Energy = 10;
        Assert.False(DataStaminaAPI.TrySpentStamina(new() { staminaRequired = 11 }));
        Assert.True(DataStaminaAPI.TrySpentStamina(new() { staminaRequired = 10 }));
        Assert.Equal(0, Energy);
    }

    [Fact]
    public void Keys_come_back_up_to_the_limit()
    {
        int limit = DungeonGenerateKeyAPI.MaxKey;
        FeatureUnlockAPI.OnUpdateEndlessHighestScore(240);
        _game.Stage.Run(1.5);
        Assert.Equal(4, Keys);
        DataInventoryAPI.SubtractItem(Item.DungeonKey(1, 2));
        StayAway(28800 * 2.5);
        Assert.Equal(4, Keys);
        Assert.Equal(14400, DungeonGenerateKeyAPI.TIME_TO_REFILL_ONE_KEY, 1f);
        Assert.Equal(14400 + 28800 * (limit - 5), DungeonGenerateKeyAPI.TIME_TO_REFILL_FULL, 1f);
        Sleep(60);
        Assert.Equal(4, Keys);
        StayAway(28800 * 50);
        Assert.Equal((limit, 0f), (Keys, DungeonGenerateKeyAPI.TIME_TO_REFILL_ONE_KEY));
    }

    [Fact]
    public void A_borrowed_passive_gets_a_charge_for_each_period_and_no_more()
    {
        int all = GameConfig.instance.config.stackWithPassive, period = GameConfig.instance.config.timerWithPassive;
        for (int i = 0; i < all; i++) DataAdditionalPassiveAPI.SubtractStack(Borrowed);
        var data = DataAdditionalPassiveAPI.CreateNewData(17);
        data.passiveData["K_17"].idPassive[0].idPassive = Borrowed;
        DataAPIController.SetData(data, DataPath.ADDITIONAL_PASSIVES_DATA);
        Assert.False(DataAdditionalPassiveAPI.IsAllowToAdventure(17));
        Assert.True(DataAdditionalPassiveAPI.IsAllowToAdventure(18));

        // The first one is refilled after one period, the second after two.
        StayAway(period + 60);
        Assert.True(DataAdditionalPassiveAPI.IsAllowToAdventure(17));
        Assert.Equal(1, DataAdditionalPassiveAPI.GetStack(Borrowed));
        StayAway(period * 1.5);
        for (int i = 0; i < 3; i++) Assert.True(DataAdditionalPassiveAPI.IsAllowToAdventure(17));
        Assert.Equal(2, DataAdditionalPassiveAPI.GetStack(Borrowed));
        StayAway(period * 20);
        Assert.Equal((all, DateTime.MinValue), (DataAdditionalPassiveAPI.GetStack(Borrowed), DataAdditionalPassiveAPI.GetTimer(Borrowed)));
    }

    [Fact]
    public void Runs_without_energy_end_on_time_whether_one_plays_or_not()
    {
        bool IsOn() => DataAPIController.IsFreeStaminaEndless();
        Assert.True(DataInventoryAPI.CanTriggerFreeStamina());
        StayAway(3500);
        Assert.True(IsOn());
        _game.Stage.Run(102);
        Assert.False(IsOn());
        Assert.True(DataInventoryAPI.CanTriggerFreeStamina());
        Sleep(3700);
        Assert.False(IsOn());
        Assert.True(DataInventoryAPI.CanTriggerFreeStamina());
        Assert.False(DataInventoryAPI.CanTriggerFreeStamina());
        DataInventoryAPI.ResetFreeStaminaDaily();
        Assert.True(DataInventoryAPI.IsShowFreeStaminaNoti());
    }

    /// <summary>The offer ends during a battle that is lost and therefore reverted.</summary>
    [Fact]
    public void A_lost_battle_brings_back_neither_free_runs_nor_old_debts()
    {
        Assert.True(DataInventoryAPI.CanTriggerFreeStamina());
        DataAPIController.SwitchToTempData();
        DataInventoryAPI.AddItem(Item.Currency(CurrencyType.Gold, 100));
        Sleep(4000);
        DataAPIController.SwitchToMainData(false);
        Assert.False(DataAPIController.IsFreeStaminaEndless());
        List<float> spent = [];
        _game.Join(QuestnAchievementController.instance.RegisterEvent(TaskType.SpentCurrency, (value, _, _) => spent.Add(value)));
        DataInventoryAPI.AddItem(Item.Currency(CurrencyType.Gold, 10));
        Assert.Empty(spent);
    }

    [Fact]
    public void Nothing_remembers_what_a_lost_battle_gave()
    {
        var (hero, tier) = ConfigController.ConfigCharacter.Records.Where(row => ConfigCharacter.IsNotNPC(row.id)).Select(row => (row.id, row.tier)).Last();
        var before = (HeroCollection.QueryDataHero(hero)!.isUnlocked, DataInventoryAPI.GetHighestGodLevelByTier(tier), Difficulty());
        DataAPIController.SwitchToTempData();
        DataInventoryAPI.AddHero(hero);
        DataInventoryAPI.CheckHighestLevelByTier(hero, 30, tier);
        AutoModeDataAPI.OnUpdateHeroHighestStage(hero, 100);
        HeroCollection.SetDirty();
        Assert.NotEqual(before, (HeroCollection.QueryDataHero(hero)!.isUnlocked, DataInventoryAPI.GetHighestGodLevelByTier(tier), Difficulty()));
        DataAPIController.SwitchToMainData(false);
        Assert.Equal(before, (HeroCollection.QueryDataHero(hero)!.isUnlocked, DataInventoryAPI.GetHighestGodLevelByTier(tier), Difficulty()));

        int Difficulty() => AutoModeDataAPI.GetMaxDiffByIDHero(hero);
    }

    [Fact]
    public void The_days_first_dungeons_are_counted_anew_at_the_same_hour()
    {
        var now = TimerUtility.GetNow();
        DungeonDailyTierClearingData yesterday = DungeonDailyTierClearingData.Create(now.AddHours(-28));
        yesterday.clearedQuantity = 2;
        DataAPIController.SetData(yesterday, DataPath.DUNGEON_DAILY_TIER_CLEARING_DATA);
        DungeonDailyTierClearingAPI.StartTrackingTime();
        var today = DungeonDailyTierClearingAPI.GetCurrentData();
        Assert.Equal((0, now.AddHours(20)), (today.clearedQuantity, today.nextResetTime));
        DungeonDailyTierClearingAPI.SetClearedQuantity(1);
        Sleep(21 * 3600);
        Assert.Equal(0, DungeonDailyTierClearingAPI.GetCurrentData().clearedQuantity);
    }
}
