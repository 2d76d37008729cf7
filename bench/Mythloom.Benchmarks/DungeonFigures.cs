using System.Diagnostics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Run;
using Mythloom.Tests.Balance;
using Mythloom.Tests.Modes;
using Mythloom.Tests.Save;
using Mythloom.Tests.Screens;

namespace Mythloom.Benchmarks;

/// <summary>
/// Times for generating dungeons, playing them, and drawing their map. "dungeons 1 5" only surveys these tiers, and "dungeons hero 19 200 1 5" so many
/// attempts with one hero.
/// </summary>
static class DungeonFigures
{
    const int Seeds = 10_000, Attempts = 600, FewestWon = 65, MostWon = 80;

    public static bool Run()
    {
        CheckGraphs();
        return RunBalance(["1", "4", "8"]) & !Report.IsAnyMissed;
    }

    public static bool RunBalance(string[] tiers) => RunBalance(tiers, tier => DungeonSurvey.Of(tier, Attempts));

    public static bool RunHero(string[] choice)
    {
        int[] hero = [int.Parse(choice[0])];
        int attempts = int.Parse(choice[1]);
        // Another number of attempts plays other dungeons.
        return RunBalance(choice[2..], tier => DungeonSurvey.Of(tier, attempts, seed: attempts, hero));
    }

    static bool RunBalance(string[] tiers, Func<int, DungeonSurvey> play)
    {
        bool isMet = true;
        foreach (int tier in tiers.Select(int.Parse))
        {
            var survey = play(tier);
            bool isInside = survey.Won is >= FewestWon and <= MostWon;
            isMet &= isInside;
            Report.Print($"tier {tier}, attempts won", survey.Won, $"% (goal {FewestWon} to {MostWon}{(isInside ? "" : ", MISSED")})");
            var heroes = survey.Heroes.Select(hero => (hero.Key, Won: 100 * hero.Value.Won / hero.Value.Made)).OrderBy(hero => hero.Won).ToList();
            bool IsFair(float won) => won is >= EndlessGoal.LeastWon and <= EndlessGoal.MostWon;
            isMet &= heroes.TrueForAll(hero => IsFair(hero.Won));
            Console.WriteLine($"  by hero (goal {EndlessGoal.LeastWon} to {EndlessGoal.MostWon}): "
                + $"{string.Join(", ", heroes.Select(hero => $"{hero.Key}: {hero.Won}{(IsFair(hero.Won) ? "" : "!")}"))}");
            Console.WriteLine($"  by sample deck: {string.Join(", ", survey.Decks.Select(deck => $"{deck.Key}: {100 * deck.Value.Won / deck.Value.Made}"))}");
            Console.WriteLine($"  by map: {string.Join(", ", survey.Maps.Select(map => $"{map.Key}: {100 * map.Value.Won / map.Value.Made}"))}");
            FightFigures.Print(survey.Fights);
        }
        return isMet;
    }

    public static void RunInWindow()
    {
        using GameWindow game = new();
        game.Play(() =>
        {
            game.EnterHome();
            double longest = 0;
            game.Host.FrameShown += time => longest = Math.Max(longest, time.TotalMilliseconds);
            DungeonOnScreen.CreateAttempt(map: 1, tier: 1).Start();
            game.Host.RunUntil(() => RunScene.Current is not null && !LoadingController.IsCovered, atMost: 60);
            longest = 0;
            game.Host.Run(4);
            Report.Under("open the dungeon's map, the longest frame", longest, 50, "ms");
            longest = 0;
            for (int step = 0; step < 70; step++)
            {
                game.Host.Wheel(Stage.PixelSize / 2, step < 35 ? -1 : 1);
                game.Host.Step(3);
            }
            Report.Under("scroll the dungeon's map, the longest frame", longest, 33, "ms");
        });
    }

    static void CheckGraphs()
    {
        using SavedGame game = new();
        List<double> times = [];
        foreach (var tier in ConfigController.DungeonConfig.Tier.Records)
        {
            for (int i = 0; i < Seeds; i++)
            {
                int seed = Chance.Range(int.MinValue, int.MaxValue);
                long start = Stopwatch.GetTimestamp();
                var dungeon = DungeonShape.Generate(tier.tier, seed);
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                if (DungeonShape.FindFlaw(dungeon) is { } flaw) throw new InvalidOperationException($"Tier {tier.tier}, seed {seed}: {flaw}.");
            }
        }
        times.Sort();
        Report.Print("dungeons without a flaw", times.Count, "graphs");
        Report.Print("generate a dungeon, median", times[times.Count / 2], "ms");
        Report.Under("generate a dungeon, 99th percentile", times[times.Count * 99 / 100], 5, "ms");
    }
}
