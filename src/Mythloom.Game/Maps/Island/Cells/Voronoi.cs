using System.Numerics;
using NetTopologySuite.Geometries;
using NetTopologySuite.Triangulate;

namespace Mythloom.Game.Maps.Island;

/// <summary>The Voronoi diagram of some sites, clipped to the rectangle from 0,0 to a size.</summary>
public sealed class Voronoi
{
    readonly Dictionary<Vector2, List<Vector2>> _vertices = [];
    readonly Vector2 _size;

    public Voronoi(IReadOnlyList<Vector2> sites, Vector2 size)
    {
        _size = size;
        foreach (var site in sites) _vertices[site] = [];
        VoronoiDiagramBuilder builder = new();
        builder.SetSites([.. sites.Select(site => new Coordinate(site.X, site.Y))]);
        var subdivision = builder.GetSubdivision();
        // Stores each triangle's circumcentre in the dual edges.
        subdivision.GetVoronoiCellPolygons(GeometryFactory.Default);
        foreach (var edge in subdivision.GetPrimaryEdges(includeFrame: false))
            Add(edge.Orig.Coordinate.ToVector(), edge.Dest.Coordinate.ToVector(), Clip(edge.Rot.Orig.Coordinate, edge.Sym.Rot.Orig.Coordinate));
        foreach (var corner in new[] { Vector2.Zero, size, new(0, size.Y), new(size.X, 0) })
            _vertices[sites.MinBy(site => Vector2.DistanceSquared(site, corner))].Add(corner);
    }

    /// <summary>Two neighbouring sites, and the ends of the edge between them unless it lies outside.</summary>
    public List<(Vector2 Left, Vector2 Right, (Vector2 From, Vector2 To)? Ends)> Edges { get; } = [];

    /// <summary>The vertices of a site's cell, in no particular order.</summary>
    public IReadOnlyList<Vector2> VerticesOf(Vector2 site) => _vertices[site];

    void Add(Vector2 left, Vector2 right, (Vector2 From, Vector2 To)? ends)
    {
        Edges.Add((left, right, ends));
        if (ends is not var (from, to)) return;
        foreach (var cell in (ReadOnlySpan<List<Vector2>>)[_vertices[left], _vertices[right]])
        {
            if (!cell.Contains(from)) cell.Add(from);
            if (!cell.Contains(to)) cell.Add(to);
        }
    }

    (Vector2, Vector2)? Clip(Coordinate from, Coordinate to)
    {
        double dx = to.X - from.X, dy = to.Y - from.Y, first = 0, last = 1;
        foreach (var (step, room) in (ReadOnlySpan<(double, double)>)[(-dx, from.X), (dx, _size.X - from.X), (-dy, from.Y), (dy, _size.Y - from.Y)])
        {
            if (step < 0) first = Math.Max(first, room / step);
            else if (step > 0) last = Math.Min(last, room / step);
            else if (room < 0) return null;
        }
        return first > last ? null : (At(first), At(last));

        // Rounding puts a clipped end exactly on the boundary.
        Vector2 At(double share) => new((float)Math.Round(from.X + dx * share, 6), (float)Math.Round(from.Y + dy * share, 6));
    }
}
