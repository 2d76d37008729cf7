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
