using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

public partial class UnitIngame
{
    public virtual Action<float>? OnTakenDamge { get; set; }
    public virtual Action<float, float>? OnHPChanged { get; set; }
    public virtual DamageType GetOutputDamageType(DamageType damageType, DamageElemental elementalType) => throw new NotImplementedException();
    public virtual void OnDamaged(DamageTable damageTable, TargetType owner, ExecuteStepData stepData) => throw new NotImplementedException();
    public virtual float OnHeal(float strength, Action<float>? onOverHeal, ExecuteStepData stepData) => throw new NotImplementedException();
    public virtual void SetHPByPercent(float percent, ExecuteStepData stepData) => throw new NotImplementedException();
    public virtual void SetHP(float amount, ExecuteStepData stepData) => throw new NotImplementedException();
    public virtual void AddStatModifier(StatModifier statMod, StatType statType) => throw new NotImplementedException();
    public virtual void RemoveStatModifier(string key, StatType statType) => throw new NotImplementedException();
    public virtual float GetStatValue(StatType type) => throw new NotImplementedException();
    public virtual StatType GetHighestStat() => throw new NotImplementedException();
    public virtual int GetResistanceStat(DamageElemental damageElemental) => throw new NotImplementedException();
    public virtual void AddInputDamageModifier(DamageModifier mod) => throw new NotImplementedException();
    public virtual void RemoveInputDamageModifier(string key) => throw new NotImplementedException();
    public virtual void AddResistanceMod(StatModifier mod, DamageElemental damageElemental) => throw new NotImplementedException();
    public virtual void RemoveResistanceMod(string key, DamageElemental damageElemental) => throw new NotImplementedException();
    public virtual void AddResistanceCapMod(StatModifier mod, DamageElemental damageElemental) => throw new NotImplementedException();
    public virtual void AddOutputDamageModifier(DamageModifier mod, DamageType damageType) => throw new NotImplementedException();
    public virtual void RemoveOutputDamageModifier(string key, DamageType damageType) => throw new NotImplementedException();
    public virtual void AddHealModifier(StatModifier mod) => throw new NotImplementedException();
    public virtual void RemoveHealModifier(string key) => throw new NotImplementedException();
    public virtual void RegisterDamageConverter(Func<DamageElemental, DamageType, DamageType> converter) => throw new NotImplementedException();
    public virtual void UnRegisterDamageConverter(Func<DamageElemental, DamageType, DamageType> converter) => throw new NotImplementedException();
    public virtual void AddMaxBlockModify(string effectID, Func<IUnit, float> maxBlockGetter) => throw new NotImplementedException();
    public virtual void RemoveMaxBlockModify(string effectID) => throw new NotImplementedException();
    public virtual bool RemoveWetModifier(string effectID) => throw new NotImplementedException();
    public virtual void AddWetModifier(StatModifier mod) => throw new NotImplementedException();
}
