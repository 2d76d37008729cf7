using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

public partial class BuffBehavior
{
    /// <summary>Creates a buff, which must then be set up with <see cref="Init(ConfigBuffDataRecord, int, Combat.IUnit, Save.EffectSource)"/>.</summary>
    public static BuffBehavior GetBuffByType(BuffType type) => type switch
    {
        BuffType.Stat => new StatBuff(),
        BuffType.DamageOutput => new OutputDamageBuff(),
        BuffType.DamageInput => new InputDamageBuff(),
        BuffType.MaxMana => new MaxManaBuff(),
        BuffType.InitDraw => new InitDrawBuff(),
        BuffType.Rage => new RageBuff(),
        BuffType.ComboMilestone => new ComboMilestoneBuff(),
        BuffType.Heal => new HealBuff(),
        BuffType.Zues => new ZuesBuff(),
        BuffType.Resistance => new ResistanceBuff(),
        BuffType.ResistanceCap => new ResistanceCapBuff(),
        BuffType.Wet => new WetBuff(),
        BuffType.Freeze => new FreezeBuff(),
        BuffType.FreezeCard => new FreezeCardBuff(),
        BuffType.HadesBlessing => new HadesBlessingBuff(),
        BuffType.EnergyCap => new EnergyCapBuff(),
        BuffType.OutputDamageTypeConverBuff => new OutputDamageTypeConverBuff(),
        BuffType.ComboConvertBuff => new ComboConvertBuff(),
        BuffType.FreezeCardCost => new FreezeCardCostBuff(),
        BuffType.CapMaxBlockByMaxHP => new CapMaxBlockByMaxHPBuff(),
        BuffType.OuputDamageElementalTypeConvertBuff => new OutputDamageElemetalTypeConverBuff(),
        BuffType.DamageInputStackable => new DamageInputStackable(),
        BuffType.AddExecuterTimeForCardType => new AddExecuterTimeForCardTypeBuff(),
        BuffType.AddGlobalMod => new AddGlobalModBuff(),
        BuffType.DamageOutputAttack => new OutputDamageAttackBuff(),
        BuffType.ComboTriggerExtenderBuff => new ComboTriggerExtenderBuff(),
        BuffType.SpecialForm => new SpecialFormBuff(),
        BuffType.ComboConvertBaseOnEvenCardPlayed => new ComboConvertBaseOnEvenCardPlayedBuff(),
        BuffType.SetMinimumManaCost => new SetMinimumManaCostBuff(),
        BuffType.SetMaxEffectStack => new SetMaxEffectStackBuff(),
        // These buffs have no code of their own: other rules look up how many stacks the unit has.
        _ => new BuffBehavior(),
    };
}
