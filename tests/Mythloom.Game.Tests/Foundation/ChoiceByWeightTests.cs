/*
 * Checks weighted random choice over lists, dictionaries and items, along with the parser that
 * reads weights from a text cell. Choices draw from the shared Chance generator unless a
 * SeededRandom is passed in. The tests cover frequencies, empty and weightless pools, repeatable
 * seeds, multipliers and memory use.
 */
namespace Mythloom.Tests.Foundation;

public class ChoiceByWeightTests
{
    /// <summary>
    /// xUnit creates a new instance for each test, so each one starts from the same seed.
    /// </summary>
    public ChoiceByWeightTests() => Chance.Seed(7);

    [Fact]
    public void Rewards_come_as_often_as_their_weight_says()
    {
        List<WeightElement> pool = [new((int)CurrencyType.Gold, 6), new((int)CurrencyType.Diamonds, 0), new((int)CurrencyType.Coin, 2)];
        var picks = Enumerable.Range(0, 4000).Select(_ => RandomFromWeight<CurrencyType>.GetRandomIndexFromListRate(pool)).CountBy(c => c).ToDictionary();

        Assert.Equal([CurrencyType.Gold, CurrencyType.Coin], picks.Keys.Order());
        // Gold has 6 of 8 parts, so about 3000 of 4000 picks are expected. Diamonds weigh 0 and
        // must not appear as a key at all.
        Assert.InRange(picks[CurrencyType.Gold], 2850, 3150);
    }

    [Fact]
    public void Without_any_weight_the_last_entry_wins_and_without_entries_nobody()
    {
        Assert.Equal(2, RandomFromWeight<int>.GetRandomIndexFromListRate([0f, 0f, 0f]));

        using LogLines log = new();
        Assert.Equal(default, RandomFromWeight<Item>.GetRandomItemFromItemWeight(new List<ItemWeight>()));
        Assert.Equal(0, RandomFromWeight<int>.GetRandomIndexFromListRate(new Dictionary<string, int>()));
        // The two overloads log different spellings, and the comparison is exact.
        Assert.Equal(["List data weight = 0", "List data wieght = 0"], log.Errors);
    }

    [Fact]
    public void A_stored_seed_makes_the_same_choices_again()
    {
        List<float> rooms = [3, 1, 4, 1, 5];
        SeededRandom dungeon = new(42), preview = dungeon.CloneRandom();
        int[] Choose(SeededRandom random) =>
        [
            .. Enumerable.Range(0, 50).Select(i => i % 2 == 0
                ? RandomFromWeight<int>.GetRandomIndexFromListRate(rooms, random)
                : RandomFromWeight<int>.GetRandomIndexFromListRate(random, rooms, weight => weight)),
        ];

        // The clone draws first. If it shared its state with the dungeon's generator, the second
        // run would continue the sequence instead of repeating it.
        int[] seen = Choose(preview);
        Assert.Equal(seen, Choose(dungeon));
        Assert.True(seen.Distinct().Count() > 2);
    }

    [Fact]
    public void A_relic_that_multiplies_weights_decides_what_can_come()
    {
        List<WeightElement> cards = [new(1, 1), new(2, 1), new(3, 1)];
        // Card 2 is listed twice and both entries count: 1 x 9 x 0 = 0. Card 1 isn't listed and
        // keeps its weight, so it is the only one left.
        List<WeightElement> relic = [new(2, 9), new(2, 0), new(3, 0)];
        List<float> plain = [1, 1, 1];
        for (int i = 0; i < 200; i++)
        {
            Assert.Equal(1, RandomFromWeight<int>.GetRandomIndexFromListRate(cards, relic));
            // Here the result is a position in the list, whereas the call above returns an id.
            Assert.Equal(1, RandomFromWeight<int>.GetRandomIndexFromListRate(plain, [0f, 1f, 0f]));
            Assert.Equal("mid", RandomFromWeight<string>.GetRandomIndexFromListRate(new Dictionary<string, int> { ["low"] = 0, ["mid"] = 3, ["top"] = 0 }));
        }
    }

    [Fact]
    public void A_weight_cell_reads_ids_with_and_without_weights()
    {
        // An id alone weighs 1, an empty entry is skipped, and a third field such as the 4 is
        // ignored. A tilde with nothing after it is an error, not a weight of 1.
        var pool = JsonConverterWeightElement.Convert("3~2.5;7;;12~0~4");
        Assert.Equal([(3, 2.5f), (7, 1f), (12, 0f)], pool.Select(e => (e.id, e.weight)));
        Assert.Empty(JsonConverterWeightElement.Convert(""));
        Assert.Throws<FormatException>(() => JsonConverterWeightElement.Convert("5~"));
    }

    [Fact]
    public void A_thousand_choices_leave_nothing_to_clean_up()
    {
        List<WeightElement> pool = [new(1, 6), new(2, 3), new(4, 1)], relic = [new(2, 2)];
        List<float> weights = [1, 2, 3];
        List<ItemWeight> rewards = [new(Item.Free, 1, 0), new(Item.Hero(17), 1, 0)];
        SeededRandom random = new(1);
        void Choose()
        {
            for (int i = 0; i < 250; i++)
            {
                RandomFromWeight<CurrencyType>.GetRandomIndexFromListRate(pool);
                RandomFromWeight<CurrencyType>.GetRandomIndexFromListRate(pool, relic);
                RandomFromWeight<int>.GetRandomIndexFromListRate(weights, random);
                RandomFromWeight<Item>.GetRandomItemFromItemWeight(rewards);
            }
        }

        // The first round lets one-time allocations happen before the measurement, so that the
        // second shows only what the choices themselves allocate.
        Choose();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Choose();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
