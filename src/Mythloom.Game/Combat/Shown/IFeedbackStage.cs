namespace Mythloom.Game.Combat;

/// <summary>Shows the feedback of effects: particles, projectiles, a lunge.</summary>
public interface IFeedbackStage
{
    static readonly IFeedbackStage Unseen = new UnseenFeedbackStage();

    /// <summary>
    /// Answers false when there is no such feedback. Otherwise it plays it, applies the entries (<see cref="UnitFeedbackJobManager.Apply"/>)
    /// when they should be seen, and calls back exactly once at the end, at once or later.
    /// </summary>
    bool TryPlay(string jobID, IUnit owner, IUnit target, List<ExecutingLogData.Log> logs, Action? done);
}
