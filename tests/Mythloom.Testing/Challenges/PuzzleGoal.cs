using Mythloom.Game.Config;
using static Mythloom.Tests.Challenges.PuzzleSearch;

namespace Mythloom.Tests.Challenges;

/// <summary>What makes a puzzle fair: it is not won without a thought, and a right idea does not fail by a hair.</summary>
public static class PuzzleGoal
{
    public const int MostCards = 13;

    /// <summary>The share of random games that may win, and the same for the last level of a class.</summary>
    public const double MostChance = .14, MostChanceOfLast = .05;

    /// <summary>In points of Health.</summary>
    public const float LeastMiss = 2;

    const int Last = 3;

    public static double ChanceOf(int level) => level % 10 == Last ? MostChanceOfLast : MostChance;

    public static int CardsIn(string line) => line.Split(' ', StringSplitOptions.RemoveEmptyEntries).Count(move => move != PuzzlePlayer.End);

    /// <summary>How many results would be a win if they were better by less than <see cref="LeastMiss"/>.</summary>
    public static int NearMisses(PuzzlePlayer player, ConfigChallangeLevelRecord level, Prospect prospect)
    {
        if (level.isRequiredToKillEnemy) return prospect.Ends.Keys.Count(end => end is { IsWon: false, HeroHealth: > 0, EnemyHealth: < LeastMiss });
        float health = level.playerCurrentHP;
        level.playerCurrentHP += LeastMiss;
        var healthier = new PuzzleSearch(player, level).Run();
        level.playerCurrentHP = health;
        return Wins(healthier) - Wins(prospect);
    }

    static int Wins(Prospect prospect) => prospect.Ends.Keys.Count(end => end.IsWon);
}
