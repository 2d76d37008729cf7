namespace Mythloom.Game.Shops;

/// <summary>Implemented by views from which the shop opens on a certain tab, found by its key.</summary>
public interface IShopSeachByData
{
    object Key { get; }
}

/// <summary>Like <see cref="IShopSeachByData"/>, but with the tab's index.</summary>
public interface IShopSeachByIndex
{
    int Index { get; }
}

public readonly record struct SkinIndex(object Key) : IShopSeachByData;

public readonly record struct ShopIndex(int Index) : IShopSeachByIndex;
