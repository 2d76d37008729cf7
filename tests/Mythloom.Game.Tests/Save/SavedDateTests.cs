/*
 * Checks that a wrong clock neither blocks what the game gives once in a period nor gives it
 * twice. Services holds, for each such offer, how to use it up, how to ask whether it is used up,
 * and its period in days; WrongClocks holds ways in which the clock can err. The tests load the
 * game through Play or StartAt, use the offers, move the clock and ask again. The table works on
 * static game state, so a game must have been started at the wanted date before its delegates are
 * called.
 */
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Modes;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Newtonsoft.Json.Linq;
using static Mythloom.Tests.Save.EventPlay;

namespace Mythloom.Tests.Save;

public sealed class SavedDateTests : IDisposable
{
    /// <summary>
    /// Ahead is in days and far exceeds the longest period in Services, 28 days. A date saved under
    /// the wrong clock therefore stands out from those that a right clock can produce.
    /// </summary>
    const int Borrowed = 182, Ahead = 400;
    /// <summary>
    /// Periods are counted in days, so 8 * Hour is a third of a day.
    /// </summary>
    const double Hour = 1 / 24d;

    /// <summary>What each service gives once in a period: how the player uses it up, whether it is still used up, and the days until it comes back.</summary>
    static readonly (string Name, Action Use, Func<bool> IsUsed, double Days)[] Services =
    [
        ("energy", static () => DataInventoryAPI.SubtractItem(Item.Currency(CurrencyType.Energy, DataStaminaAPI.WithdrawStamina())),
            static () => DataStaminaAPI.WithdrawStamina() == 0, Hour),
        ("borrowed passive", static () => DataAdditionalPassiveAPI.SubtractStack(Borrowed), static () =>
        {
            // The stack is brought up to date first; otherwise the question would see the count
            // from before the time passed.
            DataAdditionalPassiveAPI.Regrow(Borrowed);
            return DataAdditionalPassiveAPI.GetStack(Borrowed) < GameConfig.instance.config.stackWithPassive;
        }, Hour),
        ("runs without energy", static () => DataInventoryAPI.CanTriggerFreeStamina(), DataAPIController.IsFreeStaminaEndless, 4 * Hour),
        ("expedition", static () => SendAway(17), static () => AutoModeDataAPI.SecondsToNext > 0, Hour),
        ("dungeon key", static () => DataInventoryAPI.SubtractItem(Item.DungeonKey(1, 4)),
            static () => DataAPIController.GetData<int>(DataPath.DUNGEON_KEY_DATA, 1) == 0, 8 * Hour),
        ("daily quests", static () => DataAPIController.AddDailyPointClaim(30), static () => QuestnAchievementController.instance.CurrentDailyPoint() > 0, 1),
        ("free feathers", static () => DailyGift.Feathers.TryClaimQuota(), static () => !DailyGift.Feathers.TryClaimQuota(), 1),
        ("dungeon pack", static () => DungeonPackAPI.ClaimDailyReward(1), static () => !DungeonPackAPI.IsAllowReceiveDailyReward(1), 1),
        ("merchant", static () => DataAPIController.SetData(3, Refreshes), static () => DataAPIController.GetData<int>(Refreshes) == 3, 1),
        ("dungeon bonus", static () => DungeonDailyTierClearingAPI.SetClearedQuantity(1),
            static () => DungeonDailyTierClearingAPI.GetCurrentData().clearedQuantity == 1, 1),
        ("mirage", static () => DataAPIController.SetData(9, DataPath.MirageMode.HIGHEST_POINT),
            static () => DataAPIController.GetData<int>(DataPath.MirageMode.HIGHEST_POINT) == 9, 2),
        ("quarry's chain", static () => QuarryChainDealAPI.ClaimPack(QuarryChainDealAPI.Chain.Picked(0)),
            static () => QuarryChainDealAPI.Data?.CurrentPack == 1, 3),
        ("chain", static () => ChainDealAPI.ClaimPack(ChainDealAPI.Chain.Picked(0)), static () => ChainDealAPI.Data?.CurrentPack == 1, 7),
        ("weekly pass", static () => DataAPIController.AddDailyPointClaim(30), static () => WeeklyPassAPI.Track.Level > 0, 7),
        ("dungeon pass", static () => DungeonPassAPI.AddPoint(40), static () => DungeonPassAPI.Track.Level == 40, 7),
        ("card packs", static () => DataAPIController.SetData(1, DataPath.WEEKLY_CARD_PACK_BOUGHT_COUNT, 100),
            static () => DataAPIController.GetData<int>(DataPath.WEEKLY_CARD_PACK_BOUGHT_COUNT, 100) == 1, 7),
        ("week", static () => DataAPIController.SetData(1, nameof(PlayerData.weeklyIAPPackCount), "pack"),
            static () => DataAPIController.GetData<int>(nameof(PlayerData.weeklyIAPPackCount), "pack") == 1, 7),
        ("event", static () => Ra.AddEXP(150), static () => NorseEventAPI.Running(EventType.RaCharacter)?.Pass.Exp == 150, 28),
    ];

    /// <summary>What the clock shows at each start, instead of the right date.</summary>
    static readonly (string Name, Func<int, DateTime, DateTime> Clock)[] WrongClocks =
    [
        ("two systems, 8 hours apart", static (start, date) => date.AddHours(start % 2 * 8)),
        ("two systems, 14 hours apart", static (start, date) => date.AddHours(start % 2 * 14)),
        ("8 hours behind at every other start", static (start, date) => date.AddHours(start % 2 * -8)),
        ("no date at every other start", static (start, date) => start % 2 == 0 ? date : new(2001, 1, 1, 0, 0, 0, DateTimeKind.Utc)),
        ("the date of the machine's firmware at every other start", static (start, date) => start % 2 == 0 ? date : new(2025, 6, 1, 0, 0, 0, DateTimeKind.Utc)),
        ("more than a day ahead at every other start", static (start, date) => date.AddHours(start % 2 * 25)),
        ("almost a day ahead, once", static (start, date) => date.AddHours(start == 0 ? 23 : 0)),
        ("a year ahead when the save was made", static (start, date) => date.AddDays(start == 0 ? 365 : 0)),
    ];

    readonly SavedGame _game = new();

    static string Refreshes => $"{DataPath.MYSTERIOUS_MERCHANT_DATA}/{nameof(MysteriousMerchantData.refreshTimeUsed)}";

    public void Dispose()
    {
        // The flag is static and the tests set it, so it would carry over into the next test.
        DungeonPassAPI.IsTabShown = false;
        _game.Dispose();
        TimerUtility.DisposeTimer();
    }

    /// <summary>
    /// Replaces the whole record instead of adding a run, so it can be repeated at each start
    /// without old runs piling up.
    /// </summary>
    static void SendAway(int hero)
    {
        AutoModeData data = new();
        data.AddNewRun(hero, 1);
        DataAPIController.SetData(data, DataPath.AUTO_MODE_DATA);
    }

    /// <summary>Starts the game at a date and visits everything that pays or begins anew.</summary>
    void Play(DateTime date)
    {
        _game.StartAt(date);
        // An event that was paid out begins anew with the next start.
        LimitedEventAPI.TryWithdrawEventData(out _);
        _game.StartAt(date);
        // These calls follow the second start, so that ads, chain deals and dungeon tiers work
        // with the state and date that the test will look at.
        AdsController.instance.SetupTime();
        ChainDealAPI.CheckChainDealEvent();
        DungeonDailyTierClearingAPI.StartTrackingTime();
        _game.Stage.Run(1.2);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_clock_that_once_ran_ahead_neither_stops_a_service_nor_brings_anything_twice(bool isRestarted)
    {
        // The right date, kept before the clock is moved. Later dates in this test are counted
        // from it.
        var today = _game.Stage.UtcNow;
        // Progress is reported and the pass tab shown before anything is used, because the first
        // check demands that every service in the table could be used up.
        FeatureUnlockAPI.OnFinishCampaignMap(4);
        FeatureUnlockAPI.OnUpdateEndlessHighestScore(240);
        DungeonPassAPI.IsTabShown = true;
        Open(Ahead);
        foreach (var service in Services) service.Use();
        // Compares names, so that a failure tells which service is wrong. Asking can itself act:
        // for the free feathers the question is an attempt to claim, and only a refusal counts as
        // used up.
        Assert.Equal(Names(_ => true), Names(service => service.IsUsed()));

        // The clock is put right either between two starts or under the running game, which has to
        // notice it without loading anything.
        if (isRestarted) Open(0);
        else _game.Stage.SetClock(today);
        // The clock counts as right after a day.
        today = today.AddDays(1);
        if (isRestarted) Open(0);
        else _game.Stage.SetClock(today);
        // Even the hourly services must still be used up here, a day after the clock was put
        // right. The correction may begin their wait anew but must not pay for the days that seem
        // to have passed.
        Assert.Equal(Names(_ => true), Names(service => service.IsUsed()));
        // Searches the whole save as JSON, so a date in any record is found without naming it. One
        // left over from the wrong clock would lie more than a year ahead, beyond the 28 days
        // allowed.
        var dates = JObject.FromObject(DataAPIController.DataClone).Descendants().OfType<JValue>().Where(value => value.Type == JTokenType.Date);
        Assert.DoesNotContain(dates, date => (DateTime)date > today.AddDays(28));
        // GroupBy keeps the order of first appearance, which in the table runs from an hour up to
        // 28 days. The clock thus only moves forward in this loop.
        foreach (var period in Services.GroupBy(service => service.Days))
        {
            // A thousandth of a day, about 86 seconds, puts the start just behind the end of the
            // period.
            Open(period.Key + .001);
            // The period is compared first, so services of other periods are not even asked;
            // asking could use them up.
            Assert.Equal([], Names(service => service.Days == period.Key && service.IsUsed()));
        }

        // Reads today when it is called. Open(0) therefore means the first right date before the
        // AddDays(1) above, and the day after it from then on.
        void Open(double day) => Play(today.AddDays(day));

        static IEnumerable<string> Names(Func<(string Name, Action Use, Func<bool> IsUsed, double Days), bool> isMeant) =>
            Services.Where(isMeant).Select(service => service.Name).ToList();
    }

    [Fact]
    public void A_clock_at_the_last_of_all_dates_ends_neither_this_start_nor_the_next()
    {
        var today = _game.Stage.UtcNow;
        // Adding more than a day to this date exceeds what DateTime can hold and throws, so each
        // use below also tests how end dates are calculated.
        Play(new(9999, 12, 31, 0, 0, 0, DateTimeKind.Utc));
        foreach (var service in Services) service.Use();
        Play(today);
        // Stored by an older game.
        DataAPIController.SaveIntoDeviceIfDirty();
        Preferences.SetText("DataDate", "9999-12-31T23:59:59.0000000Z");
        // The entry was written past the data API, after pending changes were saved, so this start
        // meets the extreme date as a stored one.
        _game.Start();
        _game.Stage.Run(2);
        Play(today.AddDays(2));
        // Only the day is compared, because the stage has run on for some seconds since the start.
        Assert.Equal(today.AddDays(2).Date, Clock.UtcNow.Date);
        Assert.DoesNotContain(_game.Stage.Lines, line => line.Level >= LogLevel.Error);
    }

    [Fact]
    public void A_clock_that_is_often_wrong_neither_pays_more_than_a_right_one_nor_takes_more_than_a_day()
    {
        // With nine starts a day this makes 45 starts, one every 2 hours and 40 minutes.
        const int Days = 5;
        var today = _game.Stage.UtcNow;
        // The same schedule under a right clock is the measure for the wrong ones.
        var right = Paid(static (_, date) => date);
        List<string> wrong = [];
        foreach (var (name, clock) in WrongClocks)
        {
            var paid = Paid(clock);
            for (int i = 0; i < Services.Length; i++)
            {
                // What comes back within hours also depends on how often one looks.
                bool isLost = Services[i].Days >= 1 && paid[i] < right[i] - 1;
                // One payment fewer is tolerated, two are a loss. Upwards, a day's worth is
                // tolerated: 24 for an hourly service, 6 for one of four hours, 3 for one of
                // eight, and 1 for periods of a day or longer.
                if (isLost || paid[i] > right[i] + Math.Max(1, 1 / Services[i].Days)) wrong.Add($"{name}: {Services[i].Name} {paid[i]}, not {right[i]}");
            }
            // Points of energy, in a day and the time to the next start.
            int inADay = 10 * 24 * 3600 / 9 / ConfigController.ConfigPlayerStamina.timeToRefillPerStamina;
            // The limit covers 96000 seconds: a day of 86400 and the 9600 between two starts. If a
            // point took 300 seconds, 320 points would be allowed.
            if (Math.Abs(paid[^1] - right[^1]) > inADay) wrong.Add($"{name}: {paid[^1]} energy, not {right[^1]}");
        }
        Assert.Equal([], wrong);

        // Uses up every service at each start, and counts how often that was possible. The last number is the energy.
        int[] Paid(Func<int, DateTime, DateTime> clock)
        {
            // Each clock begins with a new player; otherwise it would inherit the dates and counts
            // of the one before.
            DataAPIController.DeleteData();
            DungeonPassAPI.IsTabShown = true;
            int[] paid = new int[Services.Length + 1];
            for (int start = 0; start < Days * 9; start++)
            {
                // The clock gets the number of the start and the right date. With "8 hours apart",
                // start 3 is shown 8 hours late and start 4 the right time.
                Play(clock(start, today.AddDays(start / 9d)));
                FeatureUnlockAPI.OnFinishCampaignMap(4);
                FeatureUnlockAPI.OnUpdateEndlessHighestScore(240);
                // Energy is counted in points and must be read before the loop, whose first
                // service spends it.
                paid[^1] += DataStaminaAPI.WithdrawStamina();
                for (int i = 0; i < Services.Length; i++)
                {
                    // Only what has come back is used and counted, so paid[i] is the number of
                    // times that service i was available.
                    if (Services[i].IsUsed()) continue;
                    Services[i].Use();
                    paid[i]++;
                }
            }
            return paid;
        }
    }

    /// <summary>Its saved date is the same as that of a chain that will begin then.</summary>
    [Fact]
    public void A_chain_that_runs_when_the_clock_is_put_right_keeps_its_length()
    {
        FeatureUnlockAPI.OnUpdateEndlessHighestScore(240);
        _game.StartAt(_game.Stage.UtcNow.AddDays(Ahead));
        ChainDealAPI.CheckChainDealEvent();
        // The time left right after the chain began, under the wrong clock.
        float length = ChainDealAPI.GetTime();
        _game.Stage.SetClock(_game.Stage.UtcNow.AddDays(-Ahead));
        // First back to the right date, then a day on, when the clock counts as right. The chain
        // must still have its whole time left, within 100, so neither the jump nor that day may be
        // taken from it.
        _game.Stage.SetClock(_game.Stage.UtcNow.AddDays(1));
        Assert.Equal(length, ChainDealAPI.GetTime(), 100f);
    }
}
