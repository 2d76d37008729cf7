using Mythloom.Game.Config;
using Mythloom.Game.Services;

namespace Mythloom.Game.Debugging;

/// <summary>Checks the arguments of commands against the tables. An unknown id in the save would break every screen that shows it.</summary>
static class Known
{
    /// <param name="id">Of a card: its number followed by two digits for its gem.</param>
    /// <exception cref="ArgumentException">The amount is negative, or no table has the item.</exception>
    public static Item Item(ItemType type, int id, int amount)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        Item item = new(type, id, amount);
        Require(Foundation.Item.IsKnown(item), $"{type} {id}");
        return item;
    }

    /// <param name="gem">0 for none.</param>
    public static void Card(Int2 id, int gem)
    {
        Require(ConfigController.ConfigCardData.HasRecord(id), $"card {id.x},{id.y}");
        Require(gem == 0 || ConfigController.ConfigCardModifierGem.HasRecord(gem), $"gem {gem}");
    }

    public static void Require(bool isKnown, string what)
    {
        if (!isKnown) throw new ArgumentException($"There is no {what}.");
    }
}
