using Mythloom.Game.Services;

namespace Mythloom.Spare;

/// <summary>The extension method of <see cref="Extentions"/> that needs the inventory.</summary>
public static class RewardExtensions
{
    extension(Extentions)
    {
        public static void AddItemsReward(List<Item> items) => DataInventoryAPI.AddItems(items);
    }
}
