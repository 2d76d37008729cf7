using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Run;

namespace Mythloom.Tests.Screens;

public sealed class RunSceneTests
{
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
        Assert.Equal("coast_dawn", scene.Boards.Scenery);

        mode.OnExitToMainMenu();
        game.Stage.RunUntil(() => ViewController.instance.currentView!.index == ViewIndex.HomeView);
        Assert.Null(RunScene.Current);
    }
}
