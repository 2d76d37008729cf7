using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>Turns the effect steps that a unit is told to carry out into effects on the queue.</summary>
public class UnitExecuterManager(UnitIngame parent)
{
    protected readonly UnitIngame parent = parent;

    protected bool isDisposed { get; private set; }

    public void Init() => isDisposed = false;

    /// <summary>From now on every step is refused.</summary>
    public void StopAction() => isDisposed = true;

    /// <summary>The effect waits behind all others.</summary>
    public virtual void OnExecuted(IExecuteSource? source, ExecuterTargetData executeData, ExecuteStepData stepData, Vector2 position, int executerTime,
        float strengthMul) => Build(source, EffectSource.General, executeData, strengthMul)?.Execute(executerTime, stepData, position);

    /// <summary>The effect goes ahead of those that wait, and comes from nothing but the given kind of source.</summary>
    public virtual void OnActiveExecuteEffect(ExecuterTargetData executeData, ExecuteStepData stepData, int executerTime, float strengthMul,
        EffectSource effectSource) => Build(null, effectSource, executeData, strengthMul)?.Play(executerTime, stepData);

    protected virtual Executer GetExecuter(ExecuterType type, TargetType target) => Executer.GetExecuter(type, target);

    Executer? Build(IExecuteSource? source, EffectSource effectSource, ExecuterTargetData step, float strengthMul)
    {
        if (isDisposed)
        {
            Log.Error("Unit already disposed");
            return null;
        }
        if (ConfigController.ConfigExecuter.GetRecordByKeySearch(step.id) is not { } record)
        {
            Log.Error($"No executer has the id {step.id}; the step does nothing");
            return null;
        }
        var executer = GetExecuter(record.executerType, parent.GetTarget(step.target));
        executer.Init(step, record, parent, parent.GetUnitTarget(step.target), strengthMul, source ?? new EmptySource(effectSource));
        return executer;
    }
}
