using Mythloom.Game.Config;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Balance;

/// <summary>How every class is meant to fare on the first three maps, with its starting deck and a first hero at the advised level.</summary>
public static class ClassGoal
{
    /// <summary>Runs of a hundred.</summary>
    public const float LeastWon = 60, MostWon = 85;

    const int Hive = 403, Maps = 3;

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
    public static float[] Won(int hero, int root, int runs, PlayStyle style) =>
        [.. BalanceGoal.All.Take(Maps).Select(goal => Survey.Of(goal.Map, hero, goal.Level, runs, mainClass: root, style: style).Won)];
}
