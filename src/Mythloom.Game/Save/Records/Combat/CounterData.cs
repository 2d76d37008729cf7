using Newtonsoft.Json;

namespace Mythloom.Game.Save;

/// <summary>A counter of a unit. Not an object, because every checkpoint of a battle copies dozens of them.</summary>
public struct CounterData
{
    public UnitCounterType unitCounterType;
    public CounterType type;
    public float value;
}

/// <summary>A value that a unit stores: a number, a text, a flag or a card.</summary>
public sealed class FixedCounterData : SaveRecord<FixedCounterData>
{
    public CounterType type;

    [JsonConverter(typeof(CounterValueConverter))]
    public object? value;
}

/// <summary>How long a counter is kept.</summary>
public enum CounterType
{
    Turn = 1,
    Combat = 2,
    Run = 3,
}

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
    EnergyAdded = 1000,
}
