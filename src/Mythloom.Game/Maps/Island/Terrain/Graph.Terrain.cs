namespace Mythloom.Game.Maps.Island;

// Heights, rivers and moisture for an island, to be calculated in this order. The game's map doesn't need them.
public sealed partial class Graph
{
    public static Edge? lookupEdgeFromCorner(Corner q, Corner s) => q.protrudes.Find(edge => edge.v0 == s || edge.v1 == s);

    [UnusedByGame]
    public static Edge? lookupEdgeFromCenter(Center p, Center r) => p.borders.Find(edge => edge.d0 == r || edge.d1 == r);

    /// <summary>Makes low land more common than high land, from 0 to 1.</summary>
    [UnusedByGame]
    public void RedistributeElevations()
    {
        const float Scale = 1.1f;
        foreach (var (corner, rank) in RankLand(corner => corner.elevation))
            corner.elevation = Math.Min(1, MathF.Sqrt(Scale) - MathF.Sqrt(Scale * (1 - rank)));
        foreach (var corner in corners.Where(IsShore)) corner.elevation = 0;
    }

    [UnusedByGame]
    public void AssignPolygonElevations() => centers.ForEach(cell => cell.elevation = cell.corners.Average(corner => corner.elevation));

    [UnusedByGame]
    public void CalculateDownslopes() =>
        corners.ForEach(corner => corner.downslope = corner.adjacent.Aggregate(corner, (lowest, next) => next.elevation <= lowest.elevation ? next : lowest));

    /// <summary>Finds for each corner the coast corner to which its water flows.</summary>
    [UnusedByGame]
    public void CalculateWatersheds()
    {
        const int MostPasses = 100;
        foreach (var corner in corners) corner.watershed = IsShore(corner) ? corner : corner.downslope;
        for (int pass = 0; pass < MostPasses && corners.Exists(IsInland); pass++)
            foreach (var corner in corners.Where(IsInland))
                if (corner.downslope!.watershed is { ocean: false } further) corner.watershed = further;
        foreach (var corner in corners) corner.watershed!.watershed_size++;

        static bool IsInland(Corner corner) => !IsShore(corner) && !corner.watershed!.coast;
    }

    [UnusedByGame]
    public void CreateRivers()
    {
        for (int attempts = (Width + Height) / 4; attempts > 0; attempts--)
        {
            var corner = corners[_random.Next(corners.Count)];
            if (corner.ocean || corner.elevation is < .3f or > .9f) continue;
            // Corners of equal height may refer to each other, so visited ones are remembered.
            for (HashSet<Corner> passed = [corner]; !corner.coast && passed.Add(corner.downslope!); corner = corner.downslope!)
            {
                lookupEdgeFromCorner(corner, corner.downslope!)!.river++;
                corner.river++;
                corner.downslope!.river++;
            }
        }
    }

    /// <summary>Moisture spreads from rivers and lakes, and falls by a tenth with each step.</summary>
    [UnusedByGame]
    public void AssignCornerMoisture()
    {
        foreach (var corner in corners) corner.moisture = corner.ocean ? 0 : corner.river > 0 ? Math.Min(3, .2f * corner.river) : corner.water ? 1 : 0;
        Queue<Corner> open = new(corners.Where(corner => corner.moisture > 0));
        while (open.TryDequeue(out var corner))
        {
            foreach (var next in corner.adjacent.Where(next => next.moisture < .9f * corner.moisture))
            {
                next.moisture = .9f * corner.moisture;
                open.Enqueue(next);
            }
        }
        foreach (var corner in corners.Where(IsShore)) corner.moisture = 1;
    }

    [UnusedByGame]
    public void RedistributeMoisture()
    {
        foreach (var (corner, rank) in RankLand(corner => corner.moisture)) corner.moisture = rank;
    }

    [UnusedByGame]
    public void AssignPolygonMoisture()
    {
        foreach (var corner in corners) corner.moisture = Math.Min(1, corner.moisture);
        foreach (var cell in centers) cell.moisture = cell.corners.Average(corner => corner.moisture);
    }

    static bool IsShore(Corner corner) => corner.ocean || corner.coast;

    /// <summary>The land corners, each with its rank from 0 for the lowest to 1 for the highest.</summary>
    List<(Corner Corner, float Rank)> RankLand(Func<Corner, float> value)
    {
        var land = LandCorners;
        return [.. land.OrderBy(value).Select((corner, i) => (corner, i / Math.Max(1f, land.Count - 1)))];
    }
}
