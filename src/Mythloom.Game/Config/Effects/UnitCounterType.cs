namespace Mythloom.Game.Config;

/// <summary>The kinds of counters of units.</summary>
public enum UnitCounterType
{
    PassiveGain = 1,
    BuffGain = 2,
    DamageDealtToSelf = 3,
    CardPlayed = 4,
    HealthRestored = 5,
    ActivateSkill = 6,
    SavedHealthValue = 7,
    CardPlayedByCardType = 8,
    ManaUsed = 9,
    InflictNegativeEffect = 10,
    DamageDealtToEnemy = 11,
    InflictNegativePassive = 12,
    InflictNegativeBuff = 13,
    SelfInflictPassive = 14,
    SelfInflictBuff = 15,
    CardDiscarded = 16,
    DiceRolled = 17,
    CardPlayedForFree = 18,
    EnergyAdded = 1000,
}
