using Mythloom.Game.Config;
using Mythloom.Tests.Balance;
using Mythloom.Tests.Save;

namespace Mythloom.Benchmarks;

/// <summary>The simulated player's scores in each mirage, and the rating thresholds calculated from the best of them.</summary>
static class MirageFigures
{
    const int UsualTries = 200, Rounding = 50;

    /// <param name="choice">The number of tries, then the mirages; all if none is named.</param>
    public static void Print(string[] choice)
    {
        int tries = choice is [var first, ..] ? int.Parse(first) : UsualTries;
        int count;
        using (new SavedGame()) count = ConfigController.ConfigMirageMode.Records.Count;
        foreach (int id in choice.Length > 1 ? choice[1..].Select(int.Parse) : Enumerable.Range(1, count))
        {
            var results = Enumerable.Range(1, tries).Select(seed => MirageSurvey.Play(id, seed)).OrderBy(result => result.TotalPoint).ToList();
            var best = results[^1];
            var means = Enum.GetValues<PointFactorType>().Select(type => $"{type} {results.Average(result => result.PointFactor![(int)type].Value):0.##}");
            var thresholds = MirageSurvey.RatingShares.Select(share => (int)(best.TotalPoint * share) / Rounding * Rounding);
            Console.WriteLine($"mirage {id}: worst {results[0].TotalPoint}, median {results[tries / 2].TotalPoint}, best {best.TotalPoint}; " +
                $"thresholds {string.Join(' ', thresholds)}; in the table {string.Join(' ', best.ConfigMirageModeRecord!.ratings.Select(row => row.point))}");
            Console.WriteLine($"  means: {string.Join(", ", means)}");
        }
    }
}
