/*
 * Pins down how rewards are rated, counted, converted, opened, merged and shown before they are
 * granted. The constructor sets up a fixed start with seeded chance, no heroes and a small summon
 * table, and Dispose puts the shared table back before it closes the save. Tests choose the level
 * of one hero with Own, pass item lists through the conversion or the popup, and compare the
 * resulting lists, whose order matters.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Services;

public sealed class RewardRuleTests : IDisposable
{
    /// <summary>
    /// What one spare copy of the hero is worth. Both numbers follow the same rate of 2 mileage per
    /// shard: 20 shards make 40 mileage, just as 10 shards make 20 further down.
    /// </summary>
    const int Hero = 17, ShardsOfCopy = 20, MileageOfCopy = 40;

    readonly SavedGame _game = new();
    /// <summary>
    /// Field initializers run before the constructor body, so this holds the table as it was before
    /// the constructor replaces it.
    /// </summary>
    readonly ConfigRandomCurrencyPool _pools = ConfigController.ConfigRandomClassShardPool;

    public RewardRuleTests()
    {
        Chance.Seed(5);
        // With no hero owned, the first copy in a test counts as new and only later copies are
        // converted.
        DataAPIController.SetData(new Dictionary<string, PlayerHeroData>(), DataPath.UNLOCKED_CHARACTERS);
        ConfigRandomCurrencyPool pools = new();
        // Row 1 can yield the ids 201 and 304, row 2 has an empty pool, and id 9, used below, has
        // no row at all.
        pools.ImportDataUsingJsonReader("id,pool,lsHighlight\n1,201~1;304~1,\n2,,\n");
        ConfigController.ConfigRandomClassShardPool = pools;
    }

    public void Dispose()
    {
        ConfigController.ConfigRandomClassShardPool = _pools;
        _game.Dispose();
    }

    static void Own(int level) => DataAPIController.SetData(new PlayerHeroData { id = Hero, level = level }, DataPath.UNLOCKED_CHARACTERS, Hero);

    static Item Summon(int id, int amount) => new(ItemType.ClassShardSummon, id, amount);

    /// <summary>
    /// Currencies are rated by id, so 1 is Common while 2 is Epic. Ids such as 99999 and -1 must
    /// get a rarity too instead of an exception.
    /// </summary>
    [Theory]
    [InlineData(ItemType.Currency, 1, ItemRarity.Common)]
    [InlineData(ItemType.Currency, 4, ItemRarity.Rare)]
    [InlineData(ItemType.Currency, 2, ItemRarity.Epic)]
    [InlineData(ItemType.Currency, 8, ItemRarity.Legendary)]
    [InlineData(ItemType.Currency, 150, ItemRarity.Legendary)]
    [InlineData(ItemType.Currency, 1065, ItemRarity.Legendary)]
    [InlineData(ItemType.Hero, Hero, ItemRarity.Rare)]
    [InlineData(ItemType.Shard, 99999, ItemRarity.Common)]
    [InlineData(ItemType.AutoModeItem, -1, ItemRarity.Legendary)]
    [InlineData(ItemType.QuarryEvent, 4, ItemRarity.Legendary)]
    [InlineData(ItemType.CharacterSkin, 17, ItemRarity.Common)]
    public void Every_reward_has_a_rarity(ItemType type, int id, ItemRarity rarity) => Assert.Equal(rarity, Item.GetItemRarity(type, id));

    [Fact]
    public void The_inventory_is_counted_by_kind()
    {
        DataAPIController.SetData(7, DataPath.DIC_CURRENCY_DATA, CurrencyType.Diamonds);
        DataAPIController.SetData(8, DataPath.DIC_CLASS_CURRENCY_DATA, 201);
        DataAPIController.SetData(Item.Consumable(2, 9), DataPath.CONSUMABLE_ITEM_DATA, 2);
        Own(level: 1);

        // The amount in the item asked about plays no part: it is 0 here, and the answer comes
        // from the save. A hero counts as 1 when owned and 0 when not.
        Item[] asked = [Item.Currency(2, 0), Item.ClassCurrency(201, 0), Item.Consumable(2, 0), Item.Hero(Hero), Item.Hero(18), Item.DungeonKey(1, 0)];
        Assert.Equal([7, 8, 9, 1, 0, 0], asked.Select(Item.GetItemAmount));
    }

    [Fact]
    public void The_second_copy_of_a_new_hero_becomes_shards()
    {
        // The first copy stays a hero. The second becomes 20 shards, which join the 5 given for
        // one entry of 25. The results list holds the two heroes but not the shards, as those
        // needed no conversion.
        var (items, results) = ItemCollectionExtensions.FullConvertThenAdd([Item.Hero(Hero), Item.Hero(Hero), Item.Shard(Hero, 5)]);
        Assert.Equal([Item.Hero(Hero), Item.Shard(Hero, ShardsOfCopy + 5)], items);
        Assert.Equal([(true, null), (false, Item.Shard(Hero, ShardsOfCopy))], results.Select(result => (result.isNew, result.converItem)));
    }

    [Fact]
    public void A_hero_who_can_grow_no_further_turns_everything_into_mileage()
    {
        // The Rare limit is used because hero 17 is rated Rare.
        Own(GameConfig.instance.GetMaxEnhanceLevel((int)CharacterTier.Rare));
        var (items, results) = ItemCollectionExtensions.FullConvertThenAdd([Item.Hero(Hero), Item.Hero(Hero), Item.Shard(Hero, 10)]);
        // Two copies at 40 and 10 shards at 2 each make 100 mileage in a single entry. Here the
        // shards are converted as well, so the results have three entries.
        Assert.Equal([Item.Currency(CurrencyType.Mileage, 2 * MileageOfCopy + 20)], items);
        Assert.Equal(3, results.Count);

        Own(level: 1);
        Assert.Equal(Item.Shard(Hero, 10), Item.Convert(Item.Shard(Hero, 10)));
        // The level is still 1, but the stored shards are more than the hero can use, so further
        // shards turn into mileage as they do at the highest level.
        DataAPIController.SetData(100000, DataPath.SHARD_DATA, Hero);
        Assert.Equal(Item.Currency(CurrencyType.Mileage, 20), Item.Convert(Item.Shard(Hero, 10)));
    }

    [Fact]
    public void Summon_items_open_into_what_they_hold()
    {
        // Ordinary items come first, then what the summon items gave, stacked by id. Summon item 2
        // has an empty pool and leaves nothing behind, which is why four entries remain.
        var opened = new List<Item> { Item.Currency(1, 10), Summon(1, 50), Item.Currency(2, 1), Summon(2, 3) }.Unbox();
        Assert.Equal([Item.Currency(1, 10), Item.Currency(2, 1)], opened[..2]);
        // How the 50 pieces divide between the two ids is left to chance, so only their sum is
        // checked.
        Assert.Equal(50, opened[2].amount + opened[3].amount);
        Assert.Equal([201, 304], opened[2..].Select(item => item.id).Order());
        Assert.Equal(4, opened.Count);
    }

    /// <summary>
    /// The largest amount would take far too long if pieces were opened one by one into separate
    /// items. Sum throws on overflow, so even one piece too many would fail the test.
    /// </summary>
    [Theory]
    [InlineData(10_001)]
    [InlineData(int.MaxValue)]
    public void However_many_summon_items_there_are_all_of_them_open_at_once(int amount) =>
        Assert.Equal(amount, ItemCollectionExtensions.FullConvertThenAdd(Summon(1, amount)).Items.Sum(item => item.amount));

    [Fact]
    public void A_summon_item_that_no_table_knows_is_not_lost()
    {
        using LogLines log = new();
        // The item comes back unopened and one error is logged, so the player keeps it.
        Assert.Equal([Summon(9, 1)], ItemCollectionExtensions.FullConvertThenAdd(Summon(9, 1)).Items);
        Assert.Single(log.Errors);
    }

    [Fact]
    public void Merged_rewards_are_summed_converted_and_sorted()
    {
        // The shard entry with -1 is skipped rather than subtracted, so one shard remains, while
        // the currency entries add up to 12. The list is merged twice, so the first call must
        // leave it unchanged.
        List<Item> rewards = [Item.Currency(2, 5), Item.Currency(2, 7), Item.Shard(Hero, 1), Item.Shard(Hero, -1), Summon(1, 1)];
        Assert.Equal([ItemType.ClassShard, ItemType.Shard, ItemType.Currency], rewards.Merge(isUnbox: true).Select(item => item.itemType));
        Assert.Equal([Summon(1, 1), Item.Shard(Hero, 1), Item.Currency(2, 12)], rewards.Merge(isUnbox: false));
    }

    [Fact]
    public void The_reward_popup_shows_what_becomes_of_a_list_before_it_is_granted()
    {
        // Heroes are shown apart from the list, with the second one already counted as a copy
        // worth 20 shards. Those join the 5 shards, but the two equal currency entries stay
        // separate. The cast of null selects the constructor overload.
        RewardPopupParam shown = new([Item.Hero(Hero), Item.Shard(Hero, 5), Item.Currency(1, 7), Item.Hero(Hero), Item.Currency(1, 7)], (Action?)null);
        Assert.Equal([Item.Shard(Hero, 5 + ShardsOfCopy), Item.Currency(1, 7), Item.Currency(1, 7)], shown.listReward.Cast<Item>());
        Assert.Equal([true, false], shown.heroItem!.Select(result => result.isNew));

        Own(GameConfig.instance.GetMaxEnhanceLevel((int)CharacterTier.Rare));
        shown = new([Item.Hero(Hero), Item.Hero(Hero)], (Action?)null);
        Assert.Equal([Item.Currency(CurrencyType.Mileage, 2 * MileageOfCopy)], shown.listReward.Cast<Item>());
    }

    [Fact]
    public void The_reward_popup_stacks_equal_cards()
    {
        // Cards stack when both id and gem match: 2 and 3 of card 12 without a gem become 5, while
        // the one with gem 5 stays alone. The result is ordered by id and then by gem.
        CardCollectionData[] won = [new(12, 0, 2), new(9, 0, 1), new(12, 0, 3), new(12, 5, 1)];
        Assert.Equal(["9 0 1", "12 0 5", "12 5 1"],
            new RewardPopupParam(won, null, null).cardReward!.Select(card => $"{card.id.x} {card.gemId} {card.amount}"));
        // The sum must not be written into the caller's own card, which still has its 2.
        Assert.Equal(2, won[0].amount);
    }
}
