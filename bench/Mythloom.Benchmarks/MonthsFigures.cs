using System.Diagnostics;
using Mythloom.Tests.Balance;
using Mythloom.Tests.Months;

namespace Mythloom.Benchmarks;

/// <summary>
/// The first months of a player with 45 minutes and with 3 hours a day, with what is meant in brackets and a "!" at what is too far from it. "months 45 5"
/// plays five lives of the first and compares their medians, which is what the goals are about; "months 45 1 7" plays one life from seed 7.
/// </summary>
static class MonthsFigures
{
    const int Short = 45, Long = 180, Days = 90;

    /// <summary>The share of loops and dungeons that should be won in each month, in percent.</summary>
    const int LeastWon = 65, MostWon = 80;

    /// <summary>From this map on, the advised level should be the one that players bring, give or take <see cref="LevelsOff"/>.</summary>
    const int FirstLateMap = 4, LevelsOff = 2;

    /// <summary>Returns whether every milestone was reached.</summary>
    public static bool Run(string[] choice)
    {
        int[] numbers = [.. choice.Select(int.Parse)];
        int[] evenings = numbers is [var minutes, ..] ? [minutes] : [Short, Long];
        int lives = Math.Max(numbers.ElementAtOrDefault(1), 1), seed = Math.Max(numbers.ElementAtOrDefault(2), 1);
        return evenings.Count(evening => !Compare(evening, [.. Enumerable.Range(seed, lives).Select(seed => Play(evening, seed))])) == 0;
    }

    static Life Play(int minutes, int seed)
    {
        long start = Stopwatch.GetTimestamp();
        using MonthsPlayer player = new(minutes, seed);
        while (player.Diary.Day < Days) player.PlayDay();
        var diary = player.Diary;
        Console.WriteLine($"{minutes} minutes on {Days} days, seed {seed}: played in {Stopwatch.GetElapsedTime(start).TotalSeconds:0} s");
        Console.WriteLine($"  fought out: {player.Records.FoughtOut} loops and dungeons ({player.Records}); {player.Records.Drawn} more ended as those did");
        Console.WriteLine($"  done: {string.Join(", ", diary.Done.Select(deed => $"{deed.Value} {deed.Key}"))}");
        foreach (string line in Leftovers.Of(diary)) Console.WriteLine($"  never: {line}");
        foreach (string error in player.Errors.Distinct()) Console.WriteLine($"  error: {error}");
        return new(
            [.. Milestones.All.Select(milestone => diary.Reached.TryGetValue(milestone.What, out var first) ? first.Day : Days + 1)],
            [.. Milestones.Sums.Select(sum => sum.Measure(diary))], [.. player.Records.Months], player.Attempts, player.Errors.Any());
    }

    static bool Compare(int minutes, Life[] lives)
    {
        bool isShort = minutes <= Short, isMet = !lives.Any(static life => life.HasErrors);
        Console.WriteLine($"{minutes} minutes a day, {(lives.Length > 1 ? $"medians of {lives.Length} lives" : "one life")}:");
        foreach (var (place, milestone) in Milestones.All.Index())
        {
            int[] days = [.. lives.Select(life => life.Reached[place]).Order()];
            int meant = isShort ? milestone.Short : milestone.Long, found = days[days.Length / 2];
            isMet &= Print(milestone.What, $"day {Name(found)}{(lives.Length > 1 ? $" ({Name(days[0])} to {Name(days[^1])})" : "")}",
                meant > 0 ? $"{meant}" : "later", meant > 0 ? Milestones.IsNear(found, meant) : found > Days);
        }
        foreach (var (place, sum) in Milestones.Sums.Index())
        {
            double found = lives.Select(life => life.Sums[place]).Order().ElementAt(lives.Length / 2);
            int meant = isShort ? sum.Short : sum.Long;
            isMet &= Print(sum.What, $"{found:0}", $"{meant}", Milestones.IsNear(found, meant));
        }
        for (int month = 0; month < Days / MonthsPlayer.Month; month++)
        {
            int won = lives.Sum(life => life.Months[month].Won), foughtOut = lives.Sum(life => life.Months[month].FoughtOut);
            double share = 100.0 * won / foughtOut;
            isMet &= Print($"won in month {month + 1}", $"{share:0} % of {foughtOut}", $"{LeastWon} to {MostWon}", share is >= LeastWon and <= MostWon);
        }
        foreach (var goal in BalanceGoal.All.Where(goal => goal.Map >= FirstLateMap))
        {
            int[] levels = [.. lives.SelectMany(life => life.Attempts).Where(attempt => attempt.Map == goal.Map).Select(attempt => attempt.Level).Order()];
            if (levels.Length == 0) continue;
            int level = levels[levels.Length / 2];
            isMet &= Print($"level brought to map {goal.Map}", $"{level} ({levels[0]} to {levels[^1]})", $"{goal.Level}",
                Math.Abs(level - goal.Level) <= LevelsOff);
        }
        return isMet;

        static string Name(int day) => day > Days ? "later" : $"{day}";
    }

    static bool Print(string what, string found, string meant, bool isNear)
    {
        Console.WriteLine($"  {what,-30}{found,-22}[{meant}]{(isNear ? "" : "!")}");
        return isNear;
    }

    sealed record Life(int[] Reached, double[] Sums, (int Won, int FoughtOut)[] Months, List<MapAttempt> Attempts, bool HasErrors);
}
