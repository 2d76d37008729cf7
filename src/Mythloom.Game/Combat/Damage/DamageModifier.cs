using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>A modifier for the hits that a unit deals or receives.</summary>
public sealed class DamageModifier(float value, TargetType damageOwner, StatModType type, int stack, StatModLifeTimeType lifeTimeType, string? key,
    Action? onUpdateLifeTime) : StatModifier(value, type, stack, lifeTimeType, key, onUpdateLifeTime)
{
    /// <summary>The side whose hits are modified, relative to the unit that has the modifier.</summary>
    public TargetType damageOwner = damageOwner;

    /// <summary>The modified element; NotFound for all.</summary>
    public DamageElemental statType = DamageElemental.NotFound;

    /// <param name="element">The element of the hit.</param>
    /// <param name="hitOwner">The side that deals the hit.</param>
    /// <param name="unitSide">The side of the unit that has this modifier.</param>
    public bool IsAllowToMod(DamageElemental element, TargetType hitOwner, TargetType unitSide) => hitOwner == TargetType.Both || damageOwner switch
    {
        TargetType.Both => statType == DamageElemental.NotFound || statType == element,
        TargetType.Self => hitOwner == unitSide,
        TargetType.Enemy => hitOwner != unitSide,
        _ => false,
    };

    /// <summary>
    /// Returns the strength of a hit after all modifiers of a unit. Factors are applied before additions, and percentages to the intermediate result.
    /// Reductions add up, but no number of them turns a hit into a negative one, which would heal, or cost health in spite of block.
    /// </summary>
    /// <param name="modifiers">All of them.</param>
    /// <param name="hit">Before the modifiers.</param>
    /// <param name="unitSide">The side of the unit that has them.</param>
    /// <param name="earlierHits">For a forecast: hits that come first and use up what lasts for a number of hits.</param>
    public static float Fold(List<DamageModifier> modifiers, DamageTable hit, TargetType unitSide, int earlierHits = 0)
    {
        if (modifiers.Count == 0) return hit.strength;
        float value = hit.strength;
        for (var type = StatModType.Set; type >= StatModType.BaseAddition; type--)
        {
            bool multiplies = type is StatModType.BasePercent or StatModType.FinalMultiplier;
            float total = multiplies ? 1 : 0;
            foreach (var mod in modifiers)
            {
                if (mod.Type != type || !mod.IsAllowToMod(hit.elementType, hit.owner, unitSide)) continue;
                if (earlierHits > 0 && mod.LifeTimeType == StatModLifeTimeType.UseTime && mod.Stack <= earlierHits) continue;
                if (type == StatModType.FinalMultiplier) total *= mod.Value;
                else total += mod.Value;
            }
            value = multiplies ? value * Math.Max(total, 0) : value + total;
        }
        return hit.strength >= 0 ? Math.Max(value, 0) : value;
    }

    /// <summary>
    /// Removes one use from each modifier that lasts for a number of uses. A modifier without remaining uses may remove itself from the list.
    /// </summary>
    public static void TickUses(List<DamageModifier> modifiers)
    {
        int first = modifiers.FindIndex(static mod => mod.LifeTimeType == StatModLifeTimeType.UseTime);
        if (first < 0) return;
        foreach (var mod in modifiers[first..])
            if (mod.LifeTimeType == StatModLifeTimeType.UseTime) mod.UpdateLifeTime();
    }
}
