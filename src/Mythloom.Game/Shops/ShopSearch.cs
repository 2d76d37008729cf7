namespace Mythloom.Game.Shops;

/// <summary>Asks the shop for the tab with a key. A view that implements it asks whenever the shop is opened from it.</summary>
public interface IShopSeachByData
{
    object Key { get; }
}

/// <summary>The same for the tab at a position.</summary>
public interface IShopSeachByIndex
{
    int Index { get; }
}

public readonly record struct SkinIndex(object Key) : IShopSeachByData;

public readonly record struct ShopIndex(int Index) : IShopSeachByIndex;
