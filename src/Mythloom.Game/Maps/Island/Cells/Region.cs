using Node = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Game.Maps.Island;

/// <summary>The land that belongs to one node of the map.</summary>
public sealed class Region(Node node, Center city)
{
    /// <summary>Size limits up to this value are ignored.</summary>
    const int SmallestLimit = 1000;

    public readonly Node node = node;
    public readonly List<Center> land = [city];

    /// <summary>Small detached pieces. Their cells are not in <see cref="land"/>.</summary>
    public readonly List<IsolateLand> isolateLand = [];

    /// <summary>The regions to which the node's roads lead.</summary>
    public readonly List<Region> neighbor = [];

    public List<Edge> borders = [];
    public List<Corner> bordersCorner = [];

    /// <summary>The cell with the region's marker. Always one of its own cells.</summary>
    public Center center = city;

    public int maxLand = 5;

    public bool IsReachMaxLand => maxLand > SmallestLimit && land.Count >= maxLand;

    public IEnumerable<Center> AllCells => land.Concat(isolateLand.SelectMany(piece => piece.land));

    [UnusedByGame]
    public IEnumerable<Edge> CommonBorder(Region other) => other == this ? [] : other.borders.Where(borders.Contains);
}
