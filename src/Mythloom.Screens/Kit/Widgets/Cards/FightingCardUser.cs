using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Screens.Widgets;

/// <summary>A unit in a battle, with all effects that are active on it and on its opponent.</summary>
sealed class FightingCardUser(IUnit unit) : CardUser
{
    IUnit Target => unit.GetUnitEnemyOf(unit.self);

    public override float Stat(StatType type) => unit.GetStatValue(type);

    public override DamageElemental ElementOf(DamageElemental element) => unit.outputDamageManager.ConvertDamageElemental(element);

    public override float Hit(float strength, DamageElemental element, DamageType type, int earlierHits)
    {
        type = unit.GetOutputDamageType(type, element);
        float sent = unit.outputDamageManager.Foretell(strength, type, element, isAttacking: true, earlierHits);
        var armour = Target.inputDamageManager;
        return armour.CalculateFinalValue(new(armour.ApplyResistance(sent, element), unit.self, element, type), earlierHits);
    }

    public override float PointsOfHit(float strength, DamageType type) => ShownPoints.Strength(strength);

    public override float PointsOfBlock(float amount) => ShownPoints.Strength(amount);

    public override float PointsOfHealing(float amount) => ShownPoints.Strength(amount);
}
