using Mythloom.Game.Config;

namespace Mythloom.Tests.Balance;

/// <summary>The intended results of each hero with its own class, at the level that is advised for its tier.</summary>
public static class HeroGoal
{
    /// <summary>In percent of the runs on the last maps.</summary>
    public const float LeastWon = 60, MostWon = 88;

    /// <summary>Heroes whose ways to play differ most, for surveys that can't afford all of them.</summary>
    public static readonly int[] Unlike = [17, 18, 19, 24, 29, 30, 32, 35, 65, 67];

    /// <param name="advised">The levels that the player sees, by tier.</param>
    /// <returns>The level as it is stored.</returns>
    public static int LevelOf(int hero, int[] advised) => advised[(int)ConfigController.ConfigCharacter.GetRecordByKeySearch(hero)!.tier - 1] + 1;

    /// <summary>One for each of the last maps.</summary>
    public static Survey[] OnLastMaps(int hero, int runs) => [.. ClassGoal.Late.Select(goal => OnMap(goal.Map, hero, runs))];

    public static Survey OnMap(int map, int hero, int runs, int seed = 1) => Survey.Of(map, hero,
        LevelOf(hero, ConfigController.ConfigCampaignMap.GetRecordByKeySearch(map)!.recommendedEnhance), runs, seed, style: PlayStyle.Thorough);
}
