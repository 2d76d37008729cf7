using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

public partial class UnitIngame
{
    public virtual Action<CounterType, UnitCounterType, int>? OnUpdateCounter { get; set; }
    public virtual void AddCounter(UnitCounterType counterIndex, int index, float value) => throw new NotImplementedException();
    public virtual float GetCounter(CounterType type, UnitCounterType counterIndex, int index) => throw new NotImplementedException();
    public virtual bool GetFixedCounter(string key, CounterType type, out object? value) => throw new NotImplementedException();
    public virtual float GetEnergy(CardCostType costType) => throw new NotImplementedException();
    public virtual void AddEnergy(CardCostType type, int amount, ExecuteStepData stepData) => throw new NotImplementedException();
    public virtual void AddEnergyCap(CardCostType type, StatModifier stat) => throw new NotImplementedException();
    public virtual void RemoveEnergyCap(CardCostType type, string key) => throw new NotImplementedException();
    public virtual int GetMaxEnergy(CardCostType type) => throw new NotImplementedException();
    public virtual int ApplyCost(CardCostType costType, float cost, bool isAuto, bool isUseSpecialCost, bool isMissed) => throw new NotImplementedException();
    public virtual int OnAddMana(int strength, ExecuteStepData stepData) => throw new NotImplementedException();
    public virtual void AddInitManaModifier(StatModifier mod) => throw new NotImplementedException();
    public virtual void RemoveInitManaModifier(string key) => throw new NotImplementedException();
    public virtual void AddInitDrawModifier(StatModifier mod) => throw new NotImplementedException();
    public virtual void RemoveInitDrawModifier(string key) => throw new NotImplementedException();
    public virtual void OnAddCombo(int amount, ComboType soulType) => throw new NotImplementedException();
    public virtual (ComboType, int) GetCurrentCombo() => throw new NotImplementedException();
    public virtual int ComboTypeAddedInTurn() => throw new NotImplementedException();
    public virtual void AddComboMilestoneBuff(StatModifier mod, ComboType soulType) => throw new NotImplementedException();
    public virtual void RemoveComboMilestoneBuff(string key, ComboType soulType) => throw new NotImplementedException();
    public virtual void RegisterComboConverter(int index, IConverter<ComboType> converter) => throw new NotImplementedException();
    public virtual void UnRegisterComboConverter(int index, IConverter<ComboType> converter) => throw new NotImplementedException();
    public virtual void RegisterComboTriggerExtender(IConverter<ComboTriggerMileStone, ComboType> converter) => throw new NotImplementedException();
    public virtual void UnregisterComboTriggerExtender(IConverter<ComboTriggerMileStone, ComboType> converter) => throw new NotImplementedException();
    public virtual void RegisterComboBonus(IBonus bonus) => throw new NotImplementedException();
    public virtual void UnRegisterComboBonus(IBonus bonus) => throw new NotImplementedException();
    public virtual int GetRandomValidSkillIndex() => throw new NotImplementedException();
    public virtual void ResetSkillCooldown(int skillIndex) => throw new NotImplementedException();
    public virtual void ChangeSkillCooldown(int skillIndex, int amount) => throw new NotImplementedException();
    public virtual void ChangeAllSkillCooldown(int amount) => throw new NotImplementedException();
    public virtual void ChangeSkill(int skillIndex, int idSkill) => throw new NotImplementedException();
    public virtual Task<List<int>> RollADice(CardBehaviorData cardBehaviorData) => throw new NotImplementedException();
}
