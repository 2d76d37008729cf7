using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Tutorial;

/// <summary>The way into the first battle.</summary>
public static class TutorialStart
{
    extension(GameManager)
    {
        /// <summary>Begins the battle, or goes on with it if a step of it was saved.</summary>
        public static void StartTutMode()
        {
            var progress = DataAPIController.GetData<DataTutorial?>(DataPath.DATA_DIC_TUTORIAL, TutorialGameplayMode.TutorialId);
            if (progress is not { currentStepKey.Length: > 0 } || !DataAPIController.IsHasData<AdventureData>(DataPath.DATA_ADVENTURE_TUTORIALS))
                DataAdventureAPI.OnInitTutorialData();
            DataPath.SetupModePath(DataPath.DATA_ADVENTURE_TUTORIALS);
            GameplayModes.Start(GameMode.Tutorial, static () => new TutorialGameplayMode());
        }
    }
}
