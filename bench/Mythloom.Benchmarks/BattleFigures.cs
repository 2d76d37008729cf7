using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Foundation;
using Mythloom.Game.Save;

namespace Mythloom.Benchmarks;

/// <summary>How many whole battles a second the rules manage when nobody watches: heroes 17 to 19 against the monsters of the first map.</summary>
sealed class BattleFigures : ICombatListerner
{
    const int Battles = 3000, Goal = 1000;

    readonly UnseenHand _hand = new();
    readonly CombatController _battle;
    bool _isOver;

    BattleFigures() => _battle = Stage.Root.Add(new CombatController(new() { Hand = _hand }));

    /// <summary>Answers whether the goal is reached.</summary>
    public static bool Run()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        var folder = Directory.CreateTempSubdirectory("mythloom-");
        using Headless game = new();
        Preferences.Open(folder.FullName);
        try
        {
            DataAPIController.OnInit(isInitNew: true);
            DataPath.SetupModePath("adventureData");
            // Nobody goes on with these battles after a restart, so that they need no disk.
            foreach (var node in Stage.Root.Children.Where(static node => node.Name.Contains("SaveKeeper")).ToList()) node.Destroy();
            BattleHost.Mode = new Practice();
            BattleFigures figures = new();
            figures.Fight(game, Battles);
            long bytes = GC.GetAllocatedBytesForCurrentThread();
            var start = Environment.CpuUsage.TotalTime;
            figures.Fight(game, Battles);
            double perSecond = Battles / (Environment.CpuUsage.TotalTime - start).TotalSeconds;
            Console.WriteLine($"battle: {perSecond:0} a second of one core, {(GC.GetAllocatedBytesForCurrentThread() - bytes) / Battles / 1024} KB each (goal {Goal})");
            return perSecond >= Goal;
        }
        finally
        {
            DataAPIController.DeleteData();
            Preferences.Close();
            folder.Delete(recursive: true);
        }
    }

    public void CombatOverPreprocess(IUnit winner) => _battle.CombatEnded(winner.self);

    public void CombatIsOver(bool isWin)
    {
        _isOver = true;
        if (isWin) _battle.OnWin();
        else _battle.OnStopCombat();
    }

    public void OnDefeatedCharacter(int enemyUnitID)
    {
    }

    public void OnFinishCombat()
    {
    }

    /// <summary>A run that stands before its first battle.</summary>
    public static AdventureData NewRun(int hero, int deck)
    {
        var stats = ConfigController.ConfigCharacter.GetRecordByKeySearch(hero)!.statData
            .ToDictionary(stat => stat.statType.ToKey(), stat => GameConfig.GetCharacterStat(stat, levelEnhance: 1, level: 1));
        float health = stats[StatType.MaxHP.ToKey()];
        List<CardInHandData> cards = [.. ConfigController.ConfigCampaignStartingCardDeck.GetRecordByKeySearch(deck)!.startingCard.Select(id => new CardInHandData(id))];
        return new()
        {
            currentHp = health,
            attributes = new() { soulStat = stats, initMana = GameConfig.INIT_MANA, initDraw = GameConfig.INIT_DRAW, initEarthEssence = GameConfig.INIT_EARTH_ESSENCE },
            characterInfo = new() { id = hero },
            playerInventory = new() { listDeck = cards },
            combatData = new() { dataCharacterInCombat = new() { id = hero, currentHp = health, isUsingForm = true, listCardInDeck = cards } },
        };
    }

    void Fight(Headless game, int battles)
    {
        (int Hero, int Deck)[] heroes = [(17, 101), (18, 201), (19, 304)];
        for (int i = 0; i < battles; i++)
        {
            var (hero, deck) = heroes[i % heroes.Length];
            DataAPIController.SetData(NewRun(hero, deck), DataPath.RunRoot);
            MonsterGenerator.CreateNewMonster(EnemyTier.Monster, 601 + i % 8, isHasTreasure: false, selfTurn: true);
            _isOver = false;
            _battle.GiveSeed(i);
            _battle.AssignCombatListener(this, null, null);
            _battle.InitStates(PhaseType.AwakePhase);
            _battle.InitCombatBase();
            _battle.LoadCurrentCombatPhase();
            while (!_isOver)
            {
                if (_hand.IsPlayable) PlayTurn();
                game.Step();
            }
        }
    }

    void PlayTurn()
    {
        for (int i = 0; i < _battle.playerUnit.CardNumber && !_isOver;) i = _hand.TryPlay(i) ? 0 : i + 1;
        _battle.OnPlayerEndTurn();
    }

    /// <summary>Sets no checkpoints.</summary>
    sealed class Practice : IBattleMode
    {
        public void SaveCurrentGameState()
        {
        }
    }
}
