/*
 * Tests the reward type Item and its companions: reading from a table cell, arithmetic, merging,
 * sorting and saving. Items are compared by value, so a whole expected item can stand in an
 * assertion. Each test builds its own items and shares no state.
 */
using Newtonsoft.Json;

namespace Mythloom.Tests.Foundation;

public class RewardItemTests
{
    /// <summary>
    /// The parts are type, id and amount, split by a tilde. A missing amount is 0 and a fourth part
    /// is ignored. A shard's -4 becomes 0, but a hero's -1 is kept.
    /// </summary>
    [Theory]
    [InlineData("1~2~500", ItemType.Currency, 2, 500)]
    [InlineData("2~15", ItemType.Hero, 15, 0)]
    [InlineData("3~7~-4", ItemType.Shard, 7, 0)]
    [InlineData("2~9~-1", ItemType.Hero, 9, -1)]
    [InlineData("1~2~30~9", ItemType.Currency, 2, 30)]
    public void A_table_cell_reads_as_a_reward(string cell, ItemType type, int id, int amount)
    {
        var item = Item.FromString(cell);
        Assert.Equal((type, id, amount), (item.itemType, item.id, item.amount));
    }

    [Fact]
    public void A_price_is_paid_from_the_same_thing_only()
    {
        var purse = Item.Shard(4, 10);
        Assert.Equal(Item.Shard(4, 15), purse + Item.Shard(4, 5));
        // 10 - 15 stops at 0 instead of going negative, so the result does not show that the purse
        // was too small.
        Assert.Equal(Item.Shard(4, 0), purse - Item.Shard(4, 15));
        Assert.Equal("Items must have the same id", Assert.ThrowsAny<Exception>(() => purse + Item.Shard(5, 5)).Message);
        Assert.Equal("Items must have the same type", Assert.ThrowsAny<Exception>(() => purse - Item.ClassShard(4, 5)).Message);
    }

    [Fact]
    public void Half_a_reward_rounds_to_the_even_number()
    {
        // Ties go to the even number: 2.5 gives 2 and 3.5 gives 4. Dividing 7 by 2 instead cuts
        // 3.5 down to 3, so * 0.5f and / 2 are not interchangeable.
        Assert.Equal(2, (Item.Currency(CurrencyType.Diamonds, 5) * 0.5f).amount);
        Assert.Equal(4, (Item.Currency(CurrencyType.Diamonds, 7) * 0.5f).amount);
        Assert.Equal(3, (Item.Currency(CurrencyType.Diamonds, 7) / 2).amount);
        Assert.Equal("mul cant be 0", Assert.ThrowsAny<Exception>(() => Item.Currency(1, 7) / 0).Message);
    }

    [Fact]
    public void The_spoils_of_a_run_are_summed_up_and_sorted()
    {
        // The two shards share type and id, so they become one item of 2 + 3 = 5.
        var merged = Item.MergeThenSort([Item.Shard(4, 2), Item.Currency(1, 10), Item.Shard(4, 3)]);
        Assert.Equal([Item.Currency(1, 10), Item.Shard(4, 5)], merged);

        List<Item> shown = [Item.Currency(2, 1), Item.DungeonKey(1, 1), Item.Shard(4, 1)];
        // This order puts currency last, while MergeThenSort puts it before shards, so one cannot
        // replace the other.
        shown.Sort(Item.SortItemByType);
        Assert.Equal([ItemType.DungeonKey, ItemType.Shard, ItemType.Currency], shown.Select(item => item.itemType));
    }

    [Fact]
    public void A_saved_reward_is_the_same_after_loading()
    {
        var save = (Item.Hero(17), new Int2(4050, -3), new WeightElement(3, 2.5f), new ListCollect<Item>([Item.Free]));
        string json = JsonConvert.SerializeObject(save);
        var loaded = JsonConvert.DeserializeObject<(Item, Int2, WeightElement, ListCollect<Item>)>(json);

        Assert.Equal(save.Item1, loaded.Item1);
        Assert.Equal(save.Item2, loaded.Item2);
        Assert.Equal((3, 2.5f), (loaded.Item3.id, loaded.Item3.weight));
        Assert.Equal(Item.Free, Assert.Single(loaded.Item4.data));
        // The member names are part of the saved form; renaming them would break this text.
        Assert.Contains("""{"id":3,"weight":2.5}""", json);
    }

    [Fact]
    public void A_card_stack_keeps_card_and_gem_in_one_number()
    {
        var item = Item.CardCollectionItem(123, 4, 2);
        // The one number begins with card 123 and ends with gem 4, and CardCollectionData takes
        // both out again.
        Assert.Equal(12304, item.id);

        CardCollectionData stack = new(item);
        Assert.Equal((new Int2(123, 0), 4, 2), (stack.id, stack.gemId, stack.amount));
        Assert.Equal("123_4", StringUtility.ToCardCollectionKey(stack));
        // Equality looks at card and gem but not at the amount: 2 and 9 are equal here, while
        // another gem is not.
        Assert.Equal(stack, new CardCollectionData("123_4", 9));
        Assert.NotEqual(stack, new CardCollectionData("123_5", 2));
    }
}
