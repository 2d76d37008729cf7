using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Dialogue;
using Mythloom.Screens.Information;
using Mythloom.Screens.Run;
using Mythloom.Tests.Save;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

/// <summary>The functions of the real screens that the rules of a run use.</summary>
public class RunSceneTests
{
    static RunUI Ui => RunScene.Current!.Ui;

    [Fact]
    public void The_list_of_curses_leaves_out_lifted_and_later_ones_scrolls_and_lifts_the_one_picked()
    {
        using var game = new StartedGame(1280, 720);
        game.BeginAtChoice();
        using SmallTables tables = new();
        int[] ids = [.. Enumerable.Range(1, 16).Select(curse => curse * 10 + 1)];
        ConfigController.ConfigMapCurse = SmallTables.Of<ConfigMapPassive, ConfigMapPassiveRecord>([.. ids.Select(id => new ConfigMapPassiveRecord
        {
            id = id, localizeKeyName = "endless_difficulty_name_02", localizeKeyDes = "remove_gem_failed", loopToApply = id == 161 ? 2 : 0,
        })]);
        DataAPIController.SetData(new List<int> { 21 }, DataPath.STAGE_EVENT_REMOVE_MONSTER_PASSIVE_ID);
        PopupController.instance.ShowPopup(new MonsterPassivePopup.ShowingCurseParam(ids[..3], ids[3..], loop: 1));
        game.Stage.Run(1.5);
        game.Stage.Picture("curses-many");
        Assert.Equal(ids.Except([21, 161]), Seen<MapPassiveElement>().Select(element => element.Id));
        Assert.False(game.Stage.CanPress(Named<Button>("Curse 151")!));
        Seen<ScrollArea>(PopupController.instance.TopPopup).Single().NormalizedPosition = new(0, 0);
        game.Stage.Run(.2);
        Assert.True(game.Stage.CanPress(Named<Button>("Curse 151")!));
        Press(game, Key.Escape);

        List<int> heard = [];
        Ui.ShowAndRemoveMonsterPassive([11, 31, 41], heard.Add);
        game.Stage.Run(1);
        game.Stage.Picture("curses-removal");
        Tap(game, "Curse 11");
        Press(game, Key.Escape);
        Tap(game, "Curse 31");
        game.Stage.Picture("curses-picked");
        Tap(game, "Lift curse");
        Ui.ShowAndRemoveMonsterPassive([11], heard.Add);
        game.Stage.Run(1);
        game.Stage.Tap(new Vector2(20, 400));
        game.Stage.Run(1);
        Assert.Equal([31], heard);
        Press(game, Key.Escape);
        Assert.Equal([31, -1], heard);

        var row = Ui.CardLayer.Add(new CurseList(width: 400, side: 84));
        row.Init(ids);
        row.Init([41, 11]);
        Assert.Equal(["Curse 41", "Curse 11"], Seen<Button>(row).Select(icon => icon.Name));
        EffectLocalizeCollection.Clear();
    }

    /// <summary>The figure of the dialogue takes the place of the unit, and gives it back.</summary>
    [Fact]
    public void The_hero_is_in_sight_while_a_boss_speaks_between_his_shapes()
    {
        const int boss = 621;
        using var game = new StartedGame();
        game.BeginAtChoice(offers: (StageEventType.Monster, boss));
        game.BeginBattle();
        game.Stage.Run(1);
        bool isOver = false;
        MultpleLineDialogueReader.Show(new() { DialogueLines = FixDialogueLoader.instance.FirstTimeMeetingBoss!.DialogueLines[..1] }, boss,
            () => isOver = true);
        for (int frame = 0; frame < 240; frame++)
        {
            game.Stage.Step();
            Assert.InRange(Seen<Figure>().Where(static figure => figure.ScreenPlace.X < Stage.PixelSize.X / 2).Sum(Visibility), .9f, 2);
            if (frame is 60 or 120) game.Stage.Tap("Dialogue");
        }
        Assert.True(isOver);

        static float Visibility(Node node) => node.Alpha * (node.Parent is { } parent ? Visibility(parent) : 1);
    }

    [Theory]
    [InlineData(1, true, 1)]
    [InlineData(1, false, null)]
    [InlineData(2, false, null)]
    public void A_gifted_skill_without_a_slot_is_put_to_the_player(int answer, bool forgets, int? slot)
    {
        using var game = new StartedGame();
        game.BeginAtChoice();
        var skills = RewardController.GetSkillReward(4);
        for (int i = 0; i < 3; i++) DataAdventureAPI.SwapSkill(i, skills[i]);
        List<int?> heard = [];
        IRunView.Current.ForgetSkill(skills[3], heard.Add);
        game.Stage.Answer(answer);
        game.Stage.Run(2);
        if (answer == 1) Assert.Empty(heard);
        if (forgets)
        {
            game.Stage.Tap(Seen<AdditionSkillElementUI>(PopupController.instance.TopPopup).ElementAt(1));
            game.Stage.Run(1);
            Tap(game, "Take skill");
            game.Stage.Picture("skill-forget-confirm");
            Assert.Empty(heard);
            Tap(game, "ConfirmForget");
        }
        else if (answer == 1) Press(game, Key.Escape);
        Assert.Equal([slot], heard);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void A_line_is_said_before_the_run_goes_on_and_the_header_shows_a_challenge()
    {
        using var game = new StartedGame();
        game.BeginAtChoice();
        int ends = 0;
        IRunView.Current.ShowDialogue("trap_stakes", () => ends++, 4);
        Ui.SwitchProgressChallengeType(1, false, 6, isRequiredToKillEnemy: false);
        Ui.SetChallengeContentText(3, false);
        Ui.SetPreviewMapButtonActive(true);
        game.Stage.Run(3);
        game.Stage.Picture("run-challenge");
        Assert.Equal(0, ends);
        Assert.Contains("4 pips or more carry you across.", Words());
        Assert.Contains("Survive 4 turns", Words());
        game.Stage.ReadToTheEnd();
        var road = Ui.HeaderUIManager.currentStageProgressBar;
        game.Stage.Run(1);
        game.Stage.RestOn((road.ScreenCorners.BottomLeft + road.ScreenCorners.TopRight) / 2, 1);
        Assert.DoesNotContain(Words(), static words => words.Contains("boss"));
        Ui.SwitchProgressNormalType();
        game.Stage.RestOn(Vector2.One, 1);
        game.Stage.RestOn(road, 1);
        Assert.Contains(Words(), static words => words.Contains("boss"));
        Assert.Equal(1, ends);
        Assert.DoesNotContain("Survive 4 turns", Words());
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void A_view_or_popup_that_is_not_registered_is_an_error_and_still_calls_back()
    {
        using var game = new StartedGame();
        game.BeginAtChoice();
        int calls = 0;
        RunScene.Current!.Views.OnSwitchView((ViewIndex)777, () => calls++);
        PopupController.instance.ShowPopup((PopupIndex)777, () => calls++);
        Assert.Equal((2, 2), (calls, game.Stage.Lines.Count(line => line.Level == LogLevel.Error)));
    }

    [Fact]
    public void The_battle_of_a_run_is_seen_in_its_place_and_the_scene_goes_when_the_player_goes_home()
    {
        using var game = new StartedGame();
        game.EnterHome();
        game.BeginRun();
        var (scene, mode) = (RunScene.Current!, (CampaignGameplayMode)BaseGameplayMode.instance!);
        mode.stageManager.OnEnterNewEvent(StageEventType.Monster, 601);
        game.Stage.RunUntil(() => scene.Views.currentView is CombatView { StartingHand.IsAsking: true });
        game.Stage.Run(1);
        game.Stage.Picture("run-first-battle");
        // The loading screen after the run shows this place too, because it is already painted.
        Assert.Equal(("coast_dawn", "coast_dawn"), (scene.Boards.Scenery, LoadingController.NextPlace));

        mode.OnExitToMainMenu();
        game.Stage.RunUntil(() => ViewController.instance.currentView!.index == ViewIndex.HomeView);
        Assert.Null(RunScene.Current);
    }

    [Fact]
    public void A_run_that_is_being_left_takes_no_press_and_its_popups_go_with_it()
    {
        using var game = new StartedGame();
        game.BeginAtChoice();
        Ui.OnClickCurseButton();
        BaseGameplayMode.instance!.OnExitToMainMenu();
        Ui.OnClickOption();
        Assert.Equal((null, false), (Named<Button>("Bag"), PopupController.instance.IsActive(PopupIndex.SettingPopup)));
        game.Stage.RunUntil(() => RunScene.Current is null && !LoadingController.IsCovered);
        Assert.False(PopupController.instance.IsActive(PopupIndex.CurseListPopup));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void However_a_run_is_left_the_game_saves_at_home_and_the_hero_has_the_health_of_the_last_checkpoint()
    {
        using var game = new StartedGame();
        game.BeginAtChoice();
        game.BeginBattle();
        game.LeaveRun();
        float health = StoredHealth();
        // Before the battle is announced, meanwhile, and when it goes on.
        for (double seconds = 0; seconds < 2.5; seconds += .4)
        {
            Resume(seconds);
            Leave(BaseGameplayMode.instance!.OnExitToMainMenu);
        }
        Assert.Empty(game.Complaints);

        // As after an error in the middle of an event.
        Resume(0);
        DataAPIController.SwitchToTempData();
        Leave(() => BootLoader.GoToMain(ViewIndex.HomeView));

        void Resume(double seconds)
        {
            GameManager.StartCampaignMode();
            game.Stage.RunUntil(() => RunScene.Current is not null && !LoadingController.IsCovered);
            game.Stage.Run(seconds);
        }

        void Leave(Action way)
        {
            CombatController.Fought?.playerUnit.unitHealthManager.SetHp(1, default);
            way();
            game.Stage.RunUntil(() => RunScene.Current is null && !LoadingController.IsCovered);
            Assert.Equal((true, health), (DataAPIController.IsSaveData, StoredHealth()));
        }

        static float StoredHealth() => DataAPIController.GetData<float>(DataPath.PLAYER_INGAME_HP);
    }

    [Fact]
    public void A_hero_who_dies_in_an_event_leaves_no_dialogue_over_the_result()
    {
        using var game = new StartedGame();
        game.BeginAtChoice(null, (StageEventType.Trap, 0));
        game.Choose(0);
        game.Stage.Run(3);
        DataAPIController.SetData(0f, DataPath.CURRENT_HP_DATA_CHARACTER);
        game.Stage.Run(2);
        Assert.Equal((true, false), (PointerPlayer.IsAtResult, DialogueUIController.instance.IsShower));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void Clear_sight_describes_the_hidden_events_and_is_used_up_by_choosing_not_by_looking()
    {
        using var game = new StartedGame();
        game.BeginAtChoice(() => DataAPIController.SetData(1, DataPath.STAGE_EVENT_HIDDEN_SPRING_ATTEMPT),
            (StageEventType.Trap, 0), (StageEventType.Treasure, 0), (StageEventType.Gambler, 0));
        Assert.Contains(Texts.General("trap_des"), Words());
        Assert.True(ClearSight.IsActive);
        game.Choose(0);
        game.Stage.Run(1);
        Assert.False(ClearSight.IsActive);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void Money_fills_cells_up_to_their_limit()
    {
        using var game = new StartedGame();
        game.BeginAtChoice();
        DataAdventureAPI.ChangeCurrency(CurrencyType.Gold, 250_000);
        Assert.Equal(new[] { 99_999, 99_999, 50_002 }.Select(BigNumberVisualizer.ConvertCurrency),
            InventoryItemUIData.Currencies().Where(cell => cell.Name == "Gold").Select(cell => cell.Amount));
    }

    static void Tap(StartedGame game, string name) => Tap(game, Named<Button>(name)!);

    static void Tap(StartedGame game, Button button)
    {
        game.Stage.Tap(button);
        game.Stage.Run(1);
    }

    static void Press(StartedGame game, Key key)
    {
        game.Stage.Press(key);
        game.Stage.Run(1);
    }
}
