using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Screens;

/// <summary>A boss who falls comes back in another shape, and what the log of the battle still had to say is never shown.</summary>
public sealed class ShapeChangeTests
{
    [Fact]
    public void What_the_hero_counts_is_right_after_each_change_of_shape()
    {
        const int everyThirdAttack = 700711, everyFourthAttack = 700781, everySecondCard = 37;
        using SeenBattle battle = new();
        var arena = battle.Arena;
        (arena.Stats[StatType.MaxHP], arena.Stats[StatType.PhysicalPower]) = (2000, 60);
        for (int shape = 601; shape <= 604; shape++) arena.Shapes.Enqueue(shape);
        arena.Begin(605);
        foreach (int passive in new[] { everyThirdAttack, everyFourthAttack })
            arena.Hero.passiveManager.InitPassive(arena.Hero, passive, 1, EffectSource.General);
        arena.Hero.passiveManager.InitBuff(everySecondCard, 1, EffectSource.General);
        arena.Battle.BlockJob(null);
        arena.WaitForPlayer();
        while (arena.Shapes.Count > 0)
        {
            int shapes = arena.Shapes.Count;
            if (battle.PlayFirst()) arena.WaitForPlayer();
            else arena.EndTurn();
            if (arena.Shapes.Count == shapes) continue;
            var icons = battle.View.PlayerPanel.Effects;
            var counts = Counts();
            foreach (var icon in icons.Icons.ToList()) icons.UpdateCooldown(icon.parent);
            Assert.Equal(Counts(), counts);

            List<string> Counts() => [.. icons.Icons.SelectMany(static icon => InSight.Words(icon.Numbers))];
        }
        Assert.Empty(arena.Errors);
    }
}
