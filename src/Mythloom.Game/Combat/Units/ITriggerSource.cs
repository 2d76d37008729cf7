using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>A battle, real or simulated, that numbers its steps and reports events to the effects of both sides.</summary>
public interface ITriggerSource
{
    PassiveConditionEventChannel playerPassiveCondition { get; }

    PassiveConditionEventChannel enemyPassiveCondition { get; }

    uint NewStepUID();
}

/// <summary>Raises events for one side of a battle, or for both.</summary>
public static class TriggerSourceExtensions
{
    [UnusedByGame]
    public static ExecuteStepData GetNewStep(this ITriggerSource source, uint sourceID, bool splited)
    {
        ExecuteStepData step = new() { sourceUid = sourceID, splited = splited };
        source.Identify(ref step);
        return step;
    }

    /// <summary>Raises the events of a played card for its owner and, unless it was played automatically, for the opponent.</summary>
    /// <param name="isAuto">Whether an effect played the card. Then it does not count as played, only as executed.</param>
    public static void TriggerCardEvents(this ITriggerSource source, ExecuteStepData stepData, CardExecutePassiveData played, TargetType owner, bool isAuto)
    {
        if (!isAuto)
        {
            var opponent = owner == TargetType.Self ? TargetType.Enemy : TargetType.Self;
            source.TriggerCondition(PassiveConditionType.EnemyPlayCardByType, stepData, played, opponent);
            source.TriggerCondition(PassiveConditionType.PlayCard, stepData, played, owner);
        }
        source.TriggerCondition(PassiveConditionType.ExecuteCard, stepData, played, owner);
        source.TriggerCondition(PassiveConditionType.ActiveCardByType, stepData, played, owner);
    }

    public static void TriggerCondition(this ITriggerSource source, PassiveConditionType type, ExecuteStepData stepData, ActiveEffectPassiveParam value,
        TargetType self) =>
        source.Raise(type, stepData, value, self, static (side, type, step, value) => side.RaiseEvent(type, step, value));

    public static void TriggerCondition(this ITriggerSource source, PassiveConditionType type, ExecuteStepData stepData, TargetType value, TargetType self) =>
        source.Raise(type, stepData, value, self, static (side, type, step, value) => side.RaiseEvent(type, step, value));

    public static void TriggerCondition(this ITriggerSource source, PassiveConditionType type, ExecuteStepData stepData, ModifyHandPassiveData value,
        TargetType self) =>
        source.Raise(type, stepData, value, self, static (side, type, step, value) => side.RaiseEvent(type, step, value));

    public static void TriggerCondition(this ITriggerSource source, PassiveConditionType type, ExecuteStepData stepData, bool value, TargetType self) =>
        source.Raise(type, stepData, value, self, static (side, type, step, value) => side.RaiseEvent(type, step, value));

    public static void TriggerCondition(this ITriggerSource source, PassiveConditionType type, ExecuteStepData stepData, float value, TargetType self) =>
        source.Raise(type, stepData, value, self, static (side, type, step, value) => side.RaiseEvent(type, step, value));

    public static void TriggerCondition(this ITriggerSource source, PassiveConditionType type, ExecuteStepData stepData, (DamageTable, float) value,
        TargetType self) =>
        source.Raise(type, stepData, value, self, static (side, type, step, value) => side.RaiseEvent(type, step, value));

    public static void TriggerCondition(this ITriggerSource source, PassiveConditionType type, ExecuteStepData stepData, CardExecutePassiveData value,
        TargetType self) =>
        source.Raise(type, stepData, value, self, static (side, type, step, value) => side.RaiseEvent(type, step, value));

    public static void TriggerCondition(this ITriggerSource source, PassiveConditionType type, ExecuteStepData stepData, DamageTable value, TargetType self) =>
        source.Raise(type, stepData, value, self, static (side, type, step, value) => side.RaiseEvent(type, step, value));

    public static void TriggerCondition(this ITriggerSource source, PassiveConditionType type, ExecuteStepData stepData, CardBehaviorData value,
        TargetType self) =>
        source.Raise(type, stepData, value, self, static (side, type, step, value) => side.RaiseEvent(type, step, value));

    /// <summary>Raises the event for the player, the enemy, or both.</summary>
    static void Raise<T>(this ITriggerSource source, PassiveConditionType type, ExecuteStepData stepData, T value, TargetType self,
        Action<PassiveConditionEventChannel, PassiveConditionType, ExecuteStepData, T> raise)
    {
        source.Identify(ref stepData);
        if (self != TargetType.Enemy) raise(source.playerPassiveCondition, type, stepData, value);
        if (self != TargetType.Self) raise(source.enemyPassiveCondition, type, stepData, value);
    }

    /// <summary>Gives the step an id if it has none.</summary>
    static void Identify(this ITriggerSource source, ref ExecuteStepData stepData)
    {
        if (stepData.id != 0) return;
        uint id = source.NewStepUID();
        stepData = new() { id = id, sourceUid = stepData.sourceUid == 0 ? id : stepData.sourceUid, splited = stepData.splited };
    }
}
