using System.Numerics;
using Mythloom.Game.Combat;

namespace Mythloom.Game.Effects;

/// <summary>Runs a callback as a job of the queue.</summary>
public sealed class InvokeCallbackExecuter : MultipleExcuter
{
    readonly Action<ExecuteStepData>? onExecute;

    public InvokeCallbackExecuter(Action<ExecuteStepData>? onExecute, IUnit ownerEntity, IUnit targetEntity, int executeTime)
        : base(ownerEntity, targetEntity)
    {
        this.onExecute = onExecute;
        strengthMul = executeTime;
    }

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => onExecute?.Invoke(stepData);
}
