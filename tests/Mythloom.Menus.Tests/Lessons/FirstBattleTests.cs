using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Information;
using Mythloom.Screens.Lessons;
using Mythloom.Screens.Run;
using Mythloom.Tests.Config;

namespace Mythloom.Tests.Screens;

public sealed class FirstBattleTests : IDisposable
{
    readonly IDisposable _on = Tutorials.SwitchOn(DataTutorials.KEY_FIRST_TUT);
    readonly StartedGame _game = new();

    static CombatController Battle => CombatController.instance;

    static List<string> Keys => ConfigController.ConfigTutorial.GetRecordByKeySearch(1)!.stepKeys;

    public void Dispose()
    {
        _game.Dispose();
        _on.Dispose();
    }

    [Fact]
    public void A_restart_at_any_step_leads_to_the_start_of_that_turn()
    {
        Begin();
        foreach (var (step, key) in Keys.Index())
        {
            new Pupil(_game).Follow(until: key);
            _game.Restart();
            Assert.Equal(Keys[step < 3 ? 0 : 3], Begin());
            Assert.Equal(step < 3 ? 4 : 7, Battle.playerUnit.GetHand()!.Count);
        }
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void Time_stops_only_for_the_first_step_and_afterwards_the_battle_is_short_and_the_players_own()
    {
        Begin();
        var enemy = ((CombatView)RunScene.Current!.Views.currentView!).EnemyPanel;
        Assert.Same(enemy.healthBar, TutorialOverlayDemo.Open!.Lit);
        _game.Stage.TapEach(.5, "Next line");
        var (low, _, high, _) = TutorialOverlayDemo.Open.Lit!.ScreenCorners;
        Assert.All([enemy.actionContainer.Elements[0].ScreenPlace, enemy.predictContainer.ScreenPlace], place =>
            Assert.True(place.X > low.X && place.Y > low.Y && place.X < high.X && place.Y < high.Y));

        List<string> stopped = [];
        new Pupil(_game) { AtStep = key => stopped.AddRange(Clock.TimeScale == 0 ? [key] : []) }.Follow();
        Assert.Equal([Keys[0]], stopped);
        Assert.Equal([2003, 2024, 2001, 2006, 2006], Battle.playerUnit.GetHand()!.Select(card => card.id.x));

        PointerPlayer player = new(_game);
        player.PlayUntil(() => PointerPlayer.IsAtResult);
        Assert.InRange(player.Deeds.Count(deed => deed == "End turn"), 1, 4);
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void The_hand_beside_the_skill_hides_no_words_in_a_narrow_window()
    {
        Window.Resize(new(1440, 1080));
        Begin();
        new Pupil(_game).Follow(until: "finishEnemy");
        _game.Stage.Picture("lesson-skill");
        var words = InSight.Named<Label>("Line", TutorialOverlayDemo.Open)!;
        var (one, two, three, four) = InSight.Seen<PointingHand>(TutorialOverlayDemo.Open).Single().Children[0].ScreenCorners;
        Assert.DoesNotContain([one, two, three, four], words.Covers);
    }

    /// <summary>An update may have changed the hero's row since the battle began.</summary>
    [Fact]
    public void The_heros_sheet_compares_with_the_stats_with_which_the_battle_began()
    {
        Begin();
        var began = DataAPIController.GetData<Dictionary<string, float>>(DataPath.CHARACTER_SOUL_STAT);
        Assert.Equal(began, PlayerInfomationPopupParam.OfRunHero(DataAdventureAPI.TUTORIAL_CHARACTER).baseStats);
    }

    [Fact]
    public void A_restart_in_a_turn_after_the_script_leads_home()
    {
        Begin();
        new Pupil(_game).Follow();
        new PointerPlayer(_game).PlayUntil(static () => RunScene.Current!.Views.currentView is CombatView { TurnText: "Turn 3", playerDeck.IsPlayable: true });
        _game.Restart();
        _game.EnterHome();
        _game.BeginRun();
        Assert.Equal(GameMode.Campaign, GameManager.CurrentGameMode);
        Assert.Empty(_game.Complaints);
    }

    [Theory]
    [InlineData(true, "Victory", "lesson_first_victory")]
    [InlineData(false, "Defeat", "lesson_first_defeat")]
    public void A_battle_that_ends_before_the_script_finishes_the_tutorial(bool isWon, string title, string line)
    {
        Begin();
        Pupil pupil = new(_game);
        pupil.Follow(until: Keys[1]);
        pupil.DoStep();
        Battle.ForcePhaseEnded(isWon ? Battle.playerUnit : Battle.enemyUnit);
        _game.Stage.RunUntil(() => PointerPlayer.IsAtResult);
        _game.Stage.Run(3);
        _game.Stage.Picture(line);
        Assert.Superset(new HashSet<string> { title, Texts.Dialogue(line) }, InSight.Words().ToHashSet());
        _game.Stage.Tap("Continue");
        _game.Stage.RunUntil(() => ViewController.instance.currentView?.index == ViewIndex.HomeView);
        Assert.False(TutorialManager.IsTutorialRunning);

        _game.Restart();
        _game.EnterHome();
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void Who_closes_the_window_while_nothing_can_be_saved_is_asked_in_a_lesson_and_on_a_loading_screen_too()
    {
        Begin();
        Directory.CreateDirectory(Path.Combine(Preferences.Folder!, "preferences.new"));
        DataAPIController.ForceSetData(1, DataPath.CACHE_INT_FLAG, "won");
        CloseAndStay();
        // The message about it waits for the end of the lesson.
        new Pupil(_game) { AtStep = _ => Assert.Null(PopupController.instance.TopPopup) }.Follow();
        _game.Stage.Run(1);
        _game.Stage.Tap("Confirm");

        _game.Restart();
        _game.Stage.Tap("Play");
        _game.Stage.RunUntil(static () => LoadingController.IsCovered && DataAPIController.IsSaving);
        CloseAndStay();

        void CloseAndStay()
        {
            _game.Stage.Close();
            _game.Stage.Run(.5);
            _game.Stage.Tap("Stay");
            _game.Stage.Run(.5);
            Assert.False(PopupController.instance.IsActive(PopupIndex.ExitGamePopup));
        }
    }

    /// <summary>From the title to the first step that is shown.</summary>
    string? Begin()
    {
        _game.Stage.Tap("Play");
        _game.Stage.RunUntil(() => Pupil.Shown != null, 20);
        return Pupil.Shown;
    }
}
