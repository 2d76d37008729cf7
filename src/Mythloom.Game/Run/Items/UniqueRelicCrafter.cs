using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>A usable item from which relics are made. Only those found in the run count, not those brought along.</summary>
public sealed class UniqueRelicCrafter(UsableConsumableItemType itemType, params (string Key, int Price)[] recipes) : IUsableConsumableItemRule, IPopupParam
{
    public static readonly UniqueRelicCrafter SoulEssenceAction = new(UsableConsumableItemType.SoulEssence,
        ("frostseal", 10), ("abyssal_crown", 20), ("frigid_talon", 15), ("brooch_of_winter", 10), ("voidforge", 16), ("icicle_bloom", 10),
        ("ebon_cloak", 10), ("voidrose_bracelet", 15));

    public static readonly UniqueRelicCrafter GoldenFurAction = new(UsableConsumableItemType.GoldenFur,
        ("life_bound_seal", 10), ("stone_monkeys_heart", 10), ("jin_gu_quan", 20), ("bloodforged_band", 25), ("diamond_heart", 30), ("lifesteel_gauntlet", 20));

    public PopupIndex Popup => PopupIndex.UniqueRelicCraftingView;

    public UsableConsumableItemType ItemType => itemType;

    public IReadOnlyList<(string Key, int Price)> Recipes => recipes;

    public bool HasInteractiveUsage => true;

    public int Having => WorldInformation.GetStackUsableItem(itemType, false);

    /// <summary>How many more can be found in this run; null if no effect limits it.</summary>
    public int? StillToFind => UsableConsumableItem.GetUniqueKey(itemType) is { Length: > 0 } key
        ? WorldInformation.GetMaxUsabbleItemStackGainableByEffect(key) - (int)DataAPIController.GetData<float>(DataPath.WORLD_INFO_CACHE_DATA, key)
        : null;

    /// <summary>Not while the chest of a battle is open.</summary>
    public bool IsAllowToUse() => GameManager.GameState == GameState.Normal && CombatController.instance?.CombatListerner is null;

    public void Execute(UsableConsumableItem item) => PopupController.instance.ShowPopup(this);

    public WorldItemDataSO RelicOf(int index) => ConfigController.ConfigWorldItem.GetItems(recipes[index].Key)!;

    /// <summary>How many more of a relic can be made.</summary>
    public int StockOf(int index) => RelicOf(index).maxStack - WorldInformation.GetStackWorldItem(RelicOf(index).worldItemType, recipes[index].Key);

    /// <summary>Returns false and takes nothing if there is too little material or the hero has the relic already.</summary>
    public bool TryCraft(int index)
    {
        var (key, price) = recipes[index];
        if (Having < price || StockOf(index) < 1) return false;
        WorldInformation.ChangeConsumableItem(itemType, -price, false);
        QuestnAchievementController.instance.AddNonDC(TaskType.CreateUniqueRelics, 1);
        WorldInformation.AddWorldItem(key, 1);
        WorldInformation.SaveWorldItemIfDirty();
        return true;
    }
}
