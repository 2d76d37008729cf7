namespace Mythloom.Tests.Balance;

/// <summary>
/// What each hero should win in a mode, in percent of the runs. The same row of the table holds in all modes, so a hero is judged by all of them at once.
/// </summary>
/// <param name="Groups">Places that are judged together: difficulties, tiers or maps.</param>
/// <param name="Won">The share that a hero wins at a place in so many runs, or null if the place isn't meant for the hero. Each round has other seeds.</param>
public sealed record ModeGoal(string Name, int[][] Groups, (int Least, int Most) Whole, (int Least, int Most) InGroup, ModeGoal.Share Won)
{
    public delegate float? Share(int place, int hero, int runs, int round);

    public static readonly ModeGoal Dungeons =
        new("dungeons", [[1, 2], [3, 4], [5, 6], [7, 8]], (50, 90), (40, 95), static (tier, hero, runs, round) => InDungeon(tier, hero, runs, round));

    public static readonly ModeGoal DungeonsByFirstCard = new("dungeons by the first card", [[2, 4], [6, 8]], (0, 15), (0, 15),
        static (tier, hero, runs, round) => InDungeon(tier, hero, runs, round, static () => new FirstCardMind()));

    public static readonly ModeGoal[] All =
    [
        new("loops", [[1, 2, 3], [4, 5, 6], [7, 8, 9]], (55, 88), (50, 92),
            static (difficulty, hero, runs, round) => Survey.OfEndless(difficulty, hero, runs, SeedOf(difficulty, hero, round)).Won),
        Dungeons,
        DungeonsByFirstCard,
        new("last maps", [[4], [5]], (60, 92), (60, 92), static (map, hero, runs, round) => HeroGoal.OnMap(map, hero, runs, seed: round).Won),
    ];

    static float? InDungeon(int tier, int hero, int runs, int round, Func<SensibleMind>? mind = null) =>
        DungeonSurvey.IsFor(hero, tier) ? DungeonSurvey.Of(tier, runs, SeedOf(tier, hero, round), [hero], mind).Won : null;

    /// <summary>The seed also makes the island or dungeon, and a few easy ones would make all heroes look strong.</summary>
    static int SeedOf(int place, int hero, int round) => (round - 1) * 5000 + hero * 10 + place;
}
