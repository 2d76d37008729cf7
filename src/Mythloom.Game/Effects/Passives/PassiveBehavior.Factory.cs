using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

public partial class PassiveBehavior
{
    /// <summary>Creates a passive, which must then be set up with one of the Init methods. Null for an unknown type.</summary>
    public static PassiveBehavior? GetPassiveByType(PassiveType type) => type switch
    {
        PassiveType.None => new PassiveBehavior(),
        PassiveType.ActiveEffect => new ActiveEffectPassive(),
        PassiveType.DeactiveEffect => new DeactiveEffectPassive(),
        PassiveType.LastChance => new LastChancePassive(),
        PassiveType.Reflect => new ReflectPassive(),
        PassiveType.LifeSteal => new LifeStealerPassive(),
        PassiveType.Poison => new PoisonPassive(),
        PassiveType.Phalanx => new PhalanxPassive(),
        PassiveType.ReservedMana => new ReservedManaPassive(),
        PassiveType.CloneCardExecuter => new CloneCardExecuterPassive(),
        PassiveType.PlayEffect => new PlayEffectPassive(),
        PassiveType.Overload => new OverloadPassive(),
        PassiveType.SpiritReact => new SpiritReactPassive(),
        PassiveType.LeechSeed => new LeechSeedPassive(),
        PassiveType.DealDamage => new DealDamagePassive(),
        PassiveType.Oil => new OilPassive(),
        PassiveType.UsingDataAsStrengthMul => new UsingDataAsStrengthMulPassive(),
        PassiveType.ExecuteSourceCard => new ExecuteSourceCardPassive(),
        PassiveType.ReduceSourceCardByChance => new AddModifyToSourceByChancePassive(),
        PassiveType.ActiveEffectByChance => new ActiveEffectByChancePassive(),
        PassiveType.CloneCardByChance => new CloneCardByChancePassive(),
        PassiveType.ActiveEffectMultipleTime => new ActiveEffectMultipleTimePassive(),
        PassiveType.ActiveEffectByChanceMultipleTime => new ActiveEffectByChanceMultipleTimePassive(),
        PassiveType.ActiveEffectUsingCardModStack => new ActiveEffectPassiveUsingCardModStack(),
        PassiveType.DealDamageAfterAttacking => new DealDamageAfterAttackingPassive(),
        PassiveType.LastEmbrace => new LastEmbracePassive(),
        PassiveType.PlayEffectMultipleTime => new PlayEffectMultipleTimePassive(),
        PassiveType.IcicleBloom => new IcicleBloomPassive(),
        PassiveType.UsingUsableConsumableItemStackAsStrength => new UsingUsableConsumableItemStackAsStrengthPassive(),
        PassiveType.TorrentialDeluge => new TorrentialDelugePassive(),
        PassiveType.ActiveEffectImmediately => new ActiveEffectImmediatelyPassive(),
        PassiveType.ActiveEffectIncreaseStack => new ActiveEffectIncreaseStackPassive(),
        PassiveType.AddExtraCombo => new AddExtraComboPassive(),
        PassiveType.ReflectAllDamageReceive => new ReflectAllDamageReceivePassive(),
        PassiveType.PlaySourceCard => new PlaySourceCardPassive(),
        PassiveType.SoulOfEarth => new SoulOfEarthPassive(),
        PassiveType.ConsumeToTrigger => new ConsumeToTriggerPassive(),
        PassiveType.DiscardRightAfterDraw => new DiscardRightAfterDrawPassive(),
        PassiveType.AddCardModifyToTarget => new AddCardModifyToTargetPassive(),
        PassiveType.ConsumeDamageTableStrength => new ConsumeDamageTableStrengthPassive(),
        PassiveType.HpReachThreshold => new HpReachThresholdPassive(),
        _ => null,
    };
}
