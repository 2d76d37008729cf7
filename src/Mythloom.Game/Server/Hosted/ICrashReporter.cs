namespace Mythloom.Game.Server;

public enum DependencyStatus { Available, UnavailableDisabled, UnavailableOther }

/// <summary>The interface to a crash-report service.</summary>
public interface ICrashReporter
{
    Task<DependencyStatus> CheckAndFixDependencies();

    /// <summary>Starts to report crashes automatically.</summary>
    void Start();
}
