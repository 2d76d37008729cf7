using Mythloom.Tests.Balance;

namespace Mythloom.Benchmarks;

/// <summary>
/// What the choices on the road are worth on the first maps, with a "!" at what misses <see cref="ChoiceGoal"/>. "choices 200 1" plays so many runs for each
/// hero and habit, only on map 1; "choices 200 1 2" at level 2.
/// </summary>
static class ChoiceFigures
{
    const int UsualRuns = 100;

    public static bool Run(string[] choice)
    {
        int[] numbers = [.. choice.Select(int.Parse)];
        int runs = numbers is [var given, ..] ? given : UsualRuns;
        bool isOnTarget = true;
        foreach (var goal in ClassGoal.First.Where(goal => numbers.Length < 2 || goal.Map == numbers[1]))
        {
            int level = numbers.ElementAtOrDefault(2) is > 0 and var asked ? asked : goal.Level;
            Survey[] Of(Func<SensibleMind> mind) => [.. BalanceGoal.Heroes.Select(hero => Survey.Of(goal.Map, hero, level, runs, mind))];
            var usual = Of(static () => new ThoroughMind { Cards = CardHabit.Suited });
            var any = Of(static () => new ThoroughMind { Cards = CardHabit.Any });
            var none = Of(static () => new ThoroughMind { Cards = CardHabit.None });
            var seeking = Of(static () => new ThoroughMind { Cards = CardHabit.Suited, SeeksElites = true });
            float[] cards = [Won(usual), Won(any), Won(none)];
            float relicless = usual.Average(static survey => survey.WithoutRelic);
            float elites = cards[0] - Won(seeking);
            Console.WriteLine($"map {goal.Map}, level {level}, % won:");
            Console.WriteLine($"  cards that suit the deck {Each(usual)}, any {Each(any)}, none {Each(none)}; seeking elites {Each(seeking)}");
            isOnTarget &= Print($"reach stage {Survey.RelicStage} without a relic", relicless, $"at most {ChoiceGoal.MostWithoutRelic}",
                    relicless <= ChoiceGoal.MostWithoutRelic)
                & Print("points that cards decide", cards.Max() - cards.Min(), $"at least {ChoiceGoal.LeastForCards}",
                    goal.Map != ChoiceGoal.CardMap || cards.Max() - cards.Min() >= ChoiceGoal.LeastForCards)
                & Print("points that elites cost", elites, $"at most {ChoiceGoal.MostForElites}", elites <= ChoiceGoal.MostForElites);
        }
        return isOnTarget;
    }

    static float Won(Survey[] surveys) => surveys.Average(static survey => survey.Won);

    static string Each(Survey[] surveys) => $"{Won(surveys):0} ({string.Join(" / ", surveys.Select(static survey => $"{survey.Won:0}"))})";

    static bool Print(string what, float found, string meant, bool isMet)
    {
        Console.WriteLine($"  {what,-32}{found,-6:0}[{meant}]{(isMet ? "" : "!")}");
        return isMet;
    }
}
