using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>
/// A unit's health. It is saved relative to the most health that the unit's own stats give: effects that change the most come back
/// after a restart, and change it again.
/// </summary>
public class UnitHealthManager
{
    protected IUnit parent = null!;
    protected float currentHp, maxHp, statMaxHP;
    readonly CharacterStat healStat = new();

    /// <summary>Used by the forecast, which has values of its own.</summary>
    protected UnitHealthManager()
    {
    }

    public UnitHealthManager(IUnit parent)
    {
        this.parent = parent;
        maxHp = statMaxHP = parent.GetStatValue(StatType.MaxHP);
        currentHp = parent.Ledger.Health;
    }

    public float CurrentHP => currentHp;

    public float MaxHp => maxHp;

    float Share => maxHp == 0 ? 0 : currentHp / maxHp;

    public float GetCurrentHPPercent() => Share * 100;

    /// <param name="percent">A share of 1.</param>
    public float GetHPByPercent(float percent) => maxHp * percent;

    /// <summary>Answers the health that is left, which may be less than none.</summary>
    /// <param name="strength">Below 0 to hurt; for Percent a share of the most health.</param>
    /// <param name="overhealing">What went over the top; below 0 when the top was not reached.</param>
    public float ChangeHP(float strength, ExecuteStepData stepData, EffectType effectType, out float overhealing)
    {
        overhealing = 0;
        if (strength <= 0 && IsInvincible) return currentHp;
        float old = GetCurrentHPPercent();
        float healed = currentHp + (effectType == EffectType.Percent ? maxHp * strength : strength);
        overhealing = healed - maxHp;
        currentHp = Math.Min(healed, maxHp);
        ReportHealth(old, stepData);
        return currentHp;
    }

    /// <param name="isOverloadedHealing">Only what really healed counts.</param>
    public float OnHeal(float strength, ExecuteStepData stepData, bool isOverloadedHealing, out float overloadedHeal)
    {
        float old = currentHp;
        ChangeHP(strength, stepData, EffectType.Flat, out overloadedHeal);
        float healed = currentHp - old, reported = isOverloadedHealing ? healed : strength;
        parent.AddLog(ExecutingJobType.Heal, parent, reported);
        parent.AddCounter(UnitCounterType.HealthRestored, 0, healed);
        parent.TriggerPassiveCondition(PassiveConditionType.Healing, stepData, reported);
        parent.TriggerPassiveCondition(PassiveConditionType.Overhealing, stepData, overloadedHeal);
        return strength;
    }

    /// <summary>Leaves one point at least. Answers the change, or 0 when it was refused.</summary>
    public float SetHPByPercent(float percent, ExecuteStepData stepData) =>
        IsInvincible && percent <= Share ? 0 : Set(Math.Max(Math.Min(percent, 1) * maxHp, 1), stepData);

    /// <summary>Answers the change, or 0 when it was refused.</summary>
    public float SetHp(float amount, ExecuteStepData stepData) =>
        amount <= 0 || IsInvincible && amount <= currentHp ? 0 : Set(Math.Min(maxHp, amount), stepData);

    /// <summary>What effects make of a heal; it counts as one use of them.</summary>
    public float ActiveHealModifier(float strength)
    {
        healStat.BaseValue = strength;
        float healed = healStat.Value;
        healStat.TickLifeTime(StatModLifeTimeType.UseTime);
        return healed;
    }

    public void AddHealthMod(StatModifier mod) => healStat.AddModifier(mod);

    public void RemoveHealthMod(string key) => healStat.RemoveModifiersFromKey(key);

    /// <summary>Changes the maximum health and keeps the filled share.</summary>
    public void ChangeMaxHeal(float value)
    {
        Rescale(value);
        parent.AddLog(ExecutingJobType.SetMaxHealth, parent, maxHp, currentHp);
    }

    public virtual void SetHPToDb(float hp) => parent.Ledger.Health = hp;

    /// <summary>Removes the changes that the battle made to the maximum health.</summary>
    public void ResetStat()
    {
        Rescale(UnitLedger.HeroMaxHealth);
        SetHPToDb(currentHp);
    }

    /// <summary>The health that the hero takes out of the battle.</summary>
    public float GetCurrentHpNonMod()
    {
        Rescale(UnitLedger.HeroMaxHealth);
        return currentHp = Math.Clamp(currentHp, 0, maxHp);
    }

    public virtual void Dispose()
    {
    }

    bool IsInvincible => parent.GetStackBuff(BuffBehavior.INVINCIBLE_KEY) > 0;

    float Set(float hp, ExecuteStepData stepData)
    {
        float change = hp - currentHp, oldPercent = GetCurrentHPPercent();
        currentHp = hp;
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

    void Rescale(float max) => (maxHp, currentHp) = (max, HealthAt(max));

    /// <summary>The same share of another maximum. Multiplies first, in double precision, so that an unchanged maximum gives the exact health.</summary>
    float HealthAt(float max) => maxHp == 0 ? 0 : (float)((double)max * currentHp / maxHp);
}
