using Mythloom.Game.Maps;

namespace Mythloom.Screens.DungeonMap;

/// <summary>A stretch of rooms without a fork or a merge in between.</summary>
public sealed class Route
{
    public readonly List<Dungeon.Room> dungeonRooms;

    /// <param name="endDepth">It goes no deeper.</param>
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
