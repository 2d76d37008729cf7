using Newtonsoft.Json;

namespace Mythloom.Game.Foundation;

/// <summary>A reward as it was drawn, and what the player got instead of it, if anything.</summary>
public readonly struct GachaResultData
{
    public readonly Item item;
    public readonly Item? converItem;

    /// <summary>A hero that the player did not have before.</summary>
    public readonly bool isNew;

    public GachaResultData(Item item) : this(item, null, item.itemType == ItemType.Hero) { }

    public GachaResultData(Item item, Item itemConverted) : this(item, itemConverted, false) { }

    [JsonConstructor]
    GachaResultData(Item item, Item? converItem, bool isNew)
    {
        this.item = item;
        this.converItem = converItem;
        this.isNew = isNew;
    }

    /// <summary>What goes into the inventory.</summary>
    [JsonIgnore]
    public Item Credited => converItem ?? item;
}
