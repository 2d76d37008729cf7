namespace Mythloom.Game.App;

/// <summary>Where reports of the player's progress go.</summary>
public interface IAnalyticsService
{
    bool IsOnline { get; }

    void LogEvent(string eventName, params (string Name, object Value)[] parameters);
}
