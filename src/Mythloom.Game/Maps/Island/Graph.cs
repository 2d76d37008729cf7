using System.Numerics;
using Node = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Game.Maps.Island;

/// <summary>
/// The island of one loop: about a thousand cells, grouped into one region per node. Generation uses only its own random source, so it can run on any
/// thread.
/// </summary>
public sealed partial class Graph
{
    const int Inlets = 20;
    const float SameCorner = .000001f;

    public readonly int Width, Height;
    public readonly List<Center> centers = [];
    public readonly List<Corner> corners = [];
    public readonly List<Edge> edges = [];

    /// <summary>In the order of the nodes: the start first, the goal last.</summary>
    public readonly List<Region> regions = [];

    /// <summary>The lakes and mountains.</summary>
    public readonly List<IsolateLand> isolateLand = [];

    public readonly Dictionary<Center, Region> cityContainer = [];

    /// <summary>The corners grouped by the integer part of their x coordinate, for faster search.</summary>
    readonly Dictionary<int, List<Corner>> _cornerMap = [];

    readonly SeededRandom _random;

    public Graph(IEnumerable<Vector2> points, List<List<Node>> regionNode, Voronoi voronoi, int width, int height, float lakeThreshold, SeededRandom random)
    {
        Width = width;
        Height = height;
        _random = random;
        BuildGraph(points, voronoi);
        AssignCornerElevations();
        AssignOceanCoastAndLand(lakeThreshold);
        CreateCity(regionNode);
        SetCityBorder(false);
        ReShapeLane(Inlets);
        CheckIsolateLand([.. centers.Where(cell => !cell.ocean && !cityContainer.ContainsKey(cell))]);
        SetCityBorder(true);
        regions.ForEach(SetIsolateLand);
        Shapes = new(this, random);
    }

    public IslandShapes Shapes { get; }

    public List<Corner> LandCorners => [.. corners.Where(corner => !corner.ocean && !corner.coast)];

    public Center? CellAt(Vector2 point) => centers.Find(cell => cell.PointInside(point.X, point.Y));

    public Region? RegionOf(Center? cell) => cell is null ? null : cityContainer.GetValueOrDefault(cell);

    /// <summary>Moves each point to the mean of its cell's vertices, which evens out the cells.</summary>
    public static IEnumerable<Vector2> RelaxPoints(IReadOnlyList<Vector2> startingPoints, float width, float height)
    {
        Voronoi voronoi = new(startingPoints, new(width, height));
        return startingPoints.Select(point => FindCentroid(voronoi.VerticesOf(point)));
    }

    /// <summary>Sorts by angle. Cross products would give no consistent order for corners all around the centre.</summary>
    public static Comparison<Corner> ClockwiseComparison(Vector2 middle)
    {
        return (a, b) => Angle(b).CompareTo(Angle(a));

        float Angle(Corner corner) => MathF.Atan2(corner.point.Y - middle.Y, corner.point.X - middle.X);
    }

    void BuildGraph(IEnumerable<Vector2> points, Voronoi voronoi)
    {
        Dictionary<Vector2, Center> cellOf = [];
        foreach (var point in points) centers.Add(cellOf[point] = new() { index = centers.Count, point = point });
        foreach (var (left, right, ends) in voronoi.Edges)
            Link(new() { index = edges.Count, d0 = cellOf[left], d1 = cellOf[right], v0 = MakeCorner(ends?.From), v1 = MakeCorner(ends?.To) });
        AddCorner(centers.MinBy(cell => cell.point.X + cell.point.Y)!, 0, 0);
        AddCorner(centers.MaxBy(cell => cell.point.X + cell.point.Y)!, Width, Height);
        AddCorner(centers.MaxBy(cell => cell.point.Y - cell.point.X)!, 0, Height);
        AddCorner(centers.MaxBy(cell => cell.point.X - cell.point.Y)!, Width, 0);
        foreach (var cell in centers) cell.corners.Sort(ClockwiseComparison(cell.point));
    }

    void Link(Edge edge)
    {
        edges.Add(edge);
        foreach (var (cell, other) in (ReadOnlySpan<(Center, Center)>)[(edge.d0, edge.d1), (edge.d1, edge.d0)])
        {
            cell.borders.Add(edge);
            AddOnce(cell.neighbors, other);
            AddOnce(cell.corners, edge.v0);
            AddOnce(cell.corners, edge.v1);
        }
        if (edge is not { v0: { } from, v1: { } to }) return;
        edge.midpoint = (from.point + to.point) / 2;
        foreach (var (corner, other) in (ReadOnlySpan<(Corner, Corner)>)[(from, to), (to, from)])
        {
            corner.protrudes.Add(edge);
            AddOnce(corner.adjacent, other);
            AddOnce(corner.touches, edge.d0);
            AddOnce(corner.touches, edge.d1);
        }
    }

    Corner? MakeCorner(Vector2? place)
    {
        if (place is not { } point) return null;
        int key = (int)point.X;
        for (int near = key - 1; near <= key + 1; near++)
            if (_cornerMap.GetValueOrDefault(near)?.Find(corner => Vector2.DistanceSquared(corner.point, point) < SameCorner) is { } known) return known;
        Corner made = new() { index = corners.Count, point = point, border = point.X == 0 || point.X == Width || point.Y == 0 || point.Y == Height };
        corners.Add(made);
        _cornerMap.AddToDicOfList(key, made, isAllowDuplicate: true);
        return made;
    }

    /// <summary>No edge ends in a corner of the map, so the corner is added to its cell here.</summary>
    static void AddCorner(Center cell, int x, int y)
    {
        if (cell.point != new Vector2(x, y)) cell.corners.Add(new() { ocean = true, point = new(x, y) });
    }

    static void AddOnce<T>(List<T> list, T? item) where T : class
    {
        if (item is not null && !list.Contains(item)) list.Add(item);
    }
}
