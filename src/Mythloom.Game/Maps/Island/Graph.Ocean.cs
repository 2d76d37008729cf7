/*
 * Separates sea from land by spreading over the cell graph, and settles what becomes of cells
 * without a region. AssignOceanCoastAndLand has to run before the inlets and the check of
 * unclaimed land, since it sets the ocean flags from which ReShapeLane starts and by which
 * CheckIsolateLand tells shore from inland. cityContainer maps claimed cells to their regions and
 * has to agree with each region's land.
 */
namespace Mythloom.Game.Maps.Island;

// Ocean and coast, inlets, and land that no region has claimed.
public sealed partial class Graph
{
    const int CellsOfInlet = 10, LargestSureLake = 3;
    const float MountainChance = .8f;

    /// <summary>The coastline of the first landmass.</summary>
    [UnusedByGame]
    public List<Corner> GetMainLandCorner() =>
        ChainOutline([.. regions.SelectMany(region => region.land).SelectMany(cell => cell.borders).Where(edge => edge.d0.ocean || edge.d1.ocean)]);

    /// <summary>Removes the first loop from the edges and returns its corners in order. A closed loop ends with its first corner.</summary>
    public static List<Corner> ChainOutline(List<Edge> outline)
    {
        if (outline is not [{ v0: { } first, v1: { } last }, ..]) return [];
        List<Corner> ring = [first, last];
        outline.RemoveAt(0);
        // The given list is used up edge by edge, so a caller that still needs it passes a copy.
        // Edges AB, BC and CA give A, B, C, A; edges of other loops stay in the list.
        while (last.protrudes.Find(outline.Contains) is { } next)
        {
            outline.Remove(next);
            ring.Add(last = next.v0 == last ? next.v1! : next.v0!);
        }
        return ring;
    }

    /// <summary>The elevation is the number of steps from the edge of the map.</summary>
    void AssignCornerElevations()
    {
        foreach (var corner in corners) corner.elevation = corner.border ? 0 : float.PositiveInfinity;
        Queue<Corner> open = new(corners.Where(corner => corner.border));
        while (open.TryDequeue(out var corner))
        {
            foreach (var next in corner.adjacent)
            {
                // A step that touches water costs .01 and one between land corners 1.01. The first
                // path to reach a corner may therefore not be the cheapest, and a corner is queued
                // again whenever its value falls.
                float elevation = corner.elevation + .01f + (corner.water || next.water ? 0 : 1);
                if (elevation >= next.elevation) continue;
                next.elevation = elevation;
                open.Enqueue(next);
            }
        }
    }

    void AssignOceanCoastAndLand(float lakeThreshold)
    {
        foreach (var corner in corners) corner.water |= corner.border;
        foreach (var cell in centers)
        {
            cell.ocean = cell.border = cell.corners.Exists(corner => corner.border);
            // With 6 corners and a threshold of .3, two water corners are enough, as 2 >= 1.8.
            cell.water = cell.ocean || cell.corners.Count(corner => corner.water) >= cell.corners.Count * lakeThreshold;
        }
        Queue<Center> open = new(centers.Where(cell => cell.ocean));
        while (open.TryDequeue(out var cell))
        {
            // Water that this flood does not reach stays water without being ocean, as a lake.
            foreach (var next in cell.neighbors.Where(next => next is { water: true, ocean: false }))
            {
                next.ocean = true;
                open.Enqueue(next);
            }
        }
        foreach (var cell in centers) cell.coast = cell.neighbors.Exists(next => next.ocean) && cell.neighbors.Exists(next => !next.water);
        foreach (var corner in corners)
        {
            int oceans = corner.touches.Count(cell => cell.ocean), lands = corner.touches.Count(cell => !cell.water);
            (corner.ocean, corner.coast) = (oceans == corner.touches.Count, oceans > 0 && lands > 0);
            // Away from the border, a corner touching one ocean and two land cells is coast and
            // not water; with a lake cell instead of the ocean cell, it is water.
            corner.water = corner.border || lands != corner.touches.Count && !corner.coast;
        }
    }

    /// <summary>Cuts inlets into the coast, except at the borders between regions.</summary>
    void ReShapeLane(int time)
    {
        var candidates = centers.FindAll(cell => cell.ocean);
        Queue<Center> open = new();
        for (; time > 0 && candidates.Count > 0; time--)
        {
            open.Clear();
            SpreadFrom(TakeAny(candidates));
            for (int taken = 0; taken < CellsOfInlet && open.TryDequeue(out var cell); taken++)
            {
                // Both records of ownership change together, or the cell would still count as
                // claimed in one of them.
                if (cityContainer.Remove(cell, out var region)) region.land.Remove(cell);
                cell.ocean = true;
                SpreadFrom(cell);
            }
        }

        void SpreadFrom(Center cell)
        {
            foreach (var next in cell.neighbors)
            {
                // Cells next to an inlet or its start are no longer candidates, so later inlets
                // begin elsewhere.
                candidates.Remove(next);
                if (!next.ocean && !next.isRegionBorder) open.Enqueue(next);
            }
        }
    }

    /// <summary>Turns unclaimed land into ocean if it touches the ocean, otherwise into a lake or mountains.</summary>
    void CheckIsolateLand(List<Center> checker)
    {
        while (checker.Count > 0)
        {
            var piece = TakePiece(TakeAny(checker), checker);
            if (!piece.Exists(cell => cell.neighbors.Exists(next => next.ocean)))
            {
                // Pieces of up to 3 cells become lakes without using a random number.
                bool isMountain = piece.Count > LargestSureLake && _random.NextSingle() < MountainChance;
                isolateLand.Add(CreateIsolateLand(piece, null, isMountain ? Biome.Moutain : Biome.Lake));
                continue;
            }
            foreach (var cell in piece)
            {
                cell.ocean = true;
                cell.corners.ForEach(corner => corner.coast = true);
            }
        }
    }

    IsolateLand CreateIsolateLand(List<Center> land, Region? region, Biome type)
    {
        IsolateLand piece = new() { land = land, mainLand = region, type = type };
        // A single cell shares its own lists with the piece, so a change to one shows in the
        // other. Unlike a closed ring from ChainOutline, its corners do not repeat the first at
        // the end.
        if (land is [var only]) (piece.borders, piece.bordersCorner) = (only.borders, only.corners);
        else
        {
            piece.borders = [.. land.SelectMany(cell => cell.borders).Where(edge => Bounds(edge.d0) || Bounds(edge.d1))];
            piece.bordersCorner = ChainOutline([.. piece.borders]);
        }
        return piece;

        // Detached land is bounded by ocean, lakes and mountains by claimed cells.
        bool Bounds(Center cell) => type == Biome.Land ? cell.ocean : cityContainer.ContainsKey(cell);
    }

    Center TakeAny(List<Center> cells)
    {
        var cell = cells[_random.Next(cells.Count)];
        cells.Remove(cell);
        return cell;
    }

    /// <summary>Removes all cells connected with the start from the remaining ones and returns them.</summary>
    static List<Center> TakePiece(Center start, List<Center> remaining)
    {
        remaining.Remove(start);
        List<Center> piece = [start];
        // The list serves as its own queue while it grows. Remove both tests and takes a
        // neighbour, so a cell reached from two sides is added once.
        for (int i = 0; i < piece.Count; i++) piece.AddRange(piece[i].neighbors.FindAll(remaining.Remove));
        return piece;
    }
}
