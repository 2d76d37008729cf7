/*
 * Computes where everything on the map lies, without drawing anything. The constructor groups the
 * rooms into segments, then places the rooms depth by depth, and finally scatters props around
 * them. Props are tested against the finished room positions and the links between them, so the
 * order of these steps matters. Both random steps start from the dungeon's seed, and an added or
 * removed draw shifts the results after it.
 */
using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Maps;

namespace Mythloom.Screens.DungeonMap;

/// <summary>Positions of the rooms and props. x increases with the depth, y is relative to the middle. The same seed always gives the same positions.</summary>
public sealed class Map
{
    const int PropsAroundRoom = 6;
    /// <summary>
    /// Neighbours on the ring are 200 apart and at least 136 after both are jittered by 32. Props
    /// of one ring thus keep the distance of 130 by themselves, and the other checks concern other
    /// rings, rooms and links.
    /// </summary>
    const float PropRing = 200, PropJitter = 32, PropToProp = 130, PropToRoom = 135, PropToLink = 85;

    public readonly Segment[] segments;

    /// <summary>The total width, and half of the height available to rooms.</summary>
    public readonly Vector2 mapSize;

    public readonly List<Vector2> propPositions = [];

    readonly Dictionary<Int2, Vector2> _positions = [];
    readonly Style _style;
    readonly int _depths;

    public Map(Dungeon dungeon, float mapHeight, Style style)
    {
        (_style, _depths) = (style, dungeon.DepthQuantity);
        // With the style of MapSheet and a height of 900, half the height is 450 - 18 = 432. Rooms
        // are clamped to it after their random offset.
        mapSize = new(style.spaceBetweenDepths * _depths + 3 * style.mapPadding.X, (mapHeight - style.mapPadding.Y) / 2 - style.roomRandomOffsetPosition.Y);
        // GroupBy keeps the order in which the keys first occur. The index in this array equals
        // the segment number only if the rooms come ordered by depth, and MapSheet relies on that.
        segments =
        [
            .. dungeon.Rooms.GroupBy(room => room.coordinate.y / DungeonLayout.DEPTH_PER_SEGMENT)
                .Select(rooms => new Segment([.. rooms], rooms.Key, DungeonLayout.DEPTH_PER_SEGMENT)),
        ];
        PlaceRooms(dungeon);
        GeneratePropPositions(dungeon);
    }

    public Vector2 PositionOf(Dungeon.Room room) => _positions[room.coordinate];

    /// <summary>The x coordinate of a depth, before the individual offsets of its rooms.</summary>
    public float ColumnOf(float depth) => _style.mapPadding.X + depth * _style.spaceBetweenDepths + (depth == _depths - 1 ? _style.bossGap : 0);

    /// <summary>
    /// Projects the point onto the line and clamps to its ends: for a line from (0, 0) to (10, 0),
    /// the point (14, 3) gives (10, 0). Equal ends are handled first, since they would divide by
    /// zero.
    /// </summary>
    public static Vector2 FindNearestPointOnLine(Vector2 origin, Vector2 end, Vector2 point) => origin == end
        ? origin
        : Vector2.Lerp(origin, end, Math.Clamp(Vector2.Dot(point - origin, end - origin) / Vector2.DistanceSquared(origin, end), 0, 1));

    void PlaceRooms(Dungeon dungeon)
    {
        SeededRandom random = new(dungeon.mapConfigData.seed);
        float most = dungeon.maxRoomPerDepthQuantity, step = Math.Max(_style.minYSpaceBetweenRooms, mapSize.Y / most);
        for (int depth = 0; depth < _depths; depth++)
        {
            var rooms = dungeon.GetSortedRoomsAtDepth(depth);
            foreach (var (rank, room) in rooms.Reverse().Index())
            {
                // Spreads the rooms evenly around the middle. With most = 4 and step = 146, a
                // single room gets 0, two get about -234 and 234, and three get about -334, 0 and
                // 334, before the padding is subtracted.
                float y = most / (2 * rooms.Count + 1) * (2 * rank - rooms.Count + 1) * 2 * step - _style.mapPadding.Y;
                var place = new Vector2(ColumnOf(depth), y) + _style.roomRandomOffsetPosition * new Vector2(Signed(), Signed());
                _positions[room.coordinate] = Vector2.Clamp(place, new(0, -mapSize.Y), mapSize);
            }
        }

        // Gives a value between -1 and 1 from two draws, one for the amount and one for the sign.
        float Signed() => (float)random.NextDouble() * (2 * random.Next(0, 2) - 1);
    }

    /// <summary>Places props in a ring around each room, where they do not overlap a room, a path or each other.</summary>
    void GeneratePropPositions(Dungeon dungeon)
    {
        // Starts again from the seed, so the draws for props do not depend on how many the rooms
        // needed.
        SeededRandom random = new(dungeon.mapConfigData.seed);
        (Vector2 From, Vector2 To)[] links = [.. dungeon.Rooms.SelectMany(room => room.children.Select(child => (PositionOf(room), PositionOf(child))))];
        foreach (var room in dungeon.Rooms.Where(room => room != dungeon.BossRoom))
        {
            var ring = Enumerable.Range(0, PropsAroundRoom).Select(i => MathF.SinCos(i * MathF.Tau / PropsAroundRoom))
                .Select(turn => PositionOf(room) + new Vector2(turn.Sin, turn.Cos) * PropRing + random.InsideUnitCircle() * PropJitter).ToList();
            foreach (var prop in DungeonGenerator.PickAtRandom(ring, random.Next(PropsAroundRoom / 4, PropsAroundRoom / 2 + 1), random))
            {
                // A candidate that fails is dropped without a replacement, so a room can end up
                // with fewer props or none.
                bool isFree = Math.Abs(prop.Y) < mapSize.Y - PropToLink
                    && propPositions.TrueForAll(other => Vector2.Distance(other, prop) >= PropToProp)
                    && _positions.Values.All(other => Vector2.Distance(other, prop) >= PropToRoom)
                    && links.All(link => Vector2.Distance(FindNearestPointOnLine(link.From, link.To, prop), prop) >= PropToLink);
                if (isFree) propPositions.Add(prop);
            }
        }
    }

    /// <param name="bossGap">Extra distance in front of the boss's large lantern.</param>
    public sealed record Style(Vector2 mapPadding, float minYSpaceBetweenRooms, float spaceBetweenDepths, Vector2 roomRandomOffsetPosition, float bossGap = 0)
    {
        public static readonly Style Default = new(new(256, 0), 156, 378, new(54, 64));
    }
}
