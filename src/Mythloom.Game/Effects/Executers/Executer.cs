using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

/// <summary>One application of one effect step. It acts when the job queue reaches its job, not before. This base class does nothing.</summary>
public partial class Executer
{
    /// <summary>The card of which five pieces in hand win the battle.</summary>
    public const int EXODIA_ID_X = 4050;

    public const int EXODIA_ID_Y = 5;

    protected ConfigExecuterDataRecord dataRecord = null!;
    protected ExecuterTargetData dataTarget;

    /// <summary>Sides, not relations: of the unit that acts, and of the one it acts on.</summary>
    protected TargetType owner;

    protected TargetType target;
    protected float strengthMul;
    protected IExecuteSource? source;

    public Executer()
    {
    }

    public Executer(IUnit ownerEntity, IUnit targetEntity) => throw new NotImplementedException();

    public IUnit ownerEntity { get; set; } = null!;

    public IUnit targetEntity { get; set; } = null!;

    public ConfigExecuterDataRecord DataRecord => dataRecord;

    public ExecuterTargetData DataTarget => dataTarget;

    public TargetType Owner => owner;

    public TargetType Target => target;

    public List<float> Params => dataTarget.parameters.parameters;

    public EffectSource EffectSource => source?.effectSource ?? EffectSource.General;

    public void Init(ExecuterTargetData dataTarget, ConfigExecuterDataRecord record, IUnit ownerEntity, IUnit targetEntity, float strengthMul,
        IExecuteSource? source) => throw new NotImplementedException();

    /// <summary>Queues the effect behind the waiting jobs.</summary>
    public virtual void Execute(int executeTime, ExecuteStepData stepData, Vector2 position) => throw new NotImplementedException();

    /// <summary>Queues the effect before the waiting jobs.</summary>
    public virtual void Play(int executeTime, ExecuteStepData stepData) => throw new NotImplementedException();

    public virtual float GetValueStrength(float baseValue) => throw new NotImplementedException();

    /// <summary>The strength of a hit before the target's defences.</summary>
    public virtual float GetDamageTableBaseStrength(StatType type, DamageElemental elementalType, DamageType damageType, bool isActivePassive) =>
        throw new NotImplementedException();

    public virtual float GetValueStrength() => 0;

    /// <summary>Called by the job queue.</summary>
    public virtual void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
    }

    public static Executer GetExecuter(ExecuterType type, TargetType target) => throw new NotImplementedException();

    public static Executer GetEmptyExecuter(TargetType target) => new() { target = target };
}
