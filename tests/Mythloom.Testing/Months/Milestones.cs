/*
 * Compares the progress of a simulated player with the days and amounts expected for short and
 * long daily play. MonthsPlayer calls Note whenever it has tidied up between runs; Note tests the
 * conditions in All against the current save and reports new successes to the diary. Sums pairs
 * expected amounts with functions that measure them from the save or the diary, and IsNear
 * supplies the tolerance for such comparisons.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Tests.Months;

/// <summary>The day by which a player should have reached something, with 45 minutes and with 3 hours of play per day.</summary>
public sealed record Milestones(string What, int Short, int Long, Func<bool> IsReached)
{
    /// <summary>
    /// Outweighs Days only for expected values above 8: 39 allows 9.75 either way, while 4 still
    /// allows 2, so 2 to 6.
    /// </summary>
    const float Share = .25f;
    const int Days = 2;

    /// <summary>
    /// The conditions are delegates, so they read the save when Note runs, not when the table is
    /// built. What is also the key in Diary.Reached and must stay unique, or the second entry of
    /// that name would be skipped once the first is reached.
    /// </summary>
    public static readonly Milestones[] All =
    [
        new("map 1 won", 1, 1, () => IsMapWon(1)),
        new("map 2 won", 2, 1, () => IsMapWon(2)),
        new("a hero at level 6", 2, 1, () => BestLevel >= 6),
        new("map 3 won", 4, 1, () => IsMapWon(3)),
        new("map 4 won", 13, 3, () => IsMapWon(4)),
        new("map 5 won", 14, 4, () => IsMapWon(5)),
        new("difficulty 1 won", 14, 4, () => IsDifficultyWon(1)),
        new("difficulty 3 won", 26, 6, () => IsDifficultyWon(3)),
        new("difficulty 4 won", 29, 9, () => IsDifficultyWon(4)),
        new("difficulty 6 won", 39, 17, () => IsDifficultyWon(6)),
        new("difficulty 9 won", 62, 23, () => IsDifficultyWon(9)),
        new("dungeon tier 3 won", 34, 16, () => DungeonModeDataAPI.IsTierCleared(3)),
        new("dungeon tier 6 won", 47, 22, () => DungeonModeDataAPI.IsTierCleared(6)),
        new("dungeon tier 8 won", 0, 65, () => DungeonModeDataAPI.IsTierCleared(8)),
        new("10th hero", 6, 2, () => Roster.Heroes.Count >= 10),
        new("20th hero", 15, 5, () => Roster.Heroes.Count >= 20),
        new("30th hero", 34, 16, () => Roster.Heroes.Count >= 30),
        new("first Legendary", 11, 3, () => Roster.Heroes.Exists(hero => Roster.TierOf(hero.id) == CharacterTier.Legendary)),
        new("all 16 classes", 14, 7, () => AreClassesAt(1)),
        new("all 16 at level 3", 58, 36, () => AreClassesAt(3)),
        new("a hero at level 11", 10, 4, () => BestLevel >= 11),
        new("a hero at level 16", 23, 9, () => BestLevel >= 16),
        new("a hero at level 21", 33, 16, () => BestLevel >= 21),
        new("first hero at the top level", 47, 23, () => Roster.Heroes.Exists(hero => DataInventoryAPI.IsHeroReachMaxLevel(hero.id).IsReached)),
        new("a Legendary at level 40", 0, 85, () => Roster.Heroes.Exists(hero => Roster.TierOf(hero.id) == CharacterTier.Legendary && hero.level >= 40)),
    ];

    /// <summary>What the player should have on day 90, and average gains per day.</summary>
    public static readonly (string What, int Short, int Long, Func<Diary, double> Measure)[] Sums =
    [
        ("middle hero's level", 8, 12, _ => OwnedHeroes.All.Values.Select(hero => hero.level).Order().ElementAt(OwnedHeroes.All.Count / 2)),
        ("first clears of 270", 14, 85, _ => Enumerable.Range(0, EndlessEntry.Difficulties.Count).Sum(EndlessEntry.ClearCount)),
        ("loops with nothing to win", 1, 1, diary => diary.Done.GetValueOrDefault($"runs for {Purpose.Repeat}")),
        ("pack cards", 1440, 2500, _ => DataCustomDeckAPI.GetTotalCollectionCards()),
        ("gold a day", 4600, 13_700, diary => diary.PerDay(CurrencyType.Gold)),
        ("Diamonds a day", 410, 1100, diary => diary.PerDay(CurrencyType.Diamonds)),
        ("Mileage a day", 230, 510, diary => diary.PerDay(CurrencyType.Mileage)),
        ("summons a day", 29, 39, diary => (double)diary.Done.GetValueOrDefault(Market.Summons) / diary.Day),
        ("shards a day", 235, 410, diary => (double)diary.GainOf(DataPath.SHARD_DATA) / diary.Day),
        ("books a day", 49, 86, diary => (double)diary.GainOf(DataPath.CLASS_SHARD_DATA) / diary.Day),
    ];

    /// <summary>
    /// Looks at all heroes because the list is sorted by strength, which includes the tier, so its
    /// first hero need not have the highest level. Throws if the list is empty.
    /// </summary>
    static int BestLevel => Roster.Heroes.Max(hero => hero.level);

    public static void Note(Diary diary)
    {
        // The lookup comes first, so a reached milestone is not evaluated again, even if its
        // condition would have become false since.
        foreach (var milestone in All)
            if (!diary.Reached.ContainsKey(milestone.What) && milestone.IsReached()) diary.Reach(milestone.What);
    }

    /// <summary>Whether two values differ by at most a quarter, or by two days if that is more.</summary>
    public static bool IsNear(double found, double meant, double atLeast = Days) => Math.Abs(found - meant) <= Math.Max(meant * Share, atLeast);

    static bool IsMapWon(int map) => DataAPIController.GetData<CampaignMapData>(DataPath.CAMPAIGN_MAP_DATA, map).state == MapState.Finshed;

    /// <summary>
    /// Difficulties count from 1 here but from 0 in EndlessEntry: difficulty 9 reads ClearCount(8).
    /// </summary>
    static bool IsDifficultyWon(int difficulty) => EndlessEntry.ClearCount(difficulty - 1) > 0;

    /// <summary>
    /// Different heroes may supply the classes. A class that a hero lacks counts as level 0, so
    /// level 1 only asks that someone has unlocked it.
    /// </summary>
    static bool AreClassesAt(int level) =>
        ConfigController.ConfigInitCardDeck.Records.Where(row => row.Level == 1).All(row => Roster.BestLevel(row.id) >= level);
}
