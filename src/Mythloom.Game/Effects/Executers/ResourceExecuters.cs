using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

/// <summary>Parameters: strength, any number but 0 to scale with maximum Health instead of Guard.</summary>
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

/// <summary>Parameters: number of souls, their type.</summary>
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

/// <summary>Multiplies the mana that the owner has when this runs. The difference is added by a job of its own.</summary>
public sealed class MultiplyManaExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        float mana = ownerEntity.GetEnergy(CardCostType.Mana);
        ownerEntity.AddJob(dataTarget.feedbackEntity, AsJob(step => targetEntity.OnAddMana(UtilitiesFunction.IntValue(mana * (Number(0) - 1)), step)),
            stepData, position);
    }
}

/// <summary>Parameter: the amount; below 0 fills it up.</summary>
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

/// <summary>Parameters: strength, what it scales with (0 highest stat and Mending, 1 maximum Health, otherwise Mending).</summary>
public class HealExecuterType : Executer
{
    public override float GetValueStrength() => GetValueStrength(Number(1, -1) switch
    {
        0 => ownerEntity.GetStatValue(ownerEntity.GetHighestStat()) * ownerEntity.GetStatValue(StatType.AmplifyHealing),
        1 => ownerEntity.GetStatValue(StatType.MaxHP),
        _ => ownerEntity.GetStatValue(StatType.AmplifyHealing),
    });

    /// <summary>A strength below 0 deals damage that only Block reduces.</summary>
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        float strength = GetValueStrength();
        if (strength >= 0) targetEntity.OnHeal(targetEntity.unitHealthManager.ActiveHealModifier(strength), OnOverHeal, stepData);
        else targetEntity.OnDamaged(DamageTable.PhysicDamage(-strength, owner, dataRecord.damageType), owner, stepData);
    }

    protected virtual Action<float>? OnOverHeal => null;
}

/// <summary>Healing beyond the maximum becomes the owner's Block.</summary>
public sealed class OverloadedHealToArmorExecuterType : HealExecuterType
{
    protected override Action<float>? OnOverHeal => overheal => ownerEntity.armorManager.AddBlock(overheal);
}

/// <summary>Parameter: the share of Health, from 0 to 1.</summary>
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

/// <summary>Not available in battles: only logs an error.</summary>
public sealed class ChangeAdventureCurrencyExecuter : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => Log.Error($"Cannot change {(CurrencyType)Whole(0)}");
}

public sealed class FivePieceSetExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => ownerEntity.CheckFivePieceSet();
}
