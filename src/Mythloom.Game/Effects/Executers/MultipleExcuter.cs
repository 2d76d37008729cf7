using System.Numerics;
using Mythloom.Game.Combat;

namespace Mythloom.Game.Effects;

/// <summary>When run several times, acts that many times instead of once with multiplied strength.</summary>
public class MultipleExcuter : Executer
{
    /// <summary>Limit for separate runs. All further ones are combined into a single run with their total strength.</summary>
    public const int MAX_REPETITIVE_TIME = 100;

    public MultipleExcuter() { }

    public MultipleExcuter(IUnit ownerEntity, IUnit targetEntity) : base(ownerEntity, targetEntity) { }

    public override void Execute(int executeTime, ExecuteStepData stepData, Vector2 position)
    {
        for (int i = 0; i < Math.Min(executeTime, MAX_REPETITIVE_TIME); i++)
        {
            stepData.miniStep = (uint)i;
            ownerEntity.AddJob(dataTarget.feedbackEntity, this, stepData, position);
        }
        if (executeTime <= MAX_REPETITIVE_TIME) return;
        stepData.miniStep = MAX_REPETITIVE_TIME;
        ownerEntity.AddJob(dataTarget.feedbackEntity, RemainingRuns(executeTime), stepData, position);
    }

    public override void Play(int executeTime, ExecuteStepData stepData)
    {
        for (int i = 0; i < Math.Min(executeTime, MAX_REPETITIVE_TIME); i++)
        {
            stepData.miniStep = (uint)i;
            ownerEntity.InsertJob(dataTarget.feedbackEntity, this, stepData, Vector2.Zero);
        }
        if (executeTime <= MAX_REPETITIVE_TIME) return;
        stepData.miniStep = MAX_REPETITIVE_TIME;
        ownerEntity.InsertJob(dataTarget.feedbackEntity, RemainingRuns(executeTime), stepData, Vector2.Zero);
    }

    InvokeCallbackExecuter RemainingRuns(int executeTime) => AsJob(step =>
    {
        // Inserted jobs can run in reverse order, so that the separate runs are still to come.
        float strengthOfOthers = strengthMul;
        strengthMul = executeTime - MAX_REPETITIVE_TIME;
        OnExecuted(Vector2.Zero, step);
        strengthMul = strengthOfOthers;
    });
}

/// <summary>Like <see cref="MultipleExcuter"/>, but each run knows its index.</summary>
public class GeometricSequnceExcuter : Executer
{
    public override void Execute(int executeTime, ExecuteStepData stepData, Vector2 position)
    {
        for (int i = 0; i < executeTime; i++) ownerEntity.AddJob(dataTarget.feedbackEntity, this, Term(stepData, i), position);
    }

    public override void Play(int executeTime, ExecuteStepData stepData)
    {
        for (int i = 0; i < executeTime; i++) ownerEntity.InsertJob(dataTarget.feedbackEntity, this, Term(stepData, i), Vector2.Zero);
    }

    static ExecuteStepData Term(ExecuteStepData stepData, int index)
    {
        stepData.miniStep = (uint)index;
        stepData.geometricSequenceStep = index;
        return stepData;
    }
}
