namespace Mythloom.Game.Server;

/// <summary>A user of the account service.</summary>
/// <param name="Providers">The platforms that are linked to the user, such as <see cref="Credential.Google"/>.</param>
public sealed record AccountUser(string Id, bool IsAnonymous, IReadOnlyList<string> Providers, string DisplayName = "");

/// <summary>A platform's proof of the player's identity. Not a record, so that printing it does not show the token.</summary>
public sealed class Credential(string provider, string? idToken)
{
    public const string Google = "google.com", Apple = "apple.com";

    [UnusedByGame]
    public string Provider => provider;

    [UnusedByGame]
    public string? IdToken => idToken;
}

/// <summary>The interface to a hosted account service. Tasks are cancelled if the player cancels, and faulted on any failure.</summary>
public interface IAccountService
{
    /// <summary>Raised on the main thread, after <see cref="CurrentUser"/> has changed.</summary>
    event Action StateChanged;

    /// <summary>The user stays signed in when the game is restarted.</summary>
    AccountUser? CurrentUser { get; }

    Task<AccountUser> SignIn(Credential credential);

    Task<AccountUser> SignInAnonymously();

    /// <summary>Links to the current user. The failure's text contains "already associated" if another user has it, "null reference" without a token.</summary>
    Task<AccountUser> Link(Credential credential);

    Task Unlink(string provider);

    void SignOut();
}
