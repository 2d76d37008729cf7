namespace Mythloom.Game.Config;

/// <summary>Ratings of a score, the best first. The save keeps them by name.</summary>
public enum RatingType
{
    Undefined = -1,
    EX = 0,
    S = 1,
    A = 2,
    B = 3,
    C = 4,
    F = 5,
}
