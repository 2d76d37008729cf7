using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Debugging;
using Mythloom.Game.Events;
using Mythloom.Tests.Modes;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Balance;

/// <summary>
/// The simulated player's results in attempts at a dungeon tier, with a hero of the recommended strength. The same seed gives the same figures.
/// </summary>
public sealed class DungeonSurvey
{
    /// <summary>
    /// For each tier, the level of a Rare hero as it is stored. The last two are above the top level of Rare heroes, who leave them to others.
    /// </summary>
    public static int[] Advised =>
        [.. ConfigController.DungeonConfig.Tier.Records.Select(static tier => tier.recommendedEnhance[(int)CharacterTier.Rare - 1] + 1)];

    /// <summary>An Epic hero is as strong as a Rare one with this many more levels, a Legendary one with twice as many.</summary>
    public const int LevelsPerTier = 3;

    const int TopClassLevel = 3;

    /// <summary>Attempts won and made, by map.</summary>
    public SortedDictionary<int, (int Won, int Made)> Maps { get; } = [];

    /// <summary>Attempts won and made, by hero.</summary>
    public SortedDictionary<int, (int Won, int Made)> Heroes { get; } = [];

    /// <summary>Attempts won and made, by the row of the sample deck.</summary>
    public SortedDictionary<int, (int Won, int Made)> Decks { get; } = [];

    /// <summary>The fights of each attempt.</summary>
    public List<List<Fight>> Fights { get; } = [];

    /// <summary>In percent of the attempts.</summary>
    public float Won => 100f * Maps.Values.Sum(map => map.Won) / Maps.Values.Sum(map => map.Made);

    /// <summary>
    /// Alternates between all heroes who can reach the recommended level, between the sample decks of their own classes, without beads, and between maps.
    /// </summary>
    /// <param name="heroes">Instead of all of them.</param>
    /// <param name="mind">Creates the player of each attempt, instead of a <see cref="ThoroughMind"/>.</param>
    /// <param name="mainClass">Instead of each hero's own.</param>
    public static DungeonSurvey Of(int tier, int attempts, int seed = 1, int[]? heroes = null, Func<SensibleMind>? mind = null, int mainClass = 0)
    {
        SavedGame.LoadTables();
        DungeonSurvey survey = new();
        heroes ??= [.. ConfigController.ConfigCharacter.PlayableCharacter().Where(hero => IsFor(hero, tier))];
        mind ??= static () => new ThoroughMind();
        try
        {
            for (int run = 0; run < attempts; run++) survey.Play(tier, heroes[run % heroes.Length], mainClass, run / heroes.Length, seed * 1000 + run, mind());
        }
        finally
        {
            DialogueUIController.instance = IDialogueUI.Unseen;
        }
        return survey;
    }

    /// <summary>Whether the hero can reach the recommended level.</summary>
    public static bool IsFor(int hero, int tier) => LevelFor(tier, hero) <= TopLevelOf(hero);

    /// <summary>As it is stored.</summary>
    static int LevelFor(int tier, int hero) => Advised[tier - 1] - (TierOf(hero) - CharacterTier.Rare) * LevelsPerTier;

    static int TopLevelOf(int hero) => GameConfig.instance.GetMaxEnhanceLevel((int)TierOf(hero));

    static CharacterTier TierOf(int hero) => ConfigController.ConfigCharacter.GetRecordByKeySearch(hero)!.tier;

    void Play(int tier, int hero, int mainClass, int round, int seed, SensibleMind mind)
    {
        DungeonItinerary way = new();
        using Traveller player = new() { Mind = mind, Shopping = mind.Shop, Itinerary = way };
        DialogueUIController.instance = new SensibleMind.Talk();
        Chance.Restart(seed);
        SavedGame.StopWriting();
        var maps = ConfigController.DungeonConfig.Map.Records;
        int map = maps[round % maps.Count].mapId;
        if (!BalanceGoal.Heroes.Contains(hero)) DebugController.AddCharacter(hero);
        EndlessGoal.Raise(hero, LevelFor(tier, hero), TopClassLevel, mainClass);
        int deck = EndlessGoal.GiveDeck(hero, choice: round, hasBeads: false);
        way.Seed = DungeonItinerary.SeedOf(map, tier, from: seed * 100, hero);
        player.Begin(tier, hero, health: null);
        CombatController.instance.GiveSeed(seed);
        List<Fight> fights = [];
        Fights.Add(fights);
        while (player.Result is null)
        {
            if (Traveller.IsFighting) fights.Add(Fight.Play(player));
            else player.Step();
        }
        if (player.Errors.FirstOrDefault() is { } error) throw new InvalidOperationException($"Tier {tier}, hero {hero}, seed {seed}: {error}");
        Count(Maps, map);
        Count(Heroes, hero);
        Count(Decks, deck);

        void Count(SortedDictionary<int, (int Won, int Made)> tally, int key)
        {
            var (won, made) = tally.GetValueOrDefault(key);
            tally[key] = (won + (player.Result.Value.IsWon ? 1 : 0), made + 1);
        }
    }
}
