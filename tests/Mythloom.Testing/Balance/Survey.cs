using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Debugging;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Tests.Modes;
using Mythloom.Tests.Months;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Balance;

/// <summary>The simulated player's results on a map with a hero of a level, from whole runs of the real game. The same seed gives the same figures.</summary>
public sealed class Survey
{
    /// <summary>From these maps on, the hero is expected to have learned skills, a second class, and the main class at level 3 instead of 2.</summary>
    const int FirstWithSkills = 2, FirstWithTwoClasses = 3, FirstWithTopLevel = 4;

    /// <summary>By this stage, a run should have brought a relic.</summary>
    public const int RelicStage = 6;

    int _runs, _wins, _reachedRelicStage, _withoutRelic;

    /// <summary>In percent of the runs.</summary>
    public float Won => 100f * _wins / _runs;

    /// <summary>In percent of the runs that got to <see cref="RelicStage"/>: those in which the hero had no relic there.</summary>
    public float WithoutRelic => 100f * _withoutRelic / Math.Max(_reachedRelicStage, 1);

    /// <summary>The fights of each run.</summary>
    public List<List<Fight>> Fights { get; } = [];

    public FightTally Against(EnemyTier tier) => new(Fights, fight => fight.Tier == tier);

    /// <summary>The stages within the loop at which endless runs were lost.</summary>
    public List<int> LostAt { get; } = [];

    /// <summary>How many runs each monster ended, the most dangerous first.</summary>
    public string Winners => string.Join(", ", Fights.Where(static run => run is [.., { IsWon: false }]).CountBy(static run => run[^1].Monster)
        .OrderByDescending(static monster => monster.Value).Select(static monster => $"{monster.Key}: {monster.Value}"));

    /// <param name="level">As it is stored; the player sees one less.</param>
    /// <param name="mainClass">0 for the hero's own.</param>
    public static Survey Of(int map, int hero, int level, int runs, int seed = 1, int mainClass = 0, PlayStyle style = PlayStyle.Plain) =>
        Of(map, hero, level, runs, () => MindOf(style), seed, mainClass);

    /// <param name="mind">Creates the player of each run.</param>
    public static Survey Of(int map, int hero, int level, int runs, Func<SensibleMind> mind, int seed = 1, int mainClass = 0) =>
        Of(runs, (survey, run) => survey.Play(new(), map, hero, seed * runs + run, mind(), () => Prepare(map, hero, level, mainClass)));

    /// <summary>Whole loops with a hero as strong as in <see cref="EndlessGoal"/>, with skills and gems.</summary>
    /// <param name="byGate">Whether the player takes the secret gate to the final boss as soon as it is offered.</param>
    public static Survey OfEndless(int difficulty, int hero, int runs, int seed = 1, bool byGate = false) => Of(runs, (survey, run) =>
        survey.Play(new EndlessItinerary(), difficulty, hero, seed * runs + run, new ThoroughMind { TakesSecretGate = byGate },
            () => EndlessGoal.Train(hero, difficulty, choice: run)));

    static Survey Of(int runs, Action<Survey, int> play)
    {
        Survey survey = new();
        try
        {
            for (int run = 0; run < runs; run++) play(survey, run);
        }
        finally
        {
            DialogueUIController.instance = IDialogueUI.Unseen;
        }
        return survey;
    }

    static void Prepare(int map, int hero, int level, int mainClass)
    {
        var owned = DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, hero);
        owned.level = level;
        // The console command fills every slot, including those that are locked at this level.
        owned.currentEquipedClass.AsSpan(1).Fill(-1);
        if (mainClass > 0) owned.currentEquipedClass[0] = mainClass;
        if (map >= FirstWithTwoClasses) Train(owned, classLevel: map >= FirstWithTopLevel ? 3 : 2);
        DataAPIController.SetData(owned, DataPath.UNLOCKED_CHARACTERS, hero);
        if (map >= FirstWithSkills) Skills.Learn(hero);
    }

    static SensibleMind MindOf(PlayStyle style) => style == PlayStyle.Thorough ? new ThoroughMind() : new SensibleMind { IsHasty = style == PlayStyle.Hasty };

    void Play(Itinerary itinerary, int map, int hero, int seed, SensibleMind mind, Action prepareHero)
    {
        using Traveller player = new() { Mind = mind, Shopping = mind.Shop, Itinerary = itinerary };
        DialogueUIController.instance = new SensibleMind.Talk { TakesSecretGate = mind.TakesSecretGate };
        Chance.Restart(seed);
        SavedGame.StopWriting();
        if (!BalanceGoal.Heroes.Contains(hero)) DebugController.AddCharacter(hero);
        prepareHero();
        player.Begin(map, hero, health: null);
        CombatController.instance.GiveSeed(seed);
        List<Fight> fights = [];
        Fights.Add(fights);
        bool isCounted = false;
        while (player.Result is null)
        {
            if (!isCounted && WorldInformation.instance is { CurrentStage: RelicStage } run)
            {
                isCounted = true;
                _reachedRelicStage++;
                if (run.GetAllWorldItemKey().Count == 0) _withoutRelic++;
            }
            if (Traveller.IsFighting) fights.Add(Fight.Play(player));
            else player.Step();
        }
        if (player.Errors.FirstOrDefault() is { } error) throw new InvalidOperationException($"Map {map}, hero {hero}, seed {seed}: {error}");
        _runs++;
        if (player.Result.Value.IsWon)
        {
            _wins++;
            return;
        }
        if (itinerary is EndlessItinerary) LostAt.Add(player.Result.Value.Points);
    }

    static void Train(PlayerHeroData hero, int classLevel)
    {
        const int swallow = 101, bull = 201;
        int root = hero.MainClass;
        hero.currentEquipedClass[0] = hero.currentClassLevelID[StringUtility.ToKey(root)] = root * 10 + classLevel;
        hero.currentEquipedClass[1] = root == bull ? swallow : bull;
        hero.listUnlockedClasses.AddRange(hero.currentEquipedClass[..2]);
    }
}
