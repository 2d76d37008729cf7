namespace Mythloom.Game.Server;

/// <summary>Used without an account service: nobody can sign in, and everything stays on this device.</summary>
public sealed class AbsentAccountService : IAccountService
{
    public event Action StateChanged
    {
        add { }
        remove { }
    }

    public AccountUser? CurrentUser => null;

    static Task<AccountUser> Failure => Task.FromException<AccountUser>(new NotSupportedException("There is no account service."));

    public Task<AccountUser> SignIn(Credential credential) => Failure;

    [UnusedByGame]
    public Task<AccountUser> SignInAnonymously() => Failure;

    public Task<AccountUser> Link(Credential credential) => Failure;

    public Task Unlink(string provider) => Failure;

    public void SignOut() { }
}
