namespace Mythloom.Game.Combat;

/// <summary>Plays the feedback of effects, such as particles, projectiles and attack movements.</summary>
public interface IFeedbackStage
{
    static readonly IFeedbackStage Unseen = new UnseenFeedbackStage();

    /// <summary>
    /// Returns false if there is no such feedback. Otherwise it plays the feedback, applies the log entries (<see cref="UnitFeedbackJobManager.Apply"/>) at the
    /// right moment, and calls back exactly once at the end, either within the call or later.
    /// </summary>
    bool TryPlay(string jobID, IUnit owner, IUnit target, List<ExecutingLogData.Log> logs, Action? done);
}
