using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Quests;

namespace Mythloom.Game.Combat;

/// <summary>Hits, healing, stats, and the effects that let an action miss.</summary>
public partial class UnitIngame
{
    static readonly string Invincible = BuffBehavior.INVINCIBLE_KEY, Dodging = StringUtility.ToBuffKey(DodgeBuff), Wet = StringUtility.ToBuffKey(WetBuff),
        Dazzled = StringUtility.ToBuffKey(BuffBehavior.DAZZLE_BUFF_ID);

    /// <summary>The number of stacks that let a wet unit's action miss. They are removed afterwards.</summary>
    public const int WetLimit = 10;

    const int DodgeBuff = BuffBehavior.DODGE_BUFF_ID, WetBuff = BuffBehavior.WET_BUFF_ID;

    readonly List<StatModifier> wetMods = [];

    /// <summary>The unit's elemental stacks. They are never changed in a battle, so forecasts share them.</summary>
    internal Dictionary<DamageElemental, int> Resistance { get; private set; } = [];

    /// <summary>By the key of their <see cref="StatType"/>; the two resistances come last.</summary>
    protected Dictionary<string, CharacterStat> stats = [];

    public Action<float>? OnTakenDamge { get; set; }

    public Action<float, float>? OnHPChanged { get; set; }

    public virtual void OnDamaged(DamageTable damageTable, TargetType owner, ExecuteStepData stepData)
    {
        OnTakenDamge?.Invoke(damageTable.strength);
        float hpBefore = unitHealthManager.CurrentHP;
        LogHit(damageTable);
        CountDamage(owner, damageTable.strength);
        TakeHit(damageTable, owner, stepData, hpBefore);
        TriggerPassiveCondition(PassiveConditionType.CheckDamageReceived, stepData, damageTable);
    }

    /// <summary>Like <see cref="OnDamaged"/>, but the strength is a share of the maximum health.</summary>
    [UnusedByGame]
    public virtual void OnDamagedByPercent(DamageTable damageTable, TargetType owner, ExecuteStepData stepData)
    {
        if (damageTable.strength <= 0) return;
        OnTakenDamge?.Invoke(damageTable.strength);
        float hpBefore = unitHealthManager.CurrentHP;
        damageTable.strength = GetHPByPercent(damageTable.strength);
        CountDamage(owner, damageTable.strength);
        LogHit(damageTable);
        TakeHit(damageTable, owner, stepData, hpBefore);
        TriggerPassiveCondition(PassiveConditionType.CheckDamageReceived, stepData, damageTable);
    }

    public void ChangeHP(float strength, ExecuteStepData stepData, EffectType effectType) => unitHealthManager.ChangeHP(strength, stepData, effectType, out _);

    public virtual float OnHeal(float strength, Action<float>? onOverHeal, ExecuteStepData stepData)
    {
        bool isOverHealAsked = onOverHeal is not null || passiveManager.GetListernerByCount(PassiveConditionType.Overhealing) > 0;
        float healed = unitHealthManager.OnHeal(strength, stepData, isOverHealAsked, out float overHeal);
        if (isOverHealAsked && overHeal > 0)
        {
            AddLog(UnitChange.OverHealing(this, overHeal));
            onOverHeal?.Invoke(overHeal);
        }
        return healed;
    }

    public virtual void SetHP(float amount, ExecuteStepData stepData)
    {
        float change = unitHealthManager.SetHp(amount, stepData);
        LogHealth(change, isHealed: change > 0);
    }

    public virtual void SetHPByPercent(float percent, ExecuteStepData stepData)
    {
        float before = unitHealthManager.CurrentHP;
        unitHealthManager.SetHPByPercent(percent, stepData);
        float change = unitHealthManager.CurrentHP - before;
        LogHealth(change, isHealed: change >= 0);
    }

    /// <param name="percent">From 0 to 1.</param>
    public float GetHPByPercent(float percent) => unitHealthManager.GetHPByPercent(percent);

    public float GetCurrentHPPercent() => unitHealthManager.GetCurrentHPPercent();

    /// <summary>Returns false if the unit dodges, which uses up one stack.</summary>
    public bool TryDodge()
    {
        if (GetStackBuff(Dodging) <= 0) return true;
        feedbackManager.Dodge();
        AddJob("", () => passiveManager.DeactiveBuff(DodgeBuff, 1));
        return false;
    }

    /// <summary>Calls one of the two: a unit that is too wet fails with its next card, which dries it.</summary>
    public void CheckWet(Action? onSuccess, Action? onFail) => (GetStackBuff(Wet) < WetLimit ? onSuccess : onFail)?.Invoke();

    /// <summary>Calls one of the two: a dazzled unit fails with the first card of its turn.</summary>
    public void CheckDazzle(Action? onSuccess, Action? onFail) =>
        (GetStackBuff(Dazzled) < 1 || CardPlayedInTurn != 0 ? onSuccess : onFail)?.Invoke();

    /// <summary>Removes the stacks that have let the unit miss, and tells its opponent of the miss.</summary>
    public void Dry()
    {
        AddJob("", () => passiveManager.DeactiveBuff(WetBuff, WetLimit));
        GetUnitTarget(TargetType.Enemy).TriggerPassiveCondition(PassiveConditionType.EnemyMissedACard, default, TargetType.Enemy);
    }

    public void AddWetModifier(StatModifier mod) => CharacterStat.AddModifier(wetMods, mod);

    public bool RemoveWetModifier(string effectID) => CharacterStat.RemoveModifiersFromKey(wetMods, effectID);

    public void AddStatModifier(StatModifier statMod, StatType statType)
    {
        if (!stats.TryGetValue(statType.ToKey(), out var stat)) return;
        stat.AddModifier(statMod);
        StatChanged(stat, statType);
    }

    public void RemoveStatModifier(string key, StatType statType)
    {
        if (!stats.TryGetValue(statType.ToKey(), out var stat)) return;
        stat.RemoveModifiersFromKey(key);
        StatChanged(stat, statType);
    }

    /// <summary>Only resistances can be negative.</summary>
    public float GetStatValue(StatType type)
    {
        float value = stats.TryGetValue(type.ToKey(), out var stat) ? stat.Value : 0;
        return type is StatType.PhysicalResistance or StatType.MagicalResistance ? value : Math.Max(value, 0);
    }

    public StatType GetHighestStat()
    {
        var highest = StatType.PhysicalPower;
        for (var type = StatType.PhysicalPower + 1; type <= StatType.MaxHP; type++)
        {
            if (GetStatValue(type) > GetStatValue(highest)) highest = type;
        }
        return highest;
    }

    /// <summary>The stats as displayed.</summary>
    public Dictionary<string, float> GetStats()
    {
        const float MaxResistance = 0.75f;
        Dictionary<string, float> shown = [];
        foreach (var (key, stat) in stats) shown[key] = shown.Count < stats.Count - 2 ? Math.Max(stat.Value, 0) : Math.Min(stat.Value, MaxResistance);
        return shown;
    }

    public int GetResistanceStat(DamageElemental damageElemental) => inputDamageManager.GetResistanceStat(damageElemental);

    public DamageType GetOutputDamageType(DamageType damageType, DamageElemental elementalType) =>
        outputDamageManager.GetOutputDamageType(damageType, elementalType);

    public void AddInputDamageModifier(DamageModifier mod) => inputDamageManager.AddStatMod(mod);

    public void RemoveInputDamageModifier(string key) => inputDamageManager.RemoveStatMod(key);

    public void AddResistanceMod(StatModifier mod, DamageElemental damageElemental) => inputDamageManager.AddResistanceMod(mod, damageElemental);

    public void RemoveResistanceMod(string key, DamageElemental damageElemental) => inputDamageManager.RemoveResistanceMod(key, damageElemental);

    public void AddResistanceCapMod(StatModifier mod, DamageElemental damageElemental) => inputDamageManager.AddResistanceCapMod(mod, damageElemental);

    [UnusedByGame]
    public void RemoveResistanceCapMod(string key, DamageElemental damageElemental) => inputDamageManager.RemoveResistanceCapMod(key, damageElemental);

    public void AddOutputDamageModifier(DamageModifier mod, DamageType damageType)
    {
        if (damageType == DamageType.Pierce) outputDamageManager.AddPierceStatMod(mod);
        else outputDamageManager.AddStatMod(mod);
    }

    public void RemoveOutputDamageModifier(string key, DamageType damageType)
    {
        if (damageType == DamageType.Pierce) outputDamageManager.RemovePierceStatMod(key);
        else outputDamageManager.RemoveStatMod(key);
    }

    public void AddHealModifier(StatModifier mod) => unitHealthManager.AddHealthMod(mod);

    public void RemoveHealModifier(string key) => unitHealthManager.RemoveHealthMod(key);

    public void RegisterDamageConverter(Func<DamageElemental, DamageType, DamageType> converter) => outputDamageManager.RegisterConvertDamageType(converter);

    public void UnRegisterDamageConverter(Func<DamageElemental, DamageType, DamageType> converter) =>
        outputDamageManager.UnregisterConvertDamageType(converter);

    [UnusedByGame]
    public DamageElemental ConvertDamageElemental(DamageElemental damageElemental) => outputDamageManager.ConvertDamageElemental(damageElemental);

    [UnusedByGame]
    public void RegisterConvertDamageElemental(IConverter<DamageElemental> converter) => outputDamageManager.RegisterConvertDamageElemental(converter);

    [UnusedByGame]
    public void UnregisterConvertDamageElemental(IConverter<DamageElemental> converter) => outputDamageManager.UnregisterConvertDamageElemental(converter);

    public void AddMaxBlockModify(string effectID, Func<IUnit, float> maxBlockGetter) => armorManager.SetMaxArmor(effectID, maxBlockGetter);

    public void RemoveMaxBlockModify(string effectID) => armorManager.RemoveMaxAmor(effectID);

    /// <summary>Reduces block first, unless the hit ignores it, and then health.</summary>
    protected void TakeHit(DamageTable hit, TargetType owner, ExecuteStepData stepData, float hpBefore)
    {
        float lost = hit.strength;
        if (hit.damageType != DamageType.Pierce)
        {
            float block = armorManager.CurrentBlock;
            if (block > 0) armorManager.SubtractBlock(lost);
            lost -= block;
            if (UnitHealthManager.IsNone(lost))
            {
                TriggerPassiveCondition(PassiveConditionType.ReceiveDamageByTime, stepData, 1f);
                TriggerPassiveCondition(PassiveConditionType.ReceiveDamage, stepData, hit);
                return;
            }
        }
        ChangeHP(-lost, stepData, EffectType.Flat);
        OnHealthLost(lost, hit.damageType);
        TriggerPassiveCondition(PassiveConditionType.ReceiveDamageByTime, stepData, 1f);
        if (owner != self) Triggers.TriggerCondition(PassiveConditionType.UnblockedDamage, stepData, (hit.With(lost), lost), hit.owner);
        TriggerPassiveCondition(PassiveConditionType.ReceiveDamage, stepData, hit);
        if (lost <= 0) return;
        if (self == TurnOwner) TriggerPassiveCondition(PassiveConditionType.LosingHealthOnItsTurn, stepData, hit.With(lost));
        TriggerPassiveCondition(PassiveConditionType.LosingHP, stepData, lost);
        TriggerPassiveCondition(PassiveConditionType.LosingAmountHP, stepData, Math.Min(hpBefore, lost));
    }

    protected virtual void OnHealthLost(float lost, DamageType damageType)
    {
        if (!IsInvincible) AddLog(UnitChange.GetHit(this, lost));
    }

    protected void CountDamage(TargetType owner, float strength)
    {
        if (owner == self)
        {
            AddCounter(UnitCounterType.DamageDealtToSelf, 0, strength);
            return;
        }
        GetUnitSelfOf(owner).AddCounter(UnitCounterType.DamageDealtToEnemy, 0, strength);
        if (owner == TargetType.Self) OnDamagedByHero(strength);
    }

    protected virtual void OnDamagedByHero(float strength) => QuestnAchievementController.instance.Register(KeyEvent.Damage, (int)strength);

    bool IsInvincible => GetStackBuff(Invincible) > 0;

    void LogHit(DamageTable hit)
    {
        if (IsInvincible) return;
        if (hit.damageType != DamageType.Pierce) hit.blocked = Math.Min(armorManager.CurrentBlock, hit.strength);
        AddLog(UnitChange.ReceiveDamage(this, hit));
    }

    void StatChanged(CharacterStat stat, StatType type)
    {
        if (type == StatType.MaxHP) unitHealthManager.ChangeMaxHeal(stat.Value);
    }

    void LogHealth(float change, bool isHealed)
    {
        if (isHealed) AddLog(UnitChange.Heal(this, change));
        else AddLog(UnitChange.SetCurrentHealth(this, unitHealthManager.CurrentHP));
    }
}
