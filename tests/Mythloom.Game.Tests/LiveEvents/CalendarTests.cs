using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.LiveEvents;

public sealed class CalendarTests : IDisposable
{
    const int Ra = 13, Nuwa = 14;

    static readonly DateTime FirstEnd = new(2025, 1, 28, 0, 0, 0, DateTimeKind.Utc);

    readonly SmallTables _tables = new();
    readonly SavedGame _game = new(isStarted: false);
    readonly SmallEvent _event = new();
    readonly IEventRules? _rules = LimitedEventAPI.Rules;

    public CalendarTests()
    {
        LimitedEventAPI.Rules = _event;
        ConfigController.ConfigEventSchedule = SmallTables.Of<ConfigEventSchedule, ConfigEventScheduleRecord>(
            new ConfigEventScheduleRecord { id = Ra, end = FirstEnd, days = 28 });
    }

    static bool HasRecord => DataAPIController.IsHasData<NorseEventData>(nameof(PlayerData.egyptEventData));

    public void Dispose()
    {
        _game.Dispose();
        _tables.Dispose();
        LimitedEventAPI.Rules = _rules;
    }

    [Fact]
    public void An_event_that_ends_while_the_game_runs_is_paid_once_and_its_coins_are_safe_until_then()
    {
        StartAt(days: 60);
        Assert.Equal((FirstEnd.AddDays(84), true, true),
            (LimitedEventAPI.END_EVENT_TIME[Ra], LimitedEventAPI.IsEventEnded(12), LimitedEventAPI.IsEventEnded(14)));
        Assert.False(LimitedEventAPI.TryWithdrawEventData(out _));
        Assert.Equal([(int)CurrencyType.RaCoin], ExchangeCurrencyAPI.CoinsOfRunningEvents!());
        Assert.Equal([62, 99], new[] { 17, 62, 99 }.Where(HeroTemporaryEnhanceHandler.CanTempEnhace));

        _event.HasEnded = true;
        Assert.False(HeroTemporaryEnhanceHandler.CanTempEnhace(62));
        LimitedEventAPI.OnEventEnded(Ra);
        LimitedEventAPI.OnEventEnded(Ra);
        Assert.Equal(62, LimitedEventAPI.GetMainCharacter(Ra));
        Assert.True(LimitedEventAPI.TryWithdrawEventData(out var rewards));
        Assert.Single(rewards);
        Assert.Equal((false, false, -1), (HasRecord, LimitedEventAPI.IsStillHasEventAvailable(), LimitedEventAPI.GetMainCharacter(Ra)));
    }

    [Fact]
    public void The_record_of_an_earlier_round_is_paid_out_before_the_next_round_opens()
    {
        StartAt(days: 60);
        StartAt(days: 90);
        Assert.False(LimitedEventAPI.IsStillHasEventAvailable());

        // The coins are kept if they cannot be exchanged.
        LimitedEventAPI.Rules = null;
        Assert.Equal((false, true), (LimitedEventAPI.TryWithdrawEventData(out _), HasRecord));
        LimitedEventAPI.Rules = _event;
        Assert.True(LimitedEventAPI.TryWithdrawEventData(out _));

        StartAt(days: 91);
        Assert.Equal((true, false), (HasRecord, LimitedEventAPI.IsEventEnded(Ra)));
    }

    [Fact]
    public void Events_that_end_together_are_all_paid_and_their_rewards_listed_one_after_the_other()
    {
        ConfigController.ConfigEventSchedule = SmallTables.Of<ConfigEventSchedule, ConfigEventScheduleRecord>(
            new ConfigEventScheduleRecord { id = Ra, end = FirstEnd, days = 28 }, new ConfigEventScheduleRecord { id = Nuwa, end = FirstEnd, days = 28 });
        StartAt(days: 60);
        StartAt(days: 90);
        Assert.True(LimitedEventAPI.TryWithdrawEventData(out var rewards));
        Assert.Equal([5, 5], rewards.Select(static reward => reward.amount));
    }

    void StartAt(int days)
    {
        _game.Stage.Run(3);
        _game.Stage.UtcNow = FirstEnd.AddDays(days);
        _game.Stage.Step();
        _game.Start();
    }

    sealed class SmallEvent : IEventRules, IEventAPI
    {
        public int MainCharacter => 62;

        public int SubCharacter => 99;

        public int CurrencyId => (int)CurrencyType.RaCoin;

        public bool HasEnded { get; set; }

        public string TimerID => "";

        public NorseEventData CreateNewEvent(Dictionary<string, int> source, int eventID) => new();

        public IEventAPI Start(EventType type, int eventID, ConfigEvent config) => this;

        public List<Item> RecollectAllReward(ConfigEvent configEvent, bool deluxe, string path) => [Item.Currency(CurrencyType.Gold, 5)];

        public void Dispose(bool isForced) => HasEnded = false;
    }
}
