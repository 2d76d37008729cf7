using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;
using Mythloom.Screens.Run;
using Mythloom.Screens.Widgets;

namespace Mythloom.Tests.Screens;

public sealed class HomeTests
{
    static ViewIndex View => ViewController.instance.currentView!.index;

    static PopupIndex Popup => PopupController.instance.GetTopPopupIndex();

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(2560, 1080)]
    public void Play_leads_through_the_modes_to_the_maps_however_eagerly_it_is_clicked(int width, int height)
    {
        using var game = AtHome(width, height);
        game.Stage.Picture($"home-{width}");
        game.Stage.Tap("Play");
        game.Stage.Tap(Pointer.Place);
        game.Stage.Run(1);
        game.Stage.Picture($"modes-{width}");
        game.Stage.Escape(.5);
        Assert.Equal(PopupIndex.None, Popup);

        Tap(game, "Play", "New run");
        Assert.Equal((ViewIndex.SelectMapCampaignView, PopupIndex.None), (View, Popup));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void A_click_between_a_button_and_its_caption_reaches_the_button()
    {
        using var game = AtHome();
        var round = InSight.Seen<Button>().First(static button => button.Name == "cards").ScreenCorners;
        game.Stage.Tap((round.TopRight + round.BottomRight) / 2 + new Vector2(3, 0));
        game.Stage.Run(1);
        Assert.NotEqual(ViewIndex.HomeView, View);
    }

    [Fact]
    public void The_player_is_told_when_the_save_cannot_be_written_and_again_before_quitting()
    {
        using var game = AtHome();
        Directory.CreateDirectory(Path.Combine(Preferences.Folder!, "preferences.new"));
        DataInventoryAPI.AddItem(Item.Currency(CurrencyType.Gold, 5));
        // The disk is written beside the frames; here the answer is waited for, so that the machine's speed has no say.
        Assert.False(DataAPIController.SaveIntoDeviceIfDirty());
        game.Stage.Run(2.5);
        Assert.Contains(Texts.General("save_to_disk_failed"), InSight.Words());
        game.Stage.Picture("save-fails");
        Tap(game, "Confirm", "Quit");
        Assert.Contains(Texts.General("quit_game_unsaved"), InSight.Words());
        game.Stage.Picture("save-fails-quit");
    }

    [Fact]
    public void A_link_to_the_limited_events_must_name_an_event()
    {
        Assert.Null(Gates.OfView([(int)ViewIndex.LimitedEventView]));
        Assert.Same(Gates.Event, Gates.OfView([(int)ViewIndex.LimitedEventView, 13]));
    }

    [Fact]
    public void The_credits_stand_still_while_they_are_held()
    {
        using var game = AtHome();
        ViewController.instance.OnSwitchView(ViewIndex.CreditView);
        game.Stage.Run(1);
        var names = InSight.Seen<ScrollArea>().Single();
        game.Stage.Press(new System.Numerics.Vector2(960, 500));
        game.Stage.Run(.1);
        float held = names.Offset.Y;
        game.Stage.Run(1);
        Assert.Equal(held, names.Offset.Y);
        game.Stage.Release();
        game.Stage.Run(1);
        Assert.True(names.Offset.Y > held);
    }

    [Fact]
    public void An_endless_stage_has_the_same_number_on_the_road_above_the_offers_and_at_home()
    {
        using var game = AtHome();
        EndlessPointerPlayer player = new(game);
        player.Begin(difficulty: 3);
        player.Hands.PlayUntil(static () => InSight.Seen<Heading>().Any() && RunScene.Current is { Views.currentView: StageEventView });
        string stage = Texts.General("stage_title", RunScene.Current!.Ui.HeaderUIManager.currentStageProgressBar.Stage);
        Assert.Contains(stage, InSight.Seen<Heading>().Select(static heading => heading.Text));
        game.LeaveRun();
        game.GoHome();
        Assert.Contains(stage, InSight.Words(InSight.Named<Button>("Poster")));
    }

    [Fact]
    public void After_the_last_map_home_shows_the_endless_road()
    {
        using var game = AtHome();
        for (int map = 2; map <= 5; map++) game.Command($"unlock-map {map}");
        Return();
        Assert.Contains(LocalizeUtility.MapName(5), InSight.Words(InSight.Named<Button>("Poster")));
        DataCampaignModeAPI.OnFinishMap(5, -1);
        Return();
        Assert.Contains(Texts.Adventure("endless_difficulty_name_01", "I"), InSight.Words(InSight.Named<Button>("Poster")));
        game.Stage.Picture("home-endless");

        void Return()
        {
            ViewController.instance.OnSwitchView(ViewIndex.SelectMapCampaignView);
            game.Stage.Run(1);
            ComeBack(game);
        }
    }

    [Fact]
    public void A_run_that_was_left_goes_on_or_is_given_up_but_only_when_the_player_says_so()
    {
        using var game = AtHome();
        game.BeginRun(hero: 18);
        LeaveRun();
        Assert.Contains(Texts.General("stage_title", 1), InSight.Words(InSight.Named<Button>("Poster")));
        Tap(game, "Play", "Continue your run", "No", "No");
        Assert.True(GotoViewUltility.HasCampaignRun);
        Assert.Equal((ViewIndex.HomeView, PopupIndex.None), (View, Popup));

        // The quest's way to the maps asks as well.
        Tap(game, "Go");
        game.Stage.Picture("home-continue");
        Tap(game, "Yes");
        game.Stage.RunUntil(() => RunScene.Current != null && !LoadingController.IsCovered);
        Assert.Equal(18, BaseGameplayMode.instance!.Provider.WorldInformation.IdCharacter);

        LeaveRun();
        Tap(game, "Play", "Continue your run", "No", "Confirm");
        Assert.False(GotoViewUltility.HasCampaignRun);
        Assert.Equal((ViewIndex.SelectMapCampaignView, PopupIndex.None), (View, Popup));

        void LeaveRun()
        {
            game.Stage.Run(1);
            BaseGameplayMode.instance!.OnExitToMainMenu();
            game.Stage.RunUntil(() => View == ViewIndex.HomeView && !LoadingController.IsCovered);
            game.Stage.Run(1);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_run_of_an_older_campaign_or_of_a_map_that_is_gone_is_dropped_with_a_word(bool isOlder)
    {
        using var game = AtHome();
        DataPath.SetupModePath(DataPath.CAMPAIGN_MODE_ADVENTURE_DATA);
        DataCampaignModeAPI.OnInitNewData(new() { idCharacter = 17, mapId = 1 });
        if (isOlder) DataAPIController.SetData(3, DataPath.CURRENT_CAMPAIGN_VERSION);
        else DataAPIController.SetData(98765, DataPath.CAMPAIGN_MODE_MAP_ID);
        DataCampaignModeAPI.CheckVersion();
        Tap(game, "Play", "Campaign");
        Assert.Equal((false, 4), (GotoViewUltility.HasCampaignRun, DataAPIController.GetData<int>(DataPath.CURRENT_CAMPAIGN_VERSION)));
        Tap(game, "Confirm");
        Assert.Equal(ViewIndex.SelectMapCampaignView, View);
    }

    [Fact]
    public void A_shut_gate_says_why_and_is_revealed_once_when_it_is_earned()
    {
        using var game = AtHome();
        string said = "";
        FlashNoti.Shown += (text, _) => said = text;
        Tap(game, "Play", "Mirage");
        Assert.Equal(("Finish “The Long Winter” to open Mirage.", PopupIndex.SelectGameModePopup), (said, Popup));
        Tap(game, "Dungeon");
        Assert.Contains("Tangles I", said);

        Func<bool>[] checks =
        [
            GotoViewUltility.CheckIfBeAbleToGoToSummoning, GotoViewUltility.CheckIfBeAbleToGoToAchievement, GotoViewUltility.CheckIfBeAbleToGoToGodEvent,
        ];
        Assert.DoesNotContain(checks, check => check());

        for (int map = 1; map <= 4; map++) FeatureUnlockAPI.OnFinishCampaignMap(map);
        Assert.All(checks, check => Assert.True(check()));
        Assert.True(IsMirageNew());
        Tap(game, "Close", "Play");
        game.Stage.Run(1);
        Assert.False(IsMirageNew());
        Tap(game, "Mirage");
        Assert.Equal((ViewIndex.MirageLobbyView, PopupIndex.None), (View, Popup));

        static bool IsMirageNew() => DataAPIController.GetData<bool>("playerInfo/isFirstTimeSeeingMirage");
    }

    [Fact]
    public void A_finished_main_quest_pays_once_and_its_diamonds_are_counted_when_they_have_flown_in()
    {
        using var game = AtHome();
        while (MainQuestAPI.GetCurrentQuest() is { Rewards: not [{ id: (int)CurrencyType.Diamonds }] }) Claim(game);
        var purse = Find<CurrencyUIHeader>(ViewController.instance.currentView!, "Diamonds")!;
        var (before, quest) = (purse.currentValue, MainQuestAPI.GetCurrentQuest()!);
        Finish(game);
        game.Stage.Picture("home-claim");
        game.Stage.Tap("Claim");
        game.Stage.Tap(Pointer.Place);
        game.Stage.Run(1.5);
        Assert.Equal((before, before + quest.Rewards[0].amount), (purse.currentValue, purse.SavedValue));

        game.Stage.Escape(.55);
        game.Stage.Picture("home-flying");
        game.Stage.Run(2);
        Assert.Equal(purse.SavedValue, purse.currentValue);
        DataInventoryAPI.SubtractCurrency((int)CurrencyType.Diamonds, 7);
        Assert.Equal(purse.SavedValue, purse.currentValue);
    }

    [Fact]
    public void Every_main_quest_leads_somewhere_or_says_why_not_and_the_line_comes_to_an_end()
    {
        using var game = AtHome();
        while (MainQuestAPI.GetCurrentQuest() is { } quest)
        {
            if (Gates.Of(quest.ConfigEvent.gotoViewData)!.IsOpen)
            {
                Tap(game, "Go");
                Assert.NotEqual((ViewIndex.HomeView, PopupIndex.None), (View, Popup));
                PopupController.instance.HideAllPopup();
                ComeBack(game);
            }
            else
            {
                Tap(game, "Go");
                Assert.Contains(InSight.Words(), words => Enumerable.Range(1, 3).Any(map => words.Contains(LocalizeUtility.MapName(map)))
                    || words.Contains(" I"));
            }
            Claim(game);
        }
        Assert.False(MainQuestAPI.IsAnyQuestAvailable);
        Assert.False(Find<MainQuestUIElement>(Stage.Root, "MainQuest")!.On);
    }

    [Fact]
    public void Coming_home_changes_shards_that_nobody_needs_and_shows_what_they_became()
    {
        using var game = AtHome();
        var hero = OwnedHeroes.Copy(17);
        hero.level = GameConfig.instance.GetMaxEnhanceLevel((int)CharacterTier.Rare);
        OwnedHeroes.Store(hero);
        DataAPIController.SetData(10, DataPath.SHARD_DATA, 17);
        game.ComeHome();
        Tap(game, "Confirm");
        Assert.Equal(PopupIndex.RewardPopup, Popup);
        Assert.Equal(DataInventoryAPI.HeroShardToMileage(CharacterTier.Rare, 10),
            DataAPIController.GetData<int>(DataPath.DIC_CURRENCY_DATA, CurrencyType.Mileage));

        game.Stage.Press(Key.Escape);
        game.ComeHome();
        Assert.Equal(PopupIndex.None, Popup);
    }

    [Theory]
    [InlineData("Heroes", ViewIndex.HeroCollectionView)]
    [InlineData("Hero", ViewIndex.HeroEnhancementView)]
    public void The_ways_to_the_heroes_lead_there_and_back(string way, ViewIndex view)
    {
        using var game = AtHome();
        DataInventoryAPI.AddItem(Item.Shard(17, 10));
        FeatureUnlockAPI.OnFinishCampaignMap(1);
        FeatureUnlockAPI.OnFinishCampaignMap(4);
        game.SkipAnnouncements();
        game.ComeHome();
        game.Stage.Picture("home-later");
        Tap(game, way);
        Assert.Equal(view, View);
        ComeBack(game);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void Only_a_hero_that_the_player_has_and_confirms_stays_at_home()
    {
        using var game = AtHome();
        Tap(game, "Change");
        game.Stage.Wheel("Hero 17", -30);
        game.Stage.Run(1);
        Tap(game, "Hero 500");
        game.Stage.Picture("home-change");
        Tap(game, "Locked");
        game.Stage.Press(Key.Escape);
        game.Stage.Escape();
        Assert.Equal((17, PopupIndex.None), (Host(), Popup));

        Tap(game, "Change", "Hero 19", "Confirm", "News");
        game.Stage.Picture("home-news");
        Assert.Equal((19, PopupIndex.HelpPopup), (Host(), Popup));

        static int Host() => DataAPIController.GetData<int>(DataPath.CURRENT_SELECTED_MAIN_MENU_CHARACTER);
    }

    static StartedGame AtHome(int width = 1920, int height = 1080)
    {
        StartedGame game = new(width, height);
        game.EnterHome();
        return game;
    }

    static void Tap(StartedGame game, params ReadOnlySpan<Spot> spots) => game.Stage.TapEach(1, spots);

    static void ComeBack(StartedGame game)
    {
        for (int i = 0; i < 4 && View != ViewIndex.HomeView; i++)
            game.Stage.Escape();
        Assert.Equal(ViewIndex.HomeView, View);
    }

    static void Finish(StartedGame game)
    {
        var task = ConfigController.ConfigTask.GetRecordByKeySearch(MainQuestAPI.GetCurrentQuest()!.task.ID)!;
        for (int i = 0; i < task.goal; i++) QuestnAchievementController.instance.Trigger(task.taskType, true, [.. task.listParams]);
        game.ComeHome();
    }

    static void Claim(StartedGame game)
    {
        Finish(game);
        Tap(game, "Claim");
        game.Stage.Escape(2);
    }

    static T? Find<T>(Node branch, string name) where T : Node =>
        branch is T found && found.Name == name ? found : branch.Children.Select(child => Find<T>(child, name)).FirstOrDefault(node => node != null);
}
