using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>
/// Reports the events of one side of a battle to its passives and buffs, those with the highest priority first. Each reacts at most once in a step, and
/// reactions to reactions end at a maximum depth.
/// </summary>
public sealed class PassiveConditionEventChannel
{
    static readonly int Types = Enum.GetValues<PassiveConditionType>().Max(static type => (int)type) + 1;

    /// <summary>The arrays are replaced, never changed, so that a running loop keeps the listeners with which it began.</summary>
    readonly PassiveCondition[]?[] OnEventRaised = new PassiveCondition[]?[Types];

    readonly HashSet<(uint Listener, uint MiniStep, uint Source, uint Step)> actionKeysHappens = [];

    public void RegisterEvent(PassiveConditionType type, PassiveCondition listener)
    {
        ref var listeners = ref OnEventRaised[(int)type];
        if (listeners is null)
        {
            listeners = [listener];
            return;
        }
        if (Array.IndexOf(listeners, listener) >= 0) return;
        int place = listeners.Length;
        while (place > 0 && listeners[place - 1].Priority < listener.Priority) place--;
        listeners = [.. listeners.AsSpan(0, place), listener, .. listeners.AsSpan(place)];
    }

    public void UnregisterEvent(PassiveConditionType type, PassiveCondition listener)
    {
        switch (type)
        {
            case PassiveConditionType.StartItsTurn or PassiveConditionType.StartEnemyTurn:
                Remove(PassiveConditionType.StartTurn, listener);
                break;
            case PassiveConditionType.EndItsTurn:
                Remove(PassiveConditionType.EndTurn, listener);
                break;
            case PassiveConditionType.CardAddedOrDrawn:
                Remove(PassiveConditionType.CardAdded, listener);
                Remove(PassiveConditionType.CardDrawn, listener);
                break;
            default:
                Remove(type, listener);
                break;
        }
    }

    public int GetListenerByType(PassiveConditionType type) => OnEventRaised[(int)type]?.Length ?? 0;

    /// <summary>Clears the record of which listeners have reacted to which step.</summary>
    public void ClearAction() => actionKeysHappens.Clear();

    public void Dispose()
    {
        ClearAction();
        Array.Clear(OnEventRaised);
    }

    public void RaiseEvent(PassiveConditionType type, ExecuteStepData stepData, ActiveEffectPassiveParam data) =>
        Raise(type, stepData, data, static (listener, step, data) => listener.TryTrigger(step, data));

    public void RaiseEvent(PassiveConditionType type, ExecuteStepData stepData, TargetType data) =>
        Raise(type, stepData, data, static (listener, step, data) => listener.TryTrigger(step, data));

    public void RaiseEvent(PassiveConditionType type, ExecuteStepData stepData, ModifyHandPassiveData data) =>
        Raise(type, stepData, data, static (listener, step, data) => listener.TryTrigger(step, data));

    public void RaiseEvent(PassiveConditionType type, ExecuteStepData stepData, bool data) =>
        Raise(type, stepData, data, static (listener, step, data) => listener.TryTrigger(step, data));

    public void RaiseEvent(PassiveConditionType type, ExecuteStepData stepData, float data) =>
        Raise(type, stepData, data, static (listener, step, data) => listener.TryTrigger(step, data));

    public void RaiseEvent(PassiveConditionType type, ExecuteStepData stepData, (DamageTable, float) data) =>
        Raise(type, stepData, data, static (listener, step, data) => listener.TryTrigger(step, data));

    public void RaiseEvent(PassiveConditionType type, ExecuteStepData stepData, CardExecutePassiveData data) =>
        Raise(type, stepData, data, static (listener, step, data) => listener.TryTrigger(step, data));

    public void RaiseEvent(PassiveConditionType type, ExecuteStepData stepData, DamageTable data) =>
        Raise(type, stepData, data, static (listener, step, data) => listener.TryTrigger(step, data));

    public void RaiseEvent(PassiveConditionType type, ExecuteStepData stepData, CardBehaviorData data) =>
        Raise(type, stepData, data, static (listener, step, data) => listener.TryTrigger(step, data));

    /// <summary>Joins the digits of two numbers.</summary>
    [UnusedByGame]
    public static uint ConcatUint(uint a, uint b) => unchecked((uint)Concat(a, b));

    /// <inheritdoc cref="ConcatUint"/>
    public static ulong Concat(uint a, uint b)
    {
        ulong shift = 10;
        while (shift <= b) shift *= 10;
        return unchecked(a * shift + b);
    }

    void Raise<T>(PassiveConditionType type, ExecuteStepData stepData, T data, Action<PassiveCondition, ExecuteStepData, T> tryTrigger)
    {
        unchecked
        {
            stepData.step++;
        }
        if (stepData.step >= ExecuteStepData.MAX_STEP || OnEventRaised[(int)type] is not { } listeners) return;
        foreach (var listener in listeners)
        {
            if (actionKeysHappens.Add((listener.guid, stepData.miniStep, stepData.sourceUid, stepData.id))) tryTrigger(listener, stepData, data);
        }
    }

    void Remove(PassiveConditionType type, PassiveCondition listener)
    {
        ref var listeners = ref OnEventRaised[(int)type];
        int place = listeners is null ? -1 : Array.IndexOf(listeners, listener);
        if (place < 0) return;
        listeners = listeners!.Length == 1 ? null : [.. listeners.AsSpan(0, place), .. listeners.AsSpan(place + 1)];
    }
}
