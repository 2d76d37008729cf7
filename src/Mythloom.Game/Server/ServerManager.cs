using Mythloom.Game.Save;

namespace Mythloom.Game.Server;

/// <summary>Who the player is for the account service.</summary>
public sealed record AccountUser(string Id, bool IsAnonymous);

/// <summary>Signs players in and out.</summary>
public interface IAccountService
{
    AccountUser? CurrentUser { get; }

    void SignOut();
}

/// <summary>Nobody can sign in: everything stays on this device.</summary>
public sealed class AbsentAccountService : IAccountService
{
    public AccountUser? CurrentUser => null;

    public void SignOut()
    {
    }
}

/// <summary>Knows who plays. Without an account service that is whoever sits here, with the save of this device.</summary>
public class ServerManager : Singleton<ServerManager>
{
    public ServerManager() => Kept = true;

    /// <summary>Screens that are about accounts hide while it is absent.</summary>
    public static IAccountService Accounts { get; set; } = new AbsentAccountService();

    public static bool HasAccounts => Accounts is not AbsentAccountService;

    public AccountUser? currentUser => Accounts.CurrentUser is { IsAnonymous: false } user ? user : null;

    public bool IsHaveDataPlayer => DataAPIController.IsHavePlayerData;

    public static void SignOut() => Accounts.SignOut();

    /// <summary>False, and the player hears why, while another request is under way.</summary>
    public bool CheckCanRequest()
    {
        if (!HTTPControl.Instance.IsRequestWaiting) return true;
        HTTPControl.Refuse("waiting_other_request");
        return false;
    }

    protected override void OnUpdate() => HTTPControl.Instance.WatchRequest(Clock.Delta);
}
