using System.Numerics;
using Mythloom.Game.Maps.Island;

namespace Mythloom.Tests.Maps;

/// <summary>Requirements that every island must meet, whatever its seed.</summary>
public static class IslandCheck
{
    /// <summary>In map units: markers that are closer would overlap.</summary>
    const float MedallionsApart = 12;

    public static float ClosestMarkers(Graph island) =>
        island.regions.SelectMany((region, i) => island.regions.Take(i).Select(other => Vector2.Distance(region.center.point, other.center.point))).Min();

    public static IEnumerable<string> FaultsOf(Graph island)
    {
        if (ClosestMarkers(island) < MedallionsApart) yield return "two markers touch";
        foreach (var region in island.regions)
        {
            var marker = region.center.point;
            var roads = island.Shapes.Roads.Where(road => road.From == region).ToList();
            if (island.CellAt(marker) is not { ocean: false } cell || island.RegionOf(cell) != region)
                yield return $"{region.node}: the marker is off its land";
            if (!Encloses(island.Shapes.regionShapes[region].path, marker)) yield return $"{region.node}: the marker is off its patch";
            if (!Encloses(island.Shapes.oceanBorder[0], marker)) yield return $"{region.node}: the marker is outside the coast";
            if (!roads.Select(road => road.To.node.Point).SequenceEqual(region.node.Outgoing)) yield return $"{region.node}: its roads are not its links";
            if (roads.Count == 0 && region != island.regions[^1]) yield return $"{region.node}: no road leads on";
            foreach (var road in roads)
            {
                if (road.Pieces[0][0] != marker || road.Pieces[^1][^1] != road.To.center.point) yield return $"{region.node}: a road misses a marker";
                if (road.Pieces.SelectMany(piece => piece).Select(point => island.RegionOf(island.CellAt(point))).Any(on => on != region && on != road.To))
                    yield return $"{region.node}: a road leaves its two regions";
            }
            var touched = region.AllCells.SelectMany(own => own.neighbors).Select(island.RegionOf).OfType<Region>();
            if (touched.Any(other => other != region && !region.neighbor.Contains(other) && !other.neighbor.Contains(region)))
                yield return $"{region.node}: it touches a region that it is not linked with";
        }
    }

    static bool Encloses(Vector2[][] loops, Vector2 point) => loops.SelectMany(loop => loop.Zip(loop.Skip(1))).Count(side =>
        side.First.Y < point.Y != side.Second.Y < point.Y
        && float.Lerp(side.First.X, side.Second.X, (point.Y - side.First.Y) / (side.Second.Y - side.First.Y)) < point.X) % 2 == 1;
}
