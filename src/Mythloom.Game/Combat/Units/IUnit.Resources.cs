using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

public partial interface IUnit
{
    Action<CounterType, UnitCounterType, int>? OnUpdateCounter { get; set; }
    void AddCounter(UnitCounterType counterIndex, int index, float value);

    /// <summary>A single counter, or the sum of all counters of its kind if the index is below 1.</summary>
    float GetCounter(CounterType type, UnitCounterType counterIndex, int index);
    bool GetFixedCounter(string key, CounterType type, out object? value);

    float GetEnergy(CardCostType costType);
    void AddEnergy(CardCostType type, int amount, ExecuteStepData stepData);
    void AddEnergyCap(CardCostType type, StatModifier stat);
    void RemoveEnergyCap(CardCostType type, string key);
    int GetMaxEnergy(CardCostType type);

    /// <summary>Pays the cost unless the card was played automatically. Returns the value of X for cards with a variable cost.</summary>
    int ApplyCost(CardCostType costType, float cost, bool isAuto, bool isUseSpecialCost, bool isMissed);
    int OnAddMana(int strength, ExecuteStepData stepData);
    void AddInitManaModifier(StatModifier mod);
    void RemoveInitManaModifier(string key);
    void AddInitDrawModifier(StatModifier mod);
    void RemoveInitDrawModifier(string key);

    void OnAddCombo(int amount, ComboType soulType);
    (ComboType, int) GetCurrentCombo();
    int ComboTypeAddedInTurn();
    void AddComboMilestoneBuff(StatModifier mod, ComboType soulType);
    void RemoveComboMilestoneBuff(string key, ComboType soulType);
    void RegisterComboConverter(int index, IConverter<ComboType> converter);
    void UnRegisterComboConverter(int index, IConverter<ComboType> converter);
    void RegisterComboTriggerExtender(IConverter<ComboTriggerMileStone, ComboType> converter);
    void UnregisterComboTriggerExtender(IConverter<ComboTriggerMileStone, ComboType> converter);
    void RegisterComboBonus(IBonus bonus);
    void UnRegisterComboBonus(IBonus bonus);

    int GetRandomValidSkillIndex();
    void ResetSkillCooldown(int skillIndex);
    void ChangeSkillCooldown(int skillIndex, int amount);
    void ChangeAllSkillCooldown(int amount);
    void ChangeSkill(int skillIndex, int idSkill);

    /// <summary>Lets the player roll dice, and returns all results.</summary>
    Task<List<int>> RollADice(CardBehaviorData cardBehaviorData);
}
