/*
 * Gives rooms their events, in an order that decides which event wins. Fixed events are written
 * unconditionally, inserted and weighted ones go only to rooms whose eventData is still null, and
 * the last step supplies missing enemies. The steps communicate through eventData alone, so moving
 * one changes the result. Each step that draws starts its own generator from the dungeon's seed.
 */
using Mythloom.Game.Config;

namespace Mythloom.Game.Maps;

// Chooses the event of each room.
public static partial class DungeonGenerator
{
    static void GenerateEvents(Dungeon dungeon)
    {
        AssignFixedEvents(dungeon);
        AssignInsertedEvents(dungeon);
        AssignEvents(dungeon);
        DoubleCheckEvents(dungeon);
    }

    /// <summary>At most one per stage; the tier's event has priority over the map's.</summary>
    static IEnumerable<FixEventData> FixedEvents(Dungeon dungeon) => dungeon.tierRecord.fixedStageEvents.Concat(dungeon.mapRecord.fixedStageEvents)
        .DistinctBy(forced => forced.stage).Where(forced => forced.stage <= dungeon.DepthQuantity).OrderBy(forced => forced.stage);

    static void AssignFixedEvents(Dungeon dungeon)
    {
        foreach (var forced in FixedEvents(dungeon)) dungeon.MergeRoomAtDepth(forced.stage - 1).eventData = new(forced.eventType, forced.specialId, false);
    }

    static void AssignInsertedEvents(Dungeon dungeon)
    {
        var random = NewRandom(dungeon);
        for (int depth = 0; depth < dungeon.DepthQuantity; depth++)
        {
            // Stages count from 1 and depths from 0. Of builds new lists, so the removal below
            // leaves the tables intact.
            var (ofTier, ofMap) = (Of(dungeon.tierRecord.insertedStageEvents, depth + 1), Of(dungeon.mapRecord.insertedStageEvents, depth + 1));
            foreach (var room in dungeon.GetSortedRoomsAtDepth(depth).Where(room => room.eventData is null))
            {
                // The map's events are reached only once the tier's are used up: with one tier
                // event and two map events, the first free room takes the tier's and the next two
                // the map's.
                var left = ofTier.Count > 0 ? ofTier : ofMap;
                if (left.Count == 0) break;
                int drawn = random.Next(left.Count);
                room.eventData = new(left[drawn].StageEventType, left[drawn].SpeicalId, true);
                left.RemoveAt(drawn);
            }
        }

        static List<StageInserted> Of(List<InsertedStageEventData> entries, int stage) =>
            [.. entries.Where(entry => entry.stage == stage).SelectMany(entry => entry.listInsertedEvent)];
    }

    static void AssignEvents(Dungeon dungeon)
    {
        // This replaces whatever an earlier step put in the boss room, and keeps the loop below
        // from drawing for it.
        dungeon.BossRoom.eventData = new(StageEventType.BossMonster, dungeon.mapConfigData.bossMonsterId, false);
        var random = NewRandom(dungeon);
        StageEventUnstableWeightSystem picker = new(random);
        for (int depth = 0; depth < dungeon.DepthQuantity; depth++)
        {
            // Weights start afresh at each depth, so ChangeWeight affects only later rooms of the
            // same depth.
            picker.SetupRandomEvent(dungeon.stageEventSourcesByDepthRange[depth]);
            foreach (var room in dungeon.GetSortedRoomsAtDepth(depth).Where(room => room.eventData is null))
            {
                var type = picker.GetRandomEventType();
                room.eventData = new(type, DrawEnemy(dungeon, type, random), false);
                picker.ChangeWeight(type);
            }
        }
    }

    /// <summary>Chooses an enemy for fixed and inserted battles for which the tables name none.</summary>
    static void DoubleCheckEvents(Dungeon dungeon)
    {
        // Rooms without a battle also have id 0. DrawEnemy returns 0 for them again without using
        // a random number, so they do not shift the other draws.
        var random = NewRandom(dungeon);
        foreach (var room in dungeon.Rooms)
            if (room.eventData is { specialID: 0 } data) data.specialID = DrawEnemy(dungeon, data.stageEventType, random);
    }

    /// <summary>0 for an event that is no battle; no random number is used then.</summary>
    static int DrawEnemy(Dungeon dungeon, StageEventType type, SeededRandom random) =>
        type.ToEnemyTier() is { } tier ? GetEnemyCompositeId(tier, dungeon.monsterCollectionRecord, dungeon.tierRecord, random) : 0;
}
