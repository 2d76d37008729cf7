using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Screens;

public class AnnouncementTests
{
    /// <summary>The benchmark "announced" fights more of these battles.</summary>
    [Fact]
    public void What_a_battle_announces_comes_true_and_only_changes_with_a_reason()
    {
        var (tally, faults) = AnnouncedBattles.Fight(battles: 24);
        if (faults.Count > 0) Assert.Fail(string.Join('\n', faults));
        Assert.InRange(tally.Turns, 60, int.MaxValue);
        Assert.InRange(tally.Open, 0, (tally.Cards + tally.Turns) / 3);
    }

    /// <summary>The enemy only halves the first of two hits: one for the played card, the other for the drawn one.</summary>
    [Fact]
    public void A_card_that_the_player_picks_is_drawn_after_everything_else()
    {
        const int threeFates = 4058, hornedGuard = 20110, wellRead = 700142, dread = 7, drawnBefore = 5;
        using SeenBattle battle = new();
        var (hero, monster) = (battle.Arena.Hero, battle.Arena.Monster);
        battle.Arena.Begin(deck: [.. Enumerable.Repeat(new Int2(threeFates, 0), 20)]);
        foreach (int passive in new[] { hornedGuard, wellRead }) hero.passiveManager.InitPassive(hero, passive, 1, EffectSource.General);
        hero.OnDraw(drawnBefore, null);
        monster.passiveManager.InitBuff(dread, 1, EffectSource.General);
        battle.Battle.BlockJob(null);
        battle.Arena.WaitForPlayer();
        float health = monster.unitHealthManager.CurrentHP, foretold = 0;
        PredictionManager.instance.Simulation(hero.GetHand()![0], 0, card => foretold = card.damageToEnemy, TargetType.Self);
        Assert.True(battle.PlayFirst());
        battle.Arena.WaitForPlayer();
        SeenBattle.Answer(battle.View.playerDeck, battle.Player);
        battle.Arena.WaitForPlayer();
        Assert.Equal(health - monster.unitHealthManager.CurrentHP, foretold, .001f);
    }

    [Fact]
    public void A_head_that_sleeps_through_the_turn_has_its_card_crossed_out()
    {
        const int cerberus = 771, attack = 1;
        using SeenBattle battle = new();
        battle.Arena.Begin(cerberus, deck: [.. Enumerable.Repeat(new Int2(attack, 0), 10)]);
        // In the first turn, only one of them bites.
        battle.Arena.EndTurn();
        Assert.Equal([false, false, false], Crossed());
        // Two attacks put the first head to sleep.
        for (int i = 0; i < 2; i++)
        {
            Assert.True(battle.PlayFirst());
            battle.Arena.WaitForPlayer();
        }
        Assert.Equal([true, false, false], Crossed());

        IEnumerable<bool> Crossed()
        {
            battle.Player.Run(1.5);
            return battle.View.EnemyPanel.actionContainer.Elements.Select(card => InSight.Named<Node>("Crossed out", card) is not null);
        }
    }

    /// <summary>Each shape has its own Health.</summary>
    [Fact]
    public void A_boss_with_several_shapes_says_which_one_this_is()
    {
        using SeenBattle battle = new();
        battle.Arena.Begin();
        var panel = battle.View.EnemyPanel;
        Assert.DoesNotContain("1/1", InSight.Words(panel));
        DataAPIController.SetData(new List<int> { 772, 773, 775 }, DataPath.ENEMY_PHASES);
        DataAPIController.SetData(1, DataPath.CURRENT_ENEMY_PHASE_INDEX);
        panel.Init(battle.Arena.Monster);
        Assert.Contains("2/3", InSight.Words(panel));
    }
}
