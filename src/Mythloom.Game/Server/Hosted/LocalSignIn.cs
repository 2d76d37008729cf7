namespace Mythloom.Game.Server;

/// <summary>
/// Replaces the hosted sign-in for a server on this machine: signing in always succeeds immediately, with the account that the settings name.
/// </summary>
public sealed class LocalSignIn(string account) : IAccountService, IGoogleSignIn
{
    const string SignedIn = "LOCAL_SIGNED_IN";

    public event Action? StateChanged;

    public AccountUser? CurrentUser => Preferences.GetText(SignedIn) == account ? new(account, false, [Credential.Google], account) : null;

    public Task<AccountUser> SignIn(Credential credential)
    {
        Preferences.SetText(SignedIn, account);
        StateChanged?.Invoke();
        return Task.FromResult(CurrentUser!);
    }

    public Task<AccountUser> SignInAnonymously() => Task.FromException<AccountUser>(new NotSupportedException("A local server has named accounts only."));

    public Task<AccountUser> Link(Credential credential) => SignIn(credential);

    public Task Unlink(string provider)
    {
        SignOut();
        return Task.CompletedTask;
    }

    public void SignOut()
    {
        Preferences.Delete(SignedIn);
        StateChanged?.Invoke();
    }

    void IGoogleSignIn.Configure(string webClientId, bool requestIdToken) { }

    Task<(string IdToken, string AuthCode)> IGoogleSignIn.SignIn() => Task.FromResult((account, ""));
}
