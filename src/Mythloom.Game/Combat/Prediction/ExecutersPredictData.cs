using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>What a card, or a whole turn, is going to do.</summary>
public sealed class ExecutersPredictData
{
    public bool isError;
    public TargetType owner;

    /// <summary>A condition of the card holds.</summary>
    public bool isTriggerCondition;
    public bool isHasDamageToEnemy;
    public bool isHasPureDamageToEnemy;
    public bool isHasDamageToOwner;
    public bool isHasShield;
    public bool isOwnerDead;
    public bool isTargetDead;

    public float damageToEnemy;

    /// <summary>Past the block, or without a hit.</summary>
    public float damagePureToEnemy;

    /// <summary>Below 0 for health won.</summary>
    public float damageToOwner;

    /// <summary>Below 0 for block lost.</summary>
    public float shieldToOwner;

    public ExecutersPredictData Clone() => (ExecutersPredictData)MemberwiseClone();
}
