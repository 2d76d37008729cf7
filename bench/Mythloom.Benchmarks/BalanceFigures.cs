using Mythloom.Game.Config;
using Mythloom.Tests.Balance;

namespace Mythloom.Benchmarks;

/// <summary>
/// How the sensible player fares, with what is meant in brackets and a "!" at what is too far from it, and what each monster costs.
/// "balance 500" plays so many runs for each map, hero and level; "balance 500 2" only on map 2, so that processes can share the work;
/// "balance 500 2 3" only at level 3. "balance thorough 500" lets the player use skills, gems and the redraw.
/// </summary>
static class BalanceFigures
{
    const int UsualRuns = 200;

    /// <summary>Returns whether the share of runs won at the recommended levels is on target.</summary>
    public static bool Run(string[] choice, PlayStyle? style)
    {
        int[] numbers = [.. choice.Select(int.Parse)];
        int runs = numbers is [var given, ..] ? given : UsualRuns;
        bool isOnTarget = true;
        foreach (var goal in BalanceGoal.All.Where(goal => numbers.Length < 2 || goal.Map == numbers[1]))
        {
            foreach (int level in Enumerable.Range(goal.FirstLevel, goal.Won.Length).Where(level => numbers.Length < 3 || level == numbers[2]))
            {
                Survey[] surveys = [.. BalanceGoal.Heroes.Select(hero => Survey.Of(goal.Map, hero, level, runs, style: style ?? BalanceGoal.Style))];
                int[] meant = goal.WonAt(level);
                bool IsNear(int hero) => Math.Abs(surveys[hero].Won - meant[hero]) <= BalanceGoal.Points;
                Print($"map {goal.Map}, level {level}, % won", hero => $"{surveys[hero].Won:0} [{meant[hero]}]{Mark(IsNear(hero))}");
                if (level != goal.Level) continue;
                isOnTarget &= Enumerable.Range(0, surveys.Length).All(IsNear);
                PrintFights(goal, surveys);
            }
        }
        return isOnTarget;
    }

    static void PrintFights(BalanceGoal goal, Survey[] surveys)
    {
        foreach (var (tier, meant) in goal.Fights)
        {
            Print($"  {tier}: turns (lost)", hero => surveys[hero].Against(tier) is var fights
                ? $"{Against(fights.Turns, meant[hero].Turns, "0.0")} ({Against(fights.HealthLost, meant[hero].Lost, "0.0")})" : "");
        }
        Print("  Health before the boss, %", hero => $"{surveys[hero].Against(EnemyTier.Boss).HealthBefore:0}");
        FightFigures.Print(surveys.SelectMany(static survey => survey.Fights));
    }

    static string Against(float found, float meant, string format) =>
        $"{found.ToString(format)} [{meant}]{Mark(Math.Abs(found - meant) <= meant * BalanceGoal.Share)}";

    static string Mark(bool isNear) => isNear ? "" : "!";

    static void Print(string what, Func<int, string> ofHero) =>
        Console.WriteLine($"{what,-30}{string.Concat(Enumerable.Range(0, BalanceGoal.Heroes.Length).Select(hero => $"{ofHero(hero),-28}"))}".TrimEnd());
}
