using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>A change to the hits that a unit deals or takes.</summary>
public sealed class DamageModifier(float value, TargetType damageOwner, StatModType type, int stack, StatModLifeTimeType lifeTimeType, string? key,
    Action? onUpdateLifeTime) : StatModifier(value, type, stack, lifeTimeType, key, onUpdateLifeTime)
{
    /// <summary>Whose hits it changes, seen from the unit that holds it.</summary>
    public TargetType damageOwner = damageOwner;

    /// <summary>Every element for NotFound.</summary>
    public DamageElemental statType = DamageElemental.NotFound;

    /// <param name="element">What the hit is made of.</param>
    /// <param name="hitOwner">The side that deals it.</param>
    /// <param name="unitSide">The side of the unit that holds this.</param>
    public bool IsAllowToMod(DamageElemental element, TargetType hitOwner, TargetType unitSide) => hitOwner == TargetType.Both || damageOwner switch
    {
        TargetType.Both => statType == DamageElemental.NotFound || statType == element,
        TargetType.Self => hitOwner == unitSide,
        TargetType.Enemy => hitOwner != unitSide,
        _ => false,
    };
}
