using Mythloom.Game.Combat;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

/// <summary>Survives one deadly hit, runs its effects and is removed.</summary>
public sealed class LastChancePassive : PassiveBehavior, IFatalDamageCallback
{
    public bool IsActive { get; private set; }

    protected override void OnInit(float saved)
    {
        IsActive = true;
        parent.inputDamageManager.RegisteringFatalDamageEvent(new LastChanceDamageCallback(this, dataConfig.priority));
    }

    public override void UnregisteringPassive()
    {
        IsActive = false;
        base.UnregisteringPassive();
    }

    void IFatalDamageCallback.OnTrigger(ExecuteStepData stepData, object? data)
    {
        RunAllEffects(stepData, 1);
        RemoveStack(CurrentStack, true);
    }
}

/// <summary>Parameters: shares of Health, highest first. Falling below one sets Health to it and runs the effects. No hit kills before the last one.</summary>
public sealed class HpReachThresholdPassive : ActiveEffectPassive, IFatalDamageCallback
{
    int _index;

    public bool IsActive => _index < dataConfig.strength.Count;

    public override (int Done, int Needed)? Progress => dataConfig.strength.Count > 1 ? (_index, dataConfig.strength.Count) : null;

    public override DataPassive Data => DataWith(_index);

    protected override void OnInit(float saved)
    {
        _index = (int)saved;
        parent.inputDamageManager.RegisteringFatalDamageEvent(new LastChanceDamageCallback(this, dataConfig.priority));
    }

    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (!IsActive || Number(_index) <= parent.unitHealthManager.GetCurrentHPPercent() / 100) return;
        parent.SetHPByPercent(Number(_index), stepData);
        _index++;
        base.GetPassiveCallbackData(stepData, 1);
        if (!IsActive) RemoveStack(1, true);
    }

    bool IFatalDamageCallback.IsNeededToRemove() => _index + 1 >= dataConfig.strength.Count;

    void IFatalDamageCallback.OnTrigger(ExecuteStepData stepData, object? data) { }
}

/// <summary>Keeps the unit's Block at the start of its turn.</summary>
public sealed class PhalanxPassive : PassiveBehavior
{
    protected override void OnInit(float saved) => parent.armorManager.RegisteringFatalDamageEvent(EffectID, new(_ => parent.armorManager.CurrentBlock));

    public override void UnregisteringPassive()
    {
        parent.armorManager.UnregisteringFatalDamageEvent(EffectID);
        base.UnregisteringPassive();
    }

    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data) => RunAllEffects(stepData, 1);
}
