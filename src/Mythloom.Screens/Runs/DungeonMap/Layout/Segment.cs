using Mythloom.Game.Maps;

namespace Mythloom.Screens.DungeonMap;

/// <summary>The depths covered by one cloud. Its routes contain each connection that ends in one of its rooms exactly once.</summary>
public sealed class Segment
{
    public readonly int startDepth, endDepth;
    public readonly Route[] routes;

    public Segment(IReadOnlyList<Dungeon.Room> rooms, int segmentIndex, int roomQuantityPerSegment)
    {
        (startDepth, endDepth) = (segmentIndex * roomQuantityPerSegment, (segmentIndex + 1) * roomQuantityPerSegment - 1);
        var entries = rooms.Where(room => room.coordinate.y == startDepth).SelectMany(room => room.parents.DefaultIfEmpty(room));
        routes =
        [
            .. entries.Union(rooms.Where(room => room.HasMultipleParents || room.HasChildren))
                .SelectMany(start => start.children.Select(child => new Route(start, child, endDepth))).Where(route => route.IsValid),
        ];
    }
}
