using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>Passives, buffs and the events that trigger them.</summary>
public partial class UnitIngame
{
    public bool IsImmuneWithNegativeEffect { get; set; }

    /// <summary>The battle to which the unit reports its events.</summary>
    protected virtual ITriggerSource Triggers => CombatEnvironmentController.instance;

    public void OnActiveEffect(PassiveActiveEffectData data, ExecuteStepData stepData, EffectSource effectSource, float strengthMul) =>
        passiveManager.OnActiveEffect(data, stepData, strengthMul, effectSource);

    public void OnPlayEffect(PassiveActiveEffectData data, ExecuteStepData stepData, EffectSource effectSource, int strengthMul) =>
        passiveManager.OnPlayEffect(data, stepData, strengthMul, effectSource);

    public void RemovePassive(string id) => passiveManager.RemovePassive(id);

    public void RemoveBuff(string id) => passiveManager.RemoveBuff(id);

    public void OnDeactiveEffect(PassiveActiveEffect type, int idEffect, int stack) => passiveManager.OnDeactiveEffect(type, idEffect, stack);

    public void OnMultiplyPassive(int idPassive, float mulStack) => passiveManager.MulStackPassive(StringUtility.ToPassiveKey(idPassive), mulStack);

    public void OnMultiplyBuff(int idBuff, float mulStack) => passiveManager.MulStackBuff(StringUtility.ToBuffKey(idBuff), mulStack);

    public void OnMultiplyEffect(IEffect effect, float mulStack) => passiveManager.MulStackEffect(effect, mulStack);

    public virtual void OnAddedPassive(int id, int currentStack, EffectSide effectSide) { }

    public virtual void OnAddedBuff(int id, int currentStack, EffectSide effectSide) { }

    public void SetDataBuff(DataBuff data, string keyID) => passiveManager.SetDataBuff(data, keyID);

    public void SetDataPassive(DataPassive data, string keyID) => passiveManager.SetDataPassive(data, keyID);

    public int GetStackPassive(string keyID) => passiveManager.GetStackPassive(keyID);

    public int GetStackBuff(string keyID) => passiveManager.GetStackBuff(keyID);

    public IEffect? GetRandomEffectByAffectivity(bool isPassive, float affectivity, bool isCleansing) =>
        passiveManager.GetRandomEffectByAffectivity(isPassive, affectivity, isCleansing);

    public void SetImmuneToNegativeEffect(bool isImmune) => IsImmuneWithNegativeEffect = isImmune;

    public int GetApplyEffectStack(int stack, bool isCleanable, EffectSide affectivity) => passiveManager.GetApplyEffectStack(stack, isCleanable, affectivity);

    public virtual void AddNegativeEffectOnEnemy(int idEffect, int stack, PassiveActiveEffect activePassive, bool isSelfInflicted) { }

    public virtual bool IsLucky(float chance) => Battle.combatRNG.NextDouble() <= chance;

    public virtual void WinAtOnce(ILogData sign) => Battle.UnitExecuted(sign, this);

    public void TriggerPassiveCondition(PassiveConditionType type, ExecuteStepData stepData, TargetType data) =>
        Triggers.TriggerCondition(type, stepData, data, self);

    public void TriggerPassiveCondition(PassiveConditionType type, ExecuteStepData stepData, bool data) =>
        Triggers.TriggerCondition(type, stepData, data, self);

    public void TriggerPassiveCondition(PassiveConditionType type, ExecuteStepData stepData, float data) =>
        Triggers.TriggerCondition(type, stepData, data, self);

    public void TriggerPassiveCondition(PassiveConditionType type, ExecuteStepData stepData, DamageTable data) =>
        Triggers.TriggerCondition(type, stepData, data, self);

    public void TriggerPassiveCondition(PassiveConditionType type, ExecuteStepData stepData, ActiveEffectPassiveParam data) =>
        Triggers.TriggerCondition(type, stepData, data, self);

    public void TriggerPassiveCondition(PassiveConditionType type, ExecuteStepData stepData, (DamageTable, float) data) =>
        Triggers.TriggerCondition(type, stepData, data, self);

    public void TriggerPassiveCondition(PassiveConditionType type, ExecuteStepData stepData, CardBehaviorData data) =>
        Triggers.TriggerCondition(type, stepData, data, self);
}
