using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Server;

public partial class ServerManager
{
    /// <summary>Results of saving to and loading from the cloud that callers need to distinguish.</summary>
    public const string NoChoice = "Do not choice server version", ConflictInMode = "cannot_save_conflict_data_in_battle", MostRecent = "data_most_recent",
        NotSignedIn = "Current User null", UpgradeNeeded = "please_upgrade_newest_game_version";

    /// <summary>The player declined to sign in for loading.</summary>
    public const string Declined = "declined";

    static bool IsInMode => GameManager.CurrentGameMode != GameMode.None;

    /// <summary>In UTC; the default value if this device never saved to the cloud.</summary>
    public DateTime GetTimeUpdate() => serverAPI.GetTimeUpdate();

    public string GetTimeUpdateStr() => serverAPI.GetTimeUpdateStr();

    public void SaveTimeUpdate(string time) => serverAPI.SaveTimeUpdate(time);

    /// <summary>Saves to the cloud. If another device has saved there since, the player chooses which copy counts.</summary>
    /// <param name="data">Null for the current save.</param>
    /// <param name="isForceSave">Overwrites the cloud copy without checking it, as soon as no other request is waiting.</param>
    public void SaveDataPlayer(PlayerData? data, bool isForceSave, Action<string> successCallback, Action<string> failedCallback)
    {
        if (Auth.CurrentUser != null) Check();
        else AskToLink("link_account_after_save_data", Check, () => failedCallback(NotSignedIn), () => failedCallback(""));

        void Check()
        {
            if (isForceSave) WaitingDoAction(static () => !HTTPControl.Instance.IsRequestWaiting, Send);
            else LookUp(Compare, Send, failedCallback);
        }

        void Compare(CloudCopy copy)
        {
            if (IsInSync(copy)) Send();
            else SelectDataVersion(successCallback, failedCallback, copy);
        }

        void Send() => serverAPI.SaveDataUser(GetUserID(), data ?? DataAPIController.MainClone, successCallback, failedCallback);
    }

    /// <summary>Like <see cref="LoadDataFromServer"/>, but signs in first if necessary.</summary>
    public void OnLoadDataFromServer(Action<string> successCallback, Action<string> failedCallback)
    {
        if (Auth.CurrentUser != null) Load();
        else AskToLink("link_account_after_load_data", Load, () => failedCallback(NotSignedIn), () => failedCallback(Declined));

        void Load() => LoadDataFromServer(successCallback, failedCallback);
    }

    /// <summary>Offers the cloud copy if it is the newer one. An account without a copy gets the local save instead.</summary>
    /// <param name="successCallback">Called with an empty text after a load, with <see cref="MostRecent"/>, or with the answer to an upload.</param>
    public void LoadDataFromServer(Action<string> successCallback, Action<string> failedCallback)
    {
        LookUp(copy =>
        {
            if (copy.Time == "") Send();
            else if (IsAnonymous || !serverAPI.IsHaveTimeUpdate || Extentions.ParseDateTimeFormat(copy.Time) > GetTimeUpdate())
                SelectDataVersion(successCallback, failedCallback, copy);
            else
            {
                if (GameManager.UUID == "") ServerAPI.AdoptUUID(new JsonText(copy.Save)["UUID"]);
                Message.HideLoading();
                Message.Notice(MostRecent, () => successCallback(MostRecent));
            }
        }, Send, failedCallback);

        void Send() => Upload(successCallback, failedCallback);
    }

    /// <summary>Lets the player choose between the local save and the cloud copy, and replaces the other one.</summary>
    public void SelectDataVersion(Action<string> successCallback, Action<string> failedCallback, CloudCopy copy) => OfferChoice(copy, () =>
    {
        ServerAPI.AdoptUUID(copy.UUID);
        Upload(successCallback, failedCallback, isBackup: true);
    }, chosen => SaveDataFromServer(chosen, successCallback, failedCallback), failedCallback);

    /// <summary>Writes a save from the server over the local one and restarts the game on it.</summary>
    /// <param name="resultCallback">Called with true when the game uses it, with false if the local save did not change.</param>
    public void SetDataPlayer(string dataPlayer, string timeSave, Action<bool> resultCallback)
    {
        // The answer can arrive so late that the player has begun a run.
        if (IsInMode || !TryStore(dataPlayer, timeSave))
        {
            resultCallback(false);
            return;
        }
        PopupController.instance.HideAllPopup();
        ViewController.instance.OnSwitchView(new AuthenViewParam { isPlayAnyway = true, onEntered = () => resultCallback(true) });
    }

    /// <summary>Replaces the stored save by a complete and readable one, which the game must then load. False if the stored save did not change.</summary>
    public bool TryStore(string save, string time)
    {
        bool isStored = false;
        try
        {
            if (CloudCopy.Read(save) != null) DataAPIController.SetDataFromServer(save, result => isStored = result);
        }
        catch (Exception) when (!isStored)
        {
            // The store has already logged the failure.
            return false;
        }
        if (!isStored) return false;
        if (time != "") SaveTimeUpdate(time);
        // If the game ended now, a restored backup with the time of the former save would later replace the cloud copy without a question.
        Preferences.Flush();
        return true;
    }

    /// <summary>Calls back whether an operation can continue, because both copies are the same or the player has kept the local one.</summary>
    public void CheckDataConflictAfterDoNext(Action<bool> callback)
    {
        if (IsNotSignin) callback(false);
        else LookUp(Compare, () => callback(true), _ => callback(true));

        void Compare(CloudCopy copy)
        {
            if (IsInSync(copy)) callback(true);
            else if (IsInMode) callback(false);
            else OfferChoice(copy, () => Upload(_ => callback(true), Stop, isBackup: true), chosen => SaveDataFromServer(chosen, Stop, Stop), Stop);
        }

        void Stop(string reason) => callback(false);
    }

    public void PushLocalDataPlayer(PlayerData data, Action<string>? successCallback = null, Action<string>? failedCallback = null)
    {
        if (currentUser is null) failedCallback?.Invoke("PushLocalDataPlayer Current User null");
        else serverAPI.PushLocalData(GetUserID(), data, successCallback, failedCallback);
    }

    /// <summary>Requests the cloud copy. A failure must not be treated as an empty account, because the local save would overwrite an existing copy.</summary>
    void LookUp(Action<CloudCopy> found, Action none, Action<string> failed)
    {
        string? user = GetUserID();
        serverAPI.CheckUserExist(user, answer =>
        {
            var copy = CloudCopy.From(answer);
            // The player may have signed out before the answer arrived.
            if (user != GetUserID() || (copy.Time != "" && Extentions.ParseDateTimeFormat(copy.Time) == DateTime.MinValue))
            {
                failed(HTTPControl.GeneralError);
                return;
            }
            found(copy);
        }, error =>
        {
            if (error == ServerAPI.NoData && user == GetUserID()) none();
            else failed(error);
        });
    }

    bool IsInSync(CloudCopy copy) => copy.Time == "" || copy.Time == GetTimeUpdateStr();

    void Upload(Action<string> success, Action<string> failed, bool isBackup = false) =>
        serverAPI.SaveDataUser(GetUserID(), DataAPIController.MainClone, success, failed, isBackup);

    /// <summary>A copy of a newer version is neither loaded nor overwritten. There is no choice during a run, in which a late answer can arrive.</summary>
    /// <param name="keepLocal">Runs if the player has seen the copy that this overwrites.</param>
    /// <param name="useCloud">Gets the chosen copy.</param>
    void OfferChoice(CloudCopy copy, Action keepLocal, Action<CloudCopy> useCloud, Action<string> failed)
    {
        if (IsInMode) Message.Warn(ConflictInMode, () => failed(ConflictInMode));
        else if (copy.IsTooNew) Message.Notice(UpgradeNeeded, () => failed(UpgradeNeeded));
        else Message.Ask("data_server_conflict_please_choice_version", ShowBoth, () => failed(""), () => failed(NoChoice));

        void ShowBoth() => PopupController.instance.ShowPopup(new ChoiceDataVersionPopupParam(CloudCopy.Read(copy.Save), copy.Time, DataAPIController.MainClone,
            GetTimeUpdateStr(), Choose, () => failed("")));

        void Choose(bool isLocal)
        {
            if (isLocal) LookUp(Compare, keepLocal, failed);
            else useCloud(copy);
        }

        // Another device may have saved while the player was choosing.
        void Compare(CloudCopy current)
        {
            if (current.Time == copy.Time) keepLocal();
            else OfferChoice(current, keepLocal, useCloud, failed);
        }
    }

    void SaveDataFromServer(CloudCopy copy, Action<string> success, Action<string> failed)
    {
        if (copy.Save == "") Upload(success, failed);
        else Message.Ask("have_to_reset_game_to_load_data_server", Load, Decline, Decline);

        void Load() => SetDataPlayer(copy.Save, copy.Time, isLoaded => (isLoaded ? success : failed)(""));

        void Decline() => failed(NoChoice);
    }
}
