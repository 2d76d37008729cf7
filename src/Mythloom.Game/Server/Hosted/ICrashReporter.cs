namespace Mythloom.Game.Server;

public enum DependencyStatus { Available, UnavailableDisabled, UnavailableOther }

/// <summary>What the game needs of a crash-report service.</summary>
public interface ICrashReporter
{
    Task<DependencyStatus> CheckAndFixDependencies();

    /// <summary>From now on it reports crashes by itself.</summary>
    void Start();
}
