using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Events;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Dialogue;
using Mythloom.Screens.Run;
using Mythloom.Spare;
using Mythloom.Tests.Config;

namespace Mythloom.Tests.Screens;

/// <summary>Dice in a battle of the complete game.</summary>
public sealed class BattleDiceTests : IDisposable
{
    const int RewrittenDestiny = 49;

    readonly StartedGame _game = new();
    readonly ChangedTables _tables = new();
    readonly CombatView _view;

    public BattleDiceTests()
    {
        _game.BeginAtChoice();
        _view = _game.BeginBattle();
    }

    Headless Player => _game.Stage;

    static PlayerUnit Hero => CombatController.instance.playerUnit;

    static string? Pips => InSight.Named<Label>("Pips")?.Text;

    public void Dispose()
    {
        _game.Dispose();
        _tables.Dispose();
    }

    [Fact]
    public void A_card_waits_for_its_die_which_the_player_rerolls_until_it_succeeds()
    {
        _tables.Add(ConfigController.ConfigConditionExecuter,
            new() { id = ChangedTables.NewId, type = ExecuterConditionType.CheckDice, target = TargetType.Self, rangeCondition = new(6, 6) });
        _tables.Replace(new()
        {
            id = KindCase.CardId, cardType = [CardType.Support], cardEffects = [CardEffect.CheckDice], rarity = CardRarity.Common,
            executerData = [new((int)ExecuterType.ChangeMana, TargetType.Self, new([5], ""), "", XCostPower.None, ChangedTables.NewId, 1)],
        });
        Hero.passiveManager.InitBuff(BuffBehavior.FATE_SHIFT, 9, EffectSource.General);
        Hero.AddCardById(KindCase.CardId, false, null);
        Player.Run(1.5);
        float mana = Hero.GetEnergy(CardCostType.Mana);
        NextDice(first => first < 6);
        _view.playerDeck.ExecuteCurrentCardIndex(Hero.CardNumber - 1);
        Player.Run(2);
        Player.Picture("battle-dice-failure");
        Assert.Null(_view.playerDeck.RaisedCard);
        Assert.Contains("Failure", InSight.Words());
        Assert.NotNull(InSight.Named<DialogueIconEffectTagElement>("fate_shift"));

        int rerolls = 0;
        for (; InSight.Named<Button>("Reroll") is not null; rerolls++)
        {
            Player.Tap("Reroll");
            Player.Run(2);
        }
        Player.Picture("battle-dice-success");
        Assert.Contains("Success", InSight.Words());
        Assert.Equal(("6", mana, 9 - rerolls), (Pips, Hero.GetEnergy(CardCostType.Mana), Hero.GetStackBuff(BuffBehavior.FATE_SHIFT_KEY)));
        Player.Tap("Confirm");
        Player.Run(2);
        Assert.Equal((null, mana + 5), (Pips, Hero.GetEnergy(CardCostType.Mana)));
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void Only_the_die_that_shows_one_falls_again_and_a_second_roll_waits_for_the_first()
    {
        Hero.passiveManager.InitBuff(RewrittenDestiny, 1, EffectSource.General);
        NextDice(die => die == 5, die => die == 1, die => die == 3);
        var pair = Hero.RollA2D6Dice();
        var replay = RollDiceProvider.RollSingle(RollDiceResult.None, [2]);
        Player.RunUntil(() => Pips == "6");
        Player.Run(.6);
        Player.Picture("battle-dice-effect");
        Assert.Equal([5, 1], Faces());
        Player.RunUntil(() => Pips is null);
        for (; Pips is null; Player.Step(1)) Assert.Equal(5, Faces()[0]);
        Player.Run(.5);
        Assert.Equal(("8", false), (Pips, pair.IsCompleted));
        Player.Tap("Confirm");
        Player.Run(2);
        Assert.Equal(("2", true, false), (Pips, pair.IsCompleted, replay.IsCompleted));
        Player.Tap("Dialogue");
        Player.Run(.5);
        Assert.True(replay.IsCompleted);
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void The_older_containers_show_the_stored_dice_and_report_once()
    {
        int reports = 0;
        DialogueEventBroadcaster.FinishRollingDice += () => reports++;
        DataAPIController.SetData(new Int2(2, 6), DataPath.DOUBLE_DICE_VALUE_STAGE_EVENT_DATA_PLAYER);
        StoredDiceDialogueUIContainer[] containers = [new DoubleDiceDialogueUIContainer(), new GamblerDialogueUIContainer { actorID = 4 }];
        foreach (var container in containers)
        {
            _view.Add(container).OnShow();
            container.SetDialogue();
        }
        containers[1].SkipRollDice();
        Player.Run(.7);
        Assert.Equal(1, reports);
        Player.Run(2);
        containers[0].SkipRollDice();
        Player.Run(1);
        Assert.Equal([2, 6, 4], containers.SelectMany(container => container.Faces));
        Assert.Equal(2, reports);
    }

    static int[] Faces() => [.. RunScene.Current!.Dialogue.Children.OfType<CustomDiceDialogueUIContainer>().Single().Faces];

    /// <summary>Advances the battle's random source until the next dice pass these tests.</summary>
    static void NextDice(params Func<int, bool>[] tests)
    {
        var random = CombatController.instance.combatRNG;
        ulong state;
        do state = random.State;
        while (!tests.All(test => test(random.Next(1, 7))));
        random.State = state;
    }
}
