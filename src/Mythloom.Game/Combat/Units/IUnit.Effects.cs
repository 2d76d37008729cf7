using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

public partial interface IUnit
{
    void OnActiveEffect(PassiveActiveEffectData data, ExecuteStepData stepData, EffectSource effectSource, float strengthMul);
    void OnPlayEffect(PassiveActiveEffectData data, ExecuteStepData stepData, EffectSource effectSource, int strengthMul);
    void RemovePassive(string id);
    void RemoveBuff(string id);
    void OnDeactiveEffect(PassiveActiveEffect type, int idEffect, int stack);
    void OnMultiplyPassive(int idPassive, float mulStack);
    void OnMultiplyBuff(int idBuff, float mulStack);
    void OnMultiplyEffect(IEffect effect, float mulStack);
    void OnAddedPassive(int id, int currentStack, EffectSide effectSide);
    void OnAddedBuff(int id, int currentStack, EffectSide effectSide);
    void SetDataBuff(DataBuff data, string keyID);
    void SetDataPassive(DataPassive data, string keyID);
    int GetStackPassive(string keyID);
    int GetStackBuff(string keyID);
    IEffect? GetRandomEffectByAffectivity(bool isPassive, float affectivity, bool isCleansing);
    void SetImmuneToNegativeEffect(bool isImmune);
    int GetApplyEffectStack(int stack, bool isCleanable, EffectSide affectivity);
    void AddNegativeEffectOnEnemy(int idEffect, int stack, PassiveActiveEffect activePassive, bool isSelfInflicted);

    /// <summary>Decides by chance. In a forecast, nothing happens that is not certain.</summary>
    bool IsLucky(float chance);

    /// <summary>Ends the battle with this unit as its winner, whatever health the other one has.</summary>
    /// <param name="sign">Shows how.</param>
    void WinAtOnce(ILogData sign);

    void TriggerPassiveCondition(PassiveConditionType type, ExecuteStepData stepData, TargetType data);
    void TriggerPassiveCondition(PassiveConditionType type, ExecuteStepData stepData, bool data);
    void TriggerPassiveCondition(PassiveConditionType type, ExecuteStepData stepData, float data);
    void TriggerPassiveCondition(PassiveConditionType type, ExecuteStepData stepData, DamageTable data);
    void TriggerPassiveCondition(PassiveConditionType type, ExecuteStepData stepData, ActiveEffectPassiveParam data);
    void TriggerPassiveCondition(PassiveConditionType type, ExecuteStepData stepData, (DamageTable, float) data);
    void TriggerPassiveCondition(PassiveConditionType type, ExecuteStepData stepData, CardBehaviorData data);
}
