using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

/// <summary>Strength; above or below 0 if it grows with Health instead of Guard.</summary>
public sealed class AddArmorExecuterType : MultipleExcuter
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        targetEntity.armorManager.AddBlock(GetValueStrength(ownerEntity.GetStatValue(Number(1) != 0 ? StatType.MaxHP : StatType.AmplifyBlock)));
}

public sealed class AddArmorWithoutScalingExecuterType : MultipleExcuter
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (Number(0) * strengthMul is not 0 and float block) targetEntity.armorManager.AddBlock(block);
    }
}

public sealed class MultiplyArmorExecuterType : MultipleExcuter
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => targetEntity.armorManager.Multiply(Number(0), out _);
}

/// <summary>Souls, their type.</summary>
public sealed class AddComboExecuterType : Executer
{
    public override float GetValueStrength() => Number(0) * strengthMul;

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => targetEntity.OnAddCombo((int)GetValueStrength(), (ComboType)Whole(1));
}

public sealed class ChangeManaExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        targetEntity.OnAddMana(UtilitiesFunction.IntValue(Number(0) * strengthMul), stepData);
}

/// <summary>Of the mana there is now; it comes when the queue gets there.</summary>
public sealed class MultiplyManaExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        float mana = ownerEntity.GetEnergy(CardCostType.Mana);
        ownerEntity.AddJob(dataTarget.feedbackEntity, Later(step => targetEntity.OnAddMana(UtilitiesFunction.IntValue(mana * (Number(0) - 1)), step)),
            stepData, position);
    }
}

/// <summary>An amount; below 0 all that is missing.</summary>
public sealed class AddEarthEssenceExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (Number(0) >= 0)
        {
            targetEntity.AddEnergy(CardCostType.EarthEssence, UtilitiesFunction.IntValue(Number(0) * strengthMul), stepData);
            return;
        }
        int missing = targetEntity.GetMaxEnergy(CardCostType.EarthEssence) - (int)targetEntity.GetEnergy(CardCostType.EarthEssence);
        if (missing >= 1) targetEntity.AddEnergy(CardCostType.EarthEssence, missing, stepData);
    }
}

public sealed class AddEarthEssenceByMaxExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => targetEntity.AddEnergy(CardCostType.EarthEssence,
        UtilitiesFunction.IntValue(Number(0) * targetEntity.GetMaxEnergy(CardCostType.EarthEssence)), stepData);
}

/// <summary>Strength, then what it grows with: 0 for the highest stat and Mending, 1 for Health, anything else or nothing for Mending.</summary>
public class HealExecuterType : Executer
{
    public override float GetValueStrength() => GetValueStrength(Number(1, -1) switch
    {
        0 => ownerEntity.GetStatValue(ownerEntity.GetHighestStat()) * ownerEntity.GetStatValue(StatType.AmplifyHealing),
        1 => ownerEntity.GetStatValue(StatType.MaxHP),
        _ => ownerEntity.GetStatValue(StatType.AmplifyHealing),
    });

    /// <summary>A strength below 0 hurts, and no defence but block helps.</summary>
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        float strength = GetValueStrength();
        if (strength >= 0) targetEntity.OnHeal(targetEntity.unitHealthManager.ActiveHealModifier(strength), OnOverHeal, stepData);
        else targetEntity.OnDamaged(DamageTable.PhysicDamage(-strength, owner, dataRecord.damageType), owner, stepData);
    }

    protected virtual Action<float>? OnOverHeal => null;
}

/// <summary>What is too much of the healing becomes the owner's block.</summary>
public sealed class OverloadedHealToArmorExecuterType : HealExecuterType
{
    protected override Action<float>? OnOverHeal => overheal => ownerEntity.armorManager.AddBlock(overheal);
}

/// <summary>A share of 1.</summary>
public sealed class SetHPByPercentExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => ownerEntity.SetHPByPercent(Number(0) * strengthMul, stepData);
}

public sealed class SetHPByBlockExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        ownerEntity.SetHP(Math.Max(Number(0) * ownerEntity.armorManager.CurrentBlock, 1), stepData);
}

public sealed class SwapHPWithBlockExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        float block = ownerEntity.armorManager.CurrentBlock, health = ownerEntity.unitHealthManager.CurrentHP;
        ownerEntity.SetHP(Math.Max(block, 1), stepData);
        ownerEntity.armorManager.SetBlock(health);
    }
}

public sealed class ChangeTurnCDExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => targetEntity.ChangeTurnCD(Whole(0));
}

/// <summary>Battles don't pay this way.</summary>
public sealed class ChangeAdventureCurrencyExecuter : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => Log.Error($"Cannot change {(CurrencyType)Whole(0)}");
}

public sealed class FivePieceSetExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => ownerEntity.CheckFivePieceSet();
}
