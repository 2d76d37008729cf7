using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

public static class ChallengeStart
{
    extension(GameManager)
    {
        /// <summary>Creates a new run record for the level and starts its battle.</summary>
        /// <param name="onEnter">Runs once the mode is set up.</param>
        public static void StartChallengeMode(ConfigChallangeLevelRecord levelRecord, ChallengeData challengeData, Action? onEnter = null)
        {
            DataPath.SetupModePath(DataPath.CHALLENGE_ADVENTURE_DATA);
            if (ConfigController.ConfigMap.GetRecordByKeySearch(levelRecord.idMap) is { } map) LoadingController.NextPlace = map.bgName;
            GameplayModes.Start(GameMode.Challenge, () =>
            {
                DataChallengeModeAPI.OnCreateNewChallengeData(levelRecord);
                GameplayChallengeMode mode = new() { OnEnter = onEnter };
                mode.SetChallenge(levelRecord, challengeData);
                return mode;
            });
        }
    }
}
