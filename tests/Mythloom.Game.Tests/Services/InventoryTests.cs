using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Services;

public sealed class InventoryTests : IDisposable
{
    readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    static int Owned(string path, object key) => DataAPIController.GetData<int>(path, key);

    /// <summary>Paying more than the available amount leaves 0, not a negative amount.</summary>
    [Theory]
    [InlineData(ItemType.Currency, (int)CurrencyType.Gold, DataPath.DIC_CURRENCY_DATA, "Gold")]
    [InlineData(ItemType.Shard, 17, DataPath.SHARD_DATA, "17")]
    [InlineData(ItemType.ClassShard, 101, DataPath.CLASS_SHARD_DATA, "101")]
    [InlineData(ItemType.ClassCurrency, 101, DataPath.DIC_CLASS_CURRENCY_DATA, "101")]
    [InlineData(ItemType.CardPackCurrency, 3, DataPath.DIC_CARD_PACK_CURRENCY_DATA, "3")]
    [InlineData(ItemType.DungeonKey, 2, DataPath.DUNGEON_KEY_DATA, "2")]
    public void Things_that_are_counted_come_and_go(ItemType type, int id, string path, string key)
    {
        DataInventoryAPI.AddItem(new(type, id, 5));
        DataInventoryAPI.AddItem(new(type, id, 2));
        DataInventoryAPI.SubtractItem(new(type, id, 3));
        Assert.Equal(4, Owned(path, key));
        DataInventoryAPI.SubtractItem(new(type, id, 10));
        Assert.Equal(0, Owned(path, key));
        DataInventoryAPI.AddItem(new(type, id, int.MaxValue));
        DataInventoryAPI.AddItem(new(type, id, 1));
        Assert.Equal(int.MaxValue, Owned(path, key));
    }

    [Theory]
    [InlineData(ItemType.ConsumableItem, 4, DataPath.CONSUMABLE_ITEM_DATA)]
    [InlineData(ItemType.AutoModeItem, 0, DataPath.AUTO_MODE_ITEM_DATA)]
    [InlineData(ItemType.QuarryEvent, 2, DataPath.CELESTIAL_QUARRY_TOOL_DATA)]
    public void Stacks_grow_and_vanish_when_they_are_used_up(ItemType type, int id, string path)
    {
        Item one = new(type, id, 3);
        DataInventoryAPI.AddItem(one);
        DataInventoryAPI.AddItem(one);
        DataInventoryAPI.SubtractItem(new(type, id, 4));
        Assert.Equal(new Item(type, id, 2), DataAPIController.GetData<Item>(path, id));
        DataInventoryAPI.SubtractItem(new(type, id, 2));
        Assert.False(DataAPIController.TryGetData(path, id, out Item _));
        DataInventoryAPI.AddItem(new(type, id, int.MaxValue));
        DataInventoryAPI.AddItem(one);
        Assert.Equal(int.MaxValue, DataAPIController.GetData<Item>(path, id).amount);
    }

    [Fact]
    public void Cards_and_looks_are_collected()
    {
        for (int time = 0; time < 2; time++) DataInventoryAPI.AddItems([Item.CardCollectionItem(1001, 6, 2), Item.CharacterSkin(1701)]);
        Assert.Equal(4, DataAPIController.GetData<Dictionary<string, int>>(DataPath.CARD_COLLECTION_DATA)["1001_6"]);
        DataInventoryAPI.AddItem(Item.CardCollectionItem(1001, 6, int.MaxValue));
        Assert.Equal(int.MaxValue, DataAPIController.GetData<Dictionary<string, int>>(DataPath.CARD_COLLECTION_DATA)["1001_6"]);
        Assert.Equal([1701], DataAPIController.GetData<List<int>>(DataPath.LIST_UNLOCKED_SKIN));
    }

    [Fact]
    public void Quests_hear_of_money_gained_and_spent_but_not_of_bookkeeping()
    {
        List<(TaskType, float, int)> heard = [];
        foreach (var type in new[] { TaskType.ClaimCurrency, TaskType.SpentCurrency })
            _game.Join(QuestnAchievementController.instance.RegisterEvent(type, (value, _, data) => heard.Add((type, value, data.FirstOrDefault()))));
        DataInventoryAPI.AddItem(Item.Currency(CurrencyType.Diamonds, 5));
        DataInventoryAPI.SubtractItem(Item.Currency(CurrencyType.Diamonds, 3));
        DataInventoryAPI.AddItem(Item.Currency(CurrencyType.Coin, 9));
        DataInventoryAPI.UnRegisterCurrencyValueChange();
        DataInventoryAPI.SubtractItem(Item.Currency(CurrencyType.Diamonds, 1));
        DataInventoryAPI.RegisterCurrencyValueChange();
        DataInventoryAPI.AddItem(Item.Currency(CurrencyType.Diamonds, 4));
        Assert.Equal([(TaskType.ClaimCurrency, 5, 0), (TaskType.SpentCurrency, 3, 2), (TaskType.ClaimCurrency, 4, 0)], heard);
    }

    [Fact]
    public void The_storage_shows_what_there_is()
    {
        Item[] money = [Item.Currency(CurrencyType.Diamonds, 5), Item.ClassCurrency(101, 2), Item.CardPackItem(7, 1)];
        DataInventoryAPI.AddItems([.. money, Item.Currency(CurrencyType.Coin, 5)]);
        Assert.Equal(money, DataInventoryAPI.GetCurrencyItems());
    }

    [Fact]
    public void What_a_run_has_left_comes_home()
    {
        DataInventoryAPI.AddItem(Item.Consumable(2, 1));
        PlayerConsumableItem Left(int id, int stack) => new(ConsumableItemType.UsableConsumableItem, id, stack);
        var kept = DataInventoryAPI.AddConsumableItems([Left(2, 2), Left(3, 0), Left(4, 1), Left(2, 1)]);
        Assert.Equal([Item.Consumable(2, 2), Item.Consumable(4, 1), Item.Consumable(2, 1)], kept);
        Assert.Equal((4, 1), (Item.GetItemAmount(Item.Consumable(2, 0)), Item.GetItemAmount(Item.Consumable(4, 0))));
    }
}
