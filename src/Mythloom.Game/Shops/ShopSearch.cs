namespace Mythloom.Game.Shops;

/// <summary>Finds a tab of the shop.</summary>
public interface IShopSearch;

/// <summary>Implemented by views from which the shop opens on a certain tab, found by its key.</summary>
public interface IShopSeachByData : IShopSearch
{
    object Key { get; }
}

/// <summary>Like <see cref="IShopSeachByData"/>, but with the tab's index.</summary>
public interface IShopSeachByIndex : IShopSearch
{
    int Index { get; }
}

public readonly record struct SkinIndex(object Key) : IShopSeachByData;

[UnusedByGame]
public readonly record struct ShopIndex(int Index) : IShopSeachByIndex;
