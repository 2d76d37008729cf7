using Mythloom.Game.Maps;

namespace Mythloom.Screens.DungeonMap;

/// <summary>A sequence of rooms without branches.</summary>
public sealed class Route
{
    public readonly List<Dungeon.Room> dungeonRooms;

    /// <param name="endDepth">The depth at which the route ends at the latest.</param>
    public Route(Dungeon.Room room, Dungeon.Room childRoom, int endDepth)
    {
        dungeonRooms = [room];
        for (var next = childRoom; next.coordinate.y <= endDepth; next = next.children[0])
        {
            dungeonRooms.Add(next);
            if (!next.HasOnlyChild || !next.HasOnlyParent) break;
        }
    }

    public bool IsValid => dungeonRooms.Count > 1;
}
