using System.Numerics;
using Node = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Game.Maps.Island;

// Growth of the regions and the positions of their markers.
public sealed partial class Graph
{
    const float GrowthChance = .7f;
    const int MostDetachedCells = 8;

    /// <summary>Minimum distance between markers in map units; closer ones overlap.</summary>
    public const float MarkerRoom = 19;

    /// <summary>Each region grows from a cell near its node. Mountains separate it from regions to which its node has no road.</summary>
    void CreateCity(List<List<Node>> regionNode)
    {
        foreach (var (y, layer) in regionNode.Index())
        {
            foreach (var (x, node) in layer.Index())
            {
                var city = CellAt(new((x + .5f) * (Width / layer.Count), (y + .5f) * (Height / regionNode.Count)))
                    ?? throw new InvalidOperationException($"No cell lies under the node {node}.");
                regions.Add(new(node, city));
                cityContainer.Add(city, regions[^1]);
            }
        }
        var regionAt = regions.ToDictionary(region => region.node.Point);
        foreach (var region in regions) region.neighbor.AddRange(region.node.Outgoing.Select(point => regionAt[point]));
        var growers = regions.ConvertAll(region => (Region: region, Frontier: new Queue<Center>(region.center.neighbors.Where(IsDry))));
        for (int turn = 0; growers.Count > 0; turn = turn + 1 >= growers.Count ? 0 : turn + 1)
        {
            if (_random.NextSingle() >= GrowthChance) continue;
            var (region, frontier) = growers[turn];
            if (frontier.TryDequeue(out var cell) && !cityContainer.ContainsKey(cell)) Grow(region, cell, frontier);
            if (region.IsReachMaxLand || frontier.Count == 0) growers.RemoveAt(turn--);
        }
    }

    static bool IsDry(Center cell) => !cell.ocean && !cell.water;

    void Grow(Region region, Center cell, Queue<Center> frontier)
    {
        bool isBlocked = cell.neighbors.Exists(next => RegionOf(next) is { } other && other != region && !region.neighbor.Contains(other));
        cell.biome = isBlocked ? Biome.Moutain : Biome.Land;
        if (isBlocked) return;
        region.land.Add(cell);
        cityContainer[cell] = region;
        foreach (var next in cell.neighbors.Where(next => IsDry(next) && !cityContainer.ContainsKey(next))) frontier.Enqueue(next);
    }

    void SetCityBorder(bool isSetCityBorder)
    {
        foreach (var (i, region) in regions.Index())
        {
            region.borders = [.. region.land.SelectMany(cell => cell.borders).Where(edge => RegionOf(edge.d0) != RegionOf(edge.d1))];
            if (isSetCityBorder)
            {
                region.bordersCorner = ChainOutline([.. region.borders]);
                region.center = FindCentre(region, regions[..i]);
                region.center.isRegionBorder = true;
            }
            foreach (var cell in region.land.Where(cell => !cell.isRegionBorder))
                foreach (var next in cell.neighbors.Where(next => !next.ocean && RegionOf(next) != region))
                    cell.isRegionBorder = next.isRegionBorder = true;
        }
    }

    /// <summary>
    /// The cell nearest the centroid of the region's largest piece. The centroid may lie in the sea or another region, so only the region's own cells
    /// are considered; cells with enough distance from earlier markers and the edge are preferred.
    /// </summary>
    Center FindCentre(Region region, List<Region> placed)
    {
        List<Center> remaining = [.. region.land], largest = [];
        while (remaining.Count > largest.Count)
            if (TakePiece(remaining[0], remaining) is var piece && piece.Count > largest.Count) largest = piece;
        var outline = IslandShapes.LoopsAround(largest).MaxBy(loop => loop.Length)
            ?? throw new InvalidOperationException($"The node {region.node} has no land left.");
        var middle = Vector2Extensions.GetPolygonCenter(outline);
        return largest.MinBy(cell => (
            Math.Max(0, placed.Select(other => MarkerRoom - Vector2.Distance(other.center.point, cell.point)).DefaultIfEmpty().Max()),
            cell.neighbors.Exists(next => RegionOf(next) != region),
            Vector2.DistanceSquared(cell.point, middle)))!;
    }

    /// <summary>Splits small pieces off a region, in random order, up to a number of cells.</summary>
    void SetIsolateLand(Region region)
    {
        List<Center> remaining = [.. region.land];
        for (int taken = 0; remaining.Count > 0;)
        {
            var piece = TakePiece(TakeAny(remaining), remaining);
            if ((taken += piece.Count) > MostDetachedCells) return;
            region.isolateLand.Add(CreateIsolateLand(piece, region, Biome.Land));
            region.land.RemoveAll(piece.Contains);
        }
    }
}
