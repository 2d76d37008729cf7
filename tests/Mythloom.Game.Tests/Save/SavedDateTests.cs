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
    const int Borrowed = 182, Ahead = 400;
    const double Hour = 1 / 24d;

    /// <summary>What each service gives once in a period: how the player uses it up, whether it is still used up, and the days until it comes back.</summary>
    static readonly (string Name, Action Use, Func<bool> IsUsed, double Days)[] Services =
    [
        ("energy", static () => DataInventoryAPI.SubtractItem(Item.Currency(CurrencyType.Energy, DataStaminaAPI.WithdrawStamina())), static () => DataStaminaAPI.WithdrawStamina() == 0, Hour),
        ("borrowed passive", static () => DataAdditionalPassiveAPI.SubtractStack(Borrowed), static () =>
        {
            DataAdditionalPassiveAPI.Regrow(Borrowed);
            return DataAdditionalPassiveAPI.GetStack(Borrowed) < GameConfig.instance.config.stackWithPassive;
        }, Hour),
        ("runs without energy", static () => DataInventoryAPI.CanTriggerFreeStamina(), DataAPIController.IsFreeStaminaEndless, 4 * Hour),
        ("expedition", static () => SendAway(17), static () => AutoModeDataAPI.SecondsToNext > 0, Hour),
        ("dungeon key", static () => DataInventoryAPI.SubtractItem(Item.DungeonKey(1, 4)), static () => DataAPIController.GetData<int>(DataPath.DUNGEON_KEY_DATA, 1) == 0, 8 * Hour),
        ("daily quests", static () => DataAPIController.AddDailyPointClaim(30), static () => QuestnAchievementController.instance.CurrentDailyPoint() > 0, 1),
        ("free feathers", static () => DailyGift.Feathers.TryClaimQuota(), static () => !DailyGift.Feathers.TryClaimQuota(), 1),
        ("dungeon pack", static () => DungeonPackAPI.ClaimDailyReward(1), static () => !DungeonPackAPI.IsAllowReceiveDailyReward(1), 1),
        ("merchant", static () => DataAPIController.SetData(3, Refreshes), static () => DataAPIController.GetData<int>(Refreshes) == 3, 1),
        ("dungeon bonus", static () => DungeonDailyTierClearingAPI.SetClearedQuantity(1),
            static () => DungeonDailyTierClearingAPI.GetCurrentData().clearedQuantity == 1, 1),
        ("mirage", static () => DataAPIController.SetData(9, DataPath.MirageMode.HIGHEST_POINT),
            static () => DataAPIController.GetData<int>(DataPath.MirageMode.HIGHEST_POINT) == 9, 2),
        ("quarry's chain", static () => QuarryChainDealAPI.ClaimPack(QuarryChainDealAPI.Chain.Picked(0)), static () => QuarryChainDealAPI.Data?.CurrentPack == 1, 3),
        ("chain", static () => ChainDealAPI.ClaimPack(ChainDealAPI.Chain.Picked(0)), static () => ChainDealAPI.Data?.CurrentPack == 1, 7),
        ("weekly pass", static () => DataAPIController.AddDailyPointClaim(30), static () => WeeklyPassAPI.Track.Level > 0, 7),
        ("dungeon pass", static () => DungeonPassAPI.AddPoint(40), static () => DungeonPassAPI.Track.Level == 40, 7),
        ("card packs", static () => DataAPIController.SetData(1, DataPath.WEEKLY_CARD_PACK_BOUGHT_COUNT, 100),
            static () => DataAPIController.GetData<int>(DataPath.WEEKLY_CARD_PACK_BOUGHT_COUNT, 100) == 1, 7),
        ("week", static () => DataAPIController.SetData(1, nameof(PlayerData.weeklyIAPPackCount), "pack"),
            static () => DataAPIController.GetData<int>(nameof(PlayerData.weeklyIAPPackCount), "pack") == 1, 7),
        ("event", static () => Ra.AddEXP(150), static () => NorseEventAPI.Running(EventType.RaCharacter)?.Pass.Exp == 150, 28),
    ];

    readonly SavedGame _game = new();

    static string Refreshes => $"{DataPath.MYSTERIOUS_MERCHANT_DATA}/{nameof(MysteriousMerchantData.refreshTimeUsed)}";

    public void Dispose()
    {
        DungeonPassAPI.IsTabShown = false;
        _game.Dispose();
        TimerUtility.DisposeTimer();
    }

    static void SendAway(int hero)
    {
        AutoModeData data = new();
        data.AddNewRun(hero, 1);
        DataAPIController.SetData(data, DataPath.AUTO_MODE_DATA);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_clock_that_once_ran_ahead_neither_stops_a_service_nor_brings_anything_twice(bool isRestarted)
    {
        var today = _game.Stage.UtcNow;
        FeatureUnlockAPI.OnUpdateEndlessHighestScore(240);
        DungeonPassAPI.IsTabShown = true;
        Open(Ahead);
        foreach (var service in Services) service.Use();
        Assert.Equal(Names(_ => true), Names(service => service.IsUsed()));

        if (isRestarted) Open(0);
        else _game.Stage.UtcNow = today;
        _game.Stage.Run(61.2);
        Assert.Equal(Names(_ => true), Names(service => service.IsUsed()));
        var dates = JObject.FromObject(DataAPIController.DataClone).Descendants().OfType<JValue>().Where(value => value.Type == JTokenType.Date);
        Assert.DoesNotContain(dates, date => (DateTime)date > today.AddDays(28));
        foreach (var period in Services.GroupBy(service => service.Days))
        {
            Open(period.Key + .001);
            Assert.Equal([], Names(service => service.Days == period.Key && service.IsUsed()));
        }

        void Open(double day)
        {
            _game.StartAt(today.AddDays(day));
            AdsController.instance.SetupTime();
            LimitedEventAPI.TryWithdrawEventData(out _);
            LimitedEventAPI.OpenNextRounds();
            ChainDealAPI.CheckChainDealEvent();
            DungeonDailyTierClearingAPI.StartTrackingTime();
            _game.Stage.Run(1.2);
        }

        static IEnumerable<string> Names(Func<(string Name, Action Use, Func<bool> IsUsed, double Days), bool> isMeant) =>
            Services.Where(isMeant).Select(service => service.Name).ToList();
    }

    /// <summary>Its saved date is the same as that of a chain that will begin then.</summary>
    [Fact]
    public void A_chain_that_runs_when_the_clock_is_put_right_keeps_its_length()
    {
        FeatureUnlockAPI.OnUpdateEndlessHighestScore(240);
        _game.StartAt(_game.Stage.UtcNow.AddDays(Ahead));
        ChainDealAPI.CheckChainDealEvent();
        float length = ChainDealAPI.GetTime();
        _game.Stage.UtcNow -= TimeSpan.FromDays(Ahead);
        _game.Stage.Run(61.2);
        Assert.Equal(length, ChainDealAPI.GetTime(), 100f);
    }
}
