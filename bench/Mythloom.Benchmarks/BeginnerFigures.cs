using Mythloom.Tests.Balance;
using Mythloom.Tests.Months;

namespace Mythloom.Benchmarks;

/// <summary>
/// The first evenings of players who play one good card after another: "months beginners 24 1" follows 24 of them through map 1, "months beginners 24 3"
/// through the first three. Nobody should lose a map more than three times, and a defeat further on than all earlier ones should pay something.
/// "months starters 24 3" follows players who plan their turns. With the levels, classes and skills that they have by then, they should lose some first tries.
/// Each starting hero is the first of every third player. "months starters 24 3 101" follows other players, from number 101 on.
/// </summary>
static class BeginnerFigures
{
    const int UsualPlayers = 24, UsualMap = 1, Minutes = 45, MostDays = 30, MostLost = 3;

    /// <summary>Returns whether the goals are met.</summary>
    /// <param name="isBeginner">Whether the players don't plan their turns.</param>
    public static bool Run(string[] choice, bool isBeginner)
    {
        int[] numbers = [.. choice.Select(int.Parse)];
        int players = numbers.ElementAtOrDefault(0) is > 0 and var given ? given : UsualPlayers, lastMap = Math.Max(numbers.ElementAtOrDefault(1), UsualMap);
        int firstSeed = Math.Max(numbers.ElementAtOrDefault(2), 1);
        List<MapAttempt[]> lives = [.. Enumerable.Range(firstSeed, players).Select(seed => Play(seed, lastMap, isBeginner))];
        bool isMet = true;
        foreach (int map in Enumerable.Range(1, lastMap))
        {
            List<MapAttempt[]> tries = [.. lives.Select(life => life.Where(attempt => attempt.Map == map).ToArray())];
            int[] lost = [.. tries.Select(life => life.TakeWhile(static attempt => !attempt.IsWon).Count())];
            int unpaid = tries.Sum(UnpaidAdvances);
            isMet &= lost.Max() <= MostLost && unpaid == 0;
            string counts = string.Join(", ",
                lost.CountBy(static count => count).OrderBy(static entry => entry.Key).Select(static entry => $"{entry.Value} x {entry.Key}"));
            Console.WriteLine($"map {map}, players by defeats before the first win (goal at most {MostLost}): {counts}; "
                + $"defeats further on that paid nothing (goal 0): {unpaid}");
            float won = FirstTriesWon(lost);
            bool isMeant = isBeginner || map == UsualMap || won is >= BalanceGoal.LeastWon and <= BalanceGoal.MostWon;
            isMet &= isMeant;
            var byHero = lost.Index().GroupBy(life => FirstHero(firstSeed + life.Index), static life => life.Item).OrderBy(static lives => lives.Key);
            string shares = string.Join(", ", byHero.Select(static lives => $"hero {lives.Key}: {FirstTriesWon(lives):0}"));
            Console.WriteLine($"  first tries won: {won:0} %{(isMeant ? "" : "!")} ({shares}), at level {tries.Average(static life => life[0].Level):0.0}");
        }
        return isMet;
    }

    static MapAttempt[] Play(int seed, int lastMap, bool isBeginner)
    {
        using MonthsPlayer player = new(Minutes, seed, isBeginner, firstHero: FirstHero(seed));
        while (player.Diary.Day < MostDays && !player.Attempts.Exists(attempt => attempt.Map == lastMap && attempt.IsWon)) player.PlayDay();
        Console.WriteLine($"player {seed}: {string.Join(", ", player.Attempts.Select(Describe))}");
        foreach (string error in player.Errors.Distinct()) Console.WriteLine($"  error: {error}");
        return [.. player.Attempts];
    }

    /// <summary>In percent of the players.</summary>
    static float FirstTriesWon(IEnumerable<int> defeats) => 100 * defeats.Average(static count => count == 0 ? 1f : 0);

    static int FirstHero(int seed) => BalanceGoal.Heroes[seed % BalanceGoal.Heroes.Length];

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
