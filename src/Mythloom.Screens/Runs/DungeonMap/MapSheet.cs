/*
 * Builds the whole map as children of one wide node and later only switches, fades or moves them.
 * The order of adding is the order of drawing: paper and props, paths, rooms, clouds, then the
 * hero. OpenSegment records how far the map is uncovered; ShowVisitedSegments sets that state at
 * once, and UnlockAndMoveToNextSegment animates one step on top of it. The states of rooms and
 * paths are rendered separately, either directly or as a tween.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Maps;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.DungeonMap;

/// <summary>The scrolling content of the map: background, props, paths, rooms, clouds and the hero. Everything is built once.</summary>
public sealed class MapSheet : Node, IClickHandler
{
    public const float PaperHeight = 900;

    const float EntranceX = 150, PropSize = 74, CloudLead = .12f;
    const double Appearing = .12;

    public static readonly Map.Style MapStyle = Map.Style.Default with
    {
        mapPadding = new(430, 0),
        spaceBetweenDepths = 310,
        minYSpaceBetweenRooms = 146,
        roomRandomOffsetPosition = new(30, 18),
        bossGap = 170,
    };

    readonly Dungeon _dungeon;
    readonly Dictionary<Dungeon.Room, Room> _rooms = [];
    /// <summary>
    /// The depth is that of the room where the path ends, which decides when the path becomes
    /// visible.
    /// </summary>
    readonly List<(Path Thread, int Depth)> _paths = [];
    readonly SegmentCloud[] _clouds;
    readonly CharacterIconView characterIcon = new(46) { Name = "Hero on the map", Anchor = Anchor.Left, Pivot = Anchor.Centre };

    public MapSheet(Dungeon dungeon, int hero, Action<Room> onRoomClicked)
    {
        _dungeon = dungeon;
        Layout = new(dungeon, PaperHeight, MapStyle);
        Catches = true;
        Size = new(Layout.mapSize.X, PaperHeight);
        // Shared by the props and the clouds, so changing the order of their creation changes
        // their look for the same seed.
        SeededRandom random = new(dungeon.mapConfigData.seed);
        AddPaper(random);
        // These paths have no starting room and begin at the entrance.
        foreach (var room in dungeon.GetSortedRoomsAtDepth(0)) CreatePath(null, room);
        foreach (var route in Layout.segments.SelectMany(segment => segment.routes))
            foreach (var (from, to) in route.dungeonRooms.Zip(route.dungeonRooms.Skip(1))) CreatePath(from, to);
        foreach (var room in dungeon.Rooms)
        {
            var view = _rooms[room] = Add(new Room(room) { Anchor = Anchor.Left, Pivot = Anchor.Centre, Place = Layout.PositionOf(room) });
            view.Clicked = () => onRoomClicked(view);
        }
        // Created from the last to the first, so that earlier clouds lie over later ones. The
        // second Reverse makes the index match the segment again.
        _clouds = [.. Layout.segments.Reverse().Select(segment => AddCloud(segment, random)).Reverse()];
        // Draws the boss in front, so that it is never hidden.
        _rooms[dungeon.BossRoom].Order = Children.Count - 1;
        // Added after the boss was moved to the front, so that the hero is drawn over it.
        Add(characterIcon).Init(hero);
    }

    /// <summary>Called on a click beside the rooms.</summary>
    public Action? Clicked { get; set; }

    public Map Layout { get; }

    public IEnumerable<Room> Rooms => _rooms.Values;

    /// <summary>The last segment without clouds; -1 while all are covered.</summary>
    public int OpenSegment { get; private set; } = -1;

    public void OnClick(PointerTouch touch) => Clicked?.Invoke();

    /// <summary>Shows all segments up to this one without an animation and covers the rest.</summary>
    public void ShowVisitedSegments(int segment)
    {
        OpenSegment = segment;
        // The number of uncovered depths. If a segment ends at depth 4, this is 5: rooms of depths
        // 0 to 4 appear, and paths up to those ending at depth 5. For -1 it is 0, which leaves the
        // boss and the paths from the entrance.
        int depths = segment < 0 ? 0 : Layout.segments[segment].endDepth + 1;
        foreach (var (index, cloud) in _clouds.Index()) cloud.On = index > segment;
        foreach (var (room, view) in _rooms) view.On = room.coordinate.y < depths || room == _dungeon.BossRoom;
        // Includes the paths into the next depth, which end under the cloud.
        foreach (var (thread, depth) in _paths) thread.On = depth <= depths;
    }

    /// <summary>Moves the next cloud aside and shows its rooms depth by depth.</summary>
    public Tween UnlockAndMoveToNextSegment(double seconds)
    {
        // There must be a covered segment left, otherwise the index is out of range. MapVisualizer
        // checks this before the call.
        var (segment, cloud) = (Layout.segments[OpenSegment + 1], _clouds[OpenSegment + 1]);
        // Has to be collected before the next call turns parts on. Those that are on afterwards
        // are exactly the ones to fade in; the boss is never among them.
        List<(Node Node, int Depth)> hidden =
        [
            .. _rooms.Select(room => ((Node)room.Value, room.Key.coordinate.y)).Concat(_paths.Select(path => ((Node)path.Thread, path.Depth)))
                .Where(part => !part.Item1.On),
        ];
        ShowVisitedSegments(OpenSegment + 1);
        // The call above has just turned this cloud off, but it has to be visible while it moves
        // aside.
        cloud.On = true;
        var opening = new Sequence(this).Then(cloud.DoScrollToScreenEdge(seconds));
        foreach (var (node, depth) in hidden.Where(part => part.Node.On))
        {
            node.Alpha = 0;
            // With 0.9 seconds, the first depth of the segment starts at 0.3 and the next at 0.42,
            // each fading for 0.24.
            opening.At(seconds / 3 + (depth - segment.startDepth) * Appearing, node.TweenAlpha(1, 2 * Appearing));
        }
        return opening;
    }

    public void RenderMapElementCurrentStates(bool isAllowedToMove)
    {
        foreach (var room in Rooms) room.RenderCurrentState(isAllowedToMove);
        foreach (var (thread, _) in _paths) thread.RenderCurrentState();
        SetCharacterIconPosition();
    }

    /// <summary>Animates the rooms and paths whose state has changed with the last move.</summary>
    public Tween DoUpdateCurrentSegmentMapElements()
    {
        var change = new Sequence(this).Then(SetCharacterIconPosition);
        // Rooms up to the hero's depth change at once, the next depth 0.12 seconds later, and all
        // further ones after 0.24.
        foreach (var room in Rooms)
            change.At(Math.Clamp(room.RoomData.coordinate.y - _dungeon.currentNodeCoordinate.y, 0, 2) * Appearing, room.DoRenderCurrentState());
        foreach (var (thread, _) in _paths) change.At(0, thread.DoRenderCurrentState());
        return change;
    }

    /// <summary>
    /// Moves the icon only; the dungeon's current coordinate is not touched. The target is the
    /// place SetCharacterIconPosition uses once the room is the current one.
    /// </summary>
    public void DoMoveHero(Room room, double seconds) => characterIcon.TweenPlace(room.Place + room.CharacterIconPivotPosition, seconds).Ease(Eases.InOutCubic);

    void SetCharacterIconPosition()
    {
        // A walk that is still running would overwrite the place set below.
        Tweens.Kill(characterIcon);
        // No room is found before the first move, so the hero waits at the entrance.
        characterIcon.Place = _dungeon.FindRoom(_dungeon.currentNodeCoordinate) is { } room
            ? _rooms[room].Place + _rooms[room].CharacterIconPivotPosition
            : new(EntranceX, 0);
    }

    void AddPaper(SeededRandom random)
    {
        var theme = _dungeon.mapRecord.theme;
        Add(new Picture(new PaperFace(new(PaperFace.Length, PaperHeight), theme)) { Fill = true, Mode = PictureMode.Tiled });
        // The foot lies 10 below the middle, and the height of 450 - 46 + 10 = 414 reaches up to
        // the inner edge of the border.
        Add(new Surface(static size => new EntranceFace(size))
        {
            Anchor = Anchor.Left, Pivot = Anchor.Bottom, Place = new(EntranceX, -10), Size = new(260, PaperHeight / 2 - PaperFace.Border + 10),
        });
        // Leaves out props before the first column, which would crowd the entrance.
        foreach (var place in Layout.propPositions.Where(place => place.X > Layout.ColumnOf(0)))
        {
            Add(new Picture(ResourceLoader.instance.GetRandomDungeonProp(random))
            {
                Anchor = Anchor.Left, Pivot = Anchor.Centre, Place = place, Size = new(PropSize), Mode = PictureMode.Whole,
                Colour = PaperFace.DyeOf(theme).Nearer(.12f),
            });
        }
    }

    void CreatePath(Dungeon.Room? from, Dungeon.Room to) =>
        _paths.Add((Add(new Path(from, from is null ? new(EntranceX, 0) : Layout.PositionOf(from), to, Layout.PositionOf(to))), to.coordinate.y));

    SegmentCloud AddCloud(Segment segment, SeededRandom random)
    {
        // Begins .62 of a column before the first depth. The previous cloud ends .5 before it, so
        // the two overlap by .12 * 310, about 37 units, and no gap shows between them.
        float left = Layout.ColumnOf(segment.startDepth - .5f - CloudLead);
        // The last cloud runs to the end of the sheet, because the boss's extra gap and the
        // padding lie beyond its last half column.
        float right = segment == Layout.segments[^1] ? Width : Layout.ColumnOf(segment.endDepth + .5f);
        return Add(new SegmentCloud(right - left, PaperHeight - PaperFace.Border, PaperFace.DyeOf(_dungeon.mapRecord.theme), random) { Place = new(left, 0) });
    }
}
