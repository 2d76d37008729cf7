using Mythloom.Game.App;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Server;

/// <summary>
/// Manages the player's identity on the game server: a permanent account of the account service, an anonymous identity in the save, or none. Its other files
/// contain signing in, linking, the cloud save, and gift codes and reports.
/// </summary>
public partial class ServerManager : Singleton<ServerManager>
{
    readonly HostedServices _services = HostedServices.Current;
    readonly CrashlyticsInitializer crashlyticsInitializer;
    PushMessage? _pushMessage;

    public ServerManager()
    {
        Kept = true;
        crashlyticsInitializer = new(_services);
        (GoogleAuthen, AppleAuthen) = (new(_services.Google, HTTPControl.ServerDefine.signInClientId), new(_services.Apple));
    }

    /// <summary>Raised when a user has signed in or out.</summary>
    public event Action? AccountChanged;

    /// <summary>Whether the settings name a server. Without one, everything about accounts, the cloud and reports is hidden.</summary>
    public static bool HasServer => HTTPControl.ServerDefine.HasServer;

    /// <summary>Whether there is a server, and a service to sign in with.</summary>
    public static bool HasAccounts => HasServer && HostedServices.Current.Accounts is not AbsentAccountService;

    public ServerAPI serverAPI { get; } = new();

    public GoogleAuthen GoogleAuthen { get; }

    public AppleAuthen AppleAuthen { get; }

    public IAccountService Auth => crashlyticsInitializer.Auth;

    /// <summary>The permanent user. Anonymous users of the account service are ignored.</summary>
    public AccountUser? currentUser => Auth.CurrentUser is { IsAnonymous: false } user ? user : null;

    public bool IsAnonymous => Auth.CurrentUser?.IsAnonymous ?? GameManager.UUID != "";

    public bool IsNotAnonymous => currentUser != null;

    public bool IsSignin => Auth.CurrentUser != null || GameManager.UUID != "";

    public bool IsNotSignin => !IsSignin;

    /// <summary>Whether no user is signed in, but the stored save has an identity. The save need not be loaded.</summary>
    public bool IsAnonAccountBeforeInitialize => Auth.CurrentUser is null && Preferences.GetText("DATA/UUID") is not ("" or "null" or "\"\"");

    public bool IsAccountGoogle => Auth.CurrentUser is not { } user || HasProvider(user, Credential.Google);

    [UnusedByGame]
    public bool IsAccountApple => currentUser is { } user && HasProvider(user, Credential.Apple);

    [UnusedByGame]
    public bool IsHaveDataPlayer => DataAPIController.IsHavePlayerData;

    IAuthen CurrentPlatform => IsAccountGoogle ? GoogleAuthen : AppleAuthen;

    /// <summary>Signs out of the account service. The save keeps its identity.</summary>
    public static void SignOut()
    {
        instance.serverAPI.AccessToken = "";
        instance.Auth.SignOut();
    }

    public static void SignOutCurrentPlatform() => instance.CurrentPlatform.SignOut();

    /// <summary>Starts the hosted services. Called once, when the game starts.</summary>
    public void Init()
    {
        crashlyticsInitializer.OnInit().Forget();
        if (_services.Push is { } push) _pushMessage = new(push);
        AdsController.instance.StartAdapter(_services.Ads, HTTPControl.ServerDefine.adUnit);
        AnalyticsEventManager.Service = _services.Analytics;
        AnalyticsEventManager.CheckCacheExistToPush();
        Auth.StateChanged += AuthStateChanged;
        QuestnAchievementController.OnResetDataDailyEvent += ManualCloudSave.OnResetDataDailyHandle;
        if (HasServer) GameManager.ReportOffered += ShowReport;
        AuthStateChanged();
    }

    /// <summary>Null for a player who only has an identity in the save.</summary>
    public string? GetUserID() => Auth.CurrentUser?.Id;

    /// <summary>False, with a message to the player, while another request is in progress.</summary>
    public bool CheckCanRequest()
    {
        if (!HTTPControl.Instance.IsRequestWaiting) return true;
        Message.HideLoading();
        Message.Notice("waiting_other_request");
        return false;
    }

    /// <summary>Deletes the account's data on the server and signs out. The local save stays.</summary>
    public void DeleteAccount(Action<bool> isLogoutSuccess)
    {
        if (Auth.CurrentUser is null || !HTTPControl.Instance.IsInternetConnected)
        {
            isLogoutSuccess(false);
            return;
        }
        // The request changes the local time stamp. If it fails, that of the account stays, and the next save would report a conflict.
        string agreed = GetTimeUpdateStr();
        serverAPI.DeleteAccount(GetUserID(), DataAPIController.IsModelNull ? new() : DataAPIController.MainClone, Succeed, Check);
        SaveTimeUpdate(agreed);

        // The answer may have been lost after the server had deleted the account.
        void Check() => LookUp(_ => isLogoutSuccess(false), Succeed, _ => isLogoutSuccess(false));

        void Succeed()
        {
            SignOutCurrentPlatform();
            Log.Information("User deleted successfully.");
            isLogoutSuccess(true);
        }
    }

    protected override void OnUpdate()
    {
        HTTPControl.Instance.WatchRequest(Clock.Delta);
        AppleAuthen.Update();
    }

    protected override void OnDestroyed()
    {
        _pushMessage?.Dispose();
        Auth.StateChanged -= AuthStateChanged;
        QuestnAchievementController.OnResetDataDailyEvent -= ManualCloudSave.OnResetDataDailyHandle;
        GameManager.ReportOffered -= ShowReport;
    }

    static bool HasProvider(AccountUser user, string provider) => user.Providers.Any(id => id.Contains(provider, StringComparison.Ordinal));

    static void ShowReport() => PopupController.instance.ShowPopup(PopupIndex.ReportPopup);

    void AuthStateChanged()
    {
        if (Auth.CurrentUser is not { IsAnonymous: true })
        {
            AccountChanged?.Invoke();
            return;
        }
        GoogleAuthen.SignOut();
        // The server's own anonymous account belongs to a save, and none is loaded at the start.
        WaitingDoAction(static () => !DataAPIController.IsModelNull && !HTTPControl.Instance.IsRequestWaiting, SigninWithAnonymous);
    }

    /// <summary>Runs the action once, as soon as the condition is true.</summary>
    internal void WaitingDoAction(Func<bool> passAction, Action action)
    {
        StartRoutine(Steps());

        IEnumerator<Wait> Steps()
        {
            if (!passAction()) yield return Wait.Until(passAction);
            action();
        }
    }
}
