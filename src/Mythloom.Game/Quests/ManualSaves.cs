using Mythloom.Game.App;
using Mythloom.Game.Save;

namespace Mythloom.Game.Quests;

/// <summary>The manual saving of the old save file. It writes the quests to the save first, and does nothing for player number 0.</summary>
[UnusedByGame]
public static class ManualSaves
{
    extension(FileBasedPrefs)
    {
        public static void ManualySave() => Save(GameManager.PLAYERUUID, withBackup: false);

        public static void ActuallyManualySave() => Save(GameManager.PLAYERUUID, withBackup: true);
    }

    public static void Save(uint player, bool withBackup)
    {
        if (player == 0) return;
        QuestnAchievementController.instance.ManuallySave();
        if (withBackup) FileBasedPrefs.RotateBackups();
        FileBasedPrefs.SaveSaveFile();
    }
}
