using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>Starts a mirage battle. Each start creates a new run, because mirages can't be resumed.</summary>
public static class MirageStart
{
    /// <summary>The background of the lobby, the loading screen and the result.</summary>
    public const string Scenery = "mirror_lake";

    extension(GameManager)
    {
        public static void StartMirageMode(ConfigMirageModeRecord record)
        {
            DataPath.SetupModePath(DataPath.MirageMode.ADVENTURE_DATA);
            LoadingController.NextPlace = Scenery;
            GameplayModes.Start(GameMode.Mirage, () => new MirageGameplayMode(record), () => DataMirageModeAPI.InitNewData(record));
        }

        [UnusedByGame]
        public static void StartMirageMode(int id) => GameManager.StartMirageMode(ConfigController.ConfigMirageMode.GetRecordByKeySearch(id)!);
    }
}
