namespace Mythloom.Game.Combat;

/// <summary>Has no feedback.</summary>
public sealed class UnseenFeedbackStage : IFeedbackStage
{
    public bool TryPlay(string jobID, IUnit owner, IUnit target, List<ExecutingLogData.Log> logs, Action? done) => false;
}
