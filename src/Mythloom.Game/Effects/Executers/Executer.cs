using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

/// <summary>Carries out one effect step on one unit when the job queue reaches it. This base class does nothing.</summary>
public partial class Executer
{
    /// <summary>The number of the card that wins the battle when all its five pieces are in hand.</summary>
    public const int EXODIA_ID_X = 4050;

    public const int EXODIA_ID_Y = 5;

    protected ConfigExecuterDataRecord dataRecord = null!;
    protected ExecuterTargetData dataTarget;

    /// <summary>The side of the acting unit. Absolute: the player's side is always Self.</summary>
    protected TargetType owner;

    /// <summary>The side of the unit it acts on.</summary>
    protected TargetType target;

    protected float strengthMul;
    protected IExecuteSource? source;

    public Executer() { }

    public Executer(IUnit ownerEntity, IUnit targetEntity) => Bind(ownerEntity, targetEntity);

    public IUnit ownerEntity { get; set; } = null!;

    public IUnit targetEntity { get; set; } = null!;

    [UnusedByGame]
    public ConfigExecuterDataRecord DataRecord => dataRecord;

    [UnusedByGame]
    public ExecuterTargetData DataTarget => dataTarget;

    [UnusedByGame]
    public TargetType Owner => owner;

    [UnusedByGame]
    public TargetType Target => target;

    public List<float> Params => dataTarget.parameters.parameters;

    public EffectSource EffectSource => source?.effectSource ?? EffectSource.General;

    public void Init(ExecuterTargetData dataTarget, ConfigExecuterDataRecord record, IUnit ownerEntity, IUnit targetEntity, float strengthMul,
        IExecuteSource? source)
    {
        this.dataTarget = dataTarget;
        dataRecord = record;
        Bind(ownerEntity, targetEntity);
        this.strengthMul = strengthMul;
        this.source = source;
    }

    /// <summary>Adds the effect to the end of the job queue.</summary>
    public virtual void Execute(int executeTime, ExecuteStepData stepData, Vector2 position)
    {
        strengthMul *= executeTime;
        ownerEntity.AddJob(dataTarget.feedbackEntity, this, stepData, position);
    }

    /// <summary>Adds the effect to the front of the job queue.</summary>
    public virtual void Play(int executeTime, ExecuteStepData stepData)
    {
        strengthMul *= executeTime;
        ownerEntity.InsertJob(dataTarget.feedbackEntity, this, stepData, Vector2.Zero);
    }

    public virtual float GetValueStrength(float baseValue) => dataRecord.strengthType switch
    {
        StrengthType.Percent => Number(0) * baseValue,
        StrengthType.Flat => Number(0),
        _ => 0,
    } * strengthMul * (source?.StrengthMul ?? 1);

    /// <summary>The strength of a hit before the target's defences.</summary>
    public virtual float GetDamageTableBaseStrength(StatType type, DamageElemental elementalType, DamageType damageType, bool isActivePassive) =>
        Outgoing(GetValueStrength(ownerEntity.GetStatValue(type)), damageType, elementalType, isActivePassive);

    public virtual float GetValueStrength() => 0;

    /// <summary>Called by the job queue.</summary>
    public virtual void OnExecuted(Vector2 position, ExecuteStepData stepData) { }

    /// <summary>Strength of a hit after the owner's damage modifiers, which don't apply when the owner hits itself.</summary>
    protected float Outgoing(float strength, DamageType damageType, DamageElemental elementalType, bool isActivePassive) => owner == target
        ? strength
        : ownerEntity.outputDamageManager.ActiveOutputDamageModifier(strength, damageType, elementalType, isActivePassive);

    /// <summary>Wraps a callback as a job of its own for the queue.</summary>
    protected InvokeCallbackExecuter AsJob(Action<ExecuteStepData> callback) => new(callback, ownerEntity, targetEntity, 1);

    void Bind(IUnit ownerEntity, IUnit targetEntity)
    {
        this.ownerEntity = ownerEntity;
        this.targetEntity = targetEntity;
        owner = ownerEntity.self;
        target = targetEntity.self;
    }
}
