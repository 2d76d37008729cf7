using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>Creates effects from effect steps and adds them to the queue.</summary>
public class UnitExecuterManager(UnitIngame parent)
{
    protected readonly UnitIngame parent = parent;

    protected bool isDisposed { get; private set; }

    public void Init() => isDisposed = false;

    /// <summary>All further steps are rejected.</summary>
    public void StopAction() => isDisposed = true;

    /// <summary>Adds the effect at the end of the queue.</summary>
    public virtual void OnExecuted(IExecuteSource? source, ExecuterTargetData executeData, ExecuteStepData stepData, Vector2 position, int executerTime,
        float strengthMul) => Build(source, EffectSource.General, executeData, strengthMul)?.Execute(executerTime, stepData, position);

    /// <summary>Adds the effect before the waiting ones. It has no card or skill as its source, only the given kind of source.</summary>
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
