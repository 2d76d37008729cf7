using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

// When a passive acts, and how turns and uses wear it off.
public partial class PassiveBehavior
{
    /// <summary>Called when its condition is met.</summary>
    public void OnTrigger(ExecuteStepData stepData, object? data)
    {
        if (_isPlayingCopy) return;
        // The data is a side when its turn begins or ends. Several passives act then, each in a step of its own, or what reacts to one would miss the others.
        if (data is TargetType) stepData.id = parent.NewStepUID();
        currentCooldown--;
        IsDirty = true;
        if (IsStackable) TriggerAsOne(stepData, data);
        else TriggerEach(stepData, data);
    }

    /// <summary>What the passive does when it acts.</summary>
    public virtual void GetPassiveCallbackData(ExecuteStepData stepData, object? data) { }

    public virtual void OnEndTurn()
    {
        currentDelayTimer--;
        IsDirty = true;
        if (currentDelayTimer <= 0 && CombatController.WearsOffNow(dataConfig.lifeTimeType, parent)) LoseTimedStacks();
    }

    public virtual void OnStartTurn()
    {
        PassiveCondition.OnStartTurn();
        currentDelayTimer--;
        IsDirty = true;
        if (currentDelayTimer <= 0 && dataConfig.lifeTimeType is StatModLifeTimeType.ItsStartPhase or StatModLifeTimeType.StartPhase) LoseTimedStacks();
    }

    /// <summary>Called when the opponent's turn begins.</summary>
    public virtual void OnStartTurnTarget()
    {
        PassiveCondition.OnStartTurn();
        if (dataConfig.lifeTimeType != StatModLifeTimeType.StartPhase) return;
        RemoveStack(StacksOfOneStep, false);
        IsDirty = true;
    }

    int StacksOfOneStep => !IsStackable ? GetAvailableStacks(0) : IsAllAtOnce ? CurrentStack : 1;

    void LoseTimedStacks()
    {
        RemoveStack(StacksOfOneStep, false);
        if (IsStackable) currentDelayTimer = dataConfig.timer;
        else if (currentStack.Count > 0) currentDelayTimer = currentStack[0].timer;
    }

    void TriggerAsOne(ExecuteStepData stepData, object? data)
    {
        if (currentCooldown > 0) return;
        if (dataConfig.passiveCondition == PassiveConditionType.NonDuplicatedDeck)
        {
            if (data is not null) GetPassiveCallbackData(stepData, data);
            RemoveItself();
            return;
        }
        GetPassiveCallbackData(stepData, data);
        if (dataConfig.lifeTimeType == StatModLifeTimeType.UseTime && RemoveStack(IsAllAtOnce ? CurrentStack : 1, false))
        {
            RemoveItself();
            return;
        }
        IsDirty = true;
        if (dataConfig.lifeTimeType != StatModLifeTimeType.AutoRemove) currentCooldown = dataConfig.cooldown;
    }

    /// <summary>For passives whose stacks each have their own cooldown.</summary>
    void TriggerEach(ExecuteStepData stepData, object? data)
    {
        bool isWaiting = currentCooldown >= 1;
        for (int i = 0; i < currentStack.Count; i++)
        {
            var entry = currentStack[i];
            if (--entry.cooldown <= 0 && !isWaiting && entry.count > 0)
            {
                entry.count--;
                Count(entry.isSelf, -1);
            }
            currentStack[i] = entry;
        }
        if (isWaiting) return;
        GetPassiveCallbackData(stepData, data);
        if (dataConfig.lifeTimeType == StatModLifeTimeType.UseTime)
        {
            currentStack.RemoveAll(static entry => entry.count <= 0);
            if (currentStack.Count == 0)
            {
                RemoveItself();
                return;
            }
        }
        IsDirty = true;
    }
}
