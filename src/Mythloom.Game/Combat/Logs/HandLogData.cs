using Mythloom.Game.Deck;

namespace Mythloom.Game.Combat;

/// <summary>A change of the hand on the screen. It can be an entry of the queue or of the log.</summary>
public sealed class HandLogData(HandExecutingJobType type, object?[] param, Action? callback) : ILogData, IExecutingJob
{
    public readonly object?[] param = param;
    public readonly HandExecutingJobType type = type;

    /// <summary>Runs after the hand has shown the change.</summary>
    public readonly Action? callback = callback;

    [UnusedByGame]
    public HandLogData(HandExecutingJobType type, object? param, Action? callback) : this(type, [param], callback) { }

    public bool IsInsert => false;

    public void ShowLog() => Log.Information(type == HandExecutingJobType.Draw ? $"{type} - {HandChange.Draw(this)}" : $"{type}");
}
