using System.Diagnostics;
using Mythloom.Tests.Months;

namespace Mythloom.Benchmarks;

/// <summary>
/// The first months of a player with 45 minutes and with 3 hours a day, with what is meant in brackets and a "!" at what is too far from it. "months 45"
/// plays one of them, "months 45 30 7" for 30 days from seed 7.
/// </summary>
static class MonthsFigures
{
    const int Short = 45, Long = 180, UsualDays = 90;

    /// <summary>Answers whether every milestone was met.</summary>
    public static bool Run(string[] choice)
    {
        int[] numbers = [.. choice.Select(int.Parse)];
        int[] evenings = numbers is [var minutes, ..] ? [minutes] : [Short, Long];
        var (days, seed) = (numbers.ElementAtOrDefault(1), numbers.ElementAtOrDefault(2));
        return evenings.Count(evening => !Play(evening, days > 0 ? days : UsualDays, Math.Max(seed, 1))) == 0;
    }

    static bool Play(int minutes, int days, int seed)
    {
        long start = Stopwatch.GetTimestamp();
        using MonthsPlayer player = new(minutes, seed);
        while (player.Diary.Day < days) player.PlayDay();
        Console.WriteLine($"{minutes} minutes a day, {days} days, seed {seed}: played in {Stopwatch.GetElapsedTime(start).TotalSeconds:0} s");
        Console.WriteLine($"  fought out: {player.Records.FoughtOut} loops and dungeons ({player.Records}); {player.Records.Drawn} more ended as those did");
        bool isShort = minutes <= Short, isMet = PrintMilestones(player.Diary, isShort) & (days < UsualDays || PrintSums(player.Diary, isShort));
        Console.WriteLine($"  done: {string.Join(", ", player.Diary.Done.Select(deed => $"{deed.Value} {deed.Key}"))}");
        foreach (string line in Leftovers.Of(player.Diary)) Console.WriteLine($"  never: {line}");
        foreach (string error in player.Errors.Distinct()) Console.WriteLine($"  error: {error}");
        return isMet && !player.Errors.Any();
    }

    static bool PrintMilestones(Diary diary, bool isShort)
    {
        bool isMet = true;
        foreach (var milestone in Milestones.All)
        {
            int meant = isShort ? milestone.Short : milestone.Long;
            bool isReached = diary.Reached.TryGetValue(milestone.What, out var first);
            bool isNear = meant > diary.Day || (meant == 0 ? !isReached : isReached && Milestones.IsNear(first.Day, meant));
            isMet &= isNear;
            string found = isReached ? $"day {first.Day,2}, hour {first.Hour:0}" : "not yet";
            Console.WriteLine($"  {milestone.What,-30}{found,-18}[{(meant > 0 ? meant : "later")}]{Mark(isNear)}");
        }
        return isMet;
    }

    static bool PrintSums(Diary diary, bool isShort)
    {
        bool isMet = true;
        foreach (var (what, shortSum, longSum, measure) in Milestones.Sums)
        {
            int meant = isShort ? shortSum : longSum;
            double found = measure(diary);
            bool isNear = Milestones.IsNear(found, meant);
            isMet &= isNear;
            Console.WriteLine($"  {what,-30}{found,-18:0}[{meant}]{Mark(isNear)}");
        }
        return isMet;
    }

    static string Mark(bool isNear) => isNear ? "" : "!";
}
