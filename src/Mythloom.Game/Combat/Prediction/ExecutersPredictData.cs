using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>
/// The forecast of a card or a whole turn. PredictContainer shows it as badges, UnitUIManager as changes on the bars, and DeathSign as a skull. Texts such as
/// "enemy_turn_attack" explain each.
/// </summary>
public sealed class ExecutersPredictData
{
    public bool isError;
    public TargetType owner;

    /// <summary>Chance or a choice of the player decides what else happens. The forecast contains only what is certain.</summary>
    public bool isOpen;

    /// <summary>Whether the card is played for nothing: its owner misses, or the opponent dodges.</summary>
    public bool isMissed;

    /// <summary>Whether a condition of the card is met.</summary>
    public bool isTriggerCondition;
    public bool isHasDamageToEnemy;
    public bool isHasPureDamageToEnemy;
    public bool isHasDamageToOwner;
    public bool isHasShield;
    public bool isOwnerDead;

    /// <summary>Whether the turn takes the hero's second form, which saves him from death.</summary>
    public bool isFormLost;

    public bool isTargetDead;

    /// <summary>The strength of all hits on the opponent, whatever they meet. Of a turn, only those that the owner deals.</summary>
    public float damageToEnemy;

    /// <summary>The same of hits that ignore Block.</summary>
    public float damagePureToEnemy;

    /// <summary>Negative when health is gained.</summary>
    public float damageToOwner;

    /// <summary>Negative when block is lost.</summary>
    public float shieldToOwner;

    /// <summary>Of a card: what it costs the hero to end his turn after it. Null if the card ends the battle.</summary>
    public ExecutersPredictData? turnAfterwards;

    /// <summary>The same of what the enemy does then.</summary>
    public ExecutersPredictData? enemyAfterwards;

    /// <summary>What it costs or gives both units, in whole points as the displays will count them.</summary>
    public ShownChanges shown;

    [UnusedByGame]
    public ExecutersPredictData Clone() => (ExecutersPredictData)MemberwiseClone();
}
