using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>
/// Where the events of one side of the battle reach the passives and buffs that wait for them: highest priority first, each at most
/// once in one step, and only so deep that reactions to reactions come to an end.
/// </summary>
public sealed class PassiveConditionEventChannel
{
    readonly Dictionary<PassiveConditionType, List<PassiveCondition>> OnEventRaised = [];
    readonly HashSet<(uint Listener, uint MiniStep, uint Source, uint Step)> actionKeysHappens = [];

    public void RegisterEvent(PassiveConditionType type, PassiveCondition listener) => throw new NotImplementedException();

    public void UnregisterEvent(PassiveConditionType type, PassiveCondition listener) => throw new NotImplementedException();

    public int GetListenerByType(PassiveConditionType type) => OnEventRaised.GetValueOrDefault(type)?.Count ?? 0;

    /// <summary>Lets every listener react once more to steps that it knows.</summary>
    public void ClearAction() => actionKeysHappens.Clear();

    public void Dispose()
    {
        ClearAction();
        OnEventRaised.Clear();
    }

    public void RaiseEvent(PassiveConditionType type, ExecuteStepData stepData, ActiveEffectPassiveParam data) =>
        throw new NotImplementedException();

    public void RaiseEvent(PassiveConditionType type, ExecuteStepData stepData, TargetType data) =>
        throw new NotImplementedException();

    public void RaiseEvent(PassiveConditionType type, ExecuteStepData stepData, ModifyHandPassiveData data) =>
        throw new NotImplementedException();

    public void RaiseEvent(PassiveConditionType type, ExecuteStepData stepData, bool data) =>
        throw new NotImplementedException();

    public void RaiseEvent(PassiveConditionType type, ExecuteStepData stepData, float data) =>
        throw new NotImplementedException();

    public void RaiseEvent(PassiveConditionType type, ExecuteStepData stepData, (DamageTable, float) data) =>
        throw new NotImplementedException();

    public void RaiseEvent(PassiveConditionType type, ExecuteStepData stepData, CardExecutePassiveData data) =>
        throw new NotImplementedException();

    public void RaiseEvent(PassiveConditionType type, ExecuteStepData stepData, DamageTable data) =>
        throw new NotImplementedException();

    public void RaiseEvent(PassiveConditionType type, ExecuteStepData stepData, CardBehaviorData data) =>
        throw new NotImplementedException();
}
