using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>One hit, passed on from the attacker to the target's block and health.</summary>
public struct DamageTable(float strength, TargetType owner, DamageElemental elementType, DamageType damageType)
{
    /// <summary>Never rounded.</summary>
    public float strength = strength;
    public DamageElemental elementType = elementType;
    public DamageType damageType = damageType;

    /// <summary>The side that deals the hit, even if it hits itself.</summary>
    public TargetType owner = owner;

    /// <summary>The part of the strength that the target's block takes. Known once the hit has arrived.</summary>
    public float blocked;

    /// <summary>By how much an effect has weakened the hit so that its target survives.</summary>
    public float spared;

    public readonly bool IsFullyBlocked => blocked > 0 && blocked >= strength;

    public static DamageTable PhysicDamage(float strength, TargetType owner, DamageType damageType) =>
        new(strength, owner, DamageElemental.Physical, damageType);

    public static DamageTable MagicalDamage(float strength, TargetType owner, DamageType damageType) =>
        new(strength, owner, DamageElemental.General, damageType);

    public readonly DamageTable With(float strength) => new(strength, owner, elementType, damageType);

    public override readonly string ToString() => $"{strength} {damageType} {elementType}";
}
