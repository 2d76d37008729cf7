using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

public partial class BuffBehavior
{
    protected float Number(int index, float missing = 0) => index < dataConfig.parameter.Count ? dataConfig.parameter[index] : missing;

    protected int Whole(int index, int missing = 0) => (int)Number(index, missing);

    /// <summary>The modifier for the current stacks. A unit keeps one per buff, so a new one replaces the old.</summary>
    protected StatModifier Modifier() => new(dataConfig.strength * CurrentStack, dataConfig.modType, CurrentStack, dataConfig.lifeTimeType, EffectID, OnUpdate);

    protected DamageModifier HitModifier(float value, TargetType hitsOf = TargetType.Both) =>
        new(value, hitsOf, dataConfig.modType, CurrentStack, dataConfig.lifeTimeType, EffectID, OnUpdate);

    protected DamageModifier HitModifier() => HitModifier(dataConfig.strength * CurrentStack);

    /// <summary>Removes the whole buff if it lasts for one use, otherwise <paramref name="stacks"/> stacks; saves at once, without the usual delay.</summary>
    protected void WearOff(int stacks)
    {
        if (dataConfig.lifeTimeType == StatModLifeTimeType.UseTime)
        {
            parent.RemoveBuff(EffectID);
            OnRemoveBuff();
        }
        else if (RemoveStack(stacks, false)) OnRemoveBuff();
        else parent.SetDataBuff(Data, EffectID);
    }
}

/// <summary>Changes a stat. Parameter: the stat.</summary>
public sealed class StatBuff : BuffBehavior
{
    public override void RecalculateBuff() => parent.AddStatModifier(Modifier(), (StatType)Whole(0));

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        parent.RemoveStatModifier(EffectID, (StatType)Whole(0));
    }
}

/// <summary>Changes the owner's hits. Parameter: the damage type, normal or piercing.</summary>
public sealed class OutputDamageBuff : BuffBehavior
{
    public override void RecalculateBuff() => parent.AddOutputDamageModifier(HitModifier(), (DamageType)Whole(0));

    public override void OnUpdate() => WearOff(1);

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        parent.RemoveOutputDamageModifier(EffectID, (DamageType)Whole(0));
    }
}

/// <summary>Changes the owner's hits on the opponent, but not those on itself.</summary>
public sealed class OutputDamageAttackBuff : BuffBehavior
{
    public override void RecalculateBuff() => parent.outputDamageManager.AddAttackingStatMod(HitModifier());

    public override void OnUpdate() => WearOff(1);

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        parent.outputDamageManager.RemoveAttackingStatMod(EffectID);
    }
}

/// <summary>Changes the hits that the owner takes. More stacks last longer, but are no stronger. Parameter: the side whose hits it changes.</summary>
public sealed class InputDamageBuff : BuffBehavior
{
    public override void RecalculateBuff() => parent.AddInputDamageModifier(HitModifier(dataConfig.strength, (TargetType)Whole(0)));

    public override void OnUpdate()
    {
        if (!RemoveStack(1, false))
        {
            parent.SetDataBuff(Data, EffectID);
            return;
        }
        if (dataConfig.lifeTimeType is StatModLifeTimeType.None or StatModLifeTimeType.UseTime or StatModLifeTimeType.AutoRemove) parent.RemoveBuff(EffectID);
        OnRemoveBuff();
    }

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        parent.RemoveInputDamageModifier(EffectID);
    }
}

/// <summary>Like <see cref="InputDamageBuff"/>, but stronger with more stacks. Parameters: the side whose hits it changes, stacks lost per use.</summary>
public sealed class DamageInputStackable : BuffBehavior
{
    public override void RecalculateBuff() => parent.AddInputDamageModifier(HitModifier(dataConfig.strength * CurrentStack + 1, (TargetType)Whole(0)));

    public override void OnUpdate() => WearOff(Whole(1));

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        parent.RemoveInputDamageModifier(EffectID);
    }
}

public sealed class MaxManaBuff : BuffBehavior
{
    public override void RecalculateBuff() => parent.AddInitManaModifier(Modifier());

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        parent.RemoveInitManaModifier(EffectID);
    }
}

public sealed class InitDrawBuff : BuffBehavior
{
    public override void RecalculateBuff() => parent.AddInitDrawModifier(Modifier());

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        parent.RemoveInitDrawModifier(EffectID);
    }
}

/// <summary>Changes how many souls a milestone needs. Parameter: the soul type.</summary>
public sealed class ComboMilestoneBuff : BuffBehavior
{
    public override void RecalculateBuff() => parent.AddComboMilestoneBuff(Modifier(), (ComboType)Whole(0));

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        parent.RemoveComboMilestoneBuff(EffectID, (ComboType)Whole(0));
    }
}

public sealed class HealBuff : BuffBehavior
{
    public override void RecalculateBuff() => parent.AddHealModifier(Modifier());

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        parent.RemoveHealModifier(EffectID);
    }
}

/// <summary>Changes the resistance to an element. Parameter: the element.</summary>
public sealed class ResistanceBuff : BuffBehavior
{
    public override void RecalculateBuff() => parent.AddResistanceMod(Modifier(), (DamageElemental)Whole(0));

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        parent.RemoveResistanceMod(EffectID, (DamageElemental)Whole(0));
    }
}

/// <summary>Changes the upper limit of a resistance. Parameter: the element.</summary>
public sealed class ResistanceCapBuff : BuffBehavior
{
    public override void RecalculateBuff() => parent.AddResistanceCapMod(Modifier(), (DamageElemental)Whole(0));

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        parent.inputDamageManager.RemoveResistanceCapMod(EffectID, (DamageElemental)Whole(0));
    }
}

public sealed class WetBuff : BuffBehavior
{
    public override void RecalculateBuff() => parent.AddWetModifier(Modifier());

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        parent.RemoveWetModifier(EffectID);
    }
}

/// <summary>Changes the upper limit of an energy. Parameter: the energy.</summary>
public sealed class EnergyCapBuff : BuffBehavior
{
    public override void RecalculateBuff() => parent.AddEnergyCap((CardCostType)Whole(0), Modifier());

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        parent.RemoveEnergyCap((CardCostType)Whole(0), EffectID);
    }
}

/// <summary>Limits Block to a share of the maximum Health.</summary>
public sealed class CapMaxBlockByMaxHPBuff : BuffBehavior
{
    public override void RecalculateBuff() => parent.AddMaxBlockModify(EffectID, unit => unit.unitHealthManager.GetHPByPercent(dataConfig.strength));

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        parent.RemoveMaxBlockModify(EffectID);
    }
}

/// <summary>Raises the stack limit of another effect. Parameters: the effect's id, 2 if it is a buff (otherwise a passive).</summary>
public sealed class SetMaxEffectStackBuff : BuffBehavior
{
    string Raised => Whole(1) <= 1 ? StringUtility.ToPassiveKey(Whole(0)) : StringUtility.ToBuffKey(Whole(0));

    public override void RecalculateBuff() => parent.passiveManager.SetMaxEffectStack(EffectID, Raised, (int)(dataConfig.strength * CurrentStack));

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        parent.passiveManager.RemoveMaxEffectStack(EffectID, Raised);
    }
}

/// <summary>Hits grow with missing Health. Parameters: the percentage of Health that counts as one step, the element (none for all).</summary>
public sealed class RageBuff : BuffBehavior
{
    float power;

    protected override void OnInit()
    {
        parent.OnHPChanged += OnUpdateHP;
        LogStack();
    }

    public override void RecalculateBuff()
    {
        float health = parent.unitHealthManager.GetCurrentHPPercent();
        float missing = health < 0 ? 100 : 100 - Math.Min(health, 100);
        power = UtilitiesFunction.IntValue(missing / Number(0, 1)) * dataConfig.strength * CurrentStack;
        var modifier = HitModifier(power + 1);
        if (Whole(1, -1) >= 0) modifier.statType = (DamageElemental)Whole(1);
        parent.AddOutputDamageModifier(modifier, DamageType.Normal);
    }

    public override void OnRemoveBuff()
    {
        base.OnRemoveBuff();
        parent.RemoveOutputDamageModifier(EffectID, DamageType.Normal);
        parent.OnHPChanged -= OnUpdateHP;
    }

    public override string GetStackText(float stack) => string.Create(System.Globalization.CultureInfo.InvariantCulture, $"<#a8ff00>{power:0%}");

    protected override void Dispose(bool disposing)
    {
        if (!Disposed) parent.OnHPChanged -= OnUpdateHP;
        base.Dispose(disposing);
    }

    void OnUpdateHP(float old, float current)
    {
        RecalculateBuff();
        LogStack();
    }
}
