using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Tests.Combat;

namespace Mythloom.Benchmarks;

/// <summary>
/// How many whole battles per second the rules can run without a screen: every class against the first normal monsters, including set-up, checkpoints
/// and the simple player's decisions, but without writing to disk.
/// </summary>
static class BattleFigures
{
    const int Rounds = 6, Battles = 400, Goal = 4000, Forecasts = 200;

    const double ForecastGoal = 2;

    /// <summary>Returns whether the goal is reached.</summary>
    public static bool Run()
    {
        // In the first rounds, code is still being compiled. Of the others the best counts, since other programs only make them slower.
        double perSecond = 0;
        long kilobytes = 0;
        for (int round = 0; round < Rounds; round++)
        {
            long bytes = GC.GetAllocatedBytesForCurrentThread();
            double start = ThreadClock.Seconds;
            int battles = Fight();
            perSecond = Math.Max(perSecond, battles / (ThreadClock.Seconds - start));
            kilobytes = (GC.GetAllocatedBytesForCurrentThread() - bytes) / battles / 1024;
        }
        Console.WriteLine($"whole battles a second of one core, {kilobytes} KB each (goal {Goal}{(perSecond < Goal ? ", MISSED" : "")}): {perSecond:0}");
        MeasureForecasts();
        return perSecond >= Goal && !Report.IsAnyMissed;
    }

    /// <summary>The save of a run before its first battle.</summary>
    public static AdventureData NewRun(int hero, int deck)
    {
        var stats = ConfigController.ConfigCharacter.GetRecordByKeySearch(hero)!.statData
            .ToDictionary(stat => stat.statType.ToKey(), stat => GameConfig.GetCharacterStat(stat, levelEnhance: 1, level: 1));
        float health = stats[StatType.MaxHP.ToKey()];
        List<CardInHandData> cards =
            [.. ConfigController.ConfigCampaignStartingCardDeck.GetRecordByKeySearch(deck)!.startingCard.Select(id => new CardInHandData(id))];
        return new()
        {
            currentHp = health,
            attributes = new()
            {
                soulStat = stats, initMana = GameConfig.INIT_MANA, initDraw = GameConfig.INIT_DRAW, initEarthEssence = GameConfig.INIT_EARTH_ESSENCE,
            },
            characterInfo = new() { id = hero },
            playerInventory = new() { listDeck = cards },
            combatData = new() { dataCharacterInCombat = new() { id = hero, currentHp = health, isUsingForm = true, listCardInDeck = cards } },
        };
    }

    static int Fight()
    {
        int[] classes = Classes();
        foreach (int mainClass in classes)
        {
            // The starting hero with the class's colour; Isis for yellow.
            using Arena arena = new(Math.Min(16 + mainClass / 100, 19), mainClass, isSaved: false);
            for (int i = 0; i < Battles; i++) arena.Fight(601 + i % 8, seed: i);
        }
        return Battles * classes.Length;
    }

    static int[] Classes()
    {
        // Creating an arena loads the tables.
        using Arena arena = new(isSaved: false);
        return [.. ConfigController.ConfigInitCardDeck.Records.Select(row => row.RootId).Distinct()];
    }

    /// <summary>Calculates the forecast for every card of the player, each from a hand of similar cards, and reports the slowest.</summary>
    static void MeasureForecasts()
    {
        using Arena arena = new(isSaved: false);
        (double Milliseconds, int Card) slowest = default;
        foreach (var card in ConfigController.ConfigCardData.Records.Where(card => card.id.x < ConfigCardData.FirstCurse))
        {
            arena.Begin(621, deck: [.. Enumerable.Repeat(card.id, 12)]);
            if (arena.IsWon is not null || arena.Hero.drawManager.HandAt(0) is not { } held) continue;
            double start = ThreadClock.Seconds;
            for (int i = 0; i < Forecasts; i++) PredictionManager.instance.Simulation(held, 0, null, TargetType.Self);
            double milliseconds = (ThreadClock.Seconds - start) * 1000 / Forecasts;
            if (milliseconds > slowest.Milliseconds) slowest = (milliseconds, card.id.x);
        }
        Report.Under($"forecast of the slowest card ({slowest.Card})", slowest.Milliseconds, ForecastGoal, "ms");
    }
}
