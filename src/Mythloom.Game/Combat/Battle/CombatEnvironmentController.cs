using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>Numbers the steps of a battle and raises its events on the side, or sides, that they concern.</summary>
public sealed class CombatEnvironmentController : Singleton<CombatEnvironmentController>
{
    public const int TURN_TO_PUNISH = 11;

    public PassiveConditionEventChannel playerPassiveCondition { get; } = new();

    public PassiveConditionEventChannel enemyPassiveCondition { get; } = new();

    public uint NewStepUID() => throw new NotImplementedException();

    public ExecuteStepData GetNewStep(uint sourceID, bool splited) => throw new NotImplementedException();

    public void TriggerCondition(PassiveConditionType type, ExecuteStepData stepData, ActiveEffectPassiveParam value, TargetType self) =>
        throw new NotImplementedException();

    public void TriggerCondition(PassiveConditionType type, ExecuteStepData stepData, TargetType value, TargetType self) =>
        throw new NotImplementedException();

    public void TriggerCondition(PassiveConditionType type, ExecuteStepData stepData, ModifyHandPassiveData value, TargetType self) =>
        throw new NotImplementedException();

    public void TriggerCondition(PassiveConditionType type, ExecuteStepData stepData, bool value, TargetType self) =>
        throw new NotImplementedException();

    public void TriggerCondition(PassiveConditionType type, ExecuteStepData stepData, float value, TargetType self) =>
        throw new NotImplementedException();

    public void TriggerCondition(PassiveConditionType type, ExecuteStepData stepData, (DamageTable, float) value, TargetType self) =>
        throw new NotImplementedException();

    public void TriggerCondition(PassiveConditionType type, ExecuteStepData stepData, CardExecutePassiveData value, TargetType self) =>
        throw new NotImplementedException();

    public void TriggerCondition(PassiveConditionType type, ExecuteStepData stepData, DamageTable value, TargetType self) =>
        throw new NotImplementedException();

    public void TriggerCondition(PassiveConditionType type, ExecuteStepData stepData, CardBehaviorData value, TargetType self) =>
        throw new NotImplementedException();
}
