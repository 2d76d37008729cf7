using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Run;

/// <summary>
/// What the hero has in a run besides cards and money: relics and quest items, usable items, and the number of gems. Relics are saved together with
/// the run, usable items at every change.
/// </summary>
public sealed class WorldItemInventory
{
    /// <summary>Giving this item away counts for a quest.</summary>
    const string TezcatSoul = "i_tezcat-soul";

    static readonly WorldItemType[] Order = [WorldItemType.ActiveBattleBuff, WorldItemType.WorldBuff, WorldItemType.QuestItem];

    readonly Dictionary<WorldItemType, List<WorldItem>> WorldItems = Order.ToDictionary(type => type, _ => new List<WorldItem>());
    readonly List<UsableConsumableItem> UsableConsumables = [], CarryInventoryUsableConsumables = [];

    /// <summary>By how much effects have raised the limits of usable items.</summary>
    readonly Dictionary<UsableConsumableItemType, int> consumableMaxStackMod = [];

    /// <summary>How many items the effects that share a key may give in this run.</summary>
    readonly Dictionary<string, int> consumableMaxGainStackByKey = [];

    bool _isDirty;

    /// <summary>Gems of the run, loose or in cards.</summary>
    public int GemCount { get; private set; }

    public void LoadData()
    {
        var saved = DataAPIController.GetData<PlayerWorldItemCollection>(DataPath.WORLD_ITEM_COLLECTION);
        foreach (var data in saved.questItem.Concat(saved.activeBattleBuffItem).Concat(saved.worldEffectItem))
        {
            if (ConfigController.ConfigWorldItem.GetItems(data.key) is { } definition) Insert(new(definition, data.stack));
            else Log.Error($"There is no relic {data.key} any more.");
        }
        foreach (bool isCarried in new[] { false, true })
            foreach (var data in DataAPIController.GetData<List<PlayerConsumableItem>>(PathOf(isCarried)))
                ListOf(isCarried).Add(new(data.stack, (UsableConsumableItemType)data.id, isCarried));
        GemCount = DataAPIController.GetData<List<PlayerConsumableItem>>(DataPath.ATTACHMENT_GEM).Sum(gem => gem.stack) +
            DataAdventureAPI.Deck().Sum(card => card.gems.Count);
    }

    /// <summary>Returns the item with its new number; null if it is unknown, or unique and owned already.</summary>
    public WorldItemStack? AddItem(string key, int stack)
    {
        if (ConfigController.ConfigWorldItem.GetItems(key) is not { } definition) return null;
        if (definition.worldItemType != WorldItemType.QuestItem) DataAdventureAPI.ChangeTaskDataRun(stack, TaskType.CollectRelicsIn1Run);
        DataAPIController.SetData(true, DataPath.IS_HAVING_NEW_RELIC);
        IngameUIController.instance.SetNotiNewRelic(true);

        var held = GetWorldItemByType(definition.worldItemType, key);
        if (held is not null && definition.IsUnique) return null;
        if (held is null) Insert(held = new(definition, stack));
        else held.AddStack(stack);
        _isDirty = true;
        if (definition.worldItemType == WorldItemType.QuestItem) WorldInformation.OnAddedQuestItem(definition.ID, stack);
        return new(definition, held.Stack);
    }

    /// <summary>Removes at most as many as there are. Returns false if there are none.</summary>
    public bool RemoveItem(string key, int stack)
    {
        if (ConfigController.ConfigWorldItem.GetItems(key) is not { } definition || GetWorldItemByType(definition.worldItemType, key) is not { } held)
            return false;
        if (key == TezcatSoul) QuestnAchievementController.instance.AddNonDC(TaskType.GiveQuetzaTheSoul, 1);
        _isDirty = true;
        held.AddStack(-stack);
        if (held.Stack > 0) return true;
        held.UnRegistering();
        WorldItems[definition.worldItemType].Remove(held);
        return true;
    }

    public WorldItem? GetWorldItemByType(WorldItemType type, string key) => WorldItems[type].Find(item => item.Key == key);

    public int GetWorldItemByKey(WorldItemType type, string key) => GetWorldItemByType(type, key)?.Stack ?? 0;

    /// <summary>Relics first, then quest items.</summary>
    public IEnumerable<WorldItem> GetAllWorldItem() => Order.SelectMany(type => WorldItems[type]);

    public List<string> GetAllWorldItemKey() => [.. GetAllWorldItem().Select(item => item.Key)];

    /// <summary>Usable items, either those found in the run or those brought along.</summary>
    public IReadOnlyList<UsableConsumableItem> GetUsableItems(bool isFromCarryInventory) => ListOf(isFromCarryInventory);

    public UsableConsumableItem? GetConsumableItem(UsableConsumableItemType type, bool isFromCarryInventory) =>
        ListOf(isFromCarryInventory).Find(item => item.Type == type);

    public void SaveDataIfDirty()
    {
        if (!_isDirty) return;
        _isDirty = false;
        DataAPIController.SetData(new PlayerWorldItemCollection
        {
            questItem = Saved(WorldItemType.QuestItem),
            activeBattleBuffItem = Saved(WorldItemType.ActiveBattleBuff),
            worldEffectItem = Saved(WorldItemType.WorldBuff),
        }, DataPath.WORLD_ITEM_COLLECTION);
    }

    /// <summary>Adds usable items, as far as they fit, or uses them up if the number is below 0. Returns the new number.</summary>
    public int ChangeConsumableItem(UsableConsumableItemType type, int stack, bool isFromCarryInventory)
    {
        var (items, held) = (ListOf(isFromCarryInventory), GetConsumableItem(type, isFromCarryInventory));
        if (stack > 0)
        {
            if (held is null) items.Add(held = new(0, type, isFromCarryInventory));
            int most = GetMaxUsableItemStack(type);
            // If the limit was lowered, items above it are kept.
            held.CurrentStack = most < 0 ? held.CurrentStack + stack : Math.Max(held.CurrentStack, Math.Min(held.CurrentStack + stack, most));
            DataAPIController.SetData(true, DataPath.IS_HAVING_NEW_CONSUMABLE_ITEM);
            IngameUIController.instance.SetNotiNewConsumableItem(true);
        }
        else
        {
            if (held is null) return 0;
            QuestnAchievementController.instance.Add(TaskType.UseConsumableItemInRun, -stack, true);
            QuestnAchievementController.instance.Add(TaskType.UseConsumableByRarity, -stack, true, (int)ConfigConsumableItem.GetRarity((int)type));
            held.CurrentStack += stack;
        }
        if (held.CurrentStack < 1) items.Remove(held);
        DataAPIController.SetData(items.ConvertAll(item => item.ToData()), PathOf(isFromCarryInventory));
        return Math.Max(held.CurrentStack, 0);
    }

    /// <summary>-1 without a limit.</summary>
    public int GetMaxUsableItemStack(UsableConsumableItemType type)
    {
        int most = ConfigController.ConfigConsumableItem.GetRecordByKeySearch((int)type)?.maxStack ?? 0;
        return most < 1 ? -1 : Math.Max(most + consumableMaxStackMod.GetValueOrDefault(type), 0);
    }

    public void ChangeMaxStack(UsableConsumableItemType type, int amount) =>
        consumableMaxStackMod[type] = consumableMaxStackMod.GetValueOrDefault(type) + amount;

    public int GetMaxUsableItemStackGainableByEffect(string? keyEffect) =>
        string.IsNullOrEmpty(keyEffect) ? int.MaxValue : consumableMaxGainStackByKey.GetValueOrDefault(keyEffect, int.MaxValue);

    public void ChangeMaxUsableItemStackGainableByEffect(string keyEffect, int amount)
    {
        if (consumableMaxGainStackByKey.TryGetValue(keyEffect, out int most)) consumableMaxGainStackByKey[keyEffect] = most + amount;
        else if (amount > 0) consumableMaxGainStackByKey[keyEffect] = amount;
    }

    /// <summary>A second effect with the same key adds to the limit, unless the first one's is higher.</summary>
    public void SetDefaultMaxUsableItemStackGainableByEffect(string keyEffect, int amount)
    {
        int most = consumableMaxGainStackByKey.GetValueOrDefault(keyEffect);
        if (most <= amount) consumableMaxGainStackByKey[keyEffect] = most + amount;
    }

    public void RemoveMaxUsableItemStackGainableByEffect(string keyEffect) => consumableMaxGainStackByKey.Remove(keyEffect);

    /// <summary>At the end of a run, returns the remaining items that were brought along to the account.</summary>
    public List<Item> WithdrawConsumableItemData() => DataInventoryAPI.AddConsumableItems(CarryInventoryUsableConsumables.ConvertAll(item => item.ToData()));

    public void OnAddGem(int amount) => GemCount += amount;

    static string PathOf(bool isCarried) => isCarried ? DataPath.CARRY_USABLE_CONSUMABLE_ITEMS : DataPath.USABLE_CONSUMABLE_ITEMS;

    List<UsableConsumableItem> ListOf(bool isCarried) => isCarried ? CarryInventoryUsableConsumables : UsableConsumables;

    List<WorldItemData> Saved(WorldItemType type) => WorldItems[type].ConvertAll(item => item.ToData());

    void Insert(WorldItem item)
    {
        WorldItems[item.worldItemDataSO.worldItemType].Add(item);
        item.Registering();
    }
}
