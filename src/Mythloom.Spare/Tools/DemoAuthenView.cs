using Mythloom.Game.Server;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Spare;

/// <param name="onUser">Called with the signed-in user, or with null after signing out.</param>
public sealed record DemoAuthenViewParam(Action<AccountUser?> onUser);

/// <summary>A panel for testing the account service separately from the game.</summary>
public sealed class DemoAuthenView : Row
{
    readonly IAccountService _auth;
    readonly IAuthen _google;
    readonly DemoAuthenViewParam _param;
    bool isLoging;

    public DemoAuthenView(IAccountService auth, IAuthen google, DemoAuthenViewParam param)
    {
        _auth = auth;
        _google = google;
        _param = param;
        Anchor = Anchor.Centre;
        Spacing = Space.Wide;
        Add(new TextButton("Anonymous") { Clicked = () => Run("SignInAnonymouslyAsync", auth.SignInAnonymously).Forget() });
        Add(new TextButton("Google") { Clicked = () => WithGoogle("SignInWithCredentialAsync", auth.SignIn) });
    }

    public void SignOut()
    {
        if (_auth.CurrentUser is { IsAnonymous: false }) _google.SignOut();
        _auth.SignOut();
    }

    public void Link() => WithGoogle("LinkWithCredentialAsync", _auth.Link);

    public void LogProviders()
    {
        foreach (string provider in _auth.CurrentUser?.Providers ?? []) Log.Information(provider + " is linked");
    }

    protected override void OnWake()
    {
        _auth.StateChanged += ReportUser;
        ReportUser();
    }

    protected override void OnDestroyed() => _auth.StateChanged -= ReportUser;

    void ReportUser() => _param.onUser(_auth.CurrentUser);

    void WithGoogle(string name, Func<Credential, Task<AccountUser>> operation) => Run(name, async () =>
    {
        TaskCompletionSource<AuthenResult> google = new();
        _google.SignIn(google.SetResult);
        var result = await google.Task;
        return result.isSuccess ? await operation(new(Credential.Google, result.idToken)) : throw new OperationCanceledException();
    }).Forget();

    async Task Run(string name, Func<Task<AccountUser>> operation)
    {
        if (isLoging) return;
        isLoging = true;
        try
        {
            var user = await operation();
            Log.Information($"User signed in successfully: {user.DisplayName} ({user.Id})");
        }
        catch (Exception failure)
        {
            Log.Warning(failure is OperationCanceledException ? $"{name} was canceled." : $"{name} encountered an error: {failure.Message}");
        }
        isLoging = false;
    }
}
