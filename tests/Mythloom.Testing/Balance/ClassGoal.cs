using Mythloom.Game.Config;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Balance;

/// <summary>How every class is meant to fare on the maps of the campaign, with its starting deck and a first hero at the advised level.</summary>
public static class ClassGoal
{
    /// <summary>Runs of a hundred.</summary>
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

    /// <summary>The first hero of the class's colour. Isis plays yellow too, except the Hive, which strikes with Might.</summary>
    public static int HeroOf(int root) => BalanceGoal.Heroes[root == Hive ? 0 : Math.Min(root / 100, BalanceGoal.Heroes.Length) - 1];

    /// <summary>Runs won of a hundred, for each map.</summary>
    /// <param name="root">0 for the hero's own class.</param>
    public static float[] Won(IEnumerable<BalanceGoal> maps, int hero, int root, int runs, PlayStyle style) =>
        [.. maps.Select(goal => Survey.Of(goal.Map, hero, goal.Level, runs, mainClass: root, style: style).Won)];
}
