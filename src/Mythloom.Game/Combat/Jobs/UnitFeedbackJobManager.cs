namespace Mythloom.Game.Combat;

/// <summary>Plays the notes of a battle, list after list and one after another.</summary>
public sealed class UnitFeedbackJobManager : Singleton<UnitFeedbackJobManager>
{
    /// <summary>A note is being played.</summary>
    public bool IsExecuting => throw new NotImplementedException();

    /// <summary>Opens the player for a new battle or phase.</summary>
    public void Init() => throw new NotImplementedException();

    public void Execute(List<ILogData> log, Action? callback) => throw new NotImplementedException();

    /// <summary>Plays a list at once, past those that wait.</summary>
    public void ForceExecute(List<ILogData> log, Action? callback) => throw new NotImplementedException();

    /// <summary>Shows a feedback that changes nothing, past those that wait.</summary>
    public void ExecuteImmediately(string jobId, IUnit owner, IUnit target) => throw new NotImplementedException();

    /// <summary>The battle is over: nothing more is played.</summary>
    public void Dispose() => throw new NotImplementedException();
}
