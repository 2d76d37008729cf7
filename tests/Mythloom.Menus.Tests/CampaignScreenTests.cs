using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Game.Modes;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Items;
using Mythloom.Screens.Run;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Widgets;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

public sealed class CampaignScreenTests : IDisposable
{
    readonly StartedGame _game = new();

    public CampaignScreenTests() => _game.EnterHome();

    Headless Player => _game.Stage;

    static SelectMapCampaignView Maps => Assert.IsType<SelectMapCampaignView>(ViewController.instance.currentView);

    static PopupIndex TopPopup => PopupController.instance.GetTopPopupIndex();

    static CurrentCampaignData? Run => DataAPIController.GetData<CurrentCampaignData?>(DataPath.CURRENT_CAMPAIGN_DATA);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_map_is_read_and_started_by_pointer()
    {
        DataCampaignModeAPI.OnFinishMap(1, 0);
        var saved = DataAPIController.GetData<CampaignMapData>(DataPath.CAMPAIGN_MAP_DATA, 2);
        saved.questCompleted[0] = true;
        saved.rewardCompleted[0] = true;
        saved.progress = 10 / 60f;
        DataAPIController.SetData(saved, DataPath.CAMPAIGN_MAP_DATA, 2);
        OpenMaps();
        Player.Picture("map");
        Assert.Contains(Texts.CampaignMode("map_progress", 16), Words());

        Tap("Map 2");
        Player.Picture("map-quests");
        Assert.Equal(
            [("Win 3 battles", SealKind.Done), ("Defeat: Ammit", SealKind.Open), ("Defeat: Humbaba", SealKind.Open)],
            Seen<QuestLine>().Select(line => (line.Text, line.State)).Take(3));
        Assert.Equal([5], Claimed());
        Assert.Equal(10, Seen<PointsRoad>().Single().Points);

        Tap("Foes and cards");
        Player.Picture("map-foes");
        Assert.Empty(Seen<QuestLine>());
        Assert.Equal(12, Seen<CircleCard>().Count());
        Player.RestOn("Foe 612", 1);
        Player.Picture("map-foe");
        Assert.Contains("This enemy heals as much Health as it takes from you.", Words());
        Assert.Contains(CharacterNameLocalizer.HabitOf(612), Words());

        Tap("Choose a hero");
        Player.Picture("map-hero");
        Assert.Empty(Seen<MonsterInfomationContainer>());
        Assert.Equal(3, Maps.GetCurrentRecommendedLevel(CharacterTier.Rare));
        int hero = Maps.selectHeroUIContainer.idCharacter;
        Tap("Enhance");
        Player.Escape();
        Assert.Equal((true, hero), (Maps.selectHeroUIContainer.On, Maps.selectHeroUIContainer.idCharacter));
        Player.Tap("Start");
        Player.RunUntil(() => BaseGameplayMode.instance is CampaignGameplayMode { MapID: 2 } && !LoadingController.IsCovered);
        Player.Run(2);
        Player.RestOn(RunScene.Current!.Ui.HeaderUIManager.currentStageProgressBar, 1);
        const int Humbaba = 622;
        Assert.Contains(Words(), words => words.Contains(CharacterNameLocalizer.HabitOf(Humbaba)));
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void A_locked_map_can_be_studied_but_not_started_and_the_way_back_leads_home_step_by_step()
    {
        OpenMaps();
        Tap("Map 3");
        Assert.False(Maps.mapInfoContainer.On);

        Tap("About map 3");
        Assert.Contains("Finish The Reed Dark to open this map.", Words());
        Player.RestOn("Foe 4614", 1);
        Player.Picture("map-foe-first");
        Assert.Contains(Texts.General("strikes_first"), Words());
        Player.RestOn("Foe 4623", 3);
        Player.Picture("map-locked");
        Assert.Equal(3, Maps.mapInfoContainer.mapID);
        Assert.DoesNotContain("Choose a hero", Words());

        var back = Seen<RoundButton>().Single(button => button.Name == "Back").ScreenPlace;
        Player.Tap(back);
        Player.Tap(back);
        Player.Run(1);
        Assert.True(Maps.selectMapCampaignContainer.On);
        Player.Escape();
        Assert.Equal(ViewIndex.HomeView, ViewController.instance.currentView!.index);
    }

    [Fact]
    public void The_way_back_from_the_shop_leads_over_the_card_packs_to_the_hero()
    {
        DataAPIController.SetData(true, $"{DataPath.PLAYER_INFO}/{nameof(PlayerInfo.isUnlockedDungeon)}");
        OpenMaps();
        Tap("Map 1", "Choose a hero");
        int hero = Maps.selectHeroUIContainer.idCharacter;
        ViewController.instance.OnSwitchView(new GachaViewData(GachaBannerType.PackBanner));
        Player.Run(1);
        ViewController.instance.OnSwitchView(ViewIndex.IAPShopView);
        Player.Run(1);
        Player.Escape();
        Assert.NotNull(Named<Button>("Choose pack"));
        Player.Escape();
        Assert.Equal((true, hero), (Maps.selectHeroUIContainer.On, Maps.selectHeroUIContainer.idCharacter));
    }

    [Fact]
    public void A_mark_shows_all_that_it_pays_until_a_click_elsewhere_or_escape()
    {
        OpenMaps();
        Tap("Map 1");
        Tap("Reward 15");
        Player.Picture("map-reward");
        Assert.Equal(ConfigController.ConfigCampaignMap.Records[0].listReward[2].rewards.Cast<IRewardShower>(), Seen<RewardCell>().Select(cell => cell.Reward));
        Player.Tap(Seen<RewardCell>().First());
        Tap("Reward 60");
        Assert.Single(Seen<RewardCell>());

        Player.Escape();
        Assert.Empty(Seen<RewardCell>());
        Assert.True(Maps.mapInfoContainer.On);

        Tap("Reward 5");
        Player.Tap(new System.Numerics.Vector2(100, 500));
        Player.Run(1);
        Assert.Empty(Seen<RewardCell>());
    }

    [Fact]
    public void A_quest_leads_to_the_heroes_of_an_open_map_only_and_a_run_that_was_left_is_not_lost_unasked()
    {
        DataCampaignModeAPI.OnInitNewData(new() { idCharacter = 18, mapId = 1 });
        DataAPIController.SetData("left", DataPath.CAMPAIGN_MODE_NAME_BG);
        var view = ViewController.instance.GetView<SelectMapCampaignView>(ViewIndex.SelectMapCampaignView)!;
        foreach (var (map, reachesHeroes) in new[] { (2, false), (1, true) })
        {
            view.OnGotoChoiceCampainMapHandle([map]);
            Player.Run(1.5);
            Assert.Equal(reachesHeroes, Maps.selectHeroUIContainer.On);
        }
        Tap("Start", "No", "No");
        DataPath.SetupModePath(DataPath.CAMPAIGN_MODE_ADVENTURE_DATA);
        DataAPIController.SetData(1, DataPath.ADVENTURE_BOSS_KILLED);
        Tap("Start");
        Assert.Equal((true, false), (Words().Contains(Texts.General("campaign_rewards_wait")), Words().Contains("No")));
        Assert.Equal("left", Run!.currentMapBG);
        Assert.Null(RunScene.Current);
    }

    [Fact]
    public void A_won_run_counts_its_points_shows_its_rewards_and_leads_to_the_next_map_which_opens()
    {
        DataCampaignModeAPI.OnFinishMap(1, 0);
        var before = DataAPIController.GetData<CampaignMapData>(DataPath.CAMPAIGN_MAP_DATA, 2);
        before.questCompleted[1] = true;
        DataAPIController.SetData(before, DataPath.CAMPAIGN_MAP_DATA, 2);
        BeginRun(2);
        int[] achieved = [0, 1, 5, 6];
        Achieve(achieved);
        BaseGameplayMode.instance!.OnWin();
        Player.RunUntil(() => Seen<RoadMark>().Any(mark => mark.IsClaimed));
        Assert.Equal([5], Claimed());
        Assert.Equal(PopupIndex.None, TopPopup);
        Player.RunUntil(() => Seen<QuestNotiPopup>().Single().Text.Contains("Defeat: Humbaba"));

        CloseRewards();
        Player.Picture("result-won");
        var lines = Assert.Single(Seen<MapQuestListInfoUIContainer>()).elements;
        // An earlier run's quest is not listed, but its 10 points count.
        Assert.Equal(ConfigController.ConfigCampaignMap.Records[1].listQuest.Count - 1, lines.Count);
        Assert.Equal(achieved, lines.Index().Where(line => line.Item.State == SealKind.Done).Select(line => line.Index));
        Assert.Equal([5, 10, 15, 20, 25, 30, 35], Claimed());
        Assert.Equal(35, Seen<PointsRoad>().Single().Points);

        Leave();
        var next = Maps.selectMapCampaignContainer.elements[2];
        Assert.Single(Seen<Seal>(next));
        Player.RunUntil(() => Seen<Seal>(next).First().Alpha < .7f);
        Player.Picture("map-opens");
        Player.Run(1);
        Assert.Empty(Seen<Seal>(next));
        Assert.Empty(_game.Complaints);
    }

    [Theory]
    [InlineData(1, PopupIndex.None)]
    [InlineData(2, PopupIndex.EndCampaignPopup)]
    [InlineData(4, PopupIndex.EndCampaignPopup)]
    public void A_run_that_is_given_up_can_be_skipped_keeps_its_quests_and_gives_advice_after_the_first_map(int map, PopupIndex advice)
    {
        BeginRun(map);
        Achieve(0);
        // Enough to raise the hero's class.
        if (map == 2) DataInventoryAPI.AddItem(Item.ClassShard(101, 20));
        Player.Escape();
        Tap(Texts.General("abaddon"));
        Player.Tap(Texts.General("confirm"));
        Player.RunUntil(() => Words().Contains("Skip"));
        Player.Tap("Skip");
        Assert.Equal(5, Seen<PointsRoad>().Single().Points);
        Assert.All(Seen<QuestLine>(), line => Assert.Equal(1, line.Alpha));

        CloseRewards();
        Player.Run(3);
        Player.Picture($"result-lost-{map}");
        Assert.Equal(advice, TopPopup);
        Assert.Equal(map == 2, Words().Contains(Texts.General("go_to_enhance")));
        // The quest has paid shards.
        string growth = $"{Texts.General("recommend_to_grow_des", "Atalanta", 1)}\n{Texts.General("recommend_to_raise_des", "Swallow")}";
        Assert.Equal(map == 2, Words().Contains(growth));
        if (advice != PopupIndex.None) Player.Press(Key.Escape);
        Player.Run(1);
        Leave();
        Assert.False(Maps.selectMapCampaignContainer.elements[map].IsUnlocked);
        Assert.Null(Run);
    }

    [Fact]
    public void Later_maps_give_two_pieces_of_advice_and_a_closed_mode_keeps_the_popup_open()
    {
        BeginRun(1);
        foreach (var (map, left, right, opener) in new[] { (3, "enhance", "challenge", 1), (4, "challenge", "endless", 3) })
        {
            PopupController.instance.ShowPopup(EndCampaignPopupParam.AfterMap(map));
            Player.Run(1);
            Player.Picture($"advice-{map}");
            Assert.Contains(Texts.General($"go_to_{left}"), Words());
            Tap(Texts.General($"go_to_{right}"));
            Assert.Equal(PopupIndex.EndCampaignPopup, TopPopup);
            Assert.Contains(Words(), words => words.Contains(LocalizeUtility.MapName(opener)));
            Player.Escape();
        }
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void A_lost_battle_ends_on_the_result_and_the_advice_leads_to_the_heroes()
    {
        _game.BeginRun(2, 19, static () => DataAPIController.SetData(1f, DataPath.CURRENT_HP_DATA_CHARACTER));
        Player.Run(1);
        ((CampaignGameplayMode)BaseGameplayMode.instance!).stageManager.OnEnterNewEvent(StageEventType.Monster, 601);
        for (int turn = 0; turn < 20 && RunScene.Current!.Views.currentView is not CampaignModeOverView; turn++)
        {
            Player.Run(6);
            if (new[] { Texts.General("keep"), Texts.General("end_turn") }.FirstOrDefault(Words().Contains) is { } button) Player.Tap(button);
        }
        Player.RunUntil(() => TopPopup == PopupIndex.EndCampaignPopup);
        Player.Run(1);
        Assert.Contains("Defeat", Words());
        Assert.Contains(Texts.Character("kCharacter_601_talk"), Words());
        Assert.Equal(0, Seen<PointsRoad>().Single().Points);
        Player.Tap("Enhance a hero");
        Player.RunUntil(() => RunScene.Current is null && !LoadingController.IsCovered);
        Assert.Equal(ViewIndex.HeroCollectionView, ViewController.instance.currentView!.index);
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void The_list_of_maps_ends_the_tale_once_the_last_one_is_won()
    {
        for (int map = 1; map < 5; map++) DataCampaignModeAPI.OnFinishMap(map, 0);
        BeginRun(5);
        BaseGameplayMode.instance!.OnWin();
        Player.Run(5);
        if (TopPopup == PopupIndex.RewardPopup) CloseRewards();
        Assert.Equal(PopupIndex.None, TopPopup);
        Leave();
        OpenMaps();
        Player.Picture("map-all");
        Assert.Contains(Texts.General("campaign_end_des"), Words());
    }

    static IEnumerable<int> Claimed() => Seen<RoadMark>().Where(mark => mark.IsClaimed).Select(mark => mark.RequiredPoint);

    static void Achieve(params int[] places)
    {
        foreach (int place in places) CampaignQuestController.instance.Quests[place].QuestStatus = QuestStatus.Completed;
    }

    void OpenMaps()
    {
        ViewController.instance.OnSwitchView(ViewIndex.SelectMapCampaignView);
        Player.Run(3);
    }

    void BeginRun(int map)
    {
        _game.BeginRun(map);
        Player.Run(1);
    }

    void Tap(params ReadOnlySpan<Spot> spots) => Player.TapEach(1, spots);

    void CloseRewards()
    {
        Player.RunUntil(() => TopPopup == PopupIndex.RewardPopup);
        Assert.DoesNotContain("Continue", Words());
        for (int page = 0; page < 5 && TopPopup == PopupIndex.RewardPopup; page++)
        {
            Player.Run(2);
            Player.Tap(new System.Numerics.Vector2(100, 100));
            Player.Run(1);
        }
    }

    void Leave()
    {
        Player.Tap("Continue");
        Player.RunUntil(() => RunScene.Current is null && !LoadingController.IsCovered);
    }
}
