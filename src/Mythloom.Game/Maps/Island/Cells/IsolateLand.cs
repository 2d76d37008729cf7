namespace Mythloom.Game.Maps.Island;

/// <summary>A lake or a mountain range between regions, or a small piece that is detached from its region.</summary>
public sealed class IsolateLand
{
    public List<Center> land = [];
    public List<Edge> borders = [];
    public List<Corner> bordersCorner = [];

    /// <summary>None for lakes and mountains.</summary>
    public Region? mainLand;

    public Biome type;

    [UnusedByGame]
    public bool IsLand => type == Biome.Land;

    public bool IsLake => type == Biome.Lake;

    public bool IsMoutain => type == Biome.Moutain;
}
