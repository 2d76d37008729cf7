namespace Mythloom.Game.Server;

/// <summary>Starts the hosted services and provides the account service.</summary>
public sealed class CrashlyticsInitializer(HostedServices services)
{
    public DependencyStatus dependencyStatus { get; private set; } = DependencyStatus.UnavailableOther;

    public bool analyticsInitialized { get; private set; }

    /// <summary>Available immediately, whatever the result of the check.</summary>
    public IAccountService Auth => services.Accounts;

    public async Task OnInit()
    {
        if (services.Crashes is not { } crashes) return;
        dependencyStatus = await crashes.CheckAndFixDependencies();
        Log.Information($"dependencyStatus = {dependencyStatus}");
        analyticsInitialized = dependencyStatus == DependencyStatus.Available;
        if (analyticsInitialized) crashes.Start();
        else Log.Error($"The hosted services cannot start: {dependencyStatus}");
    }
}
