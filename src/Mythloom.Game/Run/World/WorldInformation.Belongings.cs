using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>What the hero has in the run: effects, relics and quest items, and usable items.</summary>
public sealed partial class WorldInformation
{
    /// <summary>Raised when an item is used. The player may still have to make a choice.</summary>
    [UnusedByGame]
    public static event Action<UsableConsumableItem>? OnUsingConsumableItem;

    public static void AddEffect(IEffectProvider provider) => Live._worldEffectManager.AddEffect(provider);

    public static void RemoveEffect(IEffectProvider provider) => Live._worldEffectManager.RemoveEffect(provider);

    /// <summary>Called at the start of a battle.</summary>
    public static void ActiveWorldBattleItem(IUnit unit)
    {
        if (unit.self != TargetType.Enemy) Live._worldEffectManager.ActiveWorldBattleItem(unit);
    }

    /// <summary>Adds rewards from effects and quests to a won battle. Call it once per treasure, because some are counted.</summary>
    public static void TryInsertReward(List<OpenRewardData> rewards)
    {
        if (instance is not { } run) return;
        run._worldEffectManager.InsertReward(rewards);
        int enemy = DataAPIController.GetData<int>(DataPath.ENEMY_CHARACTER_ID);
        rewards.AddRange(WorldResource.TryGetQuestItem(enemy, run.worldQuestManager.ActiveTasks).Select(OpenRewardData.Of));
    }

    public static WorldItemStack? AddWorldItem(string key, int amount) => Live._worldItems.AddItem(key, amount);

    public static WorldItemStack? AddWorldItem(WorldItemData item) => AddWorldItem(item.key, item.stack);

    /// <summary>Returns each added item with its new number, without those that were refused.</summary>
    public static List<WorldItemStack> AddWorldItem(IEnumerable<WorldItemData> items) => [.. items.Select(AddWorldItem).OfType<WorldItemStack>()];

    public static bool RemoveWorldItem(string key, int amount) => Live._worldItems.RemoveItem(key, amount);

    public IEnumerable<WorldItem> GetAllWorldItem() => _worldItems.GetAllWorldItem();

    public List<string> GetAllWorldItemKey() => _worldItems.GetAllWorldItemKey();

    public int GetWorldItemStack(WorldItemType type, string key) => _worldItems.GetWorldItemByKey(type, key);

    public static int GetStackWorldItem(WorldItemType type, string key) => Live.GetWorldItemStack(type, key);

    public static int GetGemCount() => Live._worldItems.GemCount;

    public static void OnAddGem(int count) => Live._worldItems.OnAddGem(count);

    public IReadOnlyList<UsableConsumableItem> GetUsableItems(bool isFromCarryInventory) => _worldItems.GetUsableItems(isFromCarryInventory);

    /// <summary>Uses an item that the hero has. The caller must check first that it can be used now.</summary>
    public static void TryActiveItem(UsableConsumableItemType itemType, bool isFromCarryInventory)
    {
        if (Live._worldItems.GetConsumableItem(itemType, isFromCarryInventory) is not { } item) return;
        item.OnUse();
        OnUsingConsumableItem?.Invoke(item);
    }

    public static int GetStackUsableItem(UsableConsumableItemType itemType, bool isFromCarryInventory) =>
        Live._worldItems.GetConsumableItem(itemType, isFromCarryInventory)?.CurrentStack ?? 0;

    public static bool IsEnoughConsumableItem(UsableConsumableItemType type, int amount, bool isFromCarryInventory) =>
        Live._worldItems.GetConsumableItem(type, isFromCarryInventory)?.CurrentStack >= amount;

    /// <summary>Adds or uses up items. Returns the new number.</summary>
    [Command("world.add-consumable-item")]
    public static int ChangeConsumableItem(UsableConsumableItemType type, int count, bool isFromCarryInventory) =>
        Live._worldItems.ChangeConsumableItem(type, count, isFromCarryInventory);

    /// <inheritdoc cref="WorldItemInventory.WithdrawConsumableItemData"/>
    public static List<Item> WithdrawConsumableItemData() => Live._worldItems.WithdrawConsumableItemData();

    public static int GetMaxUsableItemStack(UsableConsumableItemType type) => Live._worldItems.GetMaxUsableItemStack(type);

    /// <summary>Whether the run's inventory has room for that many more.</summary>
    public static bool HasRoomFor(UsableConsumableItemType type, int amount = 1) =>
        GetMaxUsableItemStack(type) is var most && (most < 0 || GetStackUsableItem(type, false) + amount <= most);

    public static void ChangeMaxUsableStack(UsableConsumableItemType type, int amount) => Live._worldItems.ChangeMaxStack(type, amount);

    public static int GetMaxUsabbleItemStackGainableByEffect(string? key) => Live._worldItems.GetMaxUsableItemStackGainableByEffect(key);

    public static void ChangeMaxUsableItemStackGainableByEffect(string key, int amount) =>
        Live._worldItems.ChangeMaxUsableItemStackGainableByEffect(key, amount);

    public static void SetDefaultMaxUsableItemStackGainableByEffect(string key, int amount) =>
        Live._worldItems.SetDefaultMaxUsableItemStackGainableByEffect(key, amount);

    public static void RemoveMaxUsableItemStackGainableByEffect(string key) => Live._worldItems.RemoveMaxUsableItemStackGainableByEffect(key);
}
