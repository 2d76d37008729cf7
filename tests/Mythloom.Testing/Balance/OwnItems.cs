using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Balance;

/// <summary>How the simulated player uses the items that only one hero finds.</summary>
static class OwnItems
{
    /// <summary>The Soul Essence at which the hero's own bonus ends.</summary>
    const int UsefulEssence = 20;

    static readonly UsableConsumableItemType[] Waters = [UsableConsumableItemType.WaterOfMimisbrunnr, UsableConsumableItemType.CorruptedWaterOfMimisbrunnr];

    /// <summary>Takes a new shape only after the last one was lost, because that costs the shape instead of the run.</summary>
    public static void Use()
    {
        foreach (var water in Waters)
        {
            if (DataAPIController.GetData<int>(DataPath.CURRENT_FORM_IN_COMBAT) < 1 && Has(water)) WorldInformation.TryActiveItem(water, false);
        }
        Craft(UniqueRelicCrafter.SoulEssenceAction, kept: UsefulEssence);
        Craft(UniqueRelicCrafter.GoldenFurAction, kept: 0);
    }

    static bool Has(UsableConsumableItemType item) => WorldInformation.GetStackUsableItem(item, false) > 0 && UsableConsumableItem.IsAllowToUse(item);

    /// <summary>The cheapest relic first, because it helps for longest.</summary>
    static void Craft(UniqueRelicCrafter crafter, int kept)
    {
        if (!Has(crafter.ItemType)) return;
        foreach (var (index, recipe) in crafter.Recipes.Index().OrderBy(entry => entry.Item.Price))
        {
            if (crafter.Having - kept >= recipe.Price) crafter.TryCraft(index);
        }
    }
}
