using Mythloom.Tests.Challenges;

namespace Mythloom.Benchmarks;

/// <summary>
/// Searches challenge levels: how many sequences of plays win, an example, how often thoughtless play wins, what the best lost line leaves to the enemy, and
/// whether another seed changes any result.
/// </summary>
static class PuzzleFigures
{
    /// <param name="choice">The levels; all if none is named.</param>
    public static void Run(string[] choice)
    {
        foreach (int id in choice.Length > 0 ? choice.Select(int.Parse) : PuzzleSolutions.ByLevel.Keys)
        {
            using PuzzlePlayer player = new();
            var level = PuzzlePlayer.Level(id);
            var prospect = new PuzzleSearch(player, level).Run();
            var wins = prospect.Ends.Where(end => end.Key.IsWon).Select(end => end.Value).ToList();
            string example = wins.Select(lines => lines.Shortest).MinBy(PuzzleGoal.CardsIn) ?? "";
            var missed = prospect.Ends.Keys.Where(end => !end.IsWon && end.HeroHealth > 0).Select(end => end.EnemyHealth).DefaultIfEmpty().Min();
            Console.WriteLine($"level {id}: {wins.Sum(lines => lines.Count)} of {prospect.Ends.Values.Sum(lines => lines.Count)} lines win; {example}"
                + (level.isRequiredToKillEnemy ? $"; the best lost line leaves {missed:0.#} Health" : ""));
            Report.Under($"level {id}, wins by chance", 100 * prospect.Chance, Math.Round(100 * PuzzleGoal.ChanceOf(id)), "%");
            Report.None($"level {id}, wins by the best single card each time", 100 * prospect.BestCard, "%");
            Report.None($"level {id}, results that miss by less than {PuzzleGoal.LeastMiss} Health", PuzzleGoal.NearMisses(player, level, prospect), "results");
            Report.Under($"level {id}, cards of the shortest win", PuzzleGoal.CardsIn(example), PuzzleGoal.MostCards + 1, "cards");
            var withAnotherSeed = new PuzzleSearch(player, level, seed: 2).Run();
            Report.None($"level {id}, endings that differ with the seed", prospect.Ends.Except(withAnotherSeed.Ends).Count(), "endings");
        }
    }
}
