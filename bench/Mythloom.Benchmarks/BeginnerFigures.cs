using Mythloom.Tests.Months;

namespace Mythloom.Benchmarks;

/// <summary>
/// The first evenings of players who play one good card after another: "months beginners 24 1" follows 24 of them through map 1, "months beginners 24 3"
/// through the first three. Nobody should lose a map more than twice, and a defeat further on than all earlier ones should pay something.
/// </summary>
static class BeginnerFigures
{
    const int UsualPlayers = 24, UsualMap = 1, Minutes = 45, MostDays = 30, MostLost = 2;

    /// <summary>Returns whether both goals are met.</summary>
    public static bool Run(string[] choice)
    {
        int[] numbers = [.. choice.Select(int.Parse)];
        int players = numbers.ElementAtOrDefault(0) is > 0 and var given ? given : UsualPlayers, lastMap = Math.Max(numbers.ElementAtOrDefault(1), UsualMap);
        List<MapAttempt[]> lives = [.. Enumerable.Range(1, players).Select(seed => Play(seed, lastMap))];
        bool isMet = true;
        foreach (int map in Enumerable.Range(1, lastMap))
        {
            List<MapAttempt[]> tries = [.. lives.Select(life => life.Where(attempt => attempt.Map == map).ToArray())];
            int[] lost = [.. tries.Select(life => life.TakeWhile(static attempt => !attempt.IsWon).Count())];
            int unpaid = tries.Sum(UnpaidAdvances);
            isMet &= lost.Max() <= MostLost && unpaid == 0;
            string counts = string.Join(", ", lost.CountBy(static count => count).OrderBy(static entry => entry.Key).Select(static entry => $"{entry.Value} x {entry.Key}"));
            Console.WriteLine($"map {map}, players by defeats before the first win (goal at most {MostLost}): {counts}; defeats further on that paid nothing (goal 0): {unpaid}");
        }
        return isMet;
    }

    static MapAttempt[] Play(int seed, int lastMap)
    {
        using MonthsPlayer player = new(Minutes, seed, isBeginner: true);
        while (player.Diary.Day < MostDays && !player.Attempts.Exists(attempt => attempt.Map == lastMap && attempt.IsWon)) player.PlayDay();
        Console.WriteLine($"player {seed}: {string.Join(", ", player.Attempts.Select(Describe))}");
        foreach (string error in player.Errors.Distinct()) Console.WriteLine($"  error: {error}");
        return [.. player.Attempts];
    }

    static string Describe(MapAttempt attempt) =>
        $"map {attempt.Map} {(attempt.IsWon ? "won" : $"lost at {attempt.Stage}{(attempt.IsPaid ? "" : " unpaid")}")} (level {attempt.Level})";

    /// <summary>Nothing is earned on the first stage.</summary>
    static int UnpaidAdvances(MapAttempt[] attempts)
    {
        int furthest = 1, unpaid = 0;
        foreach (var attempt in attempts.TakeWhile(static attempt => !attempt.IsWon))
        {
            if (attempt.Stage > furthest && !attempt.IsPaid) unpaid++;
            furthest = Math.Max(furthest, attempt.Stage);
        }
        return unpaid;
    }
}
