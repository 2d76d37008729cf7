using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Foundation;
using Mythloom.Game.Save;
using Mythloom.Tests.Combat;

namespace Mythloom.Benchmarks;

/// <summary>
/// How many whole battles a second the rules manage when nobody watches: the three first heroes against all normal monsters, with their setting
/// up, their checkpoints and the simple player's thoughts, but without the disk.
/// </summary>
static class BattleFigures
{
    const int Battles = 2000, Goal = 1000;

    static readonly (int Hero, int Class)[] Heroes = [(17, 101), (18, 201), (19, 304)];

    /// <summary>Answers whether the goal is reached.</summary>
    public static bool Run()
    {
        // The compiler is done after the first round.
        Fight();
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        double start = ThreadClock.Seconds;
        int battles = Fight();
        double perSecond = battles / (ThreadClock.Seconds - start);
        long kilobytes = (GC.GetAllocatedBytesForCurrentThread() - bytes) / battles / 1024;
        Console.WriteLine($"whole battles a second of one core, {kilobytes} KB each (goal {Goal}): {perSecond:0}");
        return perSecond >= Goal;
    }

    /// <summary>A run that stands before its first battle.</summary>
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
        foreach (var (hero, mainClass) in Heroes)
        {
            using Arena arena = new(hero, mainClass, isSaved: false);
            for (int i = 0; i < Battles; i++) arena.Fight(601 + i % 8, seed: i);
        }
        return Battles * Heroes.Length;
    }
}
