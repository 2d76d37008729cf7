using Mythloom.Game.App;
using Mythloom.Game.Services;

namespace Mythloom.Game.Server;

/// <summary>The external services that the game can use. It ships with none of them; to add one, set <see cref="Current"/> before the start.</summary>
public sealed record HostedServices
{
    public static HostedServices Current { get; set; } = For(HTTPControl.ServerDefine);

    public IAccountService Accounts { get; init; } = new AbsentAccountService();

    public IGoogleSignIn? Google { get; init; }

    public IAppleSignIn? Apple { get; init; }

    public IAnalyticsService? Analytics { get; init; }

    public ICrashReporter? Crashes { get; init; }

    public IPushService? Push { get; init; }

    public IAdMediation? Ads { get; init; }

    /// <summary>No services, except for the sign-in of a local server whose settings name an account.</summary>
    public static HostedServices For(ServerDefineLocal settings)
    {
        if (settings is not { serverType: ServerTypeEnum.Local, localAccount.Length: > 0 }) return new();
        var local = new LocalSignIn(settings.localAccount);
        return new() { Accounts = local, Google = local };
    }
}
