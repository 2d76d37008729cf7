using Mythloom.Game.Config;
using Mythloom.Game.Maps;
using Mythloom.Game.Services;

namespace Mythloom.Tests.Modes;

/// <summary>Generates dungeons and checks that they can be played.</summary>
public static class DungeonShape
{
    public static Dungeon Generate(int tier, int seed) =>
        DungeonGenerator.Generate(DungeonModeDataAPI.CreateNewMapConfigData(ConfigController.DungeonConfig.Tier.GetRecordByKeySearch(tier)!, seed));

    /// <summary>Describes the first fault; null if every room is on a path from the entrance to the boss and has a valid event.</summary>
    public static string? FindFlaw(Dungeon dungeon)
    {
        if (dungeon.GetSortedRoomsAtDepth(dungeon.DepthQuantity - 1) is not [{ EventType: StageEventType.BossMonster }]) return "no single boss room";
        foreach (var room in dungeon.Rooms)
        {
            if (room.parents.Count == 0 && room.coordinate.y > 0) return $"no way into {room}";
            if (room.children.Count == 0 && room != dungeon.BossRoom) return $"no way on from {room}";
            if (room.children.Exists(child => child.coordinate.y != room.coordinate.y + 1 || !child.parents.Contains(room) || !IsIn(child))
                || room.parents.Exists(parent => !parent.children.Contains(room) || !IsIn(parent))) return $"a broken link of {room}";
            if (room.EventType == StageEventType.None) return $"no event in {room}";
            if (room.EventType.ToEnemyTier() is not null && !ConfigController.ConfigMonsterData.HasRecord(room.eventData!.specialID))
                return $"no monster {room.eventData.specialID} in {room}";
        }
        return null;

        bool IsIn(Dungeon.Room room) => dungeon.FindRoom(room.coordinate) == room;
    }

    /// <summary>Rooms, events, links and curses as text.</summary>
    public static string Describe(Dungeon dungeon) => string.Join('\n', dungeon.Rooms
        .Select(room => $"{room} {room.eventData!.specialID} > {string.Join(' ', room.children.Select(child => child.coordinate.x))}")
        .Append(string.Join(' ', dungeon.curseIndices)));
}
