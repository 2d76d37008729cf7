using Mythloom.Game.Config;
using Mythloom.Tests.Balance;
using Mythloom.Tests.Combat;

namespace Mythloom.Benchmarks;

/// <summary>Surveys over all classes.</summary>
static class ClassFigures
{
    const int MixedCount = 3000, UsualRuns = 100, Hive = 403;
    const float LeastWon = 60, MostWon = 85;

    public static bool RunMixed()
    {
        var faults = MixedBattles.Fight(MixedCount);
        faults.ForEach(Console.WriteLine);
        Console.WriteLine($"faults in {MixedCount} battles of three mixed classes (goal 0): {faults.Count}");
        return faults.Count == 0;
    }

    /// <summary>Runs won on the first maps with the first hero of the class's colour. "classes 200 102 103" plays so many runs of those classes.</summary>
    public static bool RunBalance(string[] choice)
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        int[] numbers = [.. choice.Select(int.Parse)];
        int runs = numbers is [var given, ..] ? given : UsualRuns;
        int[] classes = numbers.Length > 1 ? numbers[1..] : [.. ConfigController.ConfigInitCardDeck.Records.Where(row => row.Level == 1).Select(row => row.id)];
        bool isOnTarget = true;
        foreach (int root in classes)
        {
            // The Hive strikes with Might, like the green classes.
            int hero = root == Hive ? BalanceGoal.Heroes[0] : BalanceGoal.Heroes[Math.Min(root / 100, BalanceGoal.Heroes.Length) - 1];
            float[] won = [.. BalanceGoal.All.Take(3).Select(goal => Survey.Of(goal.Map, hero, goal.Level, runs, mainClass: root).Won)];
            Console.WriteLine($"class {root}, % won on maps 1 to 3 (goal {LeastWon} to {MostWon}): {string.Join(" / ", won.Select(share => $"{share:0}"))}");
            isOnTarget &= won.All(share => share is >= LeastWon and <= MostWon);
        }
        return isOnTarget;
    }
}
