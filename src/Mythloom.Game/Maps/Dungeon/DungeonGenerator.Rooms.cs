/*
 * Lays out the rooms as a graph whose links lead from one depth to the next. The planned
 * quantities come first; routes are then walked from depth 0 to a single last room, missing rooms
 * are added and linked, and surplus links are removed. Routes must come before filling, because
 * FindLink derives its limits from links that already exist. Trimming compares the links that are
 * left with the planned quantities.
 */
using Mythloom.Game.Config;
using Room = Mythloom.Game.Maps.Dungeon.Room;

namespace Mythloom.Game.Maps;

// Creates rooms and links. After every step, each room can still be entered and left.
public static partial class DungeonGenerator
{
    static int[] GenerateRoomQuantityAtDepths(Dungeon dungeon)
    {
        var tier = dungeon.tierRecord;
        var map = dungeon.mapRecord;
        var random = NewRandom(dungeon);
        int[] quantities = new int[dungeon.DepthQuantity];
        for (int depth = 0; depth < quantities.Length - 1; depth++)
            quantities[depth] = RandomFromWeight<int>.GetRandomItemFromItemWeight(tier.layout.roomQuantityPerDepth, random);
        // Stage 3 changes quantities[2]: with 2 rooms drawn, 3 inserted events and a maximum of 4,
        // it gets 4. The last stage is left out because it is set to one room below.
        foreach (var inserted in tier.insertedStageEvents.Concat(map.insertedStageEvents).Where(inserted => inserted.stage < quantities.Length))
            quantities[inserted.stage - 1] = Math.Min(quantities[inserted.stage - 1] + inserted.listInsertedEvent.Count, dungeon.maxRoomPerDepthQuantity);
        // This follows the insertion, so a fixed stage ends with one room whatever was added to
        // it.
        foreach (var forced in FixedEvents(dungeon)) quantities[forced.stage - 1] = 1;
        quantities[^1] = 1;
        return quantities;
    }

    static void GenerateRoutes(Dungeon dungeon, int[] quantities)
    {
        var (random, width) = (NewRandom(dungeon), dungeon.maxRoomPerDepthQuantity);
        for (int route = 0; route < dungeon.tierRecord.layout.pathQuantity; route++)
        {
            // Roots are drawn from the full width, not from quantities[0]. The second route is
            // redrawn until its root differs from the first, which could not end with a width of
            // 1.
            int root = random.Next(0, width);
            while (route == 1 && width > 1 && root == dungeon.paths[0][0].x) root = random.Next(0, width);
            AddRandomRoute(dungeon, root, quantities, random);
        }
        dungeon.SortRoomByCoordinates();
    }

    static void AddRandomRoute(Dungeon dungeon, int root, int[] quantities, SeededRandom random)
    {
        var current = dungeon.AddRoom(new(root, 0));
        List<Int2> path = [current.coordinate];
        for (int depth = 1; depth < quantities.Length; depth++)
        {
            // The last depth keeps index 0, so routes that start above it meet there.
            int x = 0;
            if (depth < quantities.Length - 1)
            {
                var (low, high) = FindAvailableIndex(dungeon.GetSortedRoomsAtDepth(depth), current.coordinate.x, quantities[depth]);
                x = random.Next(low, high + 1);
            }
            var next = dungeon.AddRoom(new(x, depth));
            current.AddChild(next);
            path.Add((current = next).coordinate);
        }
        dungeon.AddPath(path);
    }

    /// <summary>The range of indices to which a route can go from x without crossing another.</summary>
    static (int Low, int High) FindAvailableIndex(IReadOnlyList<Room> rooms, int x, int quantity)
    {
        // From x 2 with quantity 4, the range is 1 to 3. If room 2 already has a parent at 3,
        // going to 3 would cross that link, so high becomes 2.
        var (low, high) = (Math.Max(x - 1, 0), Math.Min(quantity - 1, x + 1));
        foreach (var room in rooms)
        {
            if (room.coordinate.x < low || room.coordinate.x > high) continue;
            if (room.parents.Exists(parent => parent.coordinate.x < x)) low = room.coordinate.x;
            if (room.parents.Exists(parent => parent.coordinate.x > x)) high = room.coordinate.x;
        }
        return (low, high);
    }

    static void FillRoomsUntilAtLeastQuantityAtDepth(Dungeon dungeon, int[] quantities)
    {
        var random = NewRandom(dungeon);
        for (int depth = 0; depth < quantities.Length; depth++)
        {
            Room[] old = [.. dungeon.GetSortedRoomsAtDepth(depth)];
            // With quantity 4 and rooms at 0 and 2, this gives 1 and 3. If the routes made more
            // rooms than planned, the count is negative and Take returns nothing.
            int[] free = [.. Enumerable.Range(0, quantities[depth]).Except(old.Select(room => room.coordinate.x)).Take(quantities[depth] - old.Length)];
            Room[] added = [.. free.Select(x => dungeon.AddRoom(new(x, depth)))];
            dungeon.SortRoomByCoordinates();
            // The depth below holds only route rooms so far, while the one above has already been
            // filled.
            var (below, above) = (dungeon.GetSortedRoomsAtDepth(depth + 1), dungeon.GetSortedRoomsAtDepth(depth - 1));
            foreach (var room in below.Count > 0 ? added : []) room.AddChild(FindLink(room, old, below, static other => other.children, random));
            foreach (var room in above.Count > 0 ? added : []) FindLink(room, old, above, static other => other.parents, random).AddChild(room);
        }
        CutDiagonals(dungeon);
    }

    /// <summary>The room of a neighbouring depth to which an added room is linked, so that the link crosses no other.</summary>
    /// <param name="old">The other rooms at its depth.</param>
    static Room FindLink(Room added, Room[] old, IReadOnlyList<Room> targets, Func<Room, List<Room>> linksOf, SeededRandom random)
    {
        int x = added.coordinate.x;
        if (old.LastOrDefault(room => room.coordinate.x < x) is not { } before) return targets[0];
        if (old.FirstOrDefault(room => room.coordinate.x > x) is not { } after) return targets[^1];
        // Rooms in old come from routes, so they have links here and neither Max nor Min meets an
        // empty list. If the left room links as far as 1 and the right one from 3, the draw is 1
        // to 3. For a 2 with targets only at 1 and 3, MinBy takes the first, 1.
        int drawn = random.Next(linksOf(before).Max(room => room.coordinate.x), linksOf(after).Min(room => room.coordinate.x) + 1);
        // There may be no room at the index drawn, so the nearest one is used.
        return targets.MinBy(room => Math.Abs(room.coordinate.x - drawn))!;
    }

    /// <summary>Removes links between opposite edges of the map, except those into a new segment and those that are a room's only way in or out.</summary>
    static void CutDiagonals(Dungeon dungeon)
    {
        for (int depth = 1; depth < dungeon.DepthQuantity; depth++)
        {
            var (from, to) = (dungeon.GetSortedRoomsAtDepth(depth - 1), dungeon.GetSortedRoomsAtDepth(depth));
            if (depth % DungeonLayout.DEPTH_PER_SEGMENT == 0 || from.Count == 1 || to.Count == 1) continue;
            Cut(from[0], to[^1]);
            Cut(from[^1], to[0]);
        }

        static void Cut(Room parent, Room child)
        {
            // The state is read just before each removal, so the second cut takes account of the
            // first. Whether the two rooms are linked is not tested here.
            if (parent.HasChildren && child.HasMultipleParents) parent.RemoveChild(child);
        }
    }

    /// <summary>Removes links from depths that have many, so that choosing a room also limits the later choices.</summary>
    static void TrimRoomConnections(Dungeon dungeon, int[] quantities)
    {
        const int untrimmedLastDepths = 3, middle = 1;
        var random = NewRandom(dungeon);
        for (int depth = 1; depth < dungeon.DepthQuantity - untrimmedLastDepths; depth++)
        {
            var rooms = dungeon.GetSortedRoomsAtDepth(depth);
            if (rooms.Count == 1) continue;
            // With quantity 4 the target is 4 or 5 links, so 7 links give a surplus of 3 or 2.
            int surplus = rooms.Sum(room => room.children.Count) - random.Next(quantities[depth], quantities[depth] + 2);
            if (surplus <= 0) continue;
            var links = GetRemovableConnections(rooms, random).Where(link => link.Parent.coordinate.x != middle || link.Child.coordinate.x != middle);
            foreach (var (parent, child) in PickAtRandom(links, surplus, random)) parent.RemoveChild(child);
        }
    }

    /// <summary>Links that can all be removed together: each parent keeps a child, and each child a parent.</summary>
    static List<(Room Parent, Room Child)> GetRemovableConnections(IReadOnlyList<Room> rooms, SeededRandom random)
    {
        List<(Room Parent, Room Child)> links = [];
        foreach (var room in rooms.Where(room => room.HasChildren))
        {
            var shared = room.children.FindAll(child => child.HasMultipleParents);
            links.AddRange(PickAtRandom(shared, Math.Max(shared.Count - 1, 1), random).Select(child => (room, child)));
        }
        // Several parents may have listed the same child. Keeping one link per child means that it
        // loses one parent at most, and it had at least two.
        return [.. links.GroupBy(link => link.Child).Select(group => group.ElementAt(random.Next(group.Count())))];
    }
}
