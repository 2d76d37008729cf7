using System.Numerics;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>An entry in the queue of a battle.</summary>
public interface IExecutingJob
{
    /// <summary>Inserted jobs are placed before the first job for which this is false.</summary>
    bool IsInsert { get; }
}

public enum JobType
{
    None = 0,
    Executer = 1,
    Blocking = 2,
}

/// <summary>An effect in the queue.</summary>
public sealed class ExecutingJob(string jobID, Executer executer, ExecuteStepData stepData, bool isInsert, Vector2 position) : IExecutingJob
{
    public readonly JobType jobType = JobType.Executer;

    /// <summary>The key of the feedback for the effect; may be empty.</summary>
    public readonly string jobID = jobID;
    public readonly Executer executer = executer;
    public readonly ExecuteStepData stepData = stepData;
    public readonly bool isInsert = isInsert;

    /// <summary>The start position of the effect's animation.</summary>
    public readonly Vector2 position = position;

    ExecutingJob(JobType jobType) : this("", null!, default, false, default) => this.jobType = jobType;

    [UnusedByGame]
    public static ExecutingJob BlockingJob() => new(JobType.Blocking);

    public bool IsInsert => isInsert;
}

/// <summary>Shows a feedback without changing anything.</summary>
public sealed class EmptyExecutingJob(string jobID, IUnit owner) : IExecutingJob
{
    public readonly string jobID = jobID;
    public readonly IUnit owner = owner;
    public readonly bool isInsert;

    public bool IsInsert => isInsert;
}
