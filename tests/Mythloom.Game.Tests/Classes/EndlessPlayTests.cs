using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Tests.Combat;

namespace Mythloom.Tests.Classes;

/// <summary>Every turn and every battle comes to an end, whatever the deck holds.</summary>
public class EndlessPlayTests
{
    const int StrawMan = 1, Glide = 1013, FeatherBead = 6;

    [Fact]
    public void No_free_card_keeps_a_turn_going_with_copies_of_itself_or_with_Updrafts()
    {
        const int updraft = 1002, longTurn = 20;
        using Arena arena = new(isSaved: false);
        var free = ConfigController.ConfigCardData.Records
            .Where(card => card is { cost: 0, costType: CardCostType.Mana, isSubCard: false, cardConsumeType: CardConsumeType.Normal });

        Assert.DoesNotContain(free.Select(card => card.id.x), card => Played(card, card) >= longTurn || Played(card, updraft) >= longTurn);

        int Played(int card, int partner)
        {
            arena.Begin(StrawMan, deck: [new(card, 0), new(partner, 0), new(card, 0), new(partner, 0)]);
            arena.PlayWell();
            return arena.Hero.CardPlayedInTurn;
        }
    }

    [Fact]
    public void A_loop_made_with_gems_stops_at_the_most_cards_of_a_turn_and_goes_on_in_the_next()
    {
        const int plenty = 999;
        using Arena arena = new(isSaved: false);
        arena.Begin(StrawMan, deck: [new(Glide, 0), new(Glide, 0)]);
        arena.Hero.GetHand()!.ForEach(card => card.AddGem(FeatherBead));
        arena.Hero.OnAddMana(plenty, default);

        arena.PlayWell();
        Assert.Equal(HandRules.MostCardsInTurn, arena.Hero.CardPlayedInTurn);
        arena.EndTurn();
        Assert.True(arena.Play(0));
    }

    [Theory]
    [InlineData(2002)] // Stand Fast: Block that stays
    [InlineData(2011)] // Bull of Heaven: Block that doubles each turn
    public void A_hero_who_cannot_be_hit_and_does_not_attack_loses_in_the_end(int card)
    {
        using Arena arena = new(isSaved: false);
        arena.Begin(StrawMan, deck: [.. Enumerable.Repeat(new Int2(card, 0), 4)]);

        Assert.False(arena.Finish());
        Assert.InRange(arena.Battle.CurrentTurn, CombatEnvironmentController.TurnToUnravel, CombatEnvironmentController.TurnToUnravel + 20);
    }
}
