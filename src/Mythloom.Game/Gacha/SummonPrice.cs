using Mythloom.Game.Save;

namespace Mythloom.Game.Gacha;

/// <summary>A price with up to two ways of paying, which are never mixed.</summary>
/// <param name="First">Taken while the player has enough of it; <see cref="Item.Free"/> for none.</param>
public readonly record struct SummonPrice(Item First, Item Otherwise)
{
    public SummonPrice(Item only) : this(Item.Free, only)
    {
    }

    /// <summary>What would be taken now; null when the player can pay neither.</summary>
    public Item? Payable => First != Item.Free && Holds(First) ? First : Holds(Otherwise) ? Otherwise : null;

    static bool Holds(Item cost) => DataAPIController.IsHavingEnoughItem(InventoryAddess.General, cost);
}
