using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>One hit on its way.</summary>
public struct DamageTable(float strength, TargetType owner, DamageElemental elementType, DamageType damageType)
{
    public float strength = strength;
    public DamageElemental elementType = elementType;
    public DamageType damageType = damageType;

    /// <summary>The side that strikes.</summary>
    public TargetType owner = owner;

    public static DamageTable MagicalDamage(float strength, TargetType owner, DamageType damageType) =>
        new(strength, owner, DamageElemental.General, damageType);

    public static DamageTable PhysicDamage(float strength, TargetType owner, DamageType damageType) =>
        new(strength, owner, DamageElemental.Physical, damageType);
}
