using Mythloom.Game.Config;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Balance;

/// <summary>The intended results of every class on the campaign's maps, with its starting deck and a starting hero at the recommended level.</summary>
public static class ClassGoal
{
    /// <summary>In percent of the runs.</summary>
    public const float LeastWon = 60, MostWon = 85;

    const int Hive = 403, FirstMaps = 3;

    public static IEnumerable<BalanceGoal> First => BalanceGoal.All.Take(FirstMaps);

    /// <summary>The maps for a hero with two classes.</summary>
    public static IEnumerable<BalanceGoal> Late => BalanceGoal.All.Skip(FirstMaps);

    public static int[] Roots
    {
        get
        {
            SavedGame.LoadTables();
            return [.. ConfigController.ConfigInitCardDeck.Records.Where(row => row.Level == 1).Select(row => row.id).Order()];
        }
    }

    /// <summary>The starting hero with the class's colour. Isis also plays yellow, except for the Hive, whose attacks use Might.</summary>
    public static int HeroOf(int root) => BalanceGoal.Heroes[root == Hive ? 0 : Math.Min(root / 100, BalanceGoal.Heroes.Length) - 1];

    /// <summary>The percentage of runs won on each map.</summary>
    /// <param name="root">0 for the hero's own class.</param>
    public static float[] Won(IEnumerable<BalanceGoal> maps, int hero, int root, int runs, PlayStyle style) =>
        [.. maps.Select(goal => Survey.Of(goal.Map, hero, goal.Level, runs, mainClass: root, style: style).Won)];
}
