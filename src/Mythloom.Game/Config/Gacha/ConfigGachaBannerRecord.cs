namespace Mythloom.Game.Config;

/// <summary>A banner for one hero, who is guaranteed after enough pulls.</summary>
public sealed class ConfigGachaBannerRecord
{
    public int id;
    public List<ItemWeight> pool = [];

    /// <summary>Given after <see cref="pityCount"/> pulls. It also defines the hero of the banner.</summary>
    public Item pityItem;
    public int pityCount;
    public Item x1Cost;
    public Item x10Cost;

    /// <summary>By how much the number of shards can vary, in addition to each entry's own variation.</summary>
    public int error;
    public List<Item> lsHighlight = [];
}
