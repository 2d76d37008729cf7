using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Tutorial;

/// <summary>Starts the first battle.</summary>
public static class TutorialStart
{
    extension(GameManager)
    {
        /// <summary>Starts the battle, or continues it if one of its steps was saved.</summary>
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
