using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Tests.Balance;
using Mythloom.Tests.Modes;
using Mythloom.Tests.Save;

namespace Mythloom.Benchmarks;

/// <summary>The simulated player's scores in each mirage, the rating thresholds that follow from them, and whether careless or slow play earns less.</summary>
static class MirageFigures
{
    const int UsualTries = 200, ComparedPart = 3;

    /// <param name="choice">The number of tries, then the mirages; all if none is named.</param>
    public static void Run(string[] choice)
    {
        int tries = choice is [var first, ..] ? int.Parse(first) : UsualTries;
        int count;
        using (new SavedGame()) count = ConfigController.ConfigMirageMode.Records.Count;
        foreach (int id in choice.Length > 1 ? choice[1..].Select(int.Parse) : Enumerable.Range(1, count))
        {
            var results = Play(id, tries, static () => new ThoroughMind());
            var (median, table) = (Median(results), results[0].ConfigMirageModeRecord!.ratings);
            var reached = table.Select(rating => $"{rating.ratingType} {100d * results.Count(result => result.TotalPoint >= rating.point) / tries:0.#}%");
            var means = Enum.GetValues<PointFactorType>().Select(type => $"{type} {results.Average(result => result.PointFactor![(int)type].Value):0.##}");
            Console.WriteLine($"mirage {id}: worst {results[0].TotalPoint}, median {median}, best {results[^1].TotalPoint}; " +
                $"thresholds {string.Join(' ', MirageSurvey.Thresholds(results.Select(result => result.TotalPoint)))}; " +
                $"in the table {string.Join(' ', table.Select(row => row.point))}, reached by {string.Join(", ", reached)}");
            Console.WriteLine($"  means: {string.Join(", ", means)}");
            Compare("every card, the dearest first", MirageSurvey.MostForCareless, static () => new CarelessMind(isDearestFirst: true));
            Compare("every card, the cheapest first", MirageSurvey.MostForCareless, static () => new CarelessMind(isDearestFirst: false));
            Compare("few cards a turn", MirageSurvey.MostForSlow, static () => new SlowMind());

            void Compare(string play, float most, Func<Mind> mind) => Report.Under($"mirage {id}, {play}, compared with the median",
                100d * Median(Play(id, Math.Max(tries / ComparedPart, 1), mind)) / median, Math.Round(100 * most), "%");
        }
    }

    /// <summary>The worst result first.</summary>
    static List<MirageResult> Play(int mirage, int tries, Func<Mind> mind) =>
        [.. Enumerable.Range(1, tries).Select(seed => MirageSurvey.Play(mirage, seed, mind())).OrderBy(result => result.TotalPoint)];

    static int Median(List<MirageResult> results) => results[results.Count / 2].TotalPoint;
}
