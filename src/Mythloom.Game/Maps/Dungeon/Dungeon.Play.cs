using Mythloom.Game.Save;

namespace Mythloom.Game.Maps;

// The hero's position, the rooms visited, and the rooms that can be entered.
public sealed partial class Dungeon
{
    /// <summary>Includes the current room.</summary>
    public readonly HashSet<Int2> visitedLocations = [];

    public Int2 currentNodeCoordinate { get; private set; } = INITIAL_COORDINATE;

    /// <summary>The rooms that can be entered now.</summary>
    [UnusedByGame]
    public IEnumerable<Room> NextRooms => Rooms.Where(room => room.state == Room.State.Next);

    public Room MoveToNewRoom(Room room)
    {
        FindRoom(currentNodeCoordinate)?.state = Room.State.Visited;
        visitedLocations.Add(currentNodeCoordinate = room.coordinate);
        foreach (var other in Rooms.Where(other => other.coordinate.y >= room.coordinate.y))
        {
            other.state = other == room ? Room.State.Current
                : other.parents.Contains(room) ? Room.State.Next
                : other.parents.Exists(parent => parent.state is Room.State.Next or Room.State.Far) ? Room.State.Far
                : Room.State.Unreachable;
        }
        return room;
    }

    /// <summary>Whether the coordinates, in any order, form a path from an entrance room along links.</summary>
    public bool CanReplay(IEnumerable<Int2> visitedCoordinates)
    {
        Room? last = null;
        foreach (var coordinate in visitedCoordinates.OrderBy(coordinate => coordinate.y))
        {
            last = (last?.children ?? GetSortedRoomsAtDepth(0)).FirstOrDefault(room => room.coordinate == coordinate);
            if (last is null) return false;
        }
        return true;
    }

    /// <summary>Restores a saved path. The hero is then in its deepest room.</summary>
    public Dungeon SetVisitedLocations(IEnumerable<Int2> visitedCoordinates)
    {
        foreach (var coordinate in visitedCoordinates.OrderBy(coordinate => coordinate.y)) MoveToNewRoom(GetRoomAtCoordinate(coordinate));
        return this;
    }

    /// <summary>Reveals rooms as many depths ahead as the hidden spring still grants, but never the boss.</summary>
    public Dungeon UpdateRevealedRooms()
    {
        int first = currentNodeCoordinate.y + 1;
        int limit = Math.Min(first + DataAPIController.GetData<int>(DataPath.STAGE_EVENT_HIDDEN_SPRING_ATTEMPT), DepthQuantity - 1);
        foreach (var room in Rooms.Where(room => room.coordinate.y < limit)) room.isReveal = room.coordinate.y >= first;
        return this;
    }
}
