using Mythloom.Game.App;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Island;
using Mythloom.Screens.Run;

namespace Mythloom.Tests.Screens;

/// <summary>Moves across the island of the endless mode.</summary>
public static class IslandOnScreen
{
    /// <summary>Goes from the home screen into a new endless run, without the screens that prepare it.</summary>
    /// <param name="prepare">Changes the record of the new run before it is played.</param>
    public static void StartEndlessRun(int hero = 17, Action? prepare = null)
    {
        DataPath.SetupModePath(DataPath.ENDLESS_MODE_ADVENTURE_DATA);
        DataEndlessModeAPI.OnInitNewData(new() { idCharacter = hero });
        prepare?.Invoke();
        GameManager.StartEndlessMode();
    }

    extension(Host stage)
    {
        /// <summary>Waits until a place on the island can be chosen.</summary>
        public EndlessMapViewSelectManager AwaitIsland()
        {
            stage.RunUntil(() => !LoadingController.IsCovered
                && RunScene.Current is { IsSettled: true, Views.currentView: MapSelectingUIContainer { worldMapManager.isInspecting: false } }, 20);
            stage.Run(ClickJudge.Reaction);
            return RunScene.Current!.Ui.mapVisualizer;
        }

        /// <summary>Opens a region, presses its travel button, and waits until the island is no longer visible.</summary>
        public void TravelTo(WorldMapElement marker)
        {
            stage.Tap(marker);
            stage.Run(.4);
            stage.Tap("Travel");
            stage.RunUntil(() => !marker.Active);
        }
    }
}
