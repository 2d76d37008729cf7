using System.Diagnostics;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Tests.Balance;
using Mythloom.Tests.Screens;
using SkiaSharp;

namespace Mythloom.Benchmarks;

/// <summary>
/// The endless mode. "endless" measures what a long run costs and surveys difficulties 1, 5 and 9; "endless 100" only surveys, with so many runs
/// for each hero, and "endless 100 2 3" only these difficulties. "endless hero 18 100 2 3" does so with one hero, and "endless gate 100 1 4" surveys
/// loops won by the secret gate.
/// </summary>
static class EndlessFigures
{
    const int UsualRuns = 30, EarlyStages = 20, Loops = 3, MostMegabytes = 500, Samples = 40;
    const double MostGrowth = 1.5, Megabyte = 1 << 20;

    static readonly int[] UsualDifficulties = [1, 5, 9], GateDifficulties = [1, 4];

    public static bool Run()
    {
        MeasureLoops();
        return RunBalance([$"{UsualRuns}"]) & RunGate([]) && !Report.IsAnyMissed;
    }

    /// <summary>Returns whether the share of runs won is on target for every hero.</summary>
    public static bool RunBalance(string[] choice) => RunBalance(choice, HeroGoal.Unlike);

    public static bool RunHero(string[] choice) => RunBalance(choice[1..], [int.Parse(choice[0])]);

    static bool RunBalance(string[] choice, int[] heroes)
    {
        int[] numbers = [.. choice.Select(int.Parse)];
        bool isOnTarget = true;
        foreach (int difficulty in numbers.Length > 1 ? numbers[1..] : UsualDifficulties)
        {
            List<float> shares = [];
            List<List<Fight>> fights = [];
            foreach (var (i, hero) in heroes.Index())
            {
                // The seed also makes the island. With one for all heroes, a few easy islands would make the whole difficulty look easy.
                var survey = Survey.OfEndless(difficulty, hero, numbers[0], seed: i + 1);
                shares.Add(survey.Won);
                var defeats = survey.LostAt.CountBy(stage => (stage - 1) / 10).OrderBy(tens => tens.Key).Select(tens => $"{tens.Key * 10 + 1}+: {tens.Value}");
                fights.AddRange(survey.Fights);
                Console.WriteLine($"difficulty {difficulty}, hero {hero}, % won: {Judged(survey.Won, EndlessGoal.LeastWon, EndlessGoal.MostWon)}"
                    + $"  lost at {string.Join(", ", defeats)}  to {survey.Winners}");
            }
            if (heroes.Length > 1)
                Console.WriteLine($"difficulty {difficulty}, all heroes, % won: "
                    + $"{Judged(shares.Average(), EndlessGoal.LeastWonByAll, EndlessGoal.MostWonByAll)}");
            // The first fights are meant to be short and to cost something.
            FightFigures.Print(fights, ($"ordinary, stages 1 to {EarlyStages}", static fight => fight is { Tier: EnemyTier.Monster, Stage: <= EarlyStages }));
        }
        return isOnTarget;

        string Judged(float won, float least, float most)
        {
            bool isNear = won >= least && won <= most;
            isOnTarget &= isNear;
            return $"{won:0} [{least} to {most}]{(isNear ? "" : "!")}";
        }
    }

    /// <summary>
    /// Returns whether the share of loops won by a player who takes the secret gate is on target, over all heroes. The last three difficulties have none.
    /// </summary>
    public static bool RunGate(string[] choice)
    {
        int[] numbers = [.. choice.Select(int.Parse)];
        bool isOnTarget = true;
        foreach (int difficulty in numbers.Length > 1 ? numbers[1..] : GateDifficulties)
        {
            int runs = numbers.FirstOrDefault(UsualRuns);
            var surveys = BalanceGoal.Heroes.Select(hero => (Hero: hero, Survey: Survey.OfEndless(difficulty, hero, runs, byGate: true))).ToList();
            float share = surveys.Average(static entry => entry.Survey.Won);
            bool isNear = share is >= EndlessGoal.LeastWonByGate and <= EndlessGoal.MostWonByGate;
            isOnTarget &= isNear;
            Console.WriteLine($"difficulty {difficulty} by the secret gate, % won: {share:0} [{EndlessGoal.LeastWonByGate} to {EndlessGoal.MostWonByGate}]"
                + $"{(isNear ? "" : "!")}  {string.Join(", ", surveys.Select(static entry => $"hero {entry.Hero}: {entry.Survey.Won:0}"))}");
            FightFigures.Print(surveys.SelectMany(static entry => entry.Survey.Fights));
        }
        return isOnTarget;
    }

    /// <summary>Plays loops through the real screens, drawing before each action, and compares the first battle with the last.</summary>
    static void MeasureLoops()
    {
        using StartedGame game = new();
        using var screen = SKSurface.Create(new SKImageInfo((int)Stage.CanvasSize.X, (int)Stage.CanvasSize.Y));
        EndlessPointerPlayer player = new(game);
        game.EnterHome();
        (double Frame, double Save, double Text) first = default, last = default;
        player.Hands.Doing = deed =>
        {
            Stage.Draw(screen.Canvas);
            if (deed != "Card") return;

            if (first == default) first = Measure();
            else if (last == default && EndlessPointerPlayer.LocalStage == 60) last = Measure();
        };
        for (int loop = 0; loop < Loops; loop++)
        {
            player.Begin(difficulty: 1);
            player.PlayToTheEnd();
        }
        Report.Print("a frame of the first battle", first.Frame, "ms");
        Report.Under("a frame at stage 60 against that", last.Frame / first.Frame, MostGrowth, "times");
        Report.Print("a save in the first battle", first.Save, "ms");
        Report.Under("a save at stage 60 against that", last.Save / first.Save, MostGrowth, "times");
        Report.Print("of that, copy and text in the first battle", first.Text, "ms");
        Report.Print("of that, copy and text at stage 60", last.Text, "ms");
        Report.Under($"memory after {Loops} drawn loops", Environment.WorkingSet / Megabyte, MostMegabytes, "MB");

        (double, double, double) Measure() => (Least(() =>
        {
            game.Stage.Step();
            Stage.Draw(screen.Canvas);
        }), Least(() => Save(isChanged: true)), Least(() => Save(isChanged: false)));
    }

    /// <summary>Writes a checkpoint of a battle to disk. An unchanged save is copied and serialised, but not written.</summary>
    static void Save(bool isChanged)
    {
        DataAPIController.ChangeAmountIntData(isChanged ? 1 : 0, DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Coin, true);
        DataAPIController.SetRefData(DataPath.CURRENT_STAGE_ADVENTURE_DATA);
        DataAPIController.SaveTempData();
        DataAPIController.SaveIntoDeviceIfDirty();
    }

    /// <summary>The shortest of many measurements, because the disk and other processes can only make them longer.</summary>
    static double Least(Action work) => Enumerable.Range(0, Samples).Select(_ =>
    {
        long start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }).Min();
}
