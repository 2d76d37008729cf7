/*
 * Runs a breadth-first search over the cells of both regions, so a road over land crosses as few
 * cells as possible. If the search can't connect the centres, a jump is built between one cell
 * picked in each region. Road.Between then calls back for a path inside each region, from its
 * centre to its jump cell. The class keeps no state, but each pick may draw from the caller's
 * random source, so the order of calls affects later results.
 */
using System.Numerics;

namespace Mythloom.Game.Maps.Island;

/// <summary>Finds the roads between regions.</summary>
public static class MapPathfinding
{
    /// <summary>
    /// In map units: SidePadding applies along x, LengthPadding along y. MostSlack stays below
    /// both, so even the loosest try looks for cells on the facing side of the centre.
    /// </summary>
    const float SidePadding = 3, LengthPadding = 2.5f, MostSlack = 2;

    public static PathData GetPath(Region from, Center fromCenter, Region end, Center endCenter, SeededRandom random) =>
        Search(fromCenter, endCenter, [.. from.land, .. end.land]) ?? GetDirectPath(from, end, random);

    /// <summary>A jump between the two regions, from and to cells on the sides that face each other.</summary>
    public static PathData GetDirectPath(Region from, Region end, SeededRandom random)
    {
        int side = from.center.point.X >= end.center.point.X ? -1 : 1;
        return Jump(TouchCell(from, end, side, random), TouchCell(end, from, -side, random));
    }

    /// <summary>
    /// If both cells are the same, the search gives null and the result is a jump of two equal
    /// points with zero directions.
    /// </summary>
    public static PathData GetInsideRegionPath(Region land, Center fromCenter, Center endCenter) =>
        Search(fromCenter, endCenter, [land.center, .. land.land]) ?? Jump(fromCenter, endCenter);

    /// <summary>Walks randomly from the region's centre for some steps, and stops before a border.</summary>
    [UnusedByGame]
    public static Center RandomWalk(Region region, int walk, SeededRandom random)
    {
        var cell = region.center;
        // The region's own centre is flagged as a border too, by SetCityBorder, so it is exempted;
        // otherwise the walk would stop right beside it.
        for (; walk > 0 && !cell.neighbors.Exists(next => next.isRegionBorder && next != region.center); walk--)
            cell = UtilitiesFunction.GetRandomElementOfList(cell.neighbors, next => !next.ocean, random) ?? cell;
        return cell;
    }

    /// <summary>The conditions for the cell are relaxed step by step. If none meets them, the one nearest the other region is used.</summary>
    static Center TouchCell(Region region, Region other, int side, SeededRandom random)
    {
        var (own, far) = (region.center.point, other.center.point);
        for (float slack = 0; slack <= MostSlack; slack += .5f)
        {
            // For side 1 and centres (20, 50) and (40, 60), the first try wants x from 23 and y
            // from 52.5 to 62.5; the fifth and last, x from 21 and y from 50.5 to 60.5.
            float shift = side * (LengthPadding - slack), low = Math.Min(own.Y, far.Y) + shift, high = Math.Max(own.Y, far.Y) + shift;
            var cells = region.land.FindAll(cell => side * (cell.point.X - own.X) >= SidePadding - slack && cell.point.Y >= low && cell.point.Y <= high);
            if (cells.Count > 0) return cells[random.Next(cells.Count)];
        }
        // MinBy gives null only when the region has no land, and then the centre serves.
        return region.land.MinBy(cell => Vector2.DistanceSquared(cell.point, far)) ?? region.center;
    }

    static PathData Jump(Center from, Center to) =>
        new([new(from.point, from.point.DirectionTo(to.point)), new(to.point, to.point.DirectionTo(from.point))], from, to, true);

    static PathData? Search(Center from, Center to, HashSet<Center> allowed)
    {
        // The start must never get a parent, because the walk back from the goal ends at the cell
        // without one. This changes the caller's set, so each call needs a fresh one.
        allowed.Remove(from);
        Dictionary<Center, Center> parents = [];
        Queue<Center> open = new([from]);
        while (open.TryDequeue(out var cell) && cell != to)
            foreach (var next in cell.neighbors)
                if (allowed.Contains(next) && parents.TryAdd(next, cell)) open.Enqueue(next);
        // Also null when start and goal are the same cell, as the loop ends before any parent is
        // recorded.
        if (!parents.ContainsKey(to)) return null;
        List<OrientedPoint> path = [new(to.point, Vector2.Zero)];
        // Built from the goal backwards, so each point's direction leads to the cell after it once
        // the list is reversed.
        for (var cell = to; parents.TryGetValue(cell, out var parent); cell = parent) path.Add(new(parent.point, parent.point.DirectionTo(cell.point)));
        path.Reverse();
        return new(path, null, null, false);
    }
}
