using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Modes;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Home;
using Mythloom.Screens.Island;
using Mythloom.Tests.Config;
using static Mythloom.Game.Save.DataTutorials;

namespace Mythloom.Tests.Screens;

/// <summary>Skipping and restarting in the lessons of the modes that the third map opens.</summary>
public sealed class ModeLessonTests : IDisposable
{
    const string Bell = "quarry_bell";

    readonly IDisposable _on = Tutorials.SwitchOn(KEY_TUT_GO_TO_ENDLESS, KEY_TUT_GO_TO_CHALLENGE, KEY_TUT_GO_TO_MIRAGE, Bell);
    readonly StartedGame _game = new();

    public ModeLessonTests()
    {
        _game.EnterHome();
        _game.Command("unlock-map 5");
        _game.SkipAnnouncements();
    }

    Headless Host => _game.Stage;

    public void Dispose()
    {
        _game.Dispose();
        _on.Dispose();
    }

    [Theory]
    [InlineData(KEY_TUT_GO_TO_CHALLENGE)]
    [InlineData(KEY_TUT_GO_TO_MIRAGE)]
    [InlineData(Bell)]
    public void After_a_restart_at_any_step_a_lesson_begins_again_and_after_a_skip_it_does_not(string name)
    {
        foreach (string key in StepsOf(name))
        {
            Enter(name);
            new Pupil(_game).Follow(until: key);
            Restart();
        }
        Enter(name);
        new Pupil(_game).Follow(until: StepsOf(name)[1]);
        Host.TapEach(2, "Skip lesson");
        Restart();
        Enter(name);
        Host.Run(2);
        Assert.False(TutorialManager.IsTutorialRunning);
        Assert.Equal(0, QuarryEventAPI.GetToolAmount(QuarryTool.DiscoverChest));
        Assert.Empty(_game.Complaints);
    }

    [Theory]
    [InlineData("island_welcome", false)]
    [InlineData("island_travel", false)]
    [InlineData("island_travel", true)]
    public void After_a_skip_or_a_restart_the_player_travels_by_himself(string step, bool restarts)
    {
        Enter(KEY_TUT_GO_TO_ENDLESS);
        new Pupil(_game).Follow(until: step);
        if (restarts)
        {
            Restart();
            GameManager.StartEndlessMode();
        }
        else
        {
            Host.TapEach(1, "Skip lesson");
            if (step == "island_travel") Host.Press(Key.Escape);
        }
        var camp = Host.AwaitIsland().Markers.Single(marker => marker.RegionState == RegionState.Open);
        Assert.False(TutorialManager.IsTutorialRunning);
        Host.TravelTo(camp);
        Assert.Empty(_game.Complaints);
    }

    static List<string> StepsOf(string name) => ConfigController.ConfigTutorial.Records.Single(row => row.name == name).stepKeys;

    void Restart()
    {
        _game.Restart();
        _game.EnterHome();
    }

    void Enter(string name)
    {
        if (name == KEY_TUT_GO_TO_ENDLESS)
        {
            IslandOnScreen.StartEndlessRun();
            Host.AwaitIsland();
            return;
        }
        if (name == Bell)
        {
            while (QuarryEventAPI.CurrentFloor < 10) QuarryEventAPI.NextFloor();
            GotoViewUltility.Follow(NorseEventAPI.Running(EventType.MiniGame)!.BattlePassMainQuest[0].ConfigEvent.gotoViewData!);
            return;
        }
        Host.TapEach(1, "Play", name == KEY_TUT_GO_TO_MIRAGE ? "Mirage" : Texts.General("challenge_mode"));
    }
}
