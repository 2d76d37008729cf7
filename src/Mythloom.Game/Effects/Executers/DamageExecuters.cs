using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

public partial class Executer
{
    /// <summary>The element of a hit after the owner's effects have changed it.</summary>
    protected DamageElemental Element(int index, DamageElemental missing = DamageElemental.Physical) =>
        ownerEntity.outputDamageManager.ConvertDamageElemental((DamageElemental)Whole(index, (int)missing));

    /// <summary>Deals the hit and notifies both units' passives. A unit that hits itself triggers no attack passives.</summary>
    /// <param name="told">The strength that is passed to passives which react to the attack.</param>
    /// <param name="feedback">Plays on the target after a hit on the opponent.</param>
    protected void Strike(float strength, float told, DamageElemental element, DamageType damageType, ExecuteStepData stepData, string feedback = "")
    {
        var hit = targetEntity.inputDamageManager.ActiveInputDamageModifier(new(strength, owner, element, damageType), stepData);
        targetEntity.OnDamaged(hit, owner, stepData);
        if (owner == target) return;
        targetEntity.PlayFeedback(feedback);
        ownerEntity.TriggerPassiveCondition(PassiveConditionType.Attack, stepData, (hit, told));
        ownerEntity.TriggerPassiveCondition(PassiveConditionType.DealDamage, stepData, hit);
        targetEntity.TriggerPassiveCondition(PassiveConditionType.BeingAttacked, stepData, (hit, told));
        targetEntity.TriggerPassiveCondition(PassiveConditionType.BeingAttackByTime, stepData, 1f);
    }

    /// <summary>A hit scaled by the stat that belongs to its element, or by maximum Health if it has no element.</summary>
    protected void StrikeWithStat(DamageElemental element, float factor, ExecuteStepData stepData)
    {
        var stat = element switch
        {
            DamageElemental.NotFound => StatType.MaxHP,
            DamageElemental.HighestStat => ownerEntity.GetHighestStat(),
            _ => DamageUtility.ElementalTypeToStatType(element),
        };
        var damageType = ownerEntity.GetOutputDamageType(dataRecord.damageType, element);
        float strength = Math.Min(GetDamageTableBaseStrength(stat, element, damageType, owner != target) * factor, float.MaxValue);
        if (strength >= 0) Strike(strength, strength, element, damageType, stepData);
        else targetEntity.OnHeal(strength, null, stepData);
    }
}

/// <summary>Parameters: strength, element.</summary>
public class DealDamageExecuterType : MultipleExcuter
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => StrikeWithStat(GetDamageType(), 1, stepData);

    /// <summary>The optional parameter after the element.</summary>
    [UnusedByGame]
    public virtual bool IsBasedOnMaxHP() => Number(2) > 0;

    protected virtual DamageElemental GetDamageType() => Element(1, DamageElemental.NotFound);
}

/// <summary>Scales with the target's stat instead of the attacker's.</summary>
public sealed class DealDamageBasedOnTargetStatExecuterType : DealDamageExecuterType
{
    public override float GetDamageTableBaseStrength(StatType type, DamageElemental elementalType, DamageType damageType, bool isActivePassive) =>
        Outgoing(GetValueStrength(targetEntity.GetStatValue(type)), dataRecord.damageType, elementalType, isActivePassive);
}

public sealed class DealDamageBasedOnRemainingManaExecuterType : DealDamageExecuterType
{
    public override float GetDamageTableBaseStrength(StatType type, DamageElemental elementalType, DamageType damageType, bool isActivePassive) =>
        Outgoing(GetValueStrength(targetEntity.GetEnergy(CardCostType.Mana)), dataRecord.damageType, elementalType, isActivePassive);
}

public sealed class DealDamageWithoutScalingExecuterType : DealDamageExecuterType
{
    public override float GetValueStrength(float baseValue) => Number(0) * strengthMul;
}

public sealed class DealDamageUsingMissingHealthExecuterType : DealDamageExecuterType
{
    public override float GetValueStrength(float baseValue) => (ownerEntity.unitHealthManager.MaxHp - ownerEntity.unitHealthManager.CurrentHP) * Number(0);
}

/// <summary>Parameters: counter, its scope, its index, strength per count, element.</summary>
public sealed class DealDamageUsingCounterExecuterType : DealDamageExecuterType
{
    public override float GetValueStrength(float baseValue) => Number(3) * Counter(0);

    public override bool IsBasedOnMaxHP() => Number(5) > 0;

    protected override DamageElemental GetDamageType() => Element(4);
}

/// <summary>Parameters: share of the Block, element, the side whose Block counts.</summary>
public sealed class DealDamageByArmorExecuterType : MultipleExcuter
{
    public override float GetValueStrength() => ownerEntity.GetUnitTarget((TargetType)Whole(2)).armorManager.CurrentBlock * Number(0);

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        var element = Element(1);
        var damageType = ownerEntity.GetOutputDamageType(dataRecord.damageType, element);
        float block = GetValueStrength();
        float strength = ownerEntity.outputDamageManager.ActiveOutputDamageModifier(block, damageType, element, owner != target);
        Strike(strength, block, element, damageType, stepData, dataTarget.feedbackEntity);
    }
}

/// <summary>Parameters: strength, element, the factor from one hit to the next.</summary>
public sealed class DealDamageByGeometricSequenceExecuterType : GeometricSequnceExcuter
{
    /// <inheritdoc cref="DealDamageExecuterType.IsBasedOnMaxHP"/>
    [UnusedByGame]
    public bool IsBasedOnMaxHP() => Number(3) > 0;

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        StrikeWithStat(Element(1), (float)Math.Min(Math.Pow(Number(2), stepData.geometricSequenceStep), float.MaxValue), stepData);
}

/// <summary>Kills at once if the target's Health is below the parameter: percent, or points for piercing damage. Below 0 it always kills.</summary>
public sealed class CullingBladeExecuterType : MultipleExcuter
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        var health = targetEntity.unitHealthManager;
        float mark = Number(0);
        if (mark >= 0 && mark <= (dataRecord.damageType == DamageType.Pierce ? health.CurrentHP : health.GetCurrentHPPercent())) return;
        var winner = targetEntity.GetUnitEnemyOf(target);
        winner.WinAtOnce(new ExecutingLogData("lethal_kill", winner, targetEntity));
    }
}
