using Mythloom.Game.Save;

namespace Mythloom.Game.Gacha;

/// <summary>A price that can be paid in up to two currencies, but not in a mixture of them.</summary>
/// <param name="First">Used as long as the player has enough of it; <see cref="Item.Free"/> for none.</param>
public readonly record struct SummonPrice(Item First, Item Otherwise)
{
    public SummonPrice(Item only) : this(Item.Free, only) { }

    /// <summary>The price that would be taken now; null if the player can pay neither.</summary>
    public Item? Payable => First != Item.Free && Holds(First) ? First : Holds(Otherwise) ? Otherwise : null;

    static bool Holds(Item cost) => DataAPIController.IsHavingEnoughItem(InventoryAddess.General, cost);
}
