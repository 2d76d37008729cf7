using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

public partial interface IUnit
{
    /// <summary>Called with the damage before block.</summary>
    Action<float>? OnTakenDamge { get; set; }

    /// <summary>Called with the old and the new health in percent.</summary>
    Action<float, float>? OnHPChanged { get; set; }
    DamageType GetOutputDamageType(DamageType damageType, DamageElemental elementalType);

    /// <summary>Applies a hit to block and health, logs it and triggers the reactions.</summary>
    void OnDamaged(DamageTable damageTable, TargetType owner, ExecuteStepData stepData);
    float OnHeal(float strength, Action<float>? onOverHeal, ExecuteStepData stepData);
    void SetHPByPercent(float percent, ExecuteStepData stepData);
    void SetHP(float amount, ExecuteStepData stepData);
    void AddStatModifier(StatModifier statMod, StatType statType);
    void RemoveStatModifier(string key, StatType statType);
    float GetStatValue(StatType type);
    StatType GetHighestStat();
    int GetResistanceStat(DamageElemental damageElemental);
    void AddInputDamageModifier(DamageModifier mod);
    void RemoveInputDamageModifier(string key);
    void AddResistanceMod(StatModifier mod, DamageElemental damageElemental);
    void RemoveResistanceMod(string key, DamageElemental damageElemental);
    void AddResistanceCapMod(StatModifier mod, DamageElemental damageElemental);
    void AddOutputDamageModifier(DamageModifier mod, DamageType damageType);
    void RemoveOutputDamageModifier(string key, DamageType damageType);
    void AddHealModifier(StatModifier mod);
    void RemoveHealModifier(string key);
    void RegisterDamageConverter(Func<DamageElemental, DamageType, DamageType> converter);
    void UnRegisterDamageConverter(Func<DamageElemental, DamageType, DamageType> converter);
    void AddMaxBlockModify(string effectID, Func<IUnit, float> maxBlockGetter);
    void RemoveMaxBlockModify(string effectID);
    bool RemoveWetModifier(string effectID);
    void AddWetModifier(StatModifier mod);
}
