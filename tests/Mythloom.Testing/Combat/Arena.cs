using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Combat;

/// <summary>
/// Runs battles of the real game, with its tables and save but without a screen: a hero with a class against a monster. The same seed gives the same
/// battle.
/// </summary>
public sealed class Arena : ICombatListerner, IDisposable
{
    /// <summary>Colourless cards above this number consume or draw others at random; <c>MixedBattles</c> plays those.</summary>
    const int LastPlainColourless = 12;

    readonly int _hero, _mainClass;
    readonly SavedGame _game = new();
    CombatController _battle;
    readonly UnseenHand _hand = new();
    readonly Func<(BattleShown Shown, Func<bool> MayPlay)> _watch;
    Func<bool> _mayPlay;

    /// <param name="watched">Creates the display of the battle, and a function that tells whether it lets the player act.</param>
    /// <param name="isPaced">Whether actions take as long as on the screen.</param>
    /// <param name="isSaved">Whether checkpoints are written to disk, which takes longer than the battle.</param>
    public Arena(int hero = 17, int mainClass = 101, Func<(BattleShown Shown, Func<bool> MayPlay)>? watched = null, bool isPaced = false, bool isSaved = true)
    {
        if (!isSaved) SavedGame.StopWriting();
        (_hero, _mainClass) = (hero, mainClass);
        DataPath.SetupModePath("adventureData");
        _watch = watched ?? (() => (new() { Hand = _hand, IsPaced = isPaced }, () => _hand.IsPlayable));
        (_battle, _mayPlay) = Open();
    }

    public Headless Player => _game.Stage;

    public CombatController Battle => _battle;

    public PlayerUnit Hero => _battle.playerUnit;

    public EnemyUnit Monster => _battle.enemyUnit;

    /// <summary>Creates the state of the run at the start of each battle. With it, monsters give rewards.</summary>
    public Action? MakeWorld { get; init; }

    /// <summary>The hero's skills in the next battle.</summary>
    public int[] Skills { get; set; } = [];

    /// <summary>Replaces stats of the hero at level 1, so that a test can name amounts whatever becomes of the hero.</summary>
    public Dictionary<StatType, float> Stats { get; init; } = [];

    /// <summary>The hero's Health at the start of the next battle, null for all of it.</summary>
    public int? StartingHealth { get; init; }

    /// <summary>The monsters that follow the next one in the same battle, as the shapes of a boss.</summary>
    public Queue<int> Shapes { get; } = [];

    /// <summary>The gem of each card in the next deck, 0 for none. Cards beyond the end of the list have none.</summary>
    public IReadOnlyList<int> Gems { get; set; } = [];

    /// <summary>Null during the battle.</summary>
    public bool? IsWon { get; private set; }

    /// <summary>How often the end of the last battle was reported.</summary>
    public int Ends { get; private set; }

    /// <summary>The errors logged since the game was started.</summary>
    public IEnumerable<string> Errors => _game.Stage.Lines.Where(line => line.Level >= LogLevel.Error).Select(line => line.ToString());

    /// <summary>The starting deck of a class with a dozen random cards added: its own, colourless ones and curses.</summary>
    public static List<Int2> MixedDeck(int mainClass, int seed, bool isCursed = true)
    {
        SeededRandom chance = new(seed);
        var pool = ConfigController.ConfigCardData.Records
            .Where(card => card.classId == mainClass || card.id.x <= LastPlainColourless || isCursed && card.cardType.Contains(CardType.Cursed)).ToList();
        var start = ConfigController.ConfigCampaignStartingCardDeck.GetRecordByKeySearch(mainClass)!.startingCard;
        return [.. start, .. Enumerable.Range(0, 12).Select(_ => pool[chance.Next(pool.Count)].id)];
    }

    /// <summary>Restarts all shared random sources, so that the results don't depend on earlier battles.</summary>
    public static void RestartChance(int seed) => Chance.Restart(seed);

    /// <summary>Starts a battle and runs it until the player can act.</summary>
    public void Begin(int monster = 601, int seed = 1, List<Int2>? deck = null, int form = -1, bool isSurprised = false)
    {
        IsWon = null;
        Ends = 0;
        DataAPIController.SetData(Run(deck, form), DataPath.RunRoot);
        // Replaces a run that an earlier test may have left.
        BattleHost.Run = new PlainRun();
        MakeWorld?.Invoke();
        MonsterGenerator.CreateNewMonster(EnemyTier.Monster, monster, isHasTreasure: MakeWorld is not null, selfTurn: !isSurprised);
        Enter(seed);
    }

    /// <summary>Simulates a crash in the middle of the battle and resumes it from the save.</summary>
    public void Restart(int seed = 1)
    {
        DataAPIController.SaveIntoDeviceIfDirty();
        _battle.Destroy();
        DataAPIController.SwitchToMainData(false);
        _game.Crash();
        (_battle, _mayPlay) = Open();
        IsWon = null;
        Enter(seed);
    }

    /// <summary>Fights a whole battle with <see cref="SimplePlayer"/>. Returns whether it was won.</summary>
    public bool Fight(int monster = 601, int seed = 1)
    {
        Begin(monster, seed);
        return this.Finish();
    }

    /// <summary>Applies a row of the class passives, as the start of a run's battle would.</summary>
    public void GiveClassPassive(int id) => Give(ConfigController.ConfigPassiveClass.GetRecordByKeySearch(id)!.effects);

    /// <summary>Applies effects to the hero, as those of a blessing or a relic.</summary>
    public void Give(IEnumerable<PassiveActiveEffectData> effects)
    {
        foreach (var effect in effects)
            if (IsWon is null) Hero.OnActiveEffect(effect, default, EffectSource.General, 1);
        _battle.BlockJob(null);
        WaitForPlayer();
    }

    /// <summary>Plays one card of the hand. Returns whether that was possible.</summary>
    public bool Play(int index)
    {
        if (!_hand.TryPlay(index)) return false;
        WaitForPlayer();
        return true;
    }

    /// <summary>Ends the turn and runs the monster's turn until the player can act again.</summary>
    public void EndTurn()
    {
        if (IsWon is not null) return;
        _battle.OnPlayerEndTurn();
        WaitForPlayer();
    }

    public void Dispose()
    {
        _battle.Destroy();
        _game.Dispose();
    }

    void ICombatListerner.CombatOverPreprocess(IUnit winner)
    {
        if (winner.self == TargetType.Enemy || !Shapes.TryDequeue(out int shape))
        {
            _battle.CombatEnded(winner.self);
            return;
        }
        _battle.PrepareNewEnemyPhase(MonsterGenerator.CreateMonsterData(shape, EnemyTier.Boss, 1, selfTurn: true));
        _battle.OnSwapEnemyPhase();
    }

    void ICombatListerner.CombatIsOver(bool isWin)
    {
        IsWon = isWin;
        Ends++;
        if (isWin) _battle.OnWin();
        else DataAPIController.SwitchToMainData(false);
    }

    void ICombatListerner.OnDefeatedCharacter(int enemyUnitID) { }

    void ICombatListerner.OnFinishCombat() { }

    public void WaitForPlayer()
    {
        try
        {
            // On the screen, a new shape of a boss needs some seconds to come and to take its turn.
            _game.Stage.RunUntil(() => IsWon is not null || _mayPlay() && !UnitFeedbackJobManager.instance.IsExecuting, atMost: 30);
        }
        catch (TimeoutException error)
        {
            throw new TimeoutException($"The battle stands still. {string.Join('\n', Errors)}", error);
        }
    }

    (CombatController Battle, Func<bool> MayPlay) Open()
    {
        var (shown, mayPlay) = _watch();
        return (Stage.Root.Add(new CombatController(shown)), mayPlay);
    }

    void Enter(int seed)
    {
        _battle.GiveSeed(seed);
        _battle.AssignCombatListener(this, null, null);
        _battle.InitStates(DataAPIController.GetData<PhaseType>(DataPath.CURRENT_COMBAT_PHASE));
        _battle.InitCombatBase();
        _battle.LoadCurrentCombatPhase();
        WaitForPlayer();
    }

    List<int> GemsOf(int place) => place < Gems.Count && Gems[place] > 0 ? [Gems[place]] : [];

    AdventureData Run(List<Int2>? deck, int form)
    {
        var hero = ConfigController.ConfigCharacter.GetRecordByKeySearch(_hero)!;
        var stats = hero.statData.ToDictionary(stat => stat.statType.ToKey(), stat => GameConfig.GetCharacterStat(stat, levelEnhance: 1, level: 1));
        foreach (var (stat, value) in Stats) stats[stat.ToKey()] = value;
        float health = StartingHealth ?? stats[StatType.MaxHP.ToKey()];
        deck ??= ConfigController.ConfigCampaignStartingCardDeck.GetRecordByKeySearch(_mainClass)!.startingCard;
        List<CardInHandData> cards = [.. deck.Select((id, place) => new CardInHandData(id) { isOriginal = true, gems = GemsOf(place) })];
        return new()
        {
            stage = 1,
            form = form,
            currentHp = health,
            currentAdventClass = [_mainClass],
            attributes = new()
            {
                soulStat = stats, initMana = GameConfig.INIT_MANA, initDraw = GameConfig.INIT_DRAW, initEarthEssence = GameConfig.INIT_EARTH_ESSENCE,
            },
            damageResistance = new() { [DamageElemental.Water] = 0, [DamageElemental.Fire] = 0, [DamageElemental.Nature] = 0, [DamageElemental.Earth] = 0 },
            playerInventory = new() { listDeck = cards },
            characterInfo = new() { id = _hero },
            combatData = new()
            {
                dataCharacterInCombat = new()
                {
                    id = _hero,
                    currentHp = health,
                    isUsingForm = true,
                    listCardInDeck = [.. cards.Select(card => card.Clone())],
                    classData = [.. Enumerable.Range(0, 4).Select(slot => slot < Skills.Length ? new ClassData(Skills[slot]) : ClassData.NotAvailable)],
                },
            },
        };
    }

    /// <summary>For tests that fight every monster in several rounds. The variants for dungeons, three per monster, are only in the first two rounds.</summary>
    public static IEnumerable<ConfigMonsterDataRecord> MonstersOfRound(int round) =>
        ConfigController.ConfigMonsterData.Records.Where(monster => round <= 2 || monster.id / 100 != monster.idCharacter);
}
