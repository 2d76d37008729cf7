using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Maps;

/// <summary>
/// The rooms of a dungeon, in depths from the entrance to the boss; every link leads one depth further. It is never saved:
/// <see cref="DungeonGenerator"/> builds it again from the stored seed.
/// </summary>
public sealed partial class Dungeon
{
    /// <summary>The position before the hero has entered a room.</summary>
    public static readonly Int2 INITIAL_COORDINATE = DungeonModeRunAttempt.InitialNodeCoordinate;

    public readonly DungeonMapConfigData mapConfigData;
    public readonly ConfigDungeonTierRecord tierRecord;
    public readonly ConfigDungeonMapRecord mapRecord;
    public readonly ConfigMonsterCollectionRecord monsterCollectionRecord;

    /// <summary>For each depth, the events that can be drawn there.</summary>
    public readonly List<IReadOnlyList<StageEventSourceData>> stageEventSourcesByDepthRange;

    public readonly int maxRoomPerDepthQuantity;

    /// <summary>The routes that the generator drew from the entrance to the boss.</summary>
    public readonly List<List<Int2>> paths = [];

    public IReadOnlyList<int> curseIndices = [];

    readonly Dictionary<Int2, Room> roomByCoordinates = [];
    readonly SortedDictionary<int, List<Room>> roomByCoordinateAtDepth = [];

    public Dungeon(DungeonMapConfigData mapConfigData)
    {
        this.mapConfigData = mapConfigData;
        tierRecord = Config.Tier.GetRecordByKeySearch(mapConfigData.tier)!;
        mapRecord = Config.Map.GetRecordByKeySearch(mapConfigData.mapId)!;
        monsterCollectionRecord = Config.MonsterCollection.GetRecordByKeySearch(mapConfigData.monsterCollectionId)!;
        maxRoomPerDepthQuantity = tierRecord.layout.roomQuantityPerDepth.Max(rooms => rooms.id);
        stageEventSourcesByDepthRange = GetStageEventSourcesByDepthRange();
    }

    /// <summary>Includes the depth of the boss.</summary>
    public int DepthQuantity => tierRecord.layout.depthQuantity;

    /// <summary>By depth, then by x once the graph is generated.</summary>
    public IEnumerable<Room> Rooms => roomByCoordinateAtDepth.Values.SelectMany(rooms => rooms);

    public Room BossRoom => GetSortedRoomsAtDepth(DepthQuantity - 1)[0];

    static ConfigController.Dungeon Config => ConfigController.DungeonConfig;

    /// <summary>The first pool also serves the depths below its start; -1 without pools.</summary>
    public static int GetStageEventPoolIdByDepth(IReadOnlyList<StageEventPool> pools, int depth) =>
        pools.Count == 0 ? -1 : pools[pools.Skip(1).TakeWhile(pool => pool.stageRange <= depth).Count()].idSource;

    /// <summary>The events of both pools; the weights of an event that both have are added up.</summary>
    public static IReadOnlyList<StageEventSourceData> GetStageEventSources(int tierStageEventPoolId, int mapStageEventPoolId)
    {
        List<StageEventSourceData> sources = [.. Pool(tierStageEventPoolId)];
        foreach (var source in Pool(mapStageEventPoolId))
        {
            int at = sources.FindIndex(other => other.eventType == source.eventType);
            if (at < 0) sources.Add(source);
            else sources[at] += source;
        }
        return sources;

        static List<StageEventSourceData> Pool(int id) => Config.StageEventSource.GetRecordByKeySearch(id)?.data ?? [];
    }

    public Room GetRoomAtCoordinate(Int2 coordinate) => roomByCoordinates[coordinate];

    public Room? FindRoom(Int2 coordinate) => roomByCoordinates.GetValueOrDefault(coordinate);

    /// <summary>While the graph is being generated, rooms added since the last sorting come last.</summary>
    public IReadOnlyList<Room> GetSortedRoomsAtDepth(int depth) => roomByCoordinateAtDepth.GetValueOrDefault(depth) ?? [];

    /// <summary>Returns the room at the coordinate, creating it if necessary.</summary>
    public Room AddRoom(Int2 coordinate)
    {
        if (FindRoom(coordinate) is { } present) return present;
        var room = roomByCoordinates[coordinate] = new(coordinate);
        roomByCoordinateAtDepth.TryAdd(coordinate.y, []);
        roomByCoordinateAtDepth[coordinate.y].Add(room);
        return room;
    }

    /// <summary>Does nothing unless both coordinates hold rooms.</summary>
    [UnusedByGame]
    public void AddEdge(Int2 parentCoordinate, Int2 childCoordinate)
    {
        if (FindRoom(childCoordinate) is { } child) FindRoom(parentCoordinate)?.AddChild(child);
    }

    /// <inheritdoc cref="AddEdge"/>
    [UnusedByGame]
    public void RemoveEdge(Int2 parentCoordinate, Int2 childCoordinate)
    {
        if (FindRoom(childCoordinate) is { } child) FindRoom(parentCoordinate)?.RemoveChild(child);
    }

    public void AddPath(List<Int2> path) => paths.Add(path);

    public void SortRoomByCoordinates()
    {
        foreach (var rooms in roomByCoordinateAtDepth.Values) rooms.Sort((a, b) => a.coordinate.x - b.coordinate.x);
    }

    /// <summary>Replaces the rooms of a depth by one that has all their links.</summary>
    public Room MergeRoomAtDepth(int depth)
    {
        var old = GetSortedRoomsAtDepth(depth);
        roomByCoordinateAtDepth.Remove(depth);
        foreach (var room in old) roomByCoordinates.Remove(room.coordinate);
        var merged = AddRoom(new(0, depth));
        foreach (var room in old)
        {
            foreach (var parent in room.parents.ToArray())
            {
                parent.RemoveChild(room);
                parent.AddChild(merged);
            }
            foreach (var child in room.children.ToArray())
            {
                room.RemoveChild(child);
                merged.AddChild(child);
            }
        }
        foreach (var path in paths) path[depth] = merged.coordinate;
        return merged;
    }

    List<IReadOnlyList<StageEventSourceData>> GetStageEventSourcesByDepthRange() =>
    [
        .. Enumerable.Range(0, DepthQuantity).Select(depth => GetStageEventSources(
            GetStageEventPoolIdByDepth(tierRecord.stageEventPool, depth), GetStageEventPoolIdByDepth(mapRecord.stageEventPool, depth))),
    ];
}
