using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Game.Server;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Lessons;

namespace Mythloom.Screens.Title;

/// <summary>Enters a save from the title screen: that of this device, a new one, or the cloud save of an account.</summary>
public sealed partial class AuthenView
{
    static ServerManager Server => ServerManager.instance;

    /// <summary>Signs in and downloads the account's save, after a warning if there is a local one.</summary>
    public void Login()
    {
        if (DataAPIController.IsHavePlayerData) Message.Ask("maybe_lose_local_data", MainLogin, null, null, "warning");
        else MainLogin();
    }

    /// <summary>Deletes the signed-in account on the server.</summary>
    [UnusedByGame]
    public void LogOut() => Server.DeleteAccount(isDeleted => guestLoginBtn.On = isDeleted);

    /// <summary>Loads or creates the save and opens the next screen.</summary>
    /// <param name="hasPushDataToServer">Uploads the save for the signed-in account.</param>
    /// <returns>False if no save was loaded.</returns>
    public async Task<bool> InitPlayerData(bool hasPushDataToServer = false, bool isInitNew = false)
    {
        if (_shield.On) return false;
        _shield.On = true;
        try
        {
            Message.HideLoading();
            if (await SaveEntry.Enter(isInitNew) is not { } isNew) return false;
            AnalyticsEventManager.CheckCacheExistToPush();
            if (hasPushDataToServer) Server.PushLocalDataPlayer(DataAPIController.MainClone, null, static _ => FlashNoti.OnShow("save_data_failed"));
            else if (isNew) BeginAsGuest();
            OpenNextScreen();
            return true;
        }
        finally
        {
            _shield.On = false;
        }
    }

    /// <summary>Uses the save from a server answer with "timeUpdate" and "dataIngame". If it contains none, the local save is used and uploaded.</summary>
    [UnusedByGame]
    public void OnChoiceDataVersion(string successMess) =>
        OnChoiceServerVersion(string.IsNullOrEmpty(Extentions.GetValueByKey(successMess, "timeUpdate")) ? null : successMess);

    public void OnChoiceServerVersion(string? dataMess)
    {
        string? save = dataMess is null ? null : Extentions.GetValueByKey(dataMess, "dataIngame");
        // If the server's save cannot be stored, the local one is used without overwriting the other.
        if (!string.IsNullOrEmpty(save)) Server.TryStore(save, Extentions.GetValueByKey(dataMess!, "timeUpdate") ?? "");
        OnChoiceLocalVersion(hasPushDataToServer: string.IsNullOrEmpty(save), initNew: false);
    }

    public void OnChoiceLocalVersion(bool hasPushDataToServer, bool initNew) => InitPlayerData(hasPushDataToServer, initNew).Forget();

    /// <summary>Opens the home screen, or the first battle if it is unfinished.</summary>
    static void OpenNextScreen()
    {
        if (Lesson.IsDue(DataTutorials.KEY_FIRST_TUT))
        {
            ViewController.instance.OnSwitchView(ViewIndex.EmptyView, GameManager.StartTutMode);
            return;
        }
        BootLoader.PlayMenuMusic();
        ViewController.instance.OnSwitchView(ViewIndex.HomeView);
    }

    /// <summary>A new save belongs to no account, even if somebody was signed in on this device.</summary>
    static void BeginAsGuest()
    {
        if (Server.currentUser != null) Log.CallSafely(static google => google.SignOut(), Server.GoogleAuthen);
        AnalyticsEventManager.PushEvent("click_tap_to_play_to_create_new");
    }

    /// <summary>Loads the local save, because the account conversion sends it.</summary>
    static async Task ConvertLocalSave()
    {
        if (await SaveEntry.Enter() != null) Server.HandleConvertAnonAccount();
        else Message.HideLoading();
    }

    void MainLogin()
    {
        if (!HTTPControl.Instance.IsInternetConnected)
        {
            Message.Notice("need_internet");
            return;
        }
        Message.ShowLoading();
        if (Server.IsAnonAccountBeforeInitialize) ConvertLocalSave().Forget();
        else Server.LoginGoogle(result =>
        {
            if (result == ServerAccountCallBackType.YES) Server.UserSigin(OnCloudData, OnCloudData, () => Active && !_shield.On);
            else Message.HideLoading();
        });
    }

    void OnCloudData(string outcome)
    {
        Message.HideLoading();
        if (outcome == ServerManager.CloudEmpty) InitPlayerData(hasPushDataToServer: true, isInitNew: true).Forget();
        else if (outcome == ServerManager.CloudLoaded) Enter(static () => AnalyticsEventManager.PushEvent("login_success_from_authenview")).Forget();
        else
        {
            if (outcome == ServerManager.CloudUnusable) ServerManager.SignOutCurrentPlatform();
            Message.Warn(outcome is ServerManager.CloudUnusable or ServerManager.CloudUnreachable ? "cloud_load_failed" : "login_account_failed");
        }
    }

    async Task Enter(Action? entered)
    {
        if (await InitPlayerData()) entered?.Invoke();
    }
}
