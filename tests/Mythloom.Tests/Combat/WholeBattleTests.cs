/*
 * Plays whole battles through an Arena and compares what they leave behind. The tests cover equal
 * results for equal seeds with and without pacing, decks that stay complete against each
 * configured monster, and a left battle that resumes at the start of the player's turn. Each test
 * also requires that the arena has collected no errors.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Combat;

public class WholeBattleTests
{
    /// <summary>The machine that looks for rare faults sets a higher number.</summary>
    static readonly int Rounds = int.Parse(Environment.GetEnvironmentVariable("MYTHLOOM_BATTLES") ?? "4");

    [Fact]
    public void The_same_seed_gives_the_same_battle_whether_somebody_watches_or_not()
    {
        var unseen = Fight(isPaced: false);
        Assert.Equal(unseen, Fight(isPaced: false));
        Assert.Equal(unseen, Fight(isPaced: true));
        Assert.Equal(1, Clock.TimeScale);

        static List<(bool, int, float)> Fight(bool isPaced)
        {
            using Arena arena = new(isPaced: isPaced);
            // Seeds 1 to 5 meet monsters 601 to 605 in the same arena. A tuple is evaluated from
            // left to right, so turn and health are read after the fight.
            List<(bool, int, float)> ends = [.. Enumerable.Range(1, 5).Select(seed => (arena.Fight(600 + seed, seed), arena.Battle.CurrentTurn, arena.Hero.unitHealthManager.CurrentHP))];
            Assert.Empty(arena.Errors);
            return ends;
        }
    }

    [Theory]
    [InlineData(17, 101)]
    [InlineData(18, 201)]
    [InlineData(19, 304)]
    public void Every_battle_against_every_monster_ends_and_loses_no_card(int hero, int mainClass)
    {
        using Arena arena = new(hero, mainClass);
        for (int seed = 1; seed <= Rounds; seed++)
        {
            foreach (var monster in ConfigController.ConfigMonsterData.Records)
            {
                arena.Begin(monster.id, seed);
                var deck = Deck();
                while (arena.IsWon is null)
                {
                    // Cards that a monster adds have numbers of their own; the hero's start decks hold no card that is consumed.
                    Assert.Equal(deck, Deck().Where(deck.Contains));
                    arena.PlayWell();
                    arena.EndTurn();
                }
            }
        }
        Assert.Empty(arena.Errors);

        // Joins the four piles and sorts the card numbers, so that drawing, discarding or
        // shuffling leaves the list equal, while a lost or doubled card changes it.
        List<int> Deck() => [.. new[] { DataPath.LIST_DECK_IN_HAND, DataPath.LIST_CARD_DRAW_QUEUE, DataPath.LIST_DRAW_CARD_IN_DECK, DataPath.LIST_CARD_IN_DISCARD_PILE }
            .SelectMany(pile => DataAPIController.GetRefData<List<CardInHandData>>(pile)).Select(card => card.id.x).Order()];
    }

    [Fact]
    public void A_battle_that_was_left_goes_on_where_the_players_turn_began()
    {
        using Arena arena = new();
        arena.Begin(602);
        arena.PlayWell();
        arena.EndTurn();
        // Taken right after the turn has ended, so it holds the state in which the player's next
        // turn begins.
        var before = State();
        arena.PlayWell();
        // Proves that the second PlayWell changed something; otherwise the comparison after the
        // restart would also pass if nothing had been rolled back.
        Assert.NotEqual(before, State());

        arena.Restart();
        Assert.Equal(before, State());
        arena.Finish();
        Assert.Equal(1, arena.Ends);
        Assert.Empty(arena.Errors);

        string State() => string.Join(' ', [
            arena.Battle.CurrentTurn, arena.Hero.unitHealthManager.CurrentHP, arena.Monster.unitHealthManager.CurrentHP, arena.Monster.currentQueueIndex,
            arena.Hero.GetEnergy(CardCostType.Mana), arena.Hero.GetCounter(CounterType.Combat, UnitCounterType.DamageDealtToEnemy, 0),
            .. arena.Hero.drawManager.GetHand()!.Select(card => card.id)]);
    }
}
