using Mythloom.Game.Deck;

namespace Mythloom.Game.Combat;

/// <summary>Something that happens to the hand. It can wait in the queue as well as in the log.</summary>
public sealed class HandLogData(HandExecutingJobType type, object?[] param, Action? callback) : ILogData, IExecutingJob
{
    public readonly object?[] param = param;
    public readonly HandExecutingJobType type = type;

    /// <summary>Runs once the hand has shown it.</summary>
    public readonly Action? callback = callback;

    public HandLogData(HandExecutingJobType type, object? param, Action? callback) : this(type, [param], callback)
    {
    }

    public bool IsInsert => false;

    public void ShowLog() => Log.Information(type == HandExecutingJobType.Draw ? $"{type} - {param[0]}" : $"{type}");
}
