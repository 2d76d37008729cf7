namespace Mythloom.Game.Config;

/// <summary>The element of damage. HighestStat uses the attacker's highest one.</summary>
public enum DamageElemental
{
    HighestStat = -2,
    NotFound = -1,
    Physical = 0,
    General = 1,
    Water = 2,
    Fire = 3,
    Nature = 4,
    Earth = 5,
}
