namespace Mythloom.Tests.Combat;

public class WholeBattleTests
{
    [Fact]
    public void A_hero_fights_a_harpy_to_the_end_and_the_same_seed_gives_the_same_battle()
    {
        using Arena arena = new();
        var first = Enumerable.Range(1, 5).Select(seed => (arena.Fight(601, seed), arena.Battle.CurrentTurn, arena.Hero.unitHealthManager.CurrentHP)).ToList();
        var again = Enumerable.Range(1, 5).Select(seed => (arena.Fight(601, seed), arena.Battle.CurrentTurn, arena.Hero.unitHealthManager.CurrentHP)).ToList();
        Assert.Empty(arena.Errors);
        Assert.Equal(first, again);
    }
}
