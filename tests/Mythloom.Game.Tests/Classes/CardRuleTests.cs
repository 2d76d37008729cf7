using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Tests.Combat;

namespace Mythloom.Tests.Classes;

public class CardRuleTests
{
    /// <summary>The fifteenth green soul gives a stack of Dodge after the end of the battle.</summary>
    [Fact]
    public void A_card_that_wins_outright_may_still_reach_a_mark_of_souls() =>
        CardScript.Check("mana=99 " + string.Concat(Enumerable.Repeat("+1013 1013 ", 13)) + "+1050 theirhealth=39 1050", "won 1");

    [Theory]
    [InlineData("+1 +1 +1 +1 1 1 1 1", "mana 0, damage 20")] // free, free, 1 and 2
    [InlineData("mana=5 +2 +2 +2 +2 +2 2 2 2 2 2", "mana 0, block 44")] // what costs 1 anyway is not dearer
    [InlineData("mana=0 +1056 +1056 1056 1056 mana=2 +1056 1056", "mana 0, damage 19.5")]
    [InlineData("+1 +1 1 1 end +1 1", "mana 3, damage 15")] // the next turn begins anew
    [InlineData("+3039 +1 +1 3039 1 1", "mana 3, damage 14.9")] // a card that became a copy was played as itself
    [InlineData("mana=2 +2042 +2042 +2042 +2057 2057 2042 2042 2042", "mana 0, damage 42")] // a discount was paid for
    [InlineData("mana=3 +1 +1 +1 +2057 2057 1 1 1", "mana 0, damage 15")] // and makes no free card cheaper
    [InlineData("+1004 +1004 +1004 +23 1004 1004 23 1004", "mana 1, damage 30")] // the first two were paid
    public void A_card_is_free_only_twice_a_turn(string script, string outcome) => CardScript.Check(script, outcome);

    [Theory]
    [InlineData("B10401=5 P10402=1 +2039 +1 2039 1", "B10401 5")] // free: no Health is lost
    [InlineData("+1072 +2 1072 end 2", "block 8.8, mana 2")] // a price in Poison ends with the turn
    [InlineData("+1017 +1017 +23 1017 23 1017", "mana 1")] // a copy costs more even if it was made free
    [InlineData("+23 +2029 +2 23 2029 2", "mana 2")] // the next card uses the free one up, whatever it is paid with
    [InlineData("+7 *14 +1072 1072 7", "health 59")]
    [InlineData("+23 +7 23 B13=10 7", "mana 3")] // a card that misses costs what it has shown
    [InlineData("+2039 +8 2039 health=8 block=40 8", "health 8, block 32")] // the last point of Health can't pay
    [InlineData("+2082 +2039 2039 block=40 health=70 2082", "health 70, block 34")] // its own price is Block
    public void A_changed_price_is_the_price_paid(string script, string outcome) => CardScript.Check(script, outcome);

    [Fact]
    public void An_answer_to_lost_health_follows_both_Burn_and_Poison() => CardScript.Check("P1501=4 P1=6 P20220=1 end", "block 3.2");

    [Theory]
    [InlineData("+3034 3034 +1002 1002", "M6 0")] // a card drawn by its name does not count as drawn
    [InlineData("health=30 block=50 +1070 +17 1070 17", "health 30, block 50")] // works twice, and so swaps twice
    [InlineData("+1070 +4047 1070 die=6 4047", "damage 13.3")] // the second time, no die counts
    [InlineData("^4 P20401=1 +2 +2 +4053 2 2 4053", "damage 21")] // and no prediction
    [InlineData("+5000 5000 +3047 3047", "C5000 1")] // consumed and taken back, although it was never in the deck
    [InlineData("theirB29=1 +2067 2067", "D2067 0, hand 0")] // an echo that misses is lost
    [InlineData("+2040 +2076 2076", "D2040 0, damage 0")] // works only when the player plays it, but is consumed by any effect
    public void What_looks_like_a_mistake_is_meant(string script, string outcome) => CardScript.Check(script, outcome);

    [Theory]
    [InlineData(1, 2, 1, "<style=free_twice>")]
    [InlineData(2, 7, 1, "")]
    [InlineData(2, 9, 2, "<style=long_turn>")]
    public void A_card_that_costs_more_says_why(int number, int played, float cost, string reason)
    {
        using Arena arena = new(isSaved: false);
        arena.Begin(monster: 1);
        arena.Hero.drawManager.RemoveHand();
        arena.Hero.OnAddMana(99, default);
        for (int i = 0; i < played; i++)
        {
            arena.Hero.AddCardById(new(number, 0), false, null);
            Assert.True(arena.Play(0));
        }
        var next = arena.Hero.AddCardById(new(number, 0), false, null)!;
        string text = "Rules";

        next.ProcessDes(ref text);

        Assert.Equal((cost, true), (next.Cost, reason == "" ? text == "Rules" : text.StartsWith(reason)));
    }

    /// <summary>Rewritten Fate deals damage for each roll.</summary>
    [Theory]
    [InlineData("class=540411 P40401=1 theirhealth=1 end")]
    [InlineData("B33=1 P40401=1 theirhealth=1 end")]
    [InlineData("P40401=1 theirhealth=1 +4047 4047")]
    public void A_battle_may_be_won_while_a_die_rolls(string script) => CardScript.Check(script, "won 1");

    [Theory]
    [InlineData(4047)] // Knucklebones rolls a die
    [InlineData(1050)] // Swallow Whole wins outright
    public void An_attack_that_works_by_itself_may_follow_the_one_that_won(int attack)
    {
        const int wildDash = 1068;
        using Arena arena = new(isSaved: false);
        arena.Begin(monster: 1, deck: [.. Enumerable.Repeat(new Int2(attack, 0), 10)]);
        arena.Monster.SetHP(1, default);
        arena.Hero.AddCardById(new(wildDash, 0), false, null);

        arena.Play(arena.Hero.CardNumber - 1);

        Assert.True(arena.IsWon);
        Assert.Empty(arena.Errors);
    }

    [Fact]
    public void The_forecast_of_a_line_counts_its_earlier_cards()
    {
        using Arena arena = new(hero: 18, mainClass: 204, isSaved: false);
        arena.Begin(monster: 1, deck: [.. Enumerable.Repeat(new Int2(2061, 0), 4)]);
        PredictionManager.instance.SimulateCards(arena.Hero.GetHand()![..2]);
        float foretold = PredictionManager.instance.GetUnitSelfOf(TargetType.Self).armorManager.CurrentBlock;

        arena.Play(0);
        arena.Play(0);

        Assert.Equal(arena.Hero.armorManager.CurrentBlock, foretold, .01f);
    }

    [Fact]
    public void The_forecast_of_a_line_pays_with_the_Poison_that_the_line_brings()
    {
        using Arena arena = new(isSaved: false);
        arena.Begin(monster: 1, deck: [new(1041, 0), new(1042, 0), new(1042, 0)]);
        CardBehaviorData[] sacThenSpits = [.. arena.Hero.GetHand()!.OrderBy(card => card.id.x)];

        Assert.True(PredictionManager.instance.SimulateCards(sacThenSpits[..2]));
        Assert.False(PredictionManager.instance.SimulateCards(sacThenSpits));
    }

    [Fact]
    public void A_tempered_card_says_how_much_Temper_it_has()
    {
        using Arena arena = new(isSaved: false);
        arena.Begin(monster: 1);
        CardBehaviorData card = new(new Int2(2042, 0), arena.Hero, DeckIndex.InHand);
        card.AddMod(21, 3);
        string text = "Deal it.";

        card.ProcessDes(ref text);

        Assert.Equal("<style=temper>Temper\u00a03</style>\nDeal it.", text);
    }

    [Theory]
    [InlineData(1066, 4, 0, "top_deck_key")]
    [InlineData(2067, 10, 0, "echo_key")]
    [InlineData(1061, 3, 29, null)]
    public void A_keyword_stands_on_the_card_once_and_only_if_it_holds(int id, int gem, int modifier, string? keyword)
    {
        using Arena arena = new(isSaved: false);
        arena.Begin(monster: 1);
        CardBehaviorData card = new(new Int2(id, 0), arena.Hero, DeckIndex.InHand);
        card.AddGem(gem);
        if (modifier > 0) card.AddMod(modifier, 1);
        string own = keyword is null ? "Deal it." : $"{Texts.Card(keyword)}\nDeal it.", text = own;

        card.ProcessDes(ref text);

        Assert.Equal(own, text);
    }

    [Fact]
    public void Cards_of_enemies_are_not_said_to_be_consumed()
    {
        const int Kindling = 7442;
        using Arena arena = new(isSaved: false);
        arena.Begin(monster: 1);
        arena.Monster.passiveManager.InitBuff(Kindling, 1, EffectSource.General);
        var card = arena.Monster.CurrentCardBehaviorData[0];
        arena.Monster.RefreshCardMods(false);
        string text = "Deal it.";

        card.ProcessDes(ref text);

        Assert.Equal("Deal it.", text);
    }

    [Fact]
    public void Random_cards_of_a_type_are_no_cards_of_enemies()
    {
        using Arena arena = new(isSaved: false);
        Assert.DoesNotContain(ConfigController.ConfigCardData.GetCardByCardType(CardType.Nature), card => card.id.x >= ConfigCardData.FirstEnemyCard);
    }
}
