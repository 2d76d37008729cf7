/*
 * Covers the list, dictionary and random-pick helpers, above all their edges: empty input, too
 * large a count, duplicates and indexes out of range. Random results are checked by properties
 * that hold for every outcome, such as the same contents, or by counting many runs.
 */
namespace Mythloom.Tests.Foundation;

public class ListTests
{
    [Fact]
    public void A_shuffled_hand_tells_where_each_card_came_from()
    {
        string[] before = ["strike", "guard", "spark", "heal", "curse"];
        List<string> hand = [.. before];
        // After the call, from[i] is the old index of the card that now lies at i.
        hand.Shuffle(out int[] from);

        Assert.Equal(before.Order(), hand.Order());
        Assert.Equal(hand, from.Select(i => before[i]));
    }

    [Fact]
    public void Every_order_of_a_small_deck_is_equally_likely()
    {
        var orders = Enumerable.Range(0, 6000).Select(_ =>
        {
            List<char> deck = ['a', 'b', 'c'];
            deck.Shuffle();
            return string.Concat(deck);
        }).CountBy(order => order).ToDictionary();

        Assert.Equal(6, orders.Count);
        // Six orders share 6000 runs, so about 1000 each. The standard deviation is near 29, so a
        // fair shuffle practically never leaves this band.
        Assert.All(orders.Values, count => Assert.InRange(count, 800, 1200));
    }

    [Fact]
    public void An_offer_never_shows_the_same_place_twice()
    {
        int[] pool = [1, 2, 3, 4, 5];
        Assert.Equal(3, pool.GetRandomElements(3).Distinct().Count());
        // Asking for 9 of 5 gives all five, without repeats or an exception.
        Assert.Equal(pool, pool.GetRandomElements(9).Order());
        Assert.Empty(pool.GetRandomElements(0));
    }

    [Fact]
    public void Nothing_to_pick_from_draws_no_number()
    {
        Chance.Seed(3);
        // An unchanged state proves that no number was drawn, so an empty pick does not shift
        // later results of the same seed.
        ulong state = Chance.State;
        Assert.Equal(0, UtilitiesFunction.GetRandomElementOfList<int>([]));
        Assert.Null(UtilitiesFunction.GetRandomElementOfList(["a"], name => name == "b"));
        Assert.Equal(state, Chance.State);
    }

    [Fact]
    public void Playing_a_card_takes_one_copy_from_the_hand()
    {
        List<int> hand = [1, 2, 2];
        // Only one of the two matching cards goes, and the result tells whether there was a match.
        Assert.True(hand.RemoveWhere(card => card == 2));
        Assert.False(hand.RemoveWhere(card => card == 5));
        Assert.Equal([1, 2], hand);
    }

    [Fact]
    public void Collections_in_dictionaries_grow_on_first_use()
    {
        Dictionary<string, List<int>> lists = [];
        lists.AddToDicOfList("fire", 1, false);
        lists.AddToDicOfList("fire", 1, false);
        // With true as the last argument a value already in the list is not added again, so the
        // list stays at two.
        lists.AddToDicOfList("fire", 1, true);
        Assert.Equal([1, 1], lists["fire"]);

        Dictionary<string, Dictionary<int, string>> maps = [];
        maps.AddToDicOfDic("fire", 1, "first");
        // An inner key that exists keeps its first value.
        maps.AddToDicOfDic("fire", 1, "second");
        Assert.Equal("first", maps["fire"][1]);
    }

    [Fact]
    public void Reading_past_the_end_gives_the_default()
    {
        List<int> costs = [3, 5];
        Assert.Equal([-1, 3, 5, -1], new[] { -1, 0, 1, 2 }.Select(i => costs.GetSafe(i, -1)));
        // The fallback is returned as it is, without passing through the conversion.
        Assert.Equal("none", costs.GetSafe(2, cost => $"{cost}", "none"));
    }
}
