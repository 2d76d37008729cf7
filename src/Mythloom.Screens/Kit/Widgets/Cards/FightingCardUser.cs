using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Screens.Widgets;

/// <summary>A unit in a battle, with all effects that are active on it and on its opponent.</summary>
sealed class FightingCardUser(IUnit unit) : CardUser
{
    /// <summary>Some effects hurt without an attack, which fewer other effects change.</summary>
    public bool IsAttacking { get; init; } = true;

    /// <summary>What a unit does to itself is as strong as its stat: effects on its damage don't change it.</summary>
    public bool HurtsItself { get; init; }

    IUnit Target => HurtsItself ? unit : unit.GetUnitEnemyOf(unit.self);

    public override CardUser At(PassiveConditionType moment)
    {
        if (unit.self != TargetType.Self || CombatController.Fought is not { } battle) return this;
        var forecast = PredictionManager.instance;
        var later = moment switch
        {
            // These mostly happen in the enemy's turn. What either side has only until then doesn't change the hero's answers.
            PassiveConditionType.BeingAttacked or PassiveConditionType.BeingAttackByTime or PassiveConditionType.LosingHP
                or PassiveConditionType.EnemyMissedACard or PassiveConditionType.EnemyPlayCardByType or PassiveConditionType.ReceiveEffectWithSide
                when battle.enemyUnit.CurrentCardBehaviorData is [var next, ..] =>
                forecast.FindUnitPlaying(next, 0)?.GetUnitEnemyOf(TargetType.Enemy),
            PassiveConditionType.StartItsTurn => forecast.FindHeroNextTurn(),
            _ => null,
        };
        return later is null ? this : new FightingCardUser(later) { IsAttacking = IsAttacking, HurtsItself = HurtsItself };
    }

    public override float Stat(StatType type) => unit.GetStatValue(type);

    public override float? StatOfTarget(StatType type) => Target.GetStatValue(type);

    public override DamageElemental ElementOf(DamageElemental element) => unit.outputDamageManager.ConvertDamageElemental(element);

    public override float Healing(float strength) => unit.unitHealthManager.ForetellHealing(strength);

    public override float Hit(float strength, DamageElemental element, DamageType type, int earlierHits)
    {
        type = unit.GetOutputDamageType(type, element);
        float sent = HurtsItself ? strength : unit.outputDamageManager.Foretell(strength, type, element, IsAttacking, earlierHits);
        var armour = Target.inputDamageManager;
        return armour.CalculateFinalValue(new(armour.ApplyResistance(sent, element), unit.self, element, type), earlierHits);
    }
}
