namespace Mythloom.Game.Config;

/// <summary>A summoning circle: first the kind of the result is drawn, then the tier, then who.</summary>
public sealed class ConfigNormalGachaRecord
{
    public int id;
    [MembersOf(typeof(ItemType))] public List<WeightElement> itemTypeWeight = [];
    [MembersOf(typeof(CharacterTier))] public List<WeightElement> tierWeightPool = [];
    public List<ItemWeight> heroWeightPool = [];
    public List<ItemWeight> shardWeightPool = [];
    public Item x1Cost;
    public Item x10Cost;

    /// <summary>By how much the number of shards can vary.</summary>
    public int error;
    public List<Item> lsHighlight = [];
}
