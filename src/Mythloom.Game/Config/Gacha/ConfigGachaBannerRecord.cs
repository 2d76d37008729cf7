namespace Mythloom.Game.Config;

/// <summary>A banner for one hero, who comes for certain in the end.</summary>
public sealed class ConfigGachaBannerRecord
{
    public int id;
    public List<ItemWeight> pool = [];

    /// <summary>Comes after <see cref="pityCount"/> pulls. It also names the hero of the banner.</summary>
    public Item pityItem;
    public int pityCount;
    public Item x1Cost;
    public Item x10Cost;

    /// <summary>How far the number of shards may stray, beside each entry's own.</summary>
    public int error;
    public List<Item> lsHighlight = [];
}
