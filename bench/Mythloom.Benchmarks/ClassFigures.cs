using Mythloom.Game.Config;
using Mythloom.Tests.Balance;
using Mythloom.Tests.Combat;

namespace Mythloom.Benchmarks;

/// <summary>Surveys over all classes.</summary>
static class ClassFigures
{
    const int MixedCount = 3000, UsualRuns = 100, UsualBattles = 40;

    /// <summary>In percent of the offers.</summary>
    const float LeastTaken = 4, MostTaken = 90;

    public static bool RunMixed()
    {
        var faults = MixedBattles.Fight(MixedCount);
        faults.ForEach(Console.WriteLine);
        Console.WriteLine($"faults in {MixedCount} battles of three mixed classes (goal 0): {faults.Count}");
        return faults.Count == 0;
    }

    /// <summary>
    /// Runs won on the first maps by a starting hero, with a "!" at what misses the goal. "classes 200 102 103" plays so many runs of those classes;
    /// "classes plain" and "classes hasty" let a weaker player play.
    /// </summary>
    public static bool RunBalance(string[] choice, PlayStyle style) =>
        Run(choice, ClassGoal.First, style, (root, runs) => ClassGoal.Won(ClassGoal.First, root, runs, style));

    /// <summary>
    /// Runs won on the later maps by the heroes who bring the class. "classes late starters" lets a starting hero play it, who has had to learn it.
    /// </summary>
    public static bool RunLate(string[] choice) => choice is ["starters", .. var rest]
        ? Run(rest, ClassGoal.Late, PlayStyle.Thorough, (root, runs) => ClassGoal.Won(ClassGoal.Late, root, runs, PlayStyle.Thorough))
        : Run(choice, ClassGoal.Late, PlayStyle.Thorough, ClassGoal.WonByBringers);

    /// <summary>
    /// Dungeons won with the sample decks, played with thought and by the first card. "classes dungeons 304 303" plays only these classes, and
    /// "classes dungeons round 2 304 303" other dungeons.
    /// </summary>
    public static bool RunDungeons(string[] choice, int round = 1)
    {
        int[] classes = choice.Length > 0 ? [.. choice.Select(int.Parse)] : ClassGoal.Roots;
        bool isOnTarget = true;
        foreach (int root in classes)
        {
            var sensible = ClassGoal.InDungeons(root, round: round);
            Console.WriteLine($"class {root}: {Judged(sensible, ModeGoal.Dungeons)} by sample deck {Shares(sensible.SelectMany(static tier => tier.Decks))}, "
                + $"by hero {Shares(sensible.SelectMany(static tier => tier.Heroes))}; "
                + Judged(ClassGoal.InDungeons(root, static () => new FirstCardMind(), round), ModeGoal.DungeonsByFirstCard));
        }
        return isOnTarget;

        static string Shares(IEnumerable<KeyValuePair<int, (int Won, int Made)>> tiers) => string.Join(", ", tiers
            .GroupBy(static tally => tally.Key, static tally => tally.Value)
            .Select(static each => $"{each.Key}: {100 * each.Sum(static tier => tier.Won) / each.Sum(static tier => tier.Made)}"));

        string Judged(List<DungeonSurvey> tiers, ModeGoal goal)
        {
            int made = tiers.Sum(static tier => tier.Fights.Count);
            float won = tiers.Sum(static tier => tier.Won * tier.Fights.Count) / made;
            bool isMeant = won >= goal.Whole.Least && won <= goal.Whole.Most;
            isOnTarget &= isMeant;
            return $"{Marked(won, isMeant)} % of {made} {goal.Name} (goal: {goal.Whole.Least} to {goal.Whole.Most})";
        }
    }

    static bool Run(string[] choice, IEnumerable<BalanceGoal> maps, PlayStyle style, Func<int, int, float[]> play)
    {
        var (runs, classes) = Read(choice, UsualRuns, ClassGoal.Roots);
        Console.WriteLine($"% of {runs} runs won on maps {string.Join(", ", maps.Select(goal => goal.Map))}, {style} "
            + $"(goal for {PlayStyle.Thorough}: {ClassGoal.LeastWon} to {ClassGoal.MostWon})");
        bool isOnTarget = true;
        foreach (int root in classes)
        {
            float[] won = play(root, runs);
            Console.WriteLine($"class {root}: {string.Join(" / ", won.Select(share => Marked(share, style != PlayStyle.Thorough || IsMeant(share))))}");
            isOnTarget &= won.All(IsMeant);
        }
        return isOnTarget;

        static bool IsMeant(float share) => share is >= ClassGoal.LeastWon and <= ClassGoal.MostWon;
    }

    /// <summary>How often each card is taken. "takes 80 303" fights so many battles with each card of that class.</summary>
    public static bool RunTakes(string[] choice)
    {
        var (battles, classes) = Read(choice, UsualBattles, ClassGoal.Roots);
        Console.WriteLine($"% of offers in which a card is taken (goal {LeastTaken} to {MostTaken})");
        bool isOnTarget = true;
        foreach (int root in classes)
        {
            var rates = CardTrials.TakeRates(root, battles);
            var cards = rates.OrderBy(rate => rate.Value).Select(rate => $"{rate.Key} {Marked(rate.Value, IsMeant(rate.Value))}");
            Console.WriteLine($"class {root}: {string.Join(", ", cards)}");
            isOnTarget &= rates.Values.All(IsMeant);
        }
        return isOnTarget;

        static bool IsMeant(float share) => share is >= LeastTaken and <= MostTaken;
    }

    /// <summary>
    /// The same for decks that follow a plan. A card that needs one is good if one of them takes it; a card that each of them takes is no choice.
    /// "takes planned 80 303" fights so many battles with each card of that class.
    /// </summary>
    public static bool RunPlannedTakes(string[] choice)
    {
        var (battles, classes) = Read(choice, UsualBattles, ClassGoal.Roots);
        Console.WriteLine($"% of offers in which a card is taken by each sample deck (goal: {LeastTaken} in one of them, {MostTaken} not in all)");
        bool isOnTarget = true;
        foreach (int root in classes)
        {
            var decks = CardTrials.PlannedTakeRates(root, battles);
            Console.WriteLine($"class {root}, {string.Join(" / ", decks.Keys)}:");
            foreach (int card in decks.Values.First().Keys)
            {
                float[] rates = [.. decks.Values.Select(rates => rates[card])];
                bool isMeant = rates.Max() >= LeastTaken && rates.Min() <= MostTaken;
                isOnTarget &= isMeant;
                Console.WriteLine($"  {card} {string.Join(" / ", rates.Select(rate => $"{rate:0}"))}{(isMeant ? "" : " !")}");
            }
        }
        return isOnTarget;
    }

    /// <summary>
    /// How often a starting deck leaves nothing to decide, because the whole hand can be paid. "turns 40 402" fights so many battles with that class
    /// and prints the last ones.
    /// </summary>
    public static void PrintTurns(string[] choice)
    {
        const int printed = 4;
        var (battles, classes) = Read(choice, UsualBattles, ClassGoal.Roots);
        foreach (int root in classes)
        {
            using DeckTrial trial = new(root);
            var deck = ConfigController.ConfigCampaignStartingCardDeck.GetRecordByKeySearch(root)!.startingCard;
            float cost = 0;
            for (int seed = 1; seed <= battles; seed++)
            {
                cost += trial.Fight(deck, seed);
                if (choice.Length > 1 && seed > battles - printed) Console.WriteLine(string.Join('\n', trial.Story.Append("")));
            }
            Console.WriteLine($"class {root}: whole hand paid in {100f * trial.PaidTurns / trial.Turns:0} % of turns, "
                + $"{(float)trial.Turns / battles:0.0} turns and {cost / battles:0} Health a battle");
        }
    }

    /// <summary>
    /// The strongest first turn found for each class. "openings 800 101" tries that many decks of the class, "openings known 800 101" that many variants
    /// of each deck that once won.
    /// </summary>
    public static bool RunOpenings(string[] choice)
    {
        const int usualTries = 400;
        bool isFromKnown = choice is ["known", ..];
        var (tries, classes) = Read(isFromKnown ? choice[1..] : choice, usualTries, ClassGoal.Roots);
        bool isOnTarget = true;
        foreach (int root in classes)
        {
            using OpeningSearch search = new(root);
            List<BuiltCard>?[] starts = isFromKnown ? [.. KnownOpenings.Of(root)] : [null];
            foreach (var start in starts) isOnTarget &= RunOpening(search, root, tries, start);
        }
        return isOnTarget;
    }

    static bool RunOpening(OpeningSearch search, int root, int tries, List<BuiltCard>? start)
    {
        const int handsOfTheBest = 40, mostWon = 24;
        // Variants of a deck differ less than decks that chance makes.
        int handsOfATry = start is null ? 4 : 12;
        var deck = search.Strongest(tries, handsOfATry, seed: root, start);
        float[] shares = [.. search.Shares(deck, handsOfTheBest, firstSeed: handsOfATry + 1)];
        int wins = shares.Count(share => share >= 1);
        string cards = string.Join(", ", deck.CountBy(card => card).Select(card => $"{card.Value} x {card.Key}"));
        Console.WriteLine($"class {root}: first turns won of {handsOfTheBest} (goal at most {mostWon}): {wins}{(wins <= mostWon ? "" : "!")}, "
            + $"mean {shares.Average():0%} of the boss, with {cards}");
        Console.WriteLine($"  the last of them (Health left): {string.Join(", ", search.LastTurn)}");
        return wins <= mostWon;
    }

    static (int Count, int[] Ids) Read(string[] choice, int usual, int[] all)
    {
        int[] numbers = [.. choice.Select(int.Parse)];
        return (numbers is [var given, ..] ? given : usual, numbers.Length > 1 ? numbers[1..] : all);
    }

    static string Marked(float share, bool isMeant) => $"{share:0}{(isMeant ? "" : "!")}";
}
