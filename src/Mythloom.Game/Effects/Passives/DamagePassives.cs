using System.Globalization;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

public partial class PassiveBehavior
{
    /// <summary>Reports to the quests when a passive has killed the enemy.</summary>
    protected void ReportDefeat()
    {
        if (parent.self == TargetType.Enemy && parent.unitHealthManager.CurrentHP <= 0) parent.Ledger.Count(TaskType.DefeatEnemyByPassive, 1);
    }
}

/// <summary>Uses the stats of the unit that applied the stacks. Parameters: share of the stat per stack, element, damage type.</summary>
public sealed class DealDamagePassive : PassiveBehavior
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        var element = (DamageElemental)Whole(1);
        var damageType = (DamageType)Whole(2);
        var stat = element == DamageElemental.NotFound ? StatType.MaxHP : DamageUtility.ElementalTypeToStatType(element);
        if (targetStack > 0)
        {
            var opponent = Opponent;
            float strength = opponent.outputDamageManager.ActiveOutputDamageModifier(opponent.GetStatValue(stat) * Number(0), damageType, element, false);
            ApplyHit(new(strength * targetStack, opponent.self, element, damageType), stepData);
        }
        if (selfStack > 0) ApplyHit(new(parent.GetStatValue(stat) * Number(0) * selfStack, parent.self, element, damageType), stepData);
    }

    // Queued, so that what answers the hit waits until it has landed. Block gained by surviving it must not absorb it.
    void ApplyHit(DamageTable hit, ExecuteStepData stepData) => Queue(stepData, step =>
    {
        if (hit.strength < 0) return;
        HurtOwner(hit, step);
        ReportDefeat();
    });
}

/// <summary>Uses up two stacks each time. Parameter: share of maximum Health per stack.</summary>
public sealed class PoisonPassive : PassiveBehavior
{
    const int UsedUp = 2;

    protected override PassiveCondition GetCondition() => new PoisonCondition(parent.self);

    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        Queue(stepData, Hurt);
        RemoveStack(UsedUp, true);
    }

    void Hurt(ExecuteStepData stepData)
    {
        if (parent.GetStackBuff(BuffBehavior.IMMUNE_TO_POISON_KEY) > 0)
        {
            parent.OnDeactiveEffect(PassiveActiveEffect.ActiveBuff, BuffBehavior.IMMUNE_TO_POISON, 1);
            return;
        }
        stepData.step++;
        HurtOwner(new(parent.unitHealthManager.MaxHp * (Number(0) * CurrentStack), parent.self, DamageElemental.Nature, DamageType.Pierce), stepData);
        ReportDefeat();
    }
}

/// <summary>Parameters: share of maximum Health, how much the share grows each time. The icon shows the next share.</summary>
public sealed class LastEmbracePassive : PassiveBehavior
{
    float Share => Number(0) + Number(1) * currentDelayTimer;

    public override string GetStackText(float stack) => string.Create(CultureInfo.InvariantCulture, $"{Share * 100:0.#}%");

    // This passive uses the delay timer to count how often it acted, so turns must not change it.
    public override void OnEndTurn() { }

    public override void OnStartTurn() { }

    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        Queue(stepData, step => HurtOwner(new(parent.unitHealthManager.MaxHp * Share, parent.self, DamageElemental.NotFound, DamageType.Pierce), step));
        currentDelayTimer++;
        LogStack();
    }
}

/// <summary>Parameter: the share of the hit that is reflected.</summary>
public sealed class ReflectPassive : PassiveBehavior
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (data is not (DamageTable hit, float)) return;
        Opponent.PlayFeedback(dataConfig.triggerFeedback);
        Hurt(Opponent, DamageTable.MagicalDamage(hit.strength * Number(0), parent.self, DamageType.Normal), stepData);
    }
}

/// <summary>Parameters: share of all damage taken so far, element, damage type.</summary>
public sealed class ReflectAllDamageReceivePassive : PassiveBehavior
{
    float _damageTaken;

    public override DataPassive Data => DataWith(_damageTaken);

    protected override void OnInit(float saved)
    {
        _damageTaken = saved;
        parent.OnTakenDamge += OnTakenDamge;
    }

    public override void UnregisteringPassive()
    {
        base.UnregisteringPassive();
        parent.OnTakenDamge -= OnTakenDamge;
    }

    public override string GetStackText(float stack) => BigNumberVisualizer.Convert(_damageTaken);

    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data) => Queue(stepData, step =>
    {
        var element = (DamageElemental)Whole(1);
        var damageType = parent.GetOutputDamageType((DamageType)Whole(2), element);
        float strength = parent.outputDamageManager.ActiveOutputDamageModifier(MathF.Round(Number(0) * _damageTaken), damageType, element, true);
        Hurt(Opponent, new(strength, parent.self, element, damageType), step);
    }, dataConfig.triggerFeedback, parent, Opponent);

    void OnTakenDamge(float amount)
    {
        _damageTaken += amount;
        parent.AddLog(UnitChange.SetEffectStack(parent, this, 1));
        IsDirty = true;
    }
}

/// <summary>Deals a part of a hit afterwards, reduced only by protection from death. Parameters: the share, damage type.</summary>
public sealed class DealDamageAfterAttackingPassive : PassiveBehavior
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (data is not DamageTable { strength: > 0 } hit) return;
        // The hit was already reduced by this share, so the original strength is restored first.
        float share = Number(0);
        hit = hit.With(MathF.Abs(share - 1) > 1e-6f ? hit.strength / (1 - share) * share : hit.strength);
        hit.damageType = (DamageType)Whole(1);
        Queue(stepData, step =>
        {
            step.idSourcePassive = id;
            Opponent.OnDamaged(Opponent.inputDamageManager.ApplyFatalAndImmortalInputDamage(hit, step), parent.self, step);
        });
    }
}

/// <summary>Heals by a share of the damage dealt. Parameter: the share per stack. Condition parameter: the element, below 0 for any.</summary>
public sealed class LifeStealerPassive : PassiveBehavior
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        parent.PlayFeedback(dataConfig.triggerFeedback);
        if (data is not (DamageTable hit, float amount)) return;
        if (dataConfig.passiveConditionParam is [>= 0 and var element, ..] && (int)hit.elementType != element) return;
        stepData.idSourcePassive = id;
        parent.OnHeal(parent.unitHealthManager.ActiveHealModifier(amount * Number(0) * CurrentStack), null, stepData);
    }
}

/// <summary>Heals the opponent when the owner is hit by one element; doubled with water resistance. Parameter: the share per stack.</summary>
public sealed class LeechSeedPassive : PassiveBehavior
{
    float str = 1;

    protected override void OnInit(float saved) => str = Number(0) * (parent.GetResistanceStat(DamageElemental.Water) >= 1 ? 2 : 1);

    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        stepData.idSourcePassive = id;
        if (data is (DamageTable hit, float) && dataConfig.passiveConditionParam is [var element, ..] && (int)hit.elementType == element)
            Opponent.OnHeal(hit.strength * str * CurrentStack, null, stepData);
        Opponent.PlayFeedback(dataConfig.triggerFeedback);
    }
}

/// <summary>Gives mana equal to its stacks, then is removed.</summary>
public sealed class ReservedManaPassive : PassiveBehavior
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        parent.OnAddMana(CurrentStack, stepData);
        RemoveStack(CurrentStack, true);
    }
}

/// <summary>Takes mana equal to its stacks, then is removed.</summary>
public sealed class OverloadPassive : PassiveBehavior
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        parent.OnAddMana(-CurrentStack, stepData);
        RemoveStack(CurrentStack, true);
    }
}

/// <summary>Turns Block into Health, up to the amount that triggered it.</summary>
public sealed class SoulOfEarthPassive : ActiveEffectPassive
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (data is not float amount) return;
        amount = Math.Min(amount, parent.armorManager.CurrentBlock);
        if (amount == 0) return;
        stepData.idSourcePassive = id;
        parent.armorManager.SubtractBlock(amount);
        parent.OnHeal(amount, null, stepData);
        parent.PlayFeedback("heal");
    }
}

/// <summary>Every five stacks raise the number of souls that milestones need. A hit turns all stacks into burn.</summary>
public sealed class OilPassive : PassiveBehavior
{
    const int StacksOfOneStep = 5;

    public override void UnregisteringPassive()
    {
        base.UnregisteringPassive();
        parent.RemoveComboMilestoneBuff(EffectID, ComboType.None);
    }

    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (data is not DamageTable hit) return;
        int stacks = CurrentStack;
        var attacker = parent.GetUnitSelfOf(hit.owner);
        Queue(stepData, _ =>
        {
            parent.OnMultiplyPassive(id, 0);
            parent.passiveManager.InitPassive(attacker, BURN_ID, stacks, Sources);
        }, "", attacker, parent);
    }

    protected override void OnChangeStack()
    {
        if (CurrentStack >= StacksOfOneStep)
            parent.AddComboMilestoneBuff(new(CurrentStack / StacksOfOneStep, StatModType.BaseAddition, 1, StatModLifeTimeType.None, EffectID, null),
                ComboType.None);
        else parent.RemoveComboMilestoneBuff(EffectID, ComboType.None);
    }
}
