using Mythloom.Game.App;
using Mythloom.Game.Save;

namespace Mythloom.Game.Server;

/// <summary>
/// A method for each endpoint of the game server. Success means a 2xx status with a complete JSON answer. If the client refuses a request, no callback runs.
/// Names and order of the members of each body are what the server expects.
/// </summary>
public sealed class ServerAPI
{
    /// <summary>The error that means that the server has no data for a user.</summary>
    public const string NoData = "404";

    /// <summary>From the last sign-in or sign-up. Kept in memory only, so that it is never written to a file.</summary>
    public string AccessToken { get; internal set; } = "";

    public bool IsHaveTimeUpdate => GetTimeUpdateStr() != "";

    static string Now => TimerUtility.GetNow().ToStringFormat();

    /// <summary>Stores an identity from the server in the loaded save; an empty one is ignored.</summary>
    public static void AdoptUUID(string uuid)
    {
        if (uuid != "") SetUUID(uuid);
    }

    /// <summary>The time of the last cloud save that this device wrote or loaded; empty if there was none.</summary>
    public string GetTimeUpdateStr() => Preferences.GetText(HTTPControl.TIME_UPDATE);

    public DateTime GetTimeUpdate() => IsHaveTimeUpdate ? Extentions.ParseDateTimeFormat(GetTimeUpdateStr()) : default;

    public void SaveTimeUpdate(string time) => Preferences.SetText(HTTPControl.TIME_UPDATE, time);

    [UnusedByGame]
    public void SaveTimeUpdate(DateTime time) => SaveTimeUpdate(time.ToStringFormat());

    /// <summary>For a local save that has lost progress: the next cloud save asks which copy to keep, and loading offers the cloud copy.</summary>
    public static void ForgetTimeUpdate() => Preferences.Delete(HTTPControl.TIME_UPDATE);

    /// <summary>Whether the server is asked to keep the copy that a save overwrites, which happens at most once a day.</summary>
    public bool CanBackup() => TimerUtility.GetNow() - GetTimeUpdate() >= TimeSpan.FromDays(1);

    public void SaveDataUser(string? userId, PlayerData newData, Action<string>? successCallback, Action<string>? failedCallback, bool isSaveBackup = false)
    {
        bool isBackup = isSaveBackup || CanBackup();
        Call(ServerPath.SAVE_DATA_PLAYER, new { userId, dataUser = Stamped(newData), isBackup, uuid = GameManager.UUID },
            Adopting(successCallback), failedCallback);
    }

    public void PushLocalData(string? userId, PlayerData newData, Action<string>? successCallback, Action<string>? failedCallback)
    {
        bool isBackup = CanBackup();
        var dataUser = new DataRecord(IsHaveTimeUpdate ? GetTimeUpdateStr() : Stamp(), newData);
        Call(ServerPath.SAVE_DATA_PLAYER, new { userId, dataUser, accesstoken = AccessToken, isBackup }, successCallback, failedCallback);
    }

    /// <summary>Requests the cloud copy. Only the error <see cref="NoData"/> means that there is none.</summary>
    public void CheckUserExist(string? userId, Action<string>? successCallback, Action<string>? failedCallback) =>
        Call(ServerPath.CHECK_USER_EXIST, new { userId, uuid = GameManager.UUID }, successCallback, failedCallback);

    public void SiginDataPlayer(string? userId, Action<string>? successCallback, Action<string>? failedCallback) =>
        Authenticate(userId, new { timeUpdate = Now }, answer => successCallback?.Invoke(new JsonText(answer)["dataUser"]), failedCallback);

    public void SigupDataPlayer(string? userId, PlayerData newData, Action<string>? successCallback, Action<string>? failedCallback) =>
        Authenticate(userId, Stamped(newData), successCallback, failedCallback);

    public void CreateAnonAccount(PlayerData dataSave, Action? successCallback, Action? failedCallback) =>
        Call(ServerPath.CREATE_DATA_ANONYMOUS_USER, new { dataUser = Stamped(dataSave) }, answer =>
        {
            SetUUID(new JsonText(answer)["UUID"]);
            successCallback?.Invoke();
        }, _ => failedCallback?.Invoke());

    public void ConvertAnonDataToPermanentAccount(
        string? userId, string uuid, PlayerData newData, Action<string>? successCallback, Action<string>? failedCallback) =>
        Call(ServerPath.CONVERT_DATA_ANONYMOUS_USER_TO_PERMANENT, new { userId, dataUser = Stamped(newData), isBackup = true, uuid },
            Adopting(successCallback), failedCallback);

    public void DeleteAccount(string? userId, PlayerData dataSave, Action? successCallback, Action? failedCallback) =>
        Call(ServerPath.DELETE_ACCOUNT, new { userId, dataUser = Stamped(dataSave) }, _ => successCallback?.Invoke(), _ => failedCallback?.Invoke());

    /// <summary>Sent even while another request is waiting.</summary>
    public void DeleteAnonAccount(string uuid, Action? successCallback, Action? failedCallback)
    {
        Stamp();
        Call(ServerPath.DELETE_DATA_ANONYMOUS_USER, new { uuid }, _ => successCallback?.Invoke(), _ => failedCallback?.Invoke(), isForced: true);
    }

    /// <summary>Adopts the identity that the server has for the account.</summary>
    public void CheckUUID(string? userID, string uuid, bool isForce) =>
        Call(ServerPath.CHECKK_UUID, new { uuid, userId = userID }, Adopting(null), null, isForce);

    public void ClaimGiftCode(string? userId, string code, int giftCodeVersion, Action<ServerHTTPDataReponse>? dataCallback) =>
        Post(ServerPath.CLAIM_GIFT_CODE, new { userId, code, userGiftCodeVersion = giftCodeVersion }, dataCallback);

    public void SubmitReport(ReportData submitData, string route, Action<ServerHTTPDataReponse>? dataCallback) => Post(route, submitData, dataCallback);

    /// <summary>Writes one value of the cloud copy.</summary>
    public void SaveDataUserByPath(string? userId, object? dataSave, string dataPath, Action<string>? success, Action<string>? failed) =>
        Call(ServerPath.SAVE_DATA_PLAYER_BY_PATH, new { userId, dataSave, dataPath, timeUpdate = Stamp() }, success, failed);

    [UnusedByGame]
    public void SaveDataIngameByPath(string? userId, object? dataSave, string dataPath, Action<string>? success, Action<string>? failed) =>
        SaveDataUserByPath(userId, dataSave, dataPath, success, failed);

    /// <summary>Reads one value of the cloud copy.</summary>
    public void GetDataUserByPath(string? userId, string dataPath, Action<string>? success, Action<string>? failed)
    {
        Stamp();
        Call(ServerPath.GET_DATA_PLAYER_BY_PATH, new { userId, dataPath }, success, failed);
    }

    [UnusedByGame]
    public void GetDataIngameByPath(string? userId, string dataPath, Action<string>? success, Action<string>? failed) =>
        GetDataUserByPath(userId, dataPath, success, failed);

    static void SetUUID(string uuid)
    {
        GameManager.UUID = uuid;
        if (!DataAPIController.IsModelNull && DataAPIController.GetData<string?>(DataPath.UUID) != uuid) DataAPIController.SetData(uuid, DataPath.UUID);
    }

    static Action<string> Adopting(Action<string>? next) => answer =>
    {
        AdoptUUID(new JsonText(answer)["UUID"]);
        next?.Invoke(answer);
    };

    static void Call(string path, object body, Action<string>? success, Action<string>? failed, bool isForced = false) => Post(path, body, answer =>
    {
        if (answer.error == "") success?.Invoke(answer.value);
        else failed?.Invoke(answer.error);
    }, isForced);

    static void Post(string path, object body, Action<ServerHTTPDataReponse>? finished, bool isForced = false) =>
        HTTPControl.Instance.Post(path, body, null, answer => finished?.Invoke(Checked(path, answer)), isForced);

    static ServerHTTPDataReponse Checked(string path, ServerHTTPDataReponse answer)
    {
        if (answer.error != "") return answer;
        var json = new JsonText(answer.value);
        if (answer.code is >= 200 and < 300 && (path == ServerPath.GET_DATA_PLAYER_BY_PATH ? json.IsValid : json.IsObject)) return answer;
        Log.Warning($"The answer of {path} cannot be used: status {answer.code}, {answer.value.Length} characters.");
        return new(HTTPControl.GeneralError, "", answer.code);
    }

    void Authenticate(string? userId, object dataUser, Action<string>? success, Action<string>? failed) =>
        Call(ServerPath.AUTHEN_DATA_PLAYER, new { userId, dataUser }, Adopting(answer =>
        {
            AccessToken = new JsonText(answer)[HTTPControl.ACCESS_TOKEN];
            success?.Invoke(answer);
        }), error =>
        {
            AccessToken = "";
            failed?.Invoke(error);
        });

    /// <summary>Changes the time stamp before the request is sent, so that after a failed upload the next save asks which copy to keep.</summary>
    string Stamp()
    {
        SaveTimeUpdate(Now);
        return GetTimeUpdateStr();
    }

    DataRecord Stamped(PlayerData data) => new(Stamp(), data);

    sealed record DataRecord(string timeUpdate, PlayerData dataIngame);
}
