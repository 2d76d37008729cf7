using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

public static class EndlessStart
{
    extension(GameManager)
    {
        /// <summary>Starts or resumes the stored endless run.</summary>
        public static void StartEndlessMode()
        {
            DataPath.SetupModePath(DataPath.ENDLESS_MODE_ADVENTURE_DATA);
            GameplayModes.Start(GameMode.Endless, static () => new EndlessGameplayMode());
        }
    }
}
