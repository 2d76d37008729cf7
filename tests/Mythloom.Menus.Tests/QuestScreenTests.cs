using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;
using Mythloom.Screens.Passes;
using Mythloom.Screens.Summon;
using Mythloom.Screens.Tasks;
using Mythloom.Screens.Widgets;
using Mythloom.Spare;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

public sealed class QuestScreenTests
{
    static QuestnAchievementController Hub => QuestnAchievementController.instance;

    static ViewIndex View => ViewController.instance.currentView!.index;

    static PopupIndex Popup => PopupController.instance.GetTopPopupIndex();

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(2560, 1080)]
    public void A_day_of_quests_pays_quests_chests_and_the_week_once_and_its_dot_goes(int width, int height)
    {
        using var game = AfterTheSecondMap(width, height);
        Assert.True(HasDot("daily_quest"));
        game.Stage.TapEach(1, "daily_quest");
        game.Stage.Picture($"daily-{width}");
        int gold = Money(CurrencyType.Gold);
        game.Stage.DoubleClick(Named<QuestRow>("Quest 1")!.Children.OfType<TextButton>().Single(button => button.On), apart: .15, pause: 1);
        game.CloseRewards();
        Assert.Equal((25, gold + 100), (Hub.CurrentDailyPoint(), Money(CurrencyType.Gold)));

        foreach (var quest in Hub.DailyQuests.Where(quest => !quest.IsCompleted()).Take(4)) Hub.Add(quest.task.TaskType, quest.task.GoalValue, true);
        game.Stage.TapEach(1, "Back", "daily_quest");
        Claim(game, "Claim the day");
        Assert.Equal((125, false), (Hub.CurrentDailyPoint(), Hub.HasClaimedDailyQuestBonus(1)));
        Assert.Contains("Open chests", Words(Named<Node>("Claim the day")));
        game.Stage.Picture($"daily-claimed-{width}");
        Claim(game, Named<Node>("Track reward 0 0", Named<Node>("Chests"))!);
        Claim(game, "Claim the day");
        Assert.Equal((gold + 800, 40), (Money(CurrencyType.Gold), Money(CurrencyType.Mileage)));

        game.Stage.TapEach(1, "Back");
        Assert.True(HasDot("daily_quest"));
        game.Stage.TapEach(1, "daily_quest");
        Claim(game, Named<Node>("Track reward 0 0", Named<Node>("Weekly ribbon"))!);
        Assert.Equal((55, false), (Money(CurrencyType.Mileage), WeeklyPassAPI.Track.IsClaimed(0, true)));
        Claim(game, "Claim the week");
        game.Stage.TapEach(1, "Claim the day", "Back");
        Assert.Equal((70, false), (Money(CurrencyType.Mileage), HasDot("daily_quest")));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void A_day_and_a_week_that_end_before_the_open_screen_renew_it_and_show_what_was_left()
    {
        using var game = AfterTheSecondMap();
        DataAPIController.AddDailyPointClaim(60);
        game.Stage.TapEach(1, "daily_quest");
        game.Stage.UtcNow += TimeSpan.FromDays(8);
        game.Stage.Run(2);
        Assert.Contains(Texts.General("claim_weekly_reset"), Words());
        game.Stage.TapEach(1, Texts.General("confirm"));
        Assert.Equal((PopupIndex.RewardPopup, 15), (Popup, Money(CurrencyType.Mileage)));
        game.CloseRewards();
        Assert.Contains("0 points", Words());
        Assert.Equal([QuestRowState.Claimable], Seen<QuestRow>().Select(row => row.State).Where(state => state != QuestRowState.Open));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void Achievements_count_from_the_start_of_the_save_and_a_double_click_claims_one_step()
    {
        using var game = AfterTheSecondMap();
        game.Stage.TapEach(1, "achievement_title");
        game.Stage.Picture("achievements-new");
        Assert.Contains("3/5", Words());
        Assert.Single(Seen<DarkButton>(Seen<AchievementItemControl>().Single(plaque => Words(plaque).Contains("Finish 5 expeditions"))));
        game.Stage.Press(Key.Escape);
        Hub.Add(TaskType.WinBattles, 2500, true);
        Hub.Add(TaskType.DefeatEliteEnemy, 60, true);
        game.Stage.Run(1);
        Assert.True(HasDot("achievement_title"));

        game.Stage.TapEach(1, "achievement_title");
        int diamonds = Money(CurrencyType.Diamonds);
        game.Stage.DoubleClick("Claim", apart: .2, pause: 1.5);
        Assert.Equal((10, diamonds + 20), (Hub.CurrentAchievementPoint(), Money(CurrencyType.Diamonds)));
        while (Hub.HasAnyAchievementClaimable()) game.Stage.TapEach(1.2, "Claim");
        game.Stage.Picture("achievements");
        Assert.Contains($"{Hub.CurrentAchievementPoint()}", Words());
        Claim(game, "Track reward 0 0");
        game.Stage.Escape();
        Assert.Equal((5, false), (Money(CurrencyType.PremiumSummonTicket), HasDot("achievement_title")));
        Assert.Equal(Money(CurrencyType.Diamonds), Named<CurrencyUIHeader>("Diamonds")!.currentValue);

        game.Stage.TapEach(1, "achievement_title");
        game.Stage.TapEach(1, Seen<TextButton>(Seen<AchievementItemControl>().Single(plaque => Words(plaque).Contains("Beat 200 elite enemies"))).Single());
        Assert.Equal((PopupIndex.SelectGameModePopup, false), (Popup, PopupController.instance.IsActive(PopupIndex.AchievementPopup)));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void Every_link_of_a_quest_or_an_achievement_leads_somewhere_or_says_why_not()
    {
        using var game = AfterTheSecondMap();
        var links = ConfigController.ConfigDailyQuest.Records.Select(row => row.gotoViewData!)
            .Concat(ConfigController.ConfigAchievementQuest.Records.Select(row => row.gotoViewData!))
            .Concat(ConfigController.ConfigMainQuest.Records.Select(row => row.gotoViewData!));
        foreach (var link in links.DistinctBy(link => $"{link.type} {string.Join(' ', link.listParam)}"))
        {
            PopupController.instance.HideAllPopup();
            ViewController.instance.OnSwitchView(ViewIndex.HomeView);
            game.Stage.Run(4);
            var before = Words();
            GotoViewUltility.Follow(link);
            game.Stage.Run(1);
            bool hasMoved = (View, Popup) != (ViewIndex.HomeView, PopupIndex.None);
            Assert.True(Gates.Of(link)!.IsOpen ? hasMoved : !hasMoved && Words().Except(before).Any(), $"{link.type} {link.listParam[0]}");
        }
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void The_links_of_quests_for_summons_and_packs_open_the_banner_that_counts_for_them()
    {
        using var game = AfterTheSecondMap();
        OpenTheSummons(game);
        var packs = Hub.AchievementQuests.First(quest => quest.task.TaskType == TaskType.OpenCardPack).Record.gotoViewData!;
        GotoViewUltility.Follow(packs);
        game.Stage.Run(1);
        Assert.Equal(ViewIndex.HomeView, View);
        Assert.Contains(Texts.General("card_pack_unlock_requirement"), Words());

        var summons = Hub.AchievementQuests.First(quest => quest.task.TaskType == TaskType.SummonCicleTime);
        DataInventoryAPI.AddItem(Item.Currency(CurrencyType.PremiumSummonTicket, 1));
        GotoViewUltility.Follow(summons.Record.gotoViewData!);
        game.Stage.Run(2);
        Seen<GachaBannerContainer>().Single().OnClickGacha1Time();
        game.Stage.Run(2);
        Assert.Equal(1, summons.task.Progress);

        DataAPIController.SetData(true, $"{DataPath.PLAYER_INFO}/{nameof(PlayerInfo.isUnlockedDungeon)}");
        game.ComeHome(7);
        GotoViewUltility.Follow(packs);
        game.Stage.Run(2);
        Assert.Equal(GachaBannerType.PackBanner, Seen<GachaBannerContainer>().Single().Type);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(40)]
    public void Home_shows_the_new_day_and_what_the_week_paid_whether_it_was_open_or_the_game_closed(int daysClosed)
    {
        using var game = AfterTheSecondMap();
        OpenTheSummons(game);
        Assert.True(HasDot("gifts"));
        game.Stage.TapEach(1, "gifts");
        game.Stage.DoubleClick("Claim tickets", apart: .1, pause: 4);
        Assert.Equal((20, false, true), (Money(CurrencyType.PremiumSummonTicket), HasDot("gifts"), Words().Contains(Texts.General("free_every_day"))));
        DataAPIController.AddDailyPointClaim(60);
        int diamonds = Money(CurrencyType.Diamonds);

        if (daysClosed > 0)
        {
            game.Restart(daysAway: daysClosed);
            game.EnterHome();
        }
        else game.Stage.UtcNow += TimeSpan.FromDays(8);
        game.Stage.Run(2);
        Assert.Equal((true, true), (HasDot("gifts"), HasDot("daily_quest")));
        Assert.Equal((diamonds + 30, diamonds + 30), (Money(CurrencyType.Diamonds), Named<CurrencyUIHeader>("Diamonds")!.currentValue));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void A_claim_into_a_full_purse_stops_at_its_limit()
    {
        using var game = AfterTheSecondMap();
        DataAPIController.SetData(int.MaxValue - 1, DataPath.DIC_CURRENCY_DATA, CurrencyType.Diamonds);
        DataAPIController.AddDailyPointClaim(60);
        WeeklyPassAPI.OnClaimAllReward(out _, out _, out _);
        game.Stage.Run(1);
        game.CloseRewards();
        game.Stage.Run(3);
        Assert.Equal((int.MaxValue, int.MaxValue), (Money(CurrencyType.Diamonds), Named<CurrencyUIHeader>("Diamonds")!.currentValue));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void A_link_to_the_locked_daily_quests_says_what_opens_them()
    {
        using StartedGame game = new();
        game.EnterHome();
        PopupController.instance.HandleGoToPopup([(int)PopupIndex.DailyQuestPopup]);
        game.Stage.Run(1);
        Assert.Equal(ViewIndex.HomeView, View);
        Assert.Contains(Words(), words => words.Contains("The Ragged Coast") && words.Contains("Daily quests"));
    }

    [Fact]
    public void The_pass_pages_claim_by_cell_and_all_at_once_and_a_dungeon_period_ends_before_its_page()
    {
        using var game = AfterTheSecondMap();
        FeatureUnlockAPI.OnFinishCampaignMap(3);
        DataAPIController.SetData(245, DataPath.PLAYER_HIGHEST_ENDLESS_SCORE);
        DataInventoryAPI.CheckHighestLevelByTier(17, 14, CharacterTier.Rare);
        Hub.Add(TaskType.ClearDungeon, 1, true);
        DungeonPassAPI.AddPoint(25);
        ViewController.instance.OnSwitchView(ViewIndex.EmptyView);
        var host = ViewController.instance.currentView!.Add(new Node { Size = new(1440, 900) });
        foreach (var page in (PassPage[])[new IAPShopGrowthPass(), new IAPEndlessPassShopContainer(), new IAPDungeonPassContainer()])
        {
            host.DestroyChildren();
            host.Add(page);
            game.Stage.Run(1);
            Claim(game, "Track reward 1 1");
            game.Stage.Picture(page.GetType().Name);
            Assert.True(page.HasReward);
            Claim(game, "Claim all");
            Assert.False(page.HasReward);
            if (Seen<Tabs>(page).SingleOrDefault() is not { } tabs) continue;
            game.Stage.TapEach(1, tabs[tabs.Count - 1]);
            game.Stage.Picture(page.GetType().Name + "-unreached");
            Assert.Empty(Seen<NewsMark>(page));
        }
        Assert.Equal((120 + 240 + 45, 300), (Money(CurrencyType.Mileage), Money(CurrencyType.CardSpirit)));

        DungeonPassAPI.AddPoint(15);
        game.Stage.UtcNow += TimeSpan.FromDays(7);
        game.Stage.Run(2);
        game.CloseRewards();
        Assert.Equal((0, 400), (Seen<RewardTrack>().Single().Points, Money(CurrencyType.CardSpirit)));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void At_home_a_dungeon_period_ends_once_and_keeps_its_grid()
    {
        using var game = AfterTheSecondMap();
        var end = DataAPIController.GetData<DateTime>(DataPath.NEXT_RESET_TIME_DUNGEON_PASS);
        DungeonPassAPI.AddPoint(20);
        game.Stage.UtcNow = end.AddDays(20);
        game.Stage.Run(3);
        Assert.Equal((PopupIndex.RewardPopup, 100), (Popup, Money(CurrencyType.CardSpirit)));
        Assert.Equal(end.AddDays(21), DataAPIController.GetData<DateTime>(DataPath.NEXT_RESET_TIME_DUNGEON_PASS));
    }

    [Fact]
    public void The_short_list_of_the_day_claims_chests_but_no_quests()
    {
        using var game = AfterTheSecondMap();
        game.Stage.TapEach(1, "first_week");
        game.Stage.Picture("first-week");
        Assert.Equal(PopupIndex.FirstWeekPassPopup, Popup);
        PopupController.instance.HideAllPopup();
        DataAPIController.AddDailyPointClaim(25);
        PopupController.instance.ShowPopup(PopupIndex.DailyQuestPopup);
        game.Stage.Run(1);
        QuestnAchievementController.OnClaimDailyQuestEvent.Raise(default, 10);
        game.Stage.TapEach(1.5, "Claim");
        game.Stage.Picture("daily-popup");
        Assert.Equal((false, 35, null), (Hub.HasDailyQuestClaimed(1), Seen<PointsRoad>().Single().Points, Named<Node>("Cheat")));
        Claim(game, "Reward 20");
        Assert.True(Hub.HasClaimedDailyQuestBonus(1));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void Rows_for_tasks_and_hidden_achievements_follow_their_quest()
    {
        using var game = AfterTheSecondMap();
        var quest = Hub.AchievementQuests.First(quest => quest.task.TaskType == TaskType.WinBattles);
        var (row, hidden) = (Stage.Root.Add(new TaskUIElement { isUsingInterpolation = true }), Stage.Root.Add(new HiddenAchievementItemControl(800)));
        row.Setup(quest.task);
        hidden.OnSetup(quest);
        Assert.Equal(SealKind.Locked, hidden.State);
        Hub.Add(TaskType.WinBattles, 50, true);
        row.RepaintTask(quest.task);
        game.Stage.Run(.5);
        Assert.InRange(row.progressBar.Value, .3, .7);
        game.Stage.Run(.6);
        Assert.Equal((1, "0/50", "Win 50 battles in runs"), (row.progressBar.Value, row.progressBar.Text, hidden.Text));
    }

    static StartedGame AfterTheSecondMap(int width = 1920, int height = 1080)
    {
        StartedGame game = new(width, height);
        game.EnterHome();
        Hub.Add(TaskType.CompleteCampaign, 1, true, 1);
        FeatureUnlockAPI.OnFinishCampaignMap(2);
        game.SkipAnnouncements();
        game.ComeHome(7);
        return game;
    }

    static void OpenTheSummons(StartedGame game)
    {
        FeatureUnlockAPI.OnFinishCampaignMap(3);
        game.SkipAnnouncements();
        game.ComeHome(7);
    }

    static int Money(CurrencyType type) => DataAPIController.GetData<int>(DataPath.DIC_CURRENCY_DATA, type);

    static bool HasDot(string button) => Seen<NewsMark>(Named<Node>(button)!).Any();

    static void Claim(StartedGame game, Spot spot)
    {
        game.Stage.TapEach(1, spot);
        Assert.Equal(PopupIndex.RewardPopup, Popup);
        game.CloseRewards();
    }
}
