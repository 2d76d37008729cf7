/*
 * Stands in for the account, sign-in, analytics, crash and push services in one object, which
 * `All` hands to the game in every role. Tests steer it through its settable properties and read
 * back `Events` and `IsReportingCrashes`. Account changes go through `Become`, and replies are
 * tasks that have already finished, so nothing waits.
 */
using Mythloom.Game.App;
using Mythloom.Game.Server;

namespace Mythloom.Tests.Screens;

/// <summary>Hosted services that answer as a test tells them to.</summary>
sealed class FakeServices : IAccountService, IGoogleSignIn, IAnalyticsService, ICrashReporter, IPushService
{
    public event Action? StateChanged;

    public event Action<string>? TokenReceived;

    public event Action<PushedMessage>? MessageReceived;

    public AccountUser? CurrentUser { get; set; }

    public bool IsGivenUp { get; set; }

    /// <summary>
    /// While this is null, Link succeeds; otherwise it is the message of the exception.
    /// </summary>
    public string? LinkFailure { get; set; }

    public bool IsOnline { get; set; } = true;

    public bool IsReportingCrashes { get; private set; }

    public List<string> Events { get; } = [];

    public HostedServices All => new() { Accounts = this, Google = this, Analytics = this, Crashes = this, Push = this };

    public Task<AccountUser> SignIn(Credential credential) => Become(new(credential.IdToken!, false, [credential.Provider]));

    public Task<AccountUser> SignInAnonymously() => Become(new("nobody", true, []));

    /// <summary>
    /// A missing IdToken is reported ahead of LinkFailure. The error travels in the task and is not
    /// thrown by the call itself.
    /// </summary>
    public Task<AccountUser> Link(Credential credential) => (credential.IdToken is null ? "a null reference" : LinkFailure) is { } failure
        ? Task.FromException<AccountUser>(new InvalidOperationException(failure))
        : SignIn(credential);

    /// <summary>
    /// Needs a signed-in user.
    /// </summary>
    public Task Unlink(string provider) => Become(CurrentUser! with { Providers = [.. CurrentUser.Providers.Except([provider])] });

    public void SignOut() => Become(null!);

    /// <summary>
    /// Fails the running test if the game configures sign-in without asking for an ID token.
    /// </summary>
    public void Configure(string webClientId, bool requestIdToken) => Assert.True(requestIdToken);

    /// <summary>
    /// Giving up yields a cancelled task, which throws when awaited.
    /// </summary>
    public Task<(string IdToken, string AuthCode)> SignIn() =>
        IsGivenUp ? Task.FromCanceled<(string, string)>(new(canceled: true)) : Task.FromResult(("ada", "code"));

    /// <summary>
    /// Stores one line per event, such as "start level=3".
    /// </summary>
    public void LogEvent(string eventName, params (string Name, object Value)[] parameters) =>
        Events.Add(eventName + string.Concat(parameters.Select(parameter => $" {parameter.Name}={parameter.Value}")));

    public Task<DependencyStatus> CheckAndFixDependencies() => Task.FromResult(DependencyStatus.Available);

    public void Start() => IsReportingCrashes = true;

    /// <summary>
    /// Handlers get the token before the message, and run before this returns.
    /// </summary>
    public void Push(string token, PushedMessage message)
    {
        TokenReceived?.Invoke(token);
        MessageReceived?.Invoke(message);
    }

    Task<AccountUser> Become(AccountUser user)
    {
        // Set before the event, so that handlers already read the new user.
        CurrentUser = user;
        StateChanged?.Invoke();
        return Task.FromResult(user);
    }
}
