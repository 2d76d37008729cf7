using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>Counters and energy of a unit.</summary>
public partial class UnitIngame
{
    CharacterStat? _manaCap, _earthEssenceCap;

    /// <summary>The key is the counter type, "_" and the counter's key.</summary>
    protected Dictionary<string, FixedCounterData> combatFixedCounter = [];

    public CounterTable combatCounters { get; set; } = new();

    public Action<CounterType, UnitCounterType, int>? OnUpdateCounter { get; set; }

    public virtual void AddCounter(UnitCounterType counterIndex, int index, float value)
    {
        AddCounter(CounterType.Turn, counterIndex, index, value);
        AddCounter(CounterType.Combat, counterIndex, index, value);
    }

    /// <param name="index">Below 1 for the sum over all indices.</param>
    public virtual float GetCounter(CounterType type, UnitCounterType counterIndex, int index) =>
        index >= 1 ? combatCounters.Get(type, counterIndex, index) : combatCounters.Sum(type, counterIndex);

    /// <summary>Stores a value for the turn and for the battle.</summary>
    public void SetFixedCounter(string key, object value)
    {
        combatFixedCounter[CounterType.Turn.ToFixedKey(key)] = new() { type = CounterType.Turn, value = value };
        combatFixedCounter[CounterType.Combat.ToFixedKey(key)] = new() { type = CounterType.Combat, value = value };
    }

    public virtual bool GetFixedCounter(string key, CounterType type, out object? value)
    {
        value = null;
        return false;
    }

    protected bool FindFixedCounter(string key, CounterType type, out object? value)
    {
        bool isFound = combatFixedCounter.TryGetValue(type.ToFixedKey(key), out var counter);
        value = counter?.value;
        return isFound;
    }

    public virtual void ResetTurnCounter()
    {
        combatCounters.Reset(CounterType.Turn, OnUpdateCounter);
        RefreshCardMods(false);
    }

    public virtual float GetEnergy(CardCostType costType) => 0;

    public void AddEnergy(CardCostType type, int amount, ExecuteStepData stepData)
    {
        if (type == CardCostType.Mana) OnAddMana(amount, stepData);
        else if (type == CardCostType.EarthEssence) OnAddEarthEssence(amount, stepData);
    }

    public int GetMaxEnergy(CardCostType type) => type switch
    {
        CardCostType.HP or CardCostType.Block => 1,
        CardCostType.Posion => int.MaxValue,
        _ => CapOf(type) is { } cap ? Math.Max((int)cap.Value, 0) : 0,
    };

    public virtual void AddEnergyCap(CardCostType type, StatModifier stat)
    {
        if (CapOf(type) is not { } cap) return;
        cap.AddModifier(stat);
        LogEnergyCap(type);
    }

    public void RemoveEnergyCap(CardCostType type, string key)
    {
        if (CapOf(type) is not { } cap) return;
        cap.RemoveModifiersFromKey(key);
        LogEnergyCap(type);
    }

    public int ApplyCost(CardCostType costType, float cost, bool isAuto, bool isUseSpecialCost, bool isMissed)
    {
        switch (costType)
        {
            case CardCostType.Block:
                if (!isAuto) armorManager.SubtractBlock(cost);
                return 1;
            case CardCostType.HP:
                if (isAuto || cost <= 0) return 1;
                OnDamaged(new(cost, self, DamageElemental.NotFound, DamageType.Pierce), self, default);
                PlayFeedback("consume_health");
                return 1;
            default:
                float energy = GetEnergy(costType);
                if (!isAuto) UseEnergy(costType, isUseSpecialCost ? (int)energy : cost);
                return (int)energy;
        }
    }

    public virtual int OnAddMana(int strength, ExecuteStepData stepData) => strength;

    public virtual int OnAddEarthEssence(int strength, ExecuteStepData stepData) => strength;

    static readonly string EssenceOverflow = StringUtility.ToBuffKey(BuffBehavior.NON_MAX_EARTH_ESSENCE);

    protected bool IsEarthEssenceUnlimited => GetStackBuff(EssenceOverflow) > 0;

    /// <summary>Sets the hero's limits without the effects that change them.</summary>
    protected void LoadEnergyCaps()
    {
        _manaCap = new(DataAPIController.GetData<int>(DataPath.INIT_MANA_STAT));
        _earthEssenceCap = new(DataAPIController.GetData<int>(DataPath.INIT_EARTH_ESSENCE_STAT));
    }

    /// <summary>The part of an amount that the unit can hold.</summary>
    protected int LimitEarthEssence(int amount) => Math.Max(IsEarthEssenceUnlimited ? amount : Math.Min(amount, GetMaxEnergy(CardCostType.EarthEssence)), 0);

    /// <summary>Refills the mana at the start of the unit's turn.</summary>
    public virtual void ResetMana() { }

    public virtual void AddInitManaModifier(StatModifier mod) { }

    public virtual void RemoveInitManaModifier(string key) { }

    public virtual void AddInitDrawModifier(StatModifier mod) { }

    public virtual void RemoveInitDrawModifier(string key) { }

    public virtual void OnAddCombo(int amount, ComboType soulType) { }

    public virtual (ComboType, int) GetCurrentCombo() => (ComboType.None, 0);

    public virtual int ComboTypeAddedInTurn() => 0;

    public virtual void AddComboMilestoneBuff(StatModifier mod, ComboType soulType) { }

    public virtual void RemoveComboMilestoneBuff(string key, ComboType soulType) { }

    public virtual void RegisterComboConverter(int index, IConverter<ComboType> converter) { }

    public virtual void UnRegisterComboConverter(int index, IConverter<ComboType> converter) { }

    public virtual void RegisterComboTriggerExtender(IConverter<ComboTriggerMileStone, ComboType> converter) { }

    public virtual void UnregisterComboTriggerExtender(IConverter<ComboTriggerMileStone, ComboType> converter) { }

    public virtual void RegisterComboBonus(IBonus bonus) { }

    public virtual void UnRegisterComboBonus(IBonus bonus) { }

    public virtual int GetRandomValidSkillIndex() => -1;

    public virtual void ResetSkillCooldown(int skillIndex) { }

    public virtual void ChangeSkillCooldown(int skillIndex, int amount) { }

    public virtual void ChangeAllSkillCooldown(int amount) { }

    public virtual void ChangeSkill(int skillIndex, int idSkill) { }

    /// <summary>
    /// Stores the counter objects themselves in the save, so that later changes are included. Must be called after the save has replaced its copies.
    /// </summary>
    public virtual void SaveCounters() { }

    protected void AddCounter(CounterType type, UnitCounterType counter, int index, float value)
    {
        combatCounters.Add(type, counter, index, value);
        OnUpdateCounter?.Invoke(type, counter, index);
    }

    CharacterStat? CapOf(CardCostType type) => type switch
    {
        CardCostType.Mana => _manaCap,
        CardCostType.EarthEssence => _earthEssenceCap,
        _ => null,
    };

    void DropFixedCountersOfTurn()
    {
        // Removing entries from a dictionary during the loop is allowed.
        foreach (var (key, counter) in combatFixedCounter)
        {
            if (counter.type == CounterType.Turn) combatFixedCounter.Remove(key);
        }
    }

    void UseEnergy(CardCostType type, float amount)
    {
        int spent = (int)MathF.Ceiling(amount);
        if (type == CardCostType.Mana)
        {
            TriggerPassiveCondition(PassiveConditionType.UseMana, default, (float)-spent);
            AddCounter(UnitCounterType.ManaUsed, 0, spent);
        }
        if (GameManager.isDummyModeOn) return;
        if (type == CardCostType.Posion) passiveManager.DeactivePassive(PassiveBehavior.POISON_PASSIVE_ID, spent);
        else AddEnergy(type, -spent, default);
    }

    void LogEnergyCap(CardCostType type)
    {
        int maximum = GetMaxEnergy(type);
        AddLog(type == CardCostType.Mana ? UnitChange.SetMaxMana(this, maximum) : UnitChange.SetMaxEarthEssense(this, maximum));
    }
}
