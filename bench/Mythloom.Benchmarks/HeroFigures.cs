using Mythloom.Game.Config;
using Mythloom.Tests.Balance;
using Mythloom.Tests.Save;

namespace Mythloom.Benchmarks;

/// <summary>
/// Runs won by each hero with its own class, at the level that is advised for its tier, with a "!" at what misses the goal. "heroes 200" plays so many
/// runs on each of the last maps, "heroes 200 26 33" only with these heroes; "heroes loops" plays the endless mode in the same way.
/// What the fights cost all these heroes together follows.
/// </summary>
static class HeroFigures
{
    const int UsualRuns = 100, UsualLoops = 24;

    /// <summary>One of each group.</summary>
    static readonly int[] Difficulties = [1, 4, 7];

    public static bool RunMaps(string[] choice) =>
        Run(choice, UsualRuns, $"on maps {string.Join(", ", ClassGoal.Late.Select(goal => goal.Map))}", HeroGoal.OnLastMaps, HeroGoal.LeastWon,
            HeroGoal.MostWon);

    public static bool RunLoops(string[] choice) => Run(choice, UsualLoops, $"at difficulties {string.Join(", ", Difficulties)}",
        (hero, runs) => [.. Difficulties.Select(difficulty => Survey.OfEndless(difficulty, hero, runs))], EndlessGoal.LeastWon, EndlessGoal.MostWon);

    /// <summary>Returns whether every share is on target.</summary>
    static bool Run(string[] choice, int usual, string where, Func<int, int, Survey[]> play, float least, float most)
    {
        SavedGame.LoadTables();
        int[] numbers = [.. choice.Select(int.Parse)];
        int runs = numbers is [var given, ..] ? given : usual;
        int[] heroes = numbers.Length > 1 ? numbers[1..] : [.. ConfigController.ConfigCharacter.PlayableCharacter()];
        Console.WriteLine($"% of {runs} runs won {where} (goal: {least} to {most})");
        List<float[]> shares = [];
        List<Survey[]> all = [];
        foreach (int hero in heroes)
        {
            var row = ConfigController.ConfigCharacter.GetRecordByKeySearch(hero)!;
            var surveys = play(hero, runs);
            shares.Add([.. surveys.Select(survey => survey.Won)]);
            all.Add(surveys);
            Console.WriteLine($"hero {hero}, {row.tier}, class {row.recommendClass[0]}: "
                + $"{string.Join(" / ", shares[^1].Select(share => $"{share:0}{(IsMeant(share) ? "" : "!")}"))}"
                + $"  lost to {string.Join(" / ", surveys.Select(survey => survey.Winners))}");
        }
        var medians = Enumerable.Range(0, shares[0].Length).Select(place => shares.Select(each => each[place]).Order().ElementAt(shares.Count / 2));
        Console.WriteLine($"median: {string.Join(" / ", medians.Select(static median => $"{median:0}"))}");
        for (int place = 0; place < all[0].Length; place++) FightFigures.Print(all.SelectMany(surveys => surveys[place].Fights));
        return shares.SelectMany(each => each).All(IsMeant);

        bool IsMeant(float share) => share >= least && share <= most;
    }
}
