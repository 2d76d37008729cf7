/*
 * Connects the map's sheet, scrolling, menu and room details with the game. ShowNavigation and
 * ShowPreview both pass through Enable, which clears what the last showing left behind; navigation
 * then plays the show sequence, while the preview only renders and centres. Clicks on rooms arrive
 * in SelectRoom, which finishes a running sequence, enters the room or selects it. Entering raises
 * OnRoomSelected and blocks further moves until the map is shown for navigation again. _selected
 * and the label change together, through SelectRoom and Deselect.
 */
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Maps;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.DungeonMap;

/// <summary>The scrolling map of a dungeon. A click selects a room and shows its details; a second click or the button of the details enters it.</summary>
public sealed partial class MapVisualizer : Node, IDungeonMap
{
    const float MenuHeight = 100, RollerWidth = 44;
    const double HeroWalk = .3;

    readonly Dungeon _dungeon;
    readonly MapSheet _sheet;
    readonly ScrollArea scrollView;
    readonly RoomLabel roomLabel;
    /// <summary>
    /// The negative offset puts the menu below the frame's lower edge, in the middle of a strip 100
    /// high.
    /// </summary>
    readonly LowerMenu lowerMenu = new() { Anchor = Anchor.BottomLeft, Pivot = Anchor.Left, Place = new(70, -MenuHeight / 2) };
    readonly ScrollToCurrentDepthButton scrollToCurrentDepthButton =
        new() { Anchor = Anchor.BottomRight, Pivot = Anchor.Right, Place = new(-70, -MenuHeight / 2) };
    readonly Label _hint =
        new(Theme.Type.Note with { Size = 22 }) { Anchor = Anchor.BottomRight, Pivot = Anchor.Right, Place = new(-154, -MenuHeight / 2), Wraps = false };
    Room? _selected;
    /// <summary>
    /// True from the opening for navigation until a room is entered, so one showing permits one
    /// move.
    /// </summary>
    bool _canMoveToNewRoom;
    IDisposable? _escape;

    /// <param name="isInRoom">True if the run was loaded while the player was in a room.</param>
    public MapVisualizer(Dungeon dungeon, int hero, bool isInRoom)
    {
        _dungeon = dungeon;
        Fill = true;
        Catches = true;
        On = false;
        _sheet = new(dungeon, hero, SelectRoom) { Clicked = OnPaperClicked };
        // Belongs to the sheet, so it scrolls with the rooms. The action reads the selection at
        // the time of the click.
        _sheet.Add(roomLabel = new(() => EnterRoom(_selected)));
        // Before the first move everything stays covered. Inside a room, only its own segment is
        // open, so that the next cloud can part when the player returns; between rooms, the
        // segment of the next depth is already open.
        _sheet.ShowVisitedSegments(CurrentDepth < 0 ? -1 : SegmentOf(isInRoom ? CurrentDepth : CurrentDepth + 1));
        _sheet.RenderMapElementCurrentStates(isAllowedToMove: !isInRoom);
        // A run loaded inside a room skips the ride from the boss and starts at the hero.
        _hasFocusOnBossRoom = isInRoom;
        scrollView = new(_sheet) { Fill = true, Horizontal = true, Vertical = false, Border = ScrollBorder.Clamped };
        var frame = new Node { AnchorMin = Anchor.Left, AnchorMax = Anchor.Right, SizeOffset = new(0, MapSheet.PaperHeight), Place = new(0, 10) };
        frame.Add(scrollView, Roller(Anchor.Left), Roller(Anchor.Right), lowerMenu, _hint, scrollToCurrentDepthButton);
        Add(new Picture(Colour.Ink) { Fill = true }, frame);
        lowerMenu.backButton.Clicked = () => BackButtonClickedHandler?.Invoke();
        lowerMenu.helpButton.Clicked = () => HelpButtonClickedHandler?.Invoke();
        lowerMenu.revealStageEventToggle.Changed = OnRevealStageEventToggleValueChanged;
        scrollToCurrentDepthButton.Clicked = () => DoFocusAtHero();
    }

    public enum Mode { Preview = 0, Navigation = 1 }

    public event Action<Dungeon.Room>? OnRoomSelected;

    public event Action? BackButtonClickedHandler;

    public event Action? HelpButtonClickedHandler;

    /// <summary>Raised when the map has been opened in this mode.</summary>
    public event Action<Mode>? Shown;

    public IEnumerable<Room> Rooms => _sheet.Rooms;

    int CurrentDepth => _dungeon.currentNodeCoordinate.y;

    /// <summary>The scroll offset that shows the hero in the middle.</summary>
    float HeroOffset => OffsetOf(CurrentDepth);

    /// <summary>
    /// Zero if the whole sheet fits into the view, which also keeps the range for clamping in
    /// OffsetOf valid.
    /// </summary>
    float LastOffset => Math.Max(_sheet.Width - scrollView.Width, 0);

    public void ShowNavigation(bool isAnimated, bool canReveal)
    {
        Enable(Mode.Navigation, canReveal);
        DoShow();
        // DoShow has just set the sequence. Completing it gives the same final state as watching
        // it.
        if (!isAnimated) _showing!.Complete();
    }

    public void ShowPreview()
    {
        Enable(Mode.Preview, DungeonGameplayMode.IS_REVEAL);
        // Shows the current states without offering a move, and leaves the clouds as they are.
        _sheet.RenderMapElementCurrentStates(isAllowedToMove: false);
        scrollView.Offset = new(HeroOffset, 0);
    }

    public void Hide()
    {
        // Brings an interrupted sequence to its end, so that no half-opened cloud is left for the
        // next showing.
        _showing?.Complete();
        Deselect();
        On = false;
    }

    /// <summary>Centres a depth without an animation.</summary>
    [UnusedByGame]
    public void FocusAtDepth(int depth) => scrollView.Offset = new(OffsetOf(depth), 0);

    /// <summary>Removes all clouds, for tests and debugging. The game uncovers one segment at a time.</summary>
    [UnusedByGame]
    public void ShowAllRooms() => _sheet.ShowVisitedSegments(_sheet.Layout.segments.Length - 1);

    public bool CanMoveToRoom(Dungeon.Room room) => _canMoveToNewRoom && room.state == Dungeon.Room.State.Next;

    /// <summary>Paints everything behind the loading screen, so that no frame of the animations has to wait.</summary>
    protected override void OnWake() => Artworks.Prepare(_sheet);

    protected override void OnEnabled() => _escape = EscapeHandler.AddHandler(OnEscape);

    protected override void OnDisabled() => _escape?.Dispose();

    protected override void OnUpdate()
    {
        // Finds the depth whose offset is nearest to the current one. Among equal distances MinBy
        // takes the first, so depths that share an offset at an end count as the lowest of them.
        int shown = Enumerable.Range(0, _dungeon.DepthQuantity).MinBy(depth => Math.Abs(OffsetOf(depth) - scrollView.Offset.X));
        // At the end of the map, several depths share the last offset.
        scrollToCurrentDepthButton.Refresh(shown < 2 || OffsetOf(shown) == HeroOffset ? 0 : shown - CurrentDepth);
    }

    /// <summary>The scroll offset that centres a depth, as far as the map reaches.</summary>
    float OffsetOf(int depth) => Math.Clamp(_sheet.Layout.ColumnOf(depth) - scrollView.Width / 2, 0, LastOffset);

    void Enable(Mode mode, bool canReveal)
    {
        // Must come first, because it turns the map off and clears the selection of the previous
        // showing.
        Hide();
        (On, _canMoveToNewRoom) = (true, mode == Mode.Navigation);
        lowerMenu.SetState(mode);
        lowerMenu.SetRevealStageEventToggleVisibility(canReveal);
        _hint.Text = _canMoveToNewRoom ? Texts.General("dungeon_choose_room") : "";
        scrollView.Stop();
        // Ends a fade that is still running, so that two tweens do not compete for Alpha.
        Tweens.Kill(this);
        Alpha = 0;
        this.TweenAlpha(1, Timing.Panel.Seconds).OnRealTime();
        Shown?.Invoke(mode);
    }

    void SelectRoom(Room room)
    {
        // During the sequence a click only skips it; the room is neither selected nor entered.
        // Afterwards an enterable room needs a second click or the quick enter switch, and other
        // rooms can only be selected.
        if (!IsFinishedShowSequence) _showing!.Complete();
        else if (CanMoveToRoom(room.RoomData) && (room == _selected || lowerMenu.quickEnterToggle.IsOn)) EnterRoom(room);
        else
        {
            Deselect();
            (_selected = room).DoSelect();
            roomLabel.DoShow(room, CanMoveToRoom(room.RoomData), scrollView.Offset.X);
        }
    }

    void EnterRoom(Room? room)
    {
        // The button of the details comes here directly, so the selection can be null and the room
        // need not be enterable.
        if (room is null || !CanMoveToRoom(room.RoomData)) return;
        // Cleared before the walk and the event, so that another click in the meantime cannot
        // enter a second room.
        _canMoveToNewRoom = false;
        Deselect();
        _sheet.DoMoveHero(room, HeroWalk);
        AudioController.instance.PlayAudioCueSO("map_step");
        OnRoomSelected?.Invoke(room.RoomData);
    }

    void Deselect()
    {
        _selected?.DoDeselect();
        (_selected, roomLabel.On) = (null, false);
    }

    void OnPaperClicked()
    {
        _showing?.Complete();
        Deselect();
    }

    /// <summary>
    /// Closes one thing at a time: first the selection, then the preview through the back button.
    /// In navigation without a selection it returns false to report that nothing was done.
    /// </summary>
    bool OnEscape()
    {
        if (_selected is not null) Deselect();
        else if (lowerMenu.backButton.On) BackButtonClickedHandler?.Invoke();
        else return false;
        return true;
    }

    void OnRevealStageEventToggleValueChanged(bool isOn)
    {
        // Stored before the rooms are updated, and kept beyond this map because the setting is
        // static.
        DungeonGameplayMode.IS_REVEAL = isOn;
        Deselect();
        foreach (var room in Rooms) room.UpdateRevealState();
    }

    /// <summary>
    /// Depths past the end count as the last segment, so DoShow does not try to open one that does
    /// not exist. Before the first move the depth is negative, which the constructor handles
    /// itself.
    /// </summary>
    int SegmentOf(int depth) => Math.Min(depth / DungeonLayout.DEPTH_PER_SEGMENT, _sheet.Layout.segments.Length - 1);

    Surface Roller(Anchor side)
    {
        var dye = PaperFace.DyeOf(_dungeon.mapRecord.theme);
        return new(size => new RollerFace(size, dye)) { Anchor = side, Size = new(RollerWidth, MapSheet.PaperHeight + 8), Blocks = false };
    }
}
