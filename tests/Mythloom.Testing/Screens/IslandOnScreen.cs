using Mythloom.Game.App;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Island;
using Mythloom.Screens.Run;

namespace Mythloom.Tests.Screens;

/// <summary>Ways across the island of the endless mode.</summary>
public static class IslandOnScreen
{
    /// <summary>From home into a new endless run, past the screens that prepare it.</summary>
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
        /// <summary>Waits until the island takes a choice.</summary>
        public EndlessMapViewSelectManager AwaitIsland()
        {
            stage.RunUntil(() => !LoadingController.IsCovered
                && RunScene.Current is { IsSettled: true, Views.currentView: MapSelectingUIContainer { worldMapManager.isInspecting: false } }, 20);
            return RunScene.Current!.Ui.mapVisualizer;
        }

        /// <summary>Opens a region, presses the button that travels there, and waits until the island has gone.</summary>
        public void TravelTo(WorldMapElement marker)
        {
            stage.Tap(marker);
            stage.Run(.4);
            stage.Tap("Travel");
            stage.RunUntil(() => !marker.Active);
        }
    }
}
