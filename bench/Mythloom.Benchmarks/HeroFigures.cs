using Mythloom.Game.Config;
using Mythloom.Tests.Balance;
using Mythloom.Tests.Save;

namespace Mythloom.Benchmarks;

/// <summary>
/// Runs won by each hero with its own class, at the level that is advised for its tier, with a "!" at what misses the goal. "heroes 200" plays so many
/// runs on each of the last maps, "heroes 200 26 33" only with these heroes; "heroes loops" plays the endless mode in the same way.
/// What the fights cost all these heroes together follows. "heroes everywhere 72 26 33" plays so many runs in each mode, because
/// a hero's row has to be right in all of them. With 72 runs, a share can be off by ten points: "heroes everywhere round 2 72 26 33" plays others.
/// </summary>
static class HeroFigures
{
    const int UsualRuns = 100, UsualLoops = 24, UsualInMode = 72;

    /// <summary>One of each group.</summary>
    static readonly int[] Difficulties = [1, 4, 7];

    public static bool RunMaps(string[] choice) =>
        Run(choice, UsualRuns, $"on maps {string.Join(", ", ClassGoal.Late.Select(goal => goal.Map))}", HeroGoal.OnLastMaps, HeroGoal.LeastWon,
            HeroGoal.MostWon);

    public static bool RunLoops(string[] choice) => Run(choice, UsualLoops, $"at difficulties {string.Join(", ", Difficulties)}",
        (hero, runs) => [.. Difficulties.Select(difficulty => Survey.OfEndless(difficulty, hero, runs))], EndlessGoal.LeastWon, EndlessGoal.MostWon);

    /// <summary>Returns whether every share is on target.</summary>
    public static bool RunEverywhere(string[] choice, int round = 1)
    {
        var (runs, heroes) = Read(choice, UsualInMode);
        bool isMet = true;
        foreach (var goal in ModeGoal.All) Console.WriteLine($"{goal.Name}, % won (goal: {Range(goal.Whole)}, in each group {Range(goal.InGroup)})");
        var all = ModeGoal.All.ToDictionary(static goal => goal, static _ => new List<float>());
        foreach (int hero in heroes)
        {
            Console.Write($"hero {hero}, {ConfigController.ConfigCharacter.GetRecordByKeySearch(hero)!.tier}");
            foreach (var (goal, shares) in all)
            {
                int inEach = (int)MathF.Ceiling((float)runs / goal.Groups.Sum(static group => group.Length));
                float[][] groups = [.. goal.Groups.Select(group => group.Select(place => goal.Won(place, hero, inEach, round)).OfType<float>().ToArray())];
                shares.Add(groups.SelectMany(static group => group).Average());
                Console.Write($", {goal.Name} {Judged(shares[^1], goal.Whole)} "
                    + $"({string.Join(" / ", groups.Where(static group => group.Length > 0).Select(group => Judged(group.Average(), goal.InGroup)))})");
            }
            Console.WriteLine();
        }
        Console.WriteLine($"all: {string.Join(", ", all.Select(static mode => $"{mode.Key.Name} {mode.Value.Average():0}"))}");
        return isMet;

        static string Range((int Least, int Most) goal) => $"{goal.Least} to {goal.Most}";

        string Judged(float won, (int Least, int Most) goal)
        {
            bool isInside = won >= goal.Least && won <= goal.Most;
            isMet &= isInside;
            return $"{won:0}{(isInside ? "" : "!")}";
        }
    }

    /// <summary>Returns whether every share is on target.</summary>
    static bool Run(string[] choice, int usual, string where, Func<int, int, Survey[]> play, float least, float most)
    {
        var (runs, heroes) = Read(choice, usual);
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

    static (int Runs, int[] Heroes) Read(string[] choice, int usual)
    {
        SavedGame.LoadTables();
        int[] numbers = [.. choice.Select(int.Parse)];
        return (numbers.FirstOrDefault(usual), numbers.Length > 1 ? numbers[1..] : [.. ConfigController.ConfigCharacter.PlayableCharacter()]);
    }
}
