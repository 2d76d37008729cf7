using System.Numerics;

namespace Mythloom.Game.Maps.Island;

// Straight lines across the cells, and a diagnostic method for tools.
public sealed partial class Graph
{
    public static Vector2 FindCentroid(IReadOnlyList<Vector2> points) => points.Aggregate(Vector2.Add) / points.Count;

    /// <summary>Both cells, followed by those on the line between their sites.</summary>
    [UnusedByGame]
    public static List<Center> ConnectCity(Center from, Center end)
    {
        List<Center> cells = [from, end];
        Queue<Edge> open = new(from.borders);
        while (open.TryDequeue(out var edge))
        {
            if (!CheckEdgeIntersection(from.point, end.point, edge)) continue;
            if (end.borders.Contains(edge)) break;
            foreach (var cell in new[] { edge.d0, edge.d1 }.Where(cell => !cells.Contains(cell)))
            {
                cells.Add(cell);
                foreach (var next in cell.borders.Where(next => next != edge)) open.Enqueue(next);
            }
        }
        return cells;
    }

    /// <summary>Follows a direction from neighbour to neighbour until it is next to the region or no neighbour lies ahead.</summary>
    [UnusedByGame]
    public static void GetLine(Center from, Vector2 dir, Region end, List<Center> lsData)
    {
        while (from.neighbors.Where(cell => Score(cell) is > 0 and < 1 && !lsData.Contains(cell)).MinBy(Score) is { } next)
        {
            lsData.Add(from = next);
            if (next.neighbors.Exists(end.land.Contains)) return;
        }

        float Score(Center cell) => Vector2.Dot(from.point.DirectionTo(cell.point), dir);
    }

    public static bool CheckEdgeIntersection(Vector2 from, Vector2 end, Edge edge) =>
        edge is { v0: { } a, v1: { } b } && LineLineIntersection(from, end, b.point, a.point);

    public static bool LineLineIntersection(Vector2 s1, Vector2 s2, Vector2 e1, Vector2 e2) => Vector2Extensions.AreLinesIntersecting(s1, s2, e1, e2, true);

    /// <summary>Logs the land to which a cell outside the regions belongs.</summary>
    [UnusedByGame]
    public void isTest(Center center)
    {
        if (cityContainer.ContainsKey(center)) return;
        Log.Error(isolateLand.Find(piece => piece.land.Contains(center)) is { } owner ? $"Belong to a {owner.type} iso" : "Belong to None");
    }
}
