using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Debugging;
using Mythloom.Game.Events;
using Mythloom.Game.Maps;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Modes;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Balance;

/// <summary>
/// The simulated player's results in attempts at a dungeon tier, with a hero of the recommended strength. The same seed gives the same figures.
/// </summary>
public sealed class DungeonSurvey
{
    const int FirstEpicTier = 7;

    /// <summary>For each tier: the hero's level as it is stored, and how many starting cards are replaced by cards of each rarity.</summary>
    static readonly (int Level, int Rares, int Epics, int Legendaries)[] Advised =
        [(16, 0, 0, 0), (19, 0, 0, 0), (22, 3, 0, 0), (25, 4, 0, 0), (28, 4, 2, 0), (30, 4, 3, 0), (30, 4, 3, 1), (35, 4, 3, 1)];

    static readonly int[] EpicHeroes = [25, 31, 28], SubClasses = [101, 201, 304, 401, 402];

    /// <summary>Attempts won and made, by map.</summary>
    public SortedDictionary<int, (int Won, int Made)> Maps { get; } = [];

    /// <summary>Fights and the share of the hero's Health lost in them, by character.</summary>
    public SortedDictionary<int, (int Fights, float Lost)> Monsters { get; } = [];

    /// <summary>In percent of the attempts.</summary>
    public float Won => 100f * Maps.Values.Sum(map => map.Won) / Maps.Values.Sum(map => map.Made);

    /// <summary>Alternates between heroes and maps.</summary>
    public static DungeonSurvey Of(int tier, int attempts, int seed = 1)
    {
        DungeonSurvey survey = new();
        int[] heroes = tier >= FirstEpicTier ? EpicHeroes : BalanceGoal.Heroes;
        try
        {
            for (int run = 0; run < attempts; run++) survey.Play(tier, heroes[run % heroes.Length], run / heroes.Length, seed * 1000 + run);
        }
        finally
        {
            DialogueUIController.instance = IDialogueUI.Unseen;
        }
        return survey;
    }

    void Play(int tier, int hero, int round, int seed)
    {
        SensibleMind mind = new();
        DungeonItinerary way = new() { Equip = run => Improve(run, tier) };
        using Traveller player = new() { Mind = mind, Shopping = mind.Shop, Itinerary = way };
        DialogueUIController.instance = new SensibleMind.Talk();
        Chance.Restart(seed);
        SavedGame.StopWriting();
        var maps = ConfigController.DungeonConfig.Map.Records;
        int map = maps[round % maps.Count].mapId;
        way.Seed = DungeonItinerary.SeedOf(map, tier, from: seed * 100);
        Train(hero, Advised[tier - 1].Level);
        player.Begin(tier, hero, health: null);
        CombatController.instance.GiveSeed(seed);
        while (player.Result is null)
        {
            if (Traveller.IsFighting) Fight(player);
            else player.Step();
        }
        if (player.Errors.FirstOrDefault() is { } error) throw new InvalidOperationException($"Tier {tier}, hero {hero}, seed {seed}: {error}");
        var (won, made) = Maps.GetValueOrDefault(map);
        Maps[map] = (won + (player.Result.Value.IsWon ? 1 : 0), made + 1);
    }

    /// <summary>Three classes, the hero's own at its top level.</summary>
    static void Train(int id, int level)
    {
        const int topLevel = 3;
        if (!BalanceGoal.Heroes.Contains(id)) DebugController.AddCharacter(id);
        var hero = DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, id);
        int root = hero.MainClass;
        hero.level = level;
        hero.currentEquipedClass = [root * 10 + topLevel, .. SubClasses.Where(other => other != root).Take(2)];
        hero.currentClassLevelID[StringUtility.ToKey(root)] = hero.currentEquipedClass[0];
        hero.listUnlockedClasses.AddRange(hero.currentEquipedClass);
        DataAPIController.SetData(hero, DataPath.UNLOCKED_CHARACTERS, id);
    }

    /// <summary>Simulates a deck built by the player: better cards of the main class replace copies of its most frequent ones.</summary>
    static void Improve(AdventureData run, int tier)
    {
        var (_, rares, epics, legendaries) = Advised[tier - 1];
        var pool = ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(run.currentAdventClass[0])!.initCardPool
            .Select(card => ConfigController.ConfigCardData.GetRecordByKeySearch(card)!).ToList();
        var deck = run.playerInventory.listDeck;
        foreach (var (rarity, count) in new[] { (CardRarity.Rare, rares), (CardRarity.Epic, epics), (CardRarity.Legendary, legendaries) })
        {
            foreach (var card in DungeonGenerator.PickAtRandom(pool.Where(card => card.rarity == rarity), count, new(Chance.Range(0, int.MaxValue))))
            {
                var most = deck.CountBy(held => held.id).MaxBy(stack => stack.Value);
                if (most.Value > 1) deck.RemoveAt(deck.FindIndex(held => held.id == most.Key));
                deck.Add(new(card.id));
            }
        }
    }

    void Fight(Traveller player)
    {
        var battle = CombatController.instance;
        var (monster, health) = (battle.enemyUnit.ID, battle.playerUnit.unitHealthManager);
        float before = health.CurrentHP, most = DataAPIController.GetData<float>(DataPath.CHARACTER_SOUL_STAT, StatType.MaxHP);
        while (Traveller.IsFighting && battle.playerUnit.unitHealthManager == health) player.Step();
        var (fights, lost) = Monsters.GetValueOrDefault(monster);
        Monsters[monster] = (fights + 1, lost + (before - Math.Max(health.CurrentHP, 0)) / most);
    }
}
