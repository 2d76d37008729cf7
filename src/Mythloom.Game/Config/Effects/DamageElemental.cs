namespace Mythloom.Game.Config;

/// <summary>What damage is made of. HighestStat takes whichever the attacker is best at.</summary>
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
