using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;

namespace Mythloom.Game.Debugging;

/// <summary>Commands for the inventory.</summary>
public sealed partial class DebugController
{
    /// <param name="id">Of a card: its number followed by two digits for its gem. Of a consumable: -1 for all of them.</param>
    [Command("inventory.add-item")]
    public static void AddItem(ItemType type, int id, int amount)
    {
        bool isEveryConsumable = type == ItemType.ConsumableItem && id == -1;
        Item item = isEveryConsumable ? default : Known.Item(type, id, amount);
        if (type == ItemType.CardCollection)
        {
            DataInventoryAPI.AddItem(item);
            ShowRewards(new([new CardCollectionData(id / 100, id % 100, amount)], null, null));
            return;
        }
        List<Item> rewards = [];
        if (isEveryConsumable) rewards.AddRange(ConfigController.ConfigConsumableItem.Records.Select(row => Known.Item(type, row.id, amount)));
        else if (!Item.TryUnbox(item, rewards)) rewards.Add(item);
        RewardPopupParam shown = new(rewards, onClose: null);
        List<Item> converted = [.. rewards.Select(Item.Convert)];
        converted.Sort(Item.SortItemByType);
        DataInventoryAPI.AddItems(converted);
        ShowRewards(shown);
    }

    [Command("add-range-item")]
    public static void AddRangeItem(ItemType type, int idStart, int idEnd, int amount)
    {
        for (int id = idStart; id < idEnd; id++) Known.Item(type, id, amount);
        for (int id = idStart; id < idEnd; id++) AddItem(type, id, amount);
    }

    [Command("inventory.add-shard-all")]
    public static void AddItem(int amount)
    {
        List<Item> shards = [.. HeroRows.Select(row => Known.Item(ItemType.Shard, row.id, amount))];
        DataInventoryAPI.AddItems(shards);
        ShowRewards(new(shards, heroItem: null));
    }

    [Command("inventory.remove-item")]
    public static void RemoveItem(ItemType type, int id, int amount) => DataInventoryAPI.SubtractItem(Known.Item(type, id, amount));

    [Command("inventory.add-currency")]
    public static void CheatCurrency(CurrencyType type, int amount) => DataInventoryAPI.AddItem(Known.Item(ItemType.Currency, (int)type, amount));

    [Command("add-skin")]
    public static void AddSkin(int skinId) => DataInventoryAPI.AddItem(Known.Item(ItemType.CharacterSkin, skinId, 1));

    [Command("AddCardCollection")]
    static void AddCardCollection(int id, int gemId, int amount)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(amount);
        Known.Card(new(id, 0), gemId);
        DataCustomDeckAPI.AddCardCollection(id, gemId, amount);
    }

    [Command("add-all-card")]
    static void AddAllCard(int amountPerCard)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(amountPerCard);
        DataCustomDeckAPI.AddAllCard(amountPerCard);
    }

    [Command("inventory.add-class")]
    public static void AddClass(int id, int amount) => DataInventoryAPI.AddItem(Known.Item(ItemType.ClassShard, id, amount));

    /// <summary>Always adds a thousand books of each class, whatever the amount.</summary>
    [Command("inventory.add-all-class")]
    public static void AddAllClass(int amount)
    {
        foreach (var row in ConfigController.ConfigInitCardDeck.Records.Where(row => row.Level == 1)) AddClass(row.id, 1000);
    }

    static void ShowRewards(RewardPopupParam rewards) => PopupController.instance.ShowPopup(rewards);
}
