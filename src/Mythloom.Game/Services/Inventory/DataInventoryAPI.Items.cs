using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>
/// Everything the account owns. Rewards are added and prices paid as <see cref="Item"/>s. Check before paying whether there is enough, because paying never
/// fails.
/// </summary>
public static partial class DataInventoryAPI
{
    /// <summary>Adds experience of one kind to the pass of its limited event. Set by the room of the events.</summary>
    [Joint]
    public static Action<int, int> AddEventPassExp { get; set; } = null!;

    /// <summary>Owned heroes stay as they are, and summon items have no effect until they are opened, so convert rewards first.</summary>
    public static void AddItem(Item item)
    {
        var (id, amount) = (item.id, item.amount);
        switch (item.itemType)
        {
            case ItemType.Currency:
                AddCurrency(id, amount);
                break;
            case ItemType.Hero:
                AddHero(id);
                break;
            case ItemType.ConsumableItem:
                AddConsumableItem(Item.Consumable(id, amount), DataPath.CONSUMABLE_ITEM_DATA);
                break;
            case ItemType.AutoModeItem when id >= 0:
                AddConsumableItem(Item.AutoModeItem(id, amount), DataPath.AUTO_MODE_ITEM_DATA);
                break;
            case ItemType.CharacterSkin:
                AddCharacterSkin(id);
                break;
            case ItemType.CardCollection:
                AddCardCollection(id, amount);
                break;
            case ItemType.EventPassExp:
                AddEventPassExp(id, amount);
                break;
            case ItemType.QuarryEvent:
                AddQuarryTool(item, DataPath.CELESTIAL_QUARRY_TOOL_DATA);
                break;
            default:
                if (PathOfAmounts(item.itemType) is { } path) DataAPIController.ChangeAmountIntData(amount, path, id, true);
                break;
        }
    }

    public static void AddItems(List<Item> items) => AddItems((IReadOnlyList<Item>)items);

    public static void AddItems(IReadOnlyList<Item> items)
    {
        foreach (var item in items) AddItem(item);
        if (items.Any(item => item.itemType is ItemType.Hero or ItemType.Shard)) HeroCollection.SetDirty();
    }

    public static void SubtractItem(Item item)
    {
        var (id, amount) = (item.id, item.amount);
        switch (item.itemType)
        {
            case ItemType.Currency:
                SubtractCurrency(id, amount);
                break;
            case ItemType.Hero:
                RemoveHero(id);
                break;
            case ItemType.ConsumableItem:
                SubtractConsumableItem(id, amount, DataPath.CONSUMABLE_ITEM_DATA);
                break;
            case ItemType.AutoModeItem when id >= 0:
                SubtractConsumableItem(id, amount, DataPath.AUTO_MODE_ITEM_DATA);
                break;
            case ItemType.QuarryEvent:
                SubtractQuarryTool(item, DataPath.CELESTIAL_QUARRY_TOOL_DATA);
                break;
            default:
                if (PathOfAmounts(item.itemType) is { } path) DataAPIController.ChangeAmountIntData(-amount, path, id, true);
                break;
        }
    }

    [UnusedByGame]
    public static void AddShard(int id, int amount) => AddItem(Item.Shard(id, amount));

    public static void SubtractShard(int id, int amount) => SubtractItem(Item.Shard(id, amount));

    [UnusedByGame]
    public static void AddClassShard(int id, int amount) => AddItem(Item.ClassShard(id, amount));

    [UnusedByGame]
    public static void SubtractClassShard(int id, int amount) => SubtractItem(Item.ClassShard(id, amount));

    public static void AddDungeonKey(int id, int amount) => AddItem(Item.DungeonKey(id, amount));

    /// <summary>Adds the item to the stack with its id, in the dictionary at the root path.</summary>
    public static void AddConsumableItem(Item item, string root)
    {
        bool isHeld = DataAPIController.TryGetData(root, item.id, out Item stack);
        DataAPIController.SetData(isHeld ? stack + item.amount : item, root, item.id);
    }

    /// <summary>Removes the stack if it becomes empty.</summary>
    public static void SubtractConsumableItem(int itemID, int itemAmount, string root)
    {
        if (!DataAPIController.TryGetData(root, itemID, out Item stack)) return;
        if (stack.amount > itemAmount) DataAPIController.SetData(stack + -itemAmount, root, itemID);
        else DataAPIController.RemoveDictionaryDataByKey<Item>(root, itemID);
    }

    public static void AddQuarryTool(Item item, string pathRoot)
    {
        if (item.id != 0) AddConsumableItem(item, pathRoot);
    }

    public static void SubtractQuarryTool(Item item, string pathRoot) => SubtractConsumableItem(item.id, item.amount, pathRoot);

    public static void AddCharacterSkin(int skinId) => DataAPIController.AddToList(skinId, DataPath.LIST_UNLOCKED_SKIN, isAllowDupElement: false);

    /// <summary>The last two digits of the id are the gem's.</summary>
    public static void AddCardCollection(int itemId, int amount) => DataCustomDeckAPI.AddCardCollection(itemId / 100, itemId % 100, amount);

    /// <summary>Returns the remaining consumables of a run to the account, and lists them.</summary>
    public static List<Item> AddConsumableItems(List<PlayerConsumableItem> items)
    {
        List<Item> kept = [.. items.Where(item => item.stack > 0).Select(item => Item.Consumable(item.id, item.stack))];
        var stacks = DataAPIController.GetData<Dictionary<string, Item>>(DataPath.CONSUMABLE_ITEM_DATA);
        foreach (var item in kept)
        {
            string key = StringUtility.ToKey(item.id);
            stacks[key] = stacks.TryGetValue(key, out var held) ? held + item.amount : item;
        }
        DataAPIController.SetData(stacks, DataPath.CONSUMABLE_ITEM_DATA);
        return kept;
    }

    public static List<Item> GetClassItems() => [.. Amounts(DataPath.CLASS_SHARD_DATA).Select(shards => Item.ClassShard(shards.Id, shards.Amount))];

    public static IReadOnlyList<Item> GetDungeonKeyItems() =>
        [.. Amounts(DataPath.DUNGEON_KEY_DATA).Where(keys => keys.Amount > 0).Select(keys => Item.DungeonKey(keys.Id, keys.Amount))];

    /// <summary>The path of the amounts of this kind; null if it has no plain amounts.</summary>
    static string? PathOfAmounts(ItemType type) => type switch
    {
        ItemType.Shard => DataPath.SHARD_DATA,
        ItemType.ClassShard => DataPath.CLASS_SHARD_DATA,
        ItemType.ClassCurrency => DataPath.DIC_CLASS_CURRENCY_DATA,
        ItemType.CardPackCurrency => DataPath.DIC_CARD_PACK_CURRENCY_DATA,
        ItemType.DungeonKey => DataPath.DUNGEON_KEY_DATA,
        _ => null,
    };

    static IEnumerable<(int Id, int Amount)> Amounts(string path) =>
        DataAPIController.GetData<Dictionary<string, int>>(path).Select(entry => (int.Parse(StringUtility.GetKey(entry.Key)), entry.Value));
}
