using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>A unit's health. Each change goes to the run's save at once.</summary>
public class UnitHealthManager
{
    protected IUnit parent = null!;
    protected float currentHp, maxHp, statMaxHP;

    /// <summary>For a foretold battle, which brings values of its own.</summary>
    protected UnitHealthManager()
    {
    }

    public UnitHealthManager(IUnit parent) => throw new NotImplementedException();

    public float CurrentHP => currentHp;

    public float MaxHp => maxHp;

    public float GetCurrentHPPercent() => throw new NotImplementedException();

    /// <param name="percent">A share of 1.</param>
    public float GetHPByPercent(float percent) => throw new NotImplementedException();

    /// <summary>Answers the health that is left.</summary>
    /// <param name="strength">Below 0 to hurt; for Percent a share of the most health.</param>
    /// <param name="overhealing">What went over the top; below 0 when the top was not reached.</param>
    public float ChangeHP(float strength, ExecuteStepData stepData, EffectType effectType, out float overhealing) => throw new NotImplementedException();

    public float OnHeal(float strength, ExecuteStepData stepData, bool isOverloadedHealing, out float overloadedHeal) => throw new NotImplementedException();

    /// <summary>Answers the change, or 0 when it was refused.</summary>
    public float SetHPByPercent(float percent, ExecuteStepData stepData) => throw new NotImplementedException();

    /// <summary>Answers the change, or 0 when it was refused.</summary>
    public float SetHp(float amount, ExecuteStepData stepData) => throw new NotImplementedException();

    public float ActiveHealModifier(float strength) => throw new NotImplementedException();

    public void AddHealthMod(StatModifier mod) => throw new NotImplementedException();

    public void RemoveHealthMod(string key) => throw new NotImplementedException();

    /// <summary>Another most health; the share that is filled stays.</summary>
    public void ChangeMaxHeal(float value) => throw new NotImplementedException();

    public virtual void SetHPToDb(float hp) => throw new NotImplementedException();

    /// <summary>The battle's changes to the most health end.</summary>
    public void ResetStat() => throw new NotImplementedException();

    /// <summary>The health that the hero takes out of the battle.</summary>
    public float GetCurrentHpNonMod() => throw new NotImplementedException();

    public virtual void Dispose() => throw new NotImplementedException();
}
