using Mythloom.Game.App;
using Mythloom.Game.Config;

namespace Mythloom.Game.Server;

/// <summary>Saving to and loading from the cloud at the player's request, with the messages and the daily limit of saves.</summary>
public static class ManualCloudSave
{
    public const string KEY_SAVE_MANUAL_TIME = "KEY_SAVE_MANUAL_TIME";
    public const int maxTimeSaveManual = 3;

    public static int SavesLeft => Preferences.GetInt(KEY_SAVE_MANUAL_TIME, maxTimeSaveManual);

    extension(GameManager)
    {
        /// <param name="isNotCoutSaveTime">Neither needs nor uses one of today's saves.</param>
        /// <param name="onClose">Runs when the save has ended either way; not after a request that the client refused.</param>
        public static void OnUploadDataUserToServer(bool isNotCoutSaveTime, bool isForceSave, bool isShowPopup, Action? onClose = null)
        {
            if (SavesLeft <= 0 && !isNotCoutSaveTime)
            {
                FlashNoti.OnShow("not_have_time_save_manaual_left");
                onClose?.Invoke();
                return;
            }
            if (isShowPopup) Message.ShowLoading();
            ServerManager.instance.SaveDataPlayer(null, isForceSave, answer =>
            {
                // The answer is empty if the player chose to load the cloud copy instead.
                if (!isNotCoutSaveTime && answer != "") Preferences.SetInt(KEY_SAVE_MANUAL_TIME, SavesLeft - 1);
                if (isShowPopup) ShowSuccess(answer, CloseSettings);
                onClose?.Invoke();
            }, error =>
            {
                if (error == ServerManager.NoChoice) ServerManager.SignOutCurrentPlatform();
                if (isShowPopup) ShowFailure(error, error == "already associated" ? "this_account_already_linked" : "save_data_failed", null);
                onClose?.Invoke();
            });
        }

        /// <param name="onClose">Runs once, when the player has read the outcome; not after a request that the client refused.</param>
        public static void OnLoadDataFromServer(bool isShowPopup, Action? onClose = null)
        {
            if (isShowPopup) Message.ShowLoading();
            ServerManager.instance.OnLoadDataFromServer(answer =>
            {
                if (answer == ServerManager.MostRecent) onClose?.Invoke();
                else ShowSuccess(answer, onClose);
            }, error =>
            {
                if (!IsExplained(error)) ServerManager.SignOutCurrentPlatform();
                ShowFailure(error, "cloud_load_failed", onClose);
            });
        }
    }

    public static void OnResetDataDailyHandle() => Preferences.SetInt(KEY_SAVE_MANUAL_TIME, maxTimeSaveManual);

    /// <summary>Closes the settings and all other popups, but not in a run, which a late answer can reach: it could wait for one of them for ever.</summary>
    public static void CloseSettings()
    {
        if (GameManager.CurrentGameMode == GameMode.None) PopupController.instance.HideAllPopup();
    }

    /// <summary>Whether the player already knows the reason.</summary>
    static bool IsExplained(string error) => error is ServerManager.ConflictInMode or ServerManager.UpgradeNeeded or ServerManager.Declined;

    static void ShowSuccess(string answer, Action? closed)
    {
        Message.HideLoading();
        Message.Notice(answer == "" ? "load_data_success" : "save_data_success", closed);
    }

    static void ShowFailure(string error, string text, Action? closed)
    {
        Message.HideLoading();
        if (IsExplained(error)) closed?.Invoke();
        else Message.Warn(text, closed);
    }
}
