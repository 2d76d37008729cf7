/*
 * Parses short event scripts written inline and checks what the resulting scenes tell the player.
 * Each test gives SpecialEventCollection one named text and a callback for mistakes, then reads
 * the first record. One compares the links of each answer, the other the IsHided flag of each
 * line.
 */
using Mythloom.Game.Events;

namespace Mythloom.Tests.Events;

public sealed class StoryAnswerTests
{
    [Fact]
    public void An_answer_explains_its_price_but_no_plain_gift()
    {
        const string story = """
            == er_market

            road: A stall in the fog.
            * Trade.
                > cards 2 x 6002
                > give relic eye_of_horus
            * Ask for a present.
                road: It is wrapped.
                > give relic eye_of_horus
            * Show the mirror. [holds mirror_of_truth]
                road: The fog looks away.
                > cards 9
            * Carry the stall.
                road: It is heavy.
                > give relic 2 heavy_load
                road: It stays heavy.
            * Fight the rider.
                > fight elite 614
            * Fight the monkeys.
                > fight monster 800
            * Fight the stallholder.
                > fight elite 802 no loot
            * Fight the weavers.
                > fight monster 800 then er_market_won
            * Insult the smith.
                > smith costs 10 coins

            == er_market_won

            road: They leave, but not everything goes with them.
            > give relic eye_of_horus
            > cards 2 x 6001
            """;
        List<string> mistakes = [];
        SpecialEventCollection stories = new([("market", story)], mistakes.Add);
        Assert.Empty(mistakes);
        // One entry for each answer, in script order. The present stays empty, although the trade
        // names the same relic next to its cards. Fighting the weavers shows cardform_6001, which
        // comes only from er_market_won, so links reach past the battle, while the relic given
        // there is left out.
        Assert.Equal(
            [
                "cardform_6002 relic_eye_of_horus", "", "relic_mirror_of_truth", "relic_heavy_load", "elite firstturn_614", "", "elite_nospoils", "cardform_6001",
                "smith_10",
            ],
            stories.Records[0].DialogueLines.Choices.Select(answer => string.Join(' ', answer.Links)));
    }

    [Fact]
    public void Who_is_hidden_at_first_is_announced_as_a_shadow_but_others_are_seen()
    {
        const string story = """
            == er_garden

            road: Medusa is at home.
            road (sheep): The sheep is made of stone.
            medusa (hidden): Look at your feet.
            """;
        SpecialEventCollection stories = new([("garden", story)], Assert.Fail);
        // The line marked hidden and the unmarked opening line both count as hidden, but not the
        // one with sheep in parentheses.
        Assert.Equal([true, false, true], stories.Records[0].DialogueLines.DialogueLines.Select(line => line.IsHided));
    }
}
