using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

/// <summary>Survives one deadly hit, runs its effects and is gone.</summary>
public sealed class LastChancePassive : PassiveBehavior, IFatalDamageCallback
{
    public bool IsActive { get; private set; }

    public override void Init(uint guid, IUnit source, ConfigPassiveDataRecord dataConfig, int initStack, PassiveConditionEventChannel channel, IUnit parent,
        EffectSource effectSource)
    {
        base.Init(guid, source, dataConfig, initStack, channel, parent, effectSource);
        Guard();
    }

    public override void Init(uint guid, DataPassive dataPassive, ConfigPassiveDataRecord dataConfig, PassiveConditionEventChannel channel, IUnit parent)
    {
        base.Init(guid, dataPassive, dataConfig, channel, parent);
        Guard();
    }

    public override void UnregisteringPassive()
    {
        IsActive = false;
        base.UnregisteringPassive();
    }

    void IFatalDamageCallback.OnTrigger(ExecuteStepData stepData, object? data)
    {
        stepData.idSourcePassive = id;
        for (int i = 0; i < dataConfig.activeEffectData.Count; i++)
        {
            stepData.miniStep = (byte)i;
            parent.OnActiveEffect(dataConfig.activeEffectData[i], stepData, Sources, 1);
        }
        RemoveStack(CurrentStack, true);
    }

    void Guard()
    {
        IsActive = true;
        parent.inputDamageManager.RegisteringFatalDamageEvent(new LastChanceDamageCallback(this, dataConfig.priority));
    }
}

/// <summary>Shares of Health, one after the other. Falling below one sets Health to it and runs the effects; until the last, no hit is deadly.</summary>
public sealed class HpReachThresholdPassive : ActiveEffectPassive, IFatalDamageCallback
{
    int _index;

    public bool IsActive => _index < dataConfig.strength.Count;

    public override DataPassive Data => DataWith(_index);

    public override void Init(uint guid, IUnit source, ConfigPassiveDataRecord dataConfig, int initStack, PassiveConditionEventChannel channel, IUnit parent,
        EffectSource effectSource)
    {
        base.Init(guid, source, dataConfig, initStack, channel, parent, effectSource);
        Guard();
    }

    public override void Init(uint guid, DataPassive dataPassive, ConfigPassiveDataRecord dataConfig, PassiveConditionEventChannel channel, IUnit parent)
    {
        base.Init(guid, dataPassive, dataConfig, channel, parent);
        _index = (int)dataPassive.currentConditionValue;
        Guard();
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

    void IFatalDamageCallback.OnTrigger(ExecuteStepData stepData, object? data)
    {
    }

    void Guard() => parent.inputDamageManager.RegisteringFatalDamageEvent(new LastChanceDamageCallback(this, dataConfig.priority));
}

/// <summary>Block stays when the turn begins.</summary>
public sealed class PhalanxPassive : PassiveBehavior
{
    public override void Init(uint guid, IUnit source, ConfigPassiveDataRecord dataConfig, int initStack, PassiveConditionEventChannel channel, IUnit parent,
        EffectSource effectSource)
    {
        base.Init(guid, source, dataConfig, initStack, channel, parent, effectSource);
        Keep();
    }

    public override void Init(uint guid, DataPassive dataPassive, ConfigPassiveDataRecord dataConfig, PassiveConditionEventChannel channel, IUnit parent)
    {
        base.Init(guid, dataPassive, dataConfig, channel, parent);
        Keep();
    }

    public override void UnregisteringPassive()
    {
        parent.armorManager.UnregisteringFatalDamageEvent(EffectID);
        base.UnregisteringPassive();
    }

    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        stepData.idSourcePassive = id;
        for (int i = 0; i < dataConfig.activeEffectData.Count; i++)
        {
            stepData.miniStep = (byte)i;
            parent.OnActiveEffect(dataConfig.activeEffectData[i], stepData, Sources, 1);
        }
    }

    // The save still has the block that the reset is about to take.
    void Keep() => parent.armorManager.RegisteringFatalDamageEvent(EffectID, new(_ => parent.Ledger.Block));
}
