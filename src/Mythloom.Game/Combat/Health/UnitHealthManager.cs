using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>
/// A unit's health. It is saved as a share of the maximum from the unit's own stats, because effects that change the maximum are applied again after a restart.
/// </summary>
public class UnitHealthManager
{
    /// <summary>Less health than this is what rounding leaves of a hit that was exactly enough.</summary>
    const float Least = .001f;

    protected IUnit parent = null!;
    protected float currentHp, maxHp, statMaxHP;
    readonly CharacterStat healStat = new();

    /// <summary>For forecasts, which have their own values.</summary>
    protected UnitHealthManager() { }

    public UnitHealthManager(IUnit parent)
    {
        this.parent = parent;
        maxHp = statMaxHP = parent.GetStatValue(StatType.MaxHP);
        currentHp = parent.Ledger.Health;
    }

    public float CurrentHP => currentHp;

    public float MaxHp => maxHp;

    public bool IsFull => ShownPoints.IsFull(currentHp, maxHp);

    float Share => maxHp == 0 ? 0 : currentHp / maxHp;

    /// <summary>Whether a unit with this health is down.</summary>
    public static bool IsNone(float health) => health < Least;

    public float GetCurrentHPPercent() => Share * 100;

    /// <param name="percent">From 0 to 1.</param>
    public float GetHPByPercent(float percent) => maxHp * percent;

    /// <summary>Returns the remaining health, which can be negative.</summary>
    /// <param name="strength">Negative for damage. With Percent, a share of the maximum health from 0 to 1.</param>
    /// <param name="overhealing">The amount above the maximum; negative if the maximum was not reached.</param>
    public float ChangeHP(float strength, ExecuteStepData stepData, EffectType effectType, out float overhealing)
    {
        overhealing = 0;
        if (strength <= 0 && IsInvincible) return currentHp;
        float old = GetCurrentHPPercent();
        float healed = currentHp + (effectType == EffectType.Percent ? maxHp * strength : strength);
        overhealing = healed - maxHp;
        currentHp = WithoutRest(Math.Min(healed, maxHp));
        ReportHealth(old, stepData);
        return currentHp;
    }

    /// <param name="isOverloadedHealing">Reports only the health that was actually restored, without overhealing.</param>
    public float OnHeal(float strength, ExecuteStepData stepData, bool isOverloadedHealing, out float overloadedHeal)
    {
        float old = currentHp;
        ChangeHP(strength, stepData, EffectType.Flat, out overloadedHeal);
        float healed = currentHp - old, reported = isOverloadedHealing ? healed : strength;
        parent.AddLog(UnitChange.Heal(parent, reported));
        parent.AddCounter(UnitCounterType.HealthRestored, 0, healed);
        parent.TriggerPassiveCondition(PassiveConditionType.Healing, stepData, reported);
        parent.TriggerPassiveCondition(PassiveConditionType.Overhealing, stepData, overloadedHeal);
        return strength;
    }

    /// <summary>The result is at least 1. Returns the change, or 0 if an invincible unit would lose health.</summary>
    public float SetHPByPercent(float percent, ExecuteStepData stepData) =>
        IsInvincible && percent <= Share ? 0 : Set(Math.Max(Math.Min(percent, 1) * maxHp, 1), stepData);

    /// <summary>Returns the change, or 0 if the amount is not positive or an invincible unit would lose health.</summary>
    public float SetHp(float amount, ExecuteStepData stepData) =>
        amount <= 0 || IsInvincible && amount <= currentHp ? 0 : Set(Math.Min(maxHp, amount), stepData);

    /// <summary>Applies the modifiers for healing, which uses up one use of each.</summary>
    public float ActiveHealModifier(float strength)
    {
        float healed = ForetellHealing(strength);
        healStat.TickLifeTime(StatModLifeTimeType.UseTime);
        return healed;
    }

    /// <summary>The same without using up any modifier. No number of reductions makes healing hurt.</summary>
    public float ForetellHealing(float strength)
    {
        healStat.BaseValue = strength;
        return Math.Max(healStat.Value, 0);
    }

    public void AddHealthMod(StatModifier mod) => healStat.AddModifier(mod);

    public void RemoveHealthMod(string key) => healStat.RemoveModifiersFromKey(key);

    /// <summary>Changes the maximum health and keeps the share of current health.</summary>
    public void ChangeMaxHeal(float value)
    {
        Rescale(value);
        parent.AddLog(UnitChange.SetMaxHealth(parent, maxHp, currentHp));
    }

    public virtual void SetHPToDb(float hp) => parent.Ledger.Health = hp;

    /// <summary>Removes the changes that the battle made to the maximum health.</summary>
    public void ResetStat()
    {
        Rescale(UnitLedger.HeroMaxHealth);
        SetHPToDb(currentHp);
    }

    /// <summary>The health with which the hero leaves the battle.</summary>
    public float GetCurrentHpNonMod()
    {
        Rescale(UnitLedger.HeroMaxHealth);
        return currentHp = Math.Clamp(currentHp, 0, maxHp);
    }

    public virtual void Dispose() { }

    bool IsInvincible => parent.GetStackBuff(BuffBehavior.INVINCIBLE_KEY) > 0;

    float Set(float hp, ExecuteStepData stepData)
    {
        float change = hp - currentHp, oldPercent = GetCurrentHPPercent();
        currentHp = WithoutRest(hp);
        ReportHealth(oldPercent, stepData);
        if (change < 0) parent.TriggerPassiveCondition(PassiveConditionType.LosingHP, stepData, change);
        return change;
    }

    void ReportHealth(float oldPercent, ExecuteStepData stepData)
    {
        SetHPToDb(HealthAt(statMaxHP));
        float percent = GetCurrentHPPercent();
        parent.TriggerPassiveCondition(PassiveConditionType.CheckHPByPercent, stepData, percent);
        parent.OnHPChanged?.Invoke(oldPercent, percent);
    }

    static float WithoutRest(float health) => health > 0 && IsNone(health) ? 0 : health;

    void Rescale(float max) => (maxHp, currentHp) = (max, HealthAt(max));

    /// <summary>
    /// The health with the current share of another maximum. Multiplies first, in double precision, so that an unchanged maximum gives the exact health.
    /// </summary>
    float HealthAt(float max) => maxHp == 0 ? 0 : (float)((double)max * currentHp / maxHp);
}
