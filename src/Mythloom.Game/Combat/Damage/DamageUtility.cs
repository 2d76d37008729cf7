using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

public static class DamageUtility
{
    /// <summary>The stat that increases the strength of hits of this element.</summary>
    public static StatType ElementalTypeToStatType(DamageElemental element) => element switch
    {
        DamageElemental.General => StatType.MagicalPower,
        DamageElemental.Water or DamageElemental.Fire or DamageElemental.Nature or DamageElemental.Earth => StatType.ElementalPower,
        _ => StatType.PhysicalPower,
    };
}
