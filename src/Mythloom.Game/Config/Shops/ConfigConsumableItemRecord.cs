namespace Mythloom.Game.Config;

/// <summary>A consumable of a run.</summary>
public sealed class ConfigConsumableItemRecord
{
    [TextKey("Adventure", "consumable_item_{0:00}_name")]
    [TextKey("Adventure", "consumable_item_{0:00}_des")]
    [MembersOf(typeof(UsableConsumableItemType))]
    public int id;

    /// <summary>How much of what a hero can carry one piece takes.</summary>
    public int weight;
    public ItemRarity itemRarity;

    /// <summary>Below 1 for no limit.</summary>
    public short maxStack;

    /// <summary>Belongs to a single hero, and is never given at random.</summary>
    public bool isCharacterItem;
    public int costGold;
    public int costDiamond;
}
