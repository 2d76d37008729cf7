using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;
using Mythloom.Screens.LimitedEvents;
using Mythloom.Screens.Widgets;
using Mythloom.Spare;
using Mythloom.Tests.RandomPlay;
using Mythloom.Tests.Save;
using static Mythloom.Tests.Save.EventPlay;
using static Mythloom.Tests.Save.Purse;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

/// <summary>The event view as a player uses it. The test's clock starts three weeks before the end of Ra's round, which ends before Nuwa's.</summary>
public sealed class LimitedEventTests : IDisposable
{
    const int RaId = 13, NuwaId = 14;

    readonly StartedGame _game = new(1280, 720);

    public LimitedEventTests()
    {
        _game.EnterHome();
        _game.Command("unlock-endless", "unlock-map 5");
        _game.SkipAnnouncements();
    }

    static ViewIndex View => ViewController.instance.currentView!.index;
    static PopupIndex Popup => PopupController.instance.GetTopPopupIndex();
    static LimitedEventContainer Tab => Seen<LimitedEventContainer>().Single();

    Headless Stage => _game.Stage;

    public void Dispose() => _game.EndWithoutComplaints();

    [Fact]
    public void Runes_are_claimed_row_by_row_or_at_once_and_light_one_after_the_other()
    {
        Open(RaId);
        Tap("Tablet 0");
        Assert.Contains("Claim all its quests today for this reward.", Words(Tab));
        Tap("Tablet 2");
        Assert.DoesNotContain("Go", Words(Tab));
        Complete(Ra.RuneQuest(1)!.Skip(3));
        Tap("Previous rune");
        Assert.Equal(["Quest 104", "Quest 105", "Quest 101", "Quest 102", "Quest 103"], Rows());
        Tap(Seen<TextButton>(Named<QuestRow>("Quest 104")).Single());
        Stage.ClosePopups();
        Assert.Equal(("Quest 104", 4), (Rows()[^1], Owned(CurrencyType.RaCoin)));

        Complete(Ra.RuneQuest(1)!);
        Stage.Run(.5);
        Stage.DoubleClick("Claim all", .05, 1);
        Stage.ClosePopups();
        Assert.Equal((20, true), (Owned(CurrencyType.RaCoin), Ra.IsRuneQuestUnlock(2)));
        Tap("Claim the rune");
        Stage.ClosePopups();
        Assert.Equal(25, Owned(CurrencyType.RaCoin));
        Assert.Empty(Seen<NewsMark>(Named<Node>("Tablet 1")));
        Stage.Picture("event-runes");

        GotoQuestViewController.instance.GotoView(new(SingleGotoViewType.COMPLETE_EVENT_QUESTS_STACK, [2]));
        Assert.Contains("Quest 201", Rows());
        Tap("Event info");
        Assert.Equal(PopupIndex.PlayerInfomationPopup, Popup);
    }

    [Fact]
    public void A_claim_that_comes_as_the_day_ends_does_not_press_what_the_next_quests_show_there()
    {
        Open(RaId);
        Complete(Ra.DailyQuest);
        Stage.Run(.5);
        var claim = Sight.MiddleOf(Seen<TextButton>(Named<QuestRow>(Rows()[0])).Single());
        Stage.UtcNow += TimeSpan.FromDays(1);
        Stage.Run(.2);
        Stage.Tap(claim);
        Stage.Run(1);
        Assert.Equal((ViewIndex.LimitedEventView, PopupIndex.None), (View, Popup));
    }

    [Fact]
    public void The_pass_is_filled_by_its_quests_and_its_dots_go_out_when_nothing_waits()
    {
        Report(TaskType.DefeatMonsterEnemy, 50);
        Open(NuwaId);
        Stage.Picture("event-nuwa");
        Tap("Pass of Nuwa", "Claim all", "Round quests 0/12");
        Tap(Seen<TextButton>(Named<QuestRow>("Quest 101")).Single());
        Assert.Equal("Quest 102", Rows()[0]);
        Tap("Claim all", "Rewards");
        Assert.Contains($"{Nuwa.Pass.Exp - 100}/100", Words(Tab));
        Tap("Track reward 1 0");
        Stage.ClosePopups();
        Assert.Equal(5, Owned(CurrencyType.NuwaCoin));
        Tap("Track reward 3 1");
        Assert.Equal(PopupIndex.ProbabilityPopup, Popup);
        Stage.ClosePopups();

        Nuwa.AddEXP(2000);
        Tap("Claim all");
        Stage.ClosePopups();
        Stage.Picture("event-pass");
        Assert.Equal((100, LimitedEventContainer.NothingWaits), (Owned(CurrencyType.NuwaCoin), Tab.GetNotificationState()));
        Assert.Contains("Every 200 experience", Words(Tab));

        Tap($"Daily quests {Nuwa.Pass.GetClaimed(0).Count(flag => flag)}/4");
        Stage.SetClock(Stage.UtcNow.AddDays(1));
        Assert.Contains("Daily quests 0/4", Words(Tab));
        Complete(Nuwa.BattlePassDailyQuest);
        Stage.Run(1);
        Assert.Equal(LimitedEventContainer.RewardWaits, Tab.GetNotificationState());
        Tap("Back");
        Assert.NotEmpty(Seen<NewsMark>(Named<Node>("event")));
    }

    [Theory]
    [InlineData(RaId, CurrencyType.RaCoin, 62, "Ra")]
    [InlineData(NuwaId, CurrencyType.NuwaCoin, 171, "Nuwa")]
    public void A_rounds_tokens_summon_the_god_and_the_way_back_leads_to_the_first_tab(int id, CurrencyType token, int hero, string name)
    {
        DataInventoryAPI.AddItem(Item.Currency(token, 300));
        Open(id);
        Tap("To the banner");
        Stage.Picture($"event-banner-{name}");
        for (int pull = 0; pull < 3; pull++)
        {
            Tap("Pull many");
            for (int wait = 0; wait < 40 && (View != ViewIndex.GachaView || Popup != PopupIndex.None); wait++)
            {
                if (Popup == PopupIndex.None && Named<TextButton>("Reveal all") is { Interactable: true } reveal) Stage.Tap(reveal);
                else Stage.Press(Key.Escape);
                Stage.Run(1);
            }
        }
        Assert.Equal((0, true), (Owned(token), DataInventoryAPI.IsUnlockedCharacter(hero)));
        Tap("Back");
        Assert.Equal(RaId, Tab.GetEventID());
    }

    [Fact]
    public void A_round_that_ends_before_the_events_are_open_shows_what_it_paid_as_well()
    {
        DataAPIController.SetData(false, $"{DataPath.PLAYER_INFO}/{nameof(PlayerInfo.isUnlockedGodEvent)}");
        Report(TaskType.WinBattles, 25);
        Stage.SetClock(LimitedEventAPI.END_EVENT_TIME[RaId]);
        Stage.Run(2);
        Assert.Equal([PopupIndex.CommonPopup, PopupIndex.RewardPopup], Stage.ClosePopups());
    }

    [Theory]
    [InlineData("on its screen")]
    [InlineData("at home")]
    [InlineData("while closed")]
    public void A_round_that_ends_is_paid_and_its_tokens_are_changed(string where)
    {
        Report(TaskType.WinBattles, 25);
        if (where == "on its screen") Open(RaId);
        if (where == "while closed")
        {
            _game.Restart(daysAway: 3 * 28);
            _game.EnterHome();
        }
        else
        {
            Stage.SetClock(LimitedEventAPI.END_EVENT_TIME[RaId]);
        }
        Stage.Run(2);
        Assert.Contains(Texts.General("limited_event_has_ended"), Words());
        List<string> read = [];
        var shown = ClosePopups();
        if (where == "at home")
        {
            Assert.Equal([PopupIndex.CommonPopup, PopupIndex.RewardPopup], shown);
            Tap("cards", "Back");
            Stage.Run(1);
            shown.AddRange(ClosePopups());
        }
        Assert.Equal([PopupIndex.CommonPopup, PopupIndex.RewardPopup, PopupIndex.ExchangeGachaCurrencyPopup], shown.Distinct());
        Assert.Contains("Old Token", read);
        Assert.Equal((ViewIndex.HomeView, 0, where == "while closed" ? 18 : 9), (View, Owned(CurrencyType.RaCoin), Owned(CurrencyType.GenericCoin)));
        Assert.True(LimitedEventAPI.IsEventEnded(RaId));

        _game.Restart();
        _game.EnterHome();
        Stage.ClosePopups();
        Open(RaId);
        Tap("Tablet 1");
        Assert.Contains("0/25", Words(Named<QuestRow>("Quest 101")));

        List<PopupIndex> ClosePopups() => Stage.ClosePopups(() => read.AddRange(Words(PopupController.instance.TopPopup)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Two_rounds_that_end_together_show_one_popup_at_a_time(bool isOnItsScreen)
    {
        var end = LimitedEventAPI.END_EVENT_TIME[NuwaId];
        Stage.SetClock(end.AddHours(-1));
        Stage.ClosePopups();
        if (isOnItsScreen) Open(NuwaId);
        Stage.SetClock(end);
        Stage.Run(2);
        // Tokens are converted when the home screen opens.
        PopupIndex[] expected = isOnItsScreen ? [PopupIndex.ExchangeGachaCurrencyPopup, PopupIndex.RewardPopup] : [];
        foreach (var popup in (PopupIndex[])[PopupIndex.CommonPopup, PopupIndex.RewardPopup, .. expected])
        {
            Assert.Equal(popup, Assert.Single(Seen<BasePopup>()).index);
            Stage.Escape(1.2);
        }
        Assert.Equal((PopupIndex.None, true, 0), (Popup, LimitedEventAPI.IsEventEnded(NuwaId), QuarryEventAPI.CurrentFloor));
    }

    [Fact]
    public void Home_announces_the_events_the_library_and_the_cards_once_and_leads_to_the_events()
    {
        foreach (string flag in (string[])["GodEvent", "SecretLibrary", "CardCollection"])
            DataAPIController.SetData(true, $"playerInfo/isFirstTimeSeeing{flag}");
        _game.Restart();
        _game.EnterHome();
        Stage.Picture("event-announced");
        Tap(Seen<NewFeatureUnlockedPopup>().Single().Children.SelectMany(child => child.Children).OfType<Button>().Last());
        Assert.Equal(ViewIndex.LimitedEventView, View);
        Tap("Back");
        Stage.Run(1);
        Assert.Equal([PopupIndex.NewFeatureUnlockedPopup, PopupIndex.NewFeatureUnlockedPopup], Stage.ClosePopups());
    }

    [Fact]
    public void The_tabs_of_the_other_peoples_work_on_a_running_event()
    {
        var view = ViewController.instance.currentView!.Parent!.Add(new LimitedEventView(
        [
            () => new JapanEventContainer(new NightRiverScene()), () => new DungeonEventContainer(new NightRiverScene()),
            () => new DozuEventContainer(EventType.NuwaCharacter, new NightRiverScene()),
            () => new AztecEventContainer(EventType.NuwaCharacter, RuneStyle.Frigga, new NightRiverScene()), () => new EventDailyLoginContainer(),
        ]));
        ViewController.instance.OnSwitchView(ViewIndex.EmptyView);
        view.OnInit();
        view.OnSetup();
        Complete(Ra.DailyQuest);
        Stage.Run(1);
        Assert.DoesNotContain("Seven mornings", Words());
        Tap(Seen<TextButton>(Named<QuestRow>("Quest 11")).Single());
        Assert.True(Ra.GetUnClaimStackReward()[0]);
        Stage.ClosePopups();
        foreach (var (tab, reached) in ((string[])["Trial IV", "Door IV", "Rune I", "Trial I"]).Index())
        {
            view.SelectTab(tab);
            Tap("Next rune");
            Assert.Equal(2, Words(view).Count(word => word == reached));
        }
    }

    [Fact]
    public void The_daily_login_is_switched_off_but_pays_one_gift_a_day_for_seven_days()
    {
        using SmallTables tables = new();
        ConfigController.ConfigEventDailyLogin = SmallTables.Of<ConfigEventDailyLogin, ConfigEventDailyLoginRecord>(
            [.. Enumerable.Range(1, 7).Select(day => new ConfigEventDailyLoginRecord { day = day, rewards = [Item.Currency(CurrencyType.CardSpirit, day)] })]);
        EventDailyLoginAPI.IsFirstTimeAppear = true;
        Open(RaId);
        Tap("Back");
        Stage.Run(1);
        Assert.Equal(PopupIndex.None, Popup);

        List<int> ended = [];
        EventDailyLoginAPI.EventEnded += ended.Add;
        for (int day = 1; day <= 7; day++)
        {
            PopupController.instance.ShowPopup(PopupIndex.EventDailyLoginPopup);
            Stage.Run(.5);
            if (day == 3) Stage.Picture("event-login");
            Tap(Seen<TextButton>(Seen<EventDailyLoginPopup>().Single()).Single());
            Stage.ClosePopups();
            Assert.False(EventDailyLoginAPI.ClaimDaily());
            Stage.SetClock(Stage.UtcNow.AddHours(25));
            Assert.False(EventDailyLoginAPI.IsHasReward());
            EventDailyLoginAPI.OnGameResume(0);
        }
        EventDailyLoginAPI.EventEnded -= ended.Add;
        Assert.Equal((28, true, -1), (Owned(CurrencyType.CardSpirit), EventDailyLoginAPI.IsEndEvent(), Assert.Single(ended)));
    }

    static string[] Rows() => [.. Seen<QuestRow>(Tab).OrderByDescending(row => row.ScreenPlace.Y).Select(row => row.Name)];

    void Tap(params Spot[] spots) => Stage.TapEach(1.2, spots);

    /// <summary>By a quest's link.</summary>
    void Open(int idEvent)
    {
        GotoViewUltility.Follow(new(SingleGotoViewType.GOTO_VIEW, [(int)ViewIndex.LimitedEventView, idEvent]));
        Stage.Run(1);
        Assert.Equal(idEvent, Tab.GetEventID());
    }
}
