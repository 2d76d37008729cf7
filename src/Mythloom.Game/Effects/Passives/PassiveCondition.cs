using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

/// <summary>Decides when a passive acts: listens on the channel of its side, filters and counts.</summary>
public class PassiveCondition(TargetType owner)
{
    protected PassiveConditionType defaultConditionType;
    protected IReadOnlyList<int> conditionParam = [];
    protected ConditionStackAttribute conditionStackAttribute;
    protected PassiveConditionEventChannel passiveConditionEventChannel = null!;
    protected Int2 conditionRange;
    protected float currentConditionValue;
    protected Action<ExecuteStepData, object?> onQualified = null!;
    protected bool isStackCondition;
    protected readonly TargetType owner = owner;

    /// <summary>The passive's number on its unit.</summary>
    public uint guid { get; protected set; }

    /// <summary>Higher ones are asked first.</summary>
    public byte Priority { get; protected set; }

    public float CurrentConditionValue => currentConditionValue;

    public virtual PassiveConditionType conditionType => defaultConditionType;

    public uint GetActionKey() => guid;

    public virtual void Init(uint guid, PassiveConditionType type, ConditionStackAttribute attribute, IReadOnlyList<int> param,
        PassiveConditionEventChannel channel, Action<ExecuteStepData, object?> onQualified, Int2 range, byte priority, bool isStackCondition) =>
        throw new NotImplementedException();

    /// <summary>Takes up a saved count.</summary>
    public virtual void Init(uint guid, PassiveConditionType type, ConditionStackAttribute attribute, IReadOnlyList<int> param,
        PassiveConditionEventChannel channel, Action<ExecuteStepData, object?> onQualified, Int2 range, byte priority, bool isStackCondition, float value) =>
        throw new NotImplementedException();

    public virtual void UnregisterEvent() => throw new NotImplementedException();

    public void OnStartTurn() => throw new NotImplementedException();

    public virtual void TryTrigger(ExecuteStepData stepData, TargetType side) => throw new NotImplementedException();

    public virtual void TryTrigger(ExecuteStepData stepData, float value) => throw new NotImplementedException();

    public virtual void TryTrigger(ExecuteStepData stepData, DamageTable hit) => throw new NotImplementedException();

    public virtual void TryTrigger(ExecuteStepData stepData, ModifyHandPassiveData cards) => throw new NotImplementedException();

    public virtual void TryTrigger(ExecuteStepData stepData, ActiveEffectPassiveParam effect) => throw new NotImplementedException();

    public virtual void TryTrigger(ExecuteStepData stepData, (DamageTable, float) data) => throw new NotImplementedException();

    public virtual void TryTrigger(ExecuteStepData stepData, bool flag) => throw new NotImplementedException();

    public virtual void TryTrigger(ExecuteStepData stepData, CardExecutePassiveData played) => throw new NotImplementedException();

    public virtual void TryTrigger(ExecuteStepData stepData, CardBehaviorData card) => throw new NotImplementedException();

    protected virtual void GeneralTrigger(ExecuteStepData stepData, object data) => throw new NotImplementedException();
}
