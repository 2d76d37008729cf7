using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;

namespace Mythloom.Benchmarks;

/// <summary>Whether a battle stutters on the screen: three turns of moving cards and attacks, with a full hand and twenty effects.</summary>
sealed class SeenBattleFigures : ICombatListerner
{
    const int Turns = 3, FullHand = 12, EffectsEach = 10;

    readonly Pulse _pulse = new();
    CombatView _view = null!;
    CombatController _battle = null!;

    /// <summary>Describes what is on the screen when the turns begin.</summary>
    string _crowd = "";

    public static void Run()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        using GameWindow game = new();
        SeenBattleFigures figures = new();
        game.Play(() =>
        {
            // As at the start of the game.
            Sounds.Prepare();
            DataAPIController.OnInit(isInitNew: true);
            DataPath.SetupModePath("adventureData");
            figures.Begin();
            game.Await(figures.Play());
            figures._pulse.Print($"in {Turns} turns of a battle with {figures._crowd}");
        });
    }

    public void CombatOverPreprocess(IUnit winner) => _battle.CombatEnded(winner.self);

    public void CombatIsOver(bool isWin) { }

    public void OnDefeatedCharacter(int enemyUnitID) { }

    public void OnFinishCombat() { }

    void Begin()
    {
        var run = BattleFigures.NewRun(17, 101);
        // The battle's record uses this list too. Twice the starting deck is enough to fill the hand.
        run.playerInventory.listDeck.AddRange(run.playerInventory.listDeck.ConvertAll(card => card.Clone()));
        DataAPIController.SetData(run, DataPath.RunRoot);
        MonsterGenerator.CreateNewMonster(EnemyTier.Monster, 603, isHasTreasure: false, selfTurn: true);
        var stage = Layers.Canvas(LayerOrder.Stage).Add(new BattleStage { Scenery = "coast_noon" });
        _view = Layers.Canvas(LayerOrder.RunViews).Add(new CombatView(stage));
        Stage.Root.Add(_pulse);
        _battle = Stage.Root.Add(_view.CreateController());
        _battle.GiveSeed(5);
        _battle.AssignCombatListener(this, null, null);
        _battle.InitStates(PhaseType.AwakePhase);
        _battle.InitCombatBase();
        _battle.LoadCurrentCombatPhase();
    }

    async Task Play()
    {
        await Wait.Until(() => _view.StartingHand.IsAsking);
        // Waits until the first frames were drawn.
        await Wait.RealSeconds(2);
        _pulse.IsOn = true;
        _view.StartingHand.OnKeep();
        await Wait.Until(() => _view.playerDeck is { IsPlayable: true, isExecuting: false });
        _battle.playerUnit.AddJob("", Crowd);
        _battle.BlockJob(null);
        await Wait.Seconds(3);
        _crowd = $"{_view.playerDeck.listCard.Count} cards and {_view.PlayerPanel.Effects.Icons.Count + _view.EnemyPanel.Effects.Icons.Count} effects";
        for (int turn = 0; turn < Turns; turn++)
        {
            do await Wait.Until(() => _view.playerDeck is { IsPlayable: true, isExecuting: false });
            while (PlayFirst());
            await Wait.Seconds(.5);
            _battle.OnPlayerEndTurn();
        }
        _pulse.IsOn = false;
    }

    /// <summary>Fills the hand, and gives both sides harmless buffs.</summary>
    void Crowd()
    {
        var hero = _battle.playerUnit;
        hero.OnDraw(FullHand - hero.CardNumber, null);
        var helpful = ConfigController.ConfigBuffData.Records.Where(buff => buff is { isShowIcon: true, effectSide: EffectSide.Positive });
        foreach (var buff in helpful.Take(EffectsEach))
        {
            hero.passiveManager.InitBuff(buff.id, 1, EffectSource.General);
            _battle.enemyUnit.passiveManager.InitBuff(buff.id, 1, EffectSource.General);
        }
    }

    bool PlayFirst()
    {
        var hand = _view.playerDeck;
        int index = hand.listCard.FindIndex(card => HandRules.IsHasEnoughMana(card.cardData) && HandRules.IsAllowToPlay(_battle.playerUnit, card.cardData));
        return index >= 0 && hand.ExecuteCurrentCardIndex(index);
    }
}
