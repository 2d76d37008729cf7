using System.Numerics;
using NetTopologySuite.Geometries;
using NetTopologySuite.Operation.Polygonize;
using NetTopologySuite.Simplify;

namespace Mythloom.Game.Maps.Island;

/// <summary>The outlines and roads of the island in map units. Immutable, so other threads may read it while drawing.</summary>
public sealed class IslandShapes
{
    const float SeamInset = .8f, LakeRingInset = .75f, Precision = .04f;

    /// <summary>Distances from the coast to the rings drawn in the sea.</summary>
    static readonly float[] foamDistance = [1.5f, 3.3f, 5.6f];

    public IslandShapes(Graph graph, SeededRandom random)
    {
        Roads = [.. graph.regions.SelectMany(region => region.neighbor.Select(next => Road.Between(region, next, random)))];
        regionShapes = graph.regions.ToDictionary(region => region, region => Shape(region.AllCells, SeamInset));
        var land = Area(graph.centers.Where(cell => !cell.ocean));
        oceanBorder = [Loops(land), .. foamDistance.Select(distance => Loops(land.Buffer(distance)))];
        lake = Shape(graph.isolateLand.Where(piece => piece.IsLake).SelectMany(piece => piece.land), LakeRingInset);
    }

    public IReadOnlyList<Road> Roads { get; }

    public IReadOnlyDictionary<Region, RegionShapeData> regionShapes { get; }

    /// <summary>The coast, followed by three rings at growing distances.</summary>
    public Vector2[][][] oceanBorder { get; }

    /// <summary>The outlines of all lakes.</summary>
    public RegionShapeData lake { get; }

    /// <summary>All closed outlines of a group of cells, including holes. Each ends with its first point.</summary>
    public static IEnumerable<Vector2[]> LoopsAround(IEnumerable<Center> cells)
    {
        List<Center> all = [.. cells];
        HashSet<Center> inside = [.. all];
        List<Edge> outline = [.. all.SelectMany(cell => cell.borders).Where(edge => inside.Contains(edge.d0) != inside.Contains(edge.d1))];
        outline.RemoveAll(edge => edge.v0 == edge.v1);
        while (outline.Count > 0) yield return [.. Graph.ChainOutline(outline).Select(corner => corner.point)];
    }

    /// <summary>Rounds a line by cutting its corners, several times. An open line keeps its ends.</summary>
    public static Vector2[] Rounded(Vector2[] line, int times)
    {
        if (times == 0 || line.Length < 3) return line;
        var cut = line.Zip(line.Skip(1)).SelectMany(side => new[] { .25f, .75f }.Select(share => Vector2.Lerp(side.First, side.Second, share))).ToList();
        return Rounded(line[0] == line[^1] ? [.. cut, cut[0]] : [line[0], .. cut, line[^1]], times - 1);
    }

    static RegionShapeData Shape(IEnumerable<Center> cells, float inset)
    {
        var area = Area(cells);
        return new(Loops(area), Loops(area.Buffer(-inset)));
    }

    static Geometry Area(IEnumerable<Center> cells)
    {
        Polygonizer polygons = new(extractOnlyPolygonal: true);
        foreach (var loop in LoopsAround(cells)) polygons.Add(new LineString([.. Rounded(loop, 3).Select(point => new Coordinate(point.X, point.Y))]));
        return DouglasPeuckerSimplifier.Simplify(polygons.GetGeometry(), Precision);
    }

    static Vector2[][] Loops(Geometry area) =>
    [
        .. Enumerable.Range(0, area.NumGeometries).Select(area.GetGeometryN).OfType<Polygon>().Where(polygon => !polygon.IsEmpty)
            .SelectMany(polygon => polygon.Holes.Prepend(polygon.Shell)).Select(ring => ring.Coordinates.Select(point => point.ToVector()).ToArray()),
    ];
}
