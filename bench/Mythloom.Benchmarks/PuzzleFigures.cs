using Mythloom.Tests.Challenges;

namespace Mythloom.Benchmarks;

/// <summary>Searches every challenge level: how many sequences of plays win it, an example, and whether another seed changes any result.</summary>
static class PuzzleFigures
{
    const int HardLevel = 3;

    public static void Run()
    {
        foreach (int id in PuzzleSolutions.ByLevel.Keys)
        {
            using PuzzlePlayer player = new();
            var (ends, again) = (new PuzzleSearch(player, PuzzlePlayer.Level(id)).Run(), new PuzzleSearch(player, PuzzlePlayer.Level(id), seed: 2).Run());
            var wins = ends.Where(end => end.Key.IsWon).Select(end => end.Value).ToList();
            long won = wins.Sum(lines => lines.Count), all = ends.Values.Sum(lines => lines.Count);
            Console.WriteLine($"level {id}: {won} of {all} lines win; {wins.Select(lines => lines.Shortest).MinBy(line => line.Length)}");
            if (id % 100 == HardLevel) Report.Under($"level {id}, lines that win", 100d * won / all, 1, "%");
            Report.Under($"level {id}, endings that differ with the seed", ends.Except(again).Count(), 1, "endings");
        }
    }
}
