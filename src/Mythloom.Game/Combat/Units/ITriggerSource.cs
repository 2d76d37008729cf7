using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>A fight that numbers its steps and whose two sides hear of its events: the real one, or a foretold one.</summary>
public interface ITriggerSource
{
    PassiveConditionEventChannel playerPassiveCondition { get; }

    PassiveConditionEventChannel enemyPassiveCondition { get; }

    uint NewStepUID();
}

/// <summary>Raising an event on the side that it concerns, or on both.</summary>
public static class TriggerSourceExtensions
{
    public static ExecuteStepData GetNewStep(this ITriggerSource source, uint sourceID, bool splited)
    {
        ExecuteStepData step = new() { sourceUid = sourceID, splited = splited };
        source.Identify(ref step);
        return step;
    }

    public static void TriggerCondition(this ITriggerSource source, PassiveConditionType type, ExecuteStepData stepData, ActiveEffectPassiveParam value,
        TargetType self)
    {
        source.Identify(ref stepData);
        if (self != TargetType.Enemy) source.playerPassiveCondition.RaiseEvent(type, stepData, value);
        if (self != TargetType.Self) source.enemyPassiveCondition.RaiseEvent(type, stepData, value);
    }

    public static void TriggerCondition(this ITriggerSource source, PassiveConditionType type, ExecuteStepData stepData, TargetType value, TargetType self)
    {
        source.Identify(ref stepData);
        if (self != TargetType.Enemy) source.playerPassiveCondition.RaiseEvent(type, stepData, value);
        if (self != TargetType.Self) source.enemyPassiveCondition.RaiseEvent(type, stepData, value);
    }

    public static void TriggerCondition(this ITriggerSource source, PassiveConditionType type, ExecuteStepData stepData, ModifyHandPassiveData value,
        TargetType self)
    {
        source.Identify(ref stepData);
        if (self != TargetType.Enemy) source.playerPassiveCondition.RaiseEvent(type, stepData, value);
        if (self != TargetType.Self) source.enemyPassiveCondition.RaiseEvent(type, stepData, value);
    }

    public static void TriggerCondition(this ITriggerSource source, PassiveConditionType type, ExecuteStepData stepData, bool value, TargetType self)
    {
        source.Identify(ref stepData);
        if (self != TargetType.Enemy) source.playerPassiveCondition.RaiseEvent(type, stepData, value);
        if (self != TargetType.Self) source.enemyPassiveCondition.RaiseEvent(type, stepData, value);
    }

    public static void TriggerCondition(this ITriggerSource source, PassiveConditionType type, ExecuteStepData stepData, float value, TargetType self)
    {
        source.Identify(ref stepData);
        if (self != TargetType.Enemy) source.playerPassiveCondition.RaiseEvent(type, stepData, value);
        if (self != TargetType.Self) source.enemyPassiveCondition.RaiseEvent(type, stepData, value);
    }

    public static void TriggerCondition(this ITriggerSource source, PassiveConditionType type, ExecuteStepData stepData, (DamageTable, float) value,
        TargetType self)
    {
        source.Identify(ref stepData);
        if (self != TargetType.Enemy) source.playerPassiveCondition.RaiseEvent(type, stepData, value);
        if (self != TargetType.Self) source.enemyPassiveCondition.RaiseEvent(type, stepData, value);
    }

    public static void TriggerCondition(this ITriggerSource source, PassiveConditionType type, ExecuteStepData stepData, CardExecutePassiveData value,
        TargetType self)
    {
        source.Identify(ref stepData);
        if (self != TargetType.Enemy) source.playerPassiveCondition.RaiseEvent(type, stepData, value);
        if (self != TargetType.Self) source.enemyPassiveCondition.RaiseEvent(type, stepData, value);
    }

    public static void TriggerCondition(this ITriggerSource source, PassiveConditionType type, ExecuteStepData stepData, DamageTable value, TargetType self)
    {
        source.Identify(ref stepData);
        if (self != TargetType.Enemy) source.playerPassiveCondition.RaiseEvent(type, stepData, value);
        if (self != TargetType.Self) source.enemyPassiveCondition.RaiseEvent(type, stepData, value);
    }

    public static void TriggerCondition(this ITriggerSource source, PassiveConditionType type, ExecuteStepData stepData, CardBehaviorData value,
        TargetType self)
    {
        source.Identify(ref stepData);
        if (self != TargetType.Enemy) source.playerPassiveCondition.RaiseEvent(type, stepData, value);
        if (self != TargetType.Self) source.enemyPassiveCondition.RaiseEvent(type, stepData, value);
    }

    /// <summary>A step without a number becomes a new one.</summary>
    static void Identify(this ITriggerSource source, ref ExecuteStepData stepData)
    {
        if (stepData.id != 0) return;
        uint id = source.NewStepUID();
        stepData = new() { id = id, sourceUid = stepData.sourceUid == 0 ? id : stepData.sourceUid, splited = stepData.splited };
    }
}
