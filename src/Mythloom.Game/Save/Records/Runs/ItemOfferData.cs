namespace Mythloom.Game.Save;

/// <summary>The open choice of an item that is already used up.</summary>
public sealed class ItemOfferData : SaveRecord<ItemOfferData>
{
    public UsableConsumableItemType item;

    /// <summary>Whether the player had brought the item along.</summary>
    public bool isCarried;

    /// <summary>What can be chosen. The item decides what the numbers mean.</summary>
    public List<Int2> choices = [];

    /// <summary>The goods of an item that opens a shop.</summary>
    public MerchantEventData? stock;
}
