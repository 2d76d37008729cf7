using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Tests.Combat;

namespace Mythloom.Tests.Endurance;

public class WholeBattleTests
{
    /// <summary>Can be increased to search for rare faults.</summary>
    static readonly int Rounds = int.Parse(Environment.GetEnvironmentVariable("MYTHLOOM_BATTLES") ?? "60");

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
            List<(bool, int, float)> ends =
                [.. Enumerable.Range(1, 5).Select(seed => (arena.Fight(600 + seed, seed), arena.Battle.CurrentTurn, arena.Hero.unitHealthManager.CurrentHP))];
            Assert.Empty(arena.Errors);
            return ends;
        }
    }

    [Theory]
    [InlineData(17, 101)]
    [InlineData(18, 201)]
    [InlineData(19, 304)]
    public void Every_battle_against_every_monster_ends_once_and_loses_no_card(int hero, int mainClass)
    {
        const int MostTurns = 100, Loop = 1033, Kindling = 7442;
        using Arena arena = new(hero, mainClass, isSaved: false);
        for (int seed = 1; seed <= Rounds; seed++)
        {
            foreach (var monster in Arena.MonstersOfRound(seed))
            {
                var deck = Arena.MixedDeck(mainClass, seed * 1000 + monster.id);
                arena.Begin(monster.id, seed, deck);
                for (int turn = 0; arena.IsWon is null; turn++)
                {
                    Assert.True(turn < MostTurns, "Nobody wins.");
                    List<int> spare = [.. Lasting(Held())];
                    Assert.All(Lasting(deck), card => Assert.True(spare.Remove(card), $"Card {card} is lost."));
                    Assert.InRange(spare.Count, 0, deck.Count(card => card.x == Loop));
                    arena.PlayWell();
                    int consumed = arena.Hero.GetStackBuff(StringUtility.ToBuffKey(Kindling)) == 0 ? 0
                        : arena.Hero.CardActivedInTurn + arena.Hero.GetHand()!.Count(card => card.CardEffects.Contains(CardEffect.Reserve));
                    arena.EndTurn();
                    if (consumed > 0 && arena.IsWon is null) Forget(deck, consumed);
                }
                Assert.Equal(1, arena.Ends);
            }
        }
        Assert.Empty(arena.Errors);

        // Kindling consumes only cards that are played or triggered from reserve.
        static void Forget(List<Int2> deck, int consumed)
        {
            List<Int2> held = [.. Held()];
            foreach (var card in deck.Where(card => Lasting([card]).Any() && !held.Remove(card)).Take(consumed).ToList()) deck.Remove(card);
        }

        static IEnumerable<Int2> Held() =>
            new[] { DataPath.LIST_DECK_IN_HAND, DataPath.LIST_CARD_DRAW_QUEUE, DataPath.LIST_DRAW_CARD_IN_DECK, DataPath.LIST_CARD_IN_DISCARD_PILE }
            .SelectMany(pile => DataAPIController.GetRefData<List<CardInHandData>>(pile)).Where(card => card.isOriginal).Select(card => card.id);

        static IEnumerable<int> Lasting(IEnumerable<Int2> cards) => cards.Select(card => ConfigController.ConfigCardData.GetRecordByKeySearch(card)!)
            .Where(card => card.cardConsumeType == CardConsumeType.Normal && !card.cardEffects.Contains(CardEffect.Fleeting)).Select(card => card.id.x);
    }

    /// <summary>At first the hero plays nothing, so that all cards are collected in hand; then the hero plays everything.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 3)]
    [InlineData(30, 12)]
    public void With_no_card_left_to_draw_or_no_room_in_hand_the_turns_go_on(int cards, int held)
    {
        const int StrawMan = 1, Needle = 1;
        using Arena arena = new();
        arena.Begin(StrawMan, deck: [.. Enumerable.Repeat(new Int2(Needle, 0), cards)]);
        for (int turn = 0; turn < 4; turn++) arena.EndTurn();
        Assert.Equal((9, held), (arena.Battle.CurrentTurn, arena.Hero.CardNumber));
        Assert.Equal(cards - held, DataAPIController.GetRefData<List<CardInHandData>>(DataPath.LIST_DRAW_CARD_IN_DECK).Count);

        arena.Finish();
        Assert.Equal(1, arena.Ends);
        Assert.Empty(arena.Errors);
    }

    [Fact]
    public void A_battle_that_was_left_goes_on_where_the_players_turn_began()
    {
        using Arena arena = new();
        arena.Begin(602);
        arena.PlayWell();
        arena.EndTurn();
        var before = State();
        arena.PlayWell();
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
