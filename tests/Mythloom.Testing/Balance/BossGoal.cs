namespace Mythloom.Tests.Balance;

/// <summary>
/// What makes a boss the hardest fight of his region, in every mode. In his last quarter he also hits at least as hard as in his first.
/// </summary>
public static class BossGoal
{
    /// <summary>On average, in percent of the hero's Health.</summary>
    public const float LeastLost = 25, MostLost = 60;

    /// <summary>In percent of the runs that reach him.</summary>
    public const float LeastEnded = 5, MostEnded = 20;
}
