using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

public partial class UnitIngame
{
    public virtual void OnActiveEffect(PassiveActiveEffectData data, ExecuteStepData stepData, EffectSource effectSource, float strengthMul) => throw new NotImplementedException();
    public virtual void OnPlayEffect(PassiveActiveEffectData data, ExecuteStepData stepData, EffectSource effectSource, int strengthMul) => throw new NotImplementedException();
    public virtual void RemovePassive(string id) => throw new NotImplementedException();
    public virtual void RemoveBuff(string id) => throw new NotImplementedException();
    public virtual void OnDeactiveEffect(PassiveActiveEffect type, int idEffect, int stack) => throw new NotImplementedException();
    public virtual void OnMultiplyPassive(int idPassive, float mulStack) => throw new NotImplementedException();
    public virtual void OnMultiplyBuff(int idBuff, float mulStack) => throw new NotImplementedException();
    public virtual void OnMultiplyEffect(IEffect effect, float mulStack) => throw new NotImplementedException();
    public virtual void OnAddedPassive(int id, int currentStack, EffectSide effectSide) => throw new NotImplementedException();
    public virtual void OnAddedBuff(int id, int currentStack, EffectSide effectSide) => throw new NotImplementedException();
    public virtual void SetDataBuff(DataBuff data, string keyID) => throw new NotImplementedException();
    public virtual void SetDataPassive(DataPassive data, string keyID) => throw new NotImplementedException();
    public virtual int GetStackPassive(string keyID) => throw new NotImplementedException();
    public virtual int GetStackBuff(string keyID) => throw new NotImplementedException();
    public virtual IEffect? GetRandomEffectByAffectivity(bool isPassive, float affectivity, bool isCleansing) => throw new NotImplementedException();
    public virtual void SetImmuneToNegativeEffect(bool isImmune) => throw new NotImplementedException();
    public virtual int GetApplyEffectStack(int stack, bool isCleanable, EffectSide affectivity) => throw new NotImplementedException();
    public virtual void AddNegativeEffectOnEnemy(int idEffect, int stack, PassiveActiveEffect activePassive, bool isSelfInflicted) => throw new NotImplementedException();
    public virtual void TriggerPassiveCondition(PassiveConditionType type, ExecuteStepData stepData, TargetType data) => throw new NotImplementedException();
    public virtual void TriggerPassiveCondition(PassiveConditionType type, ExecuteStepData stepData, bool data) => throw new NotImplementedException();
    public virtual void TriggerPassiveCondition(PassiveConditionType type, ExecuteStepData stepData, float data) => throw new NotImplementedException();
    public virtual void TriggerPassiveCondition(PassiveConditionType type, ExecuteStepData stepData, DamageTable data) => throw new NotImplementedException();
    public virtual void TriggerPassiveCondition(PassiveConditionType type, ExecuteStepData stepData, ActiveEffectPassiveParam data) => throw new NotImplementedException();
    public virtual void TriggerPassiveCondition(PassiveConditionType type, ExecuteStepData stepData, (DamageTable, float) data) => throw new NotImplementedException();
    public virtual void TriggerPassiveCondition(PassiveConditionType type, ExecuteStepData stepData, CardBehaviorData data) => throw new NotImplementedException();
}
