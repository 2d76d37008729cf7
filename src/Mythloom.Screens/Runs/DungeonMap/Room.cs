using System.Numerics;
using Material.Icons;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Maps;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.DungeonMap;

/// <summary>A room on the map, shown as a lantern whose brightness depends on the room's state.</summary>
public sealed class Room : Button
{
    const float BossScale = 3, SelectedScale = 1.2f, HoverScale = 1.08f, SmallScale = .86f, PoolScale = 3.8f, WaitingPool = .2f;
    const double Selecting = .15, Flipping = .1;

    readonly Node _body = new();
    readonly RoomLantern _lantern;
    readonly Surface _pool;
    readonly NextRoomIndicator _nextRoomIndicator;
    readonly RevealTooltip revealedTooltip;
    readonly Icon iconCheck = new(MaterialIconKind.CheckBold, 44, Colour.Lamp) { Place = new(42, -38) };
    readonly bool _isBoss;
    bool _isSelecting;

    public Room(Dungeon.Room roomData)
    {
        (RoomData, _isBoss) = (roomData, roomData.EventType == StageEventType.BossMonster);
        Name = $"Room {roomData.coordinate.y}.{roomData.coordinate.x}";
        ClickSound = "SFX_HOVER_PAPER";
        HoverSound = "hover";
        Size = new(LanternFace.Unit * (_isBoss ? BossScale : 1));
        var dye = LanternFace.DyeOf(KindOf(roomData));
        Add(_pool = new Surface(size => new LightPoolFace(size, dye)) { Anchor = Anchor.Centre, Size = Size * (_isBoss ? 2.4f : PoolScale) });
        Add(_body.With(_lantern = new(KindOf(roomData), Width), iconCheck));
        if (_isBoss) _body.Add(new Portrait(Width * .31f, ResourceLoader.instance.GetIconCharacter(CharacterOf(roomData))));
        Add(revealedTooltip = new(roomData) { Place = new(74, 44) }, _nextRoomIndicator = new() { Place = new(0, Height * .55f + 26) });
    }

    public Dungeon.Room RoomData { get; }

    public LanternLight Light => _lantern.Light;

    /// <summary>Position of the hero's portrait relative to the centre of the room.</summary>
    public Vector2 CharacterIconPivotPosition => new(0, Height * .5f + 32);

    /// <summary>The displayed type; some events are shown as a group that does not reveal which event it is.</summary>
    public static StageEventType KindOf(Dungeon.Room room) => StageEventIconCollection.GetSpriteSet(room.EventType, true).Type;

    /// <summary>The enemy of a room with a battle.</summary>
    public static int CharacterOf(Dungeon.Room room) => MonsterGenerator.DungeonMonster.Id.FromCompositeId(room.eventData!.specialID).characterId;

    /// <param name="isAllowedToMove">False in the preview, where the hero's current room is highlighted.</param>
    public void RenderCurrentState(bool isAllowedToMove)
    {
        var light = _lantern.Light = LightOf(isAllowedToMove);
        _lantern.Scale = new(light == LanternLight.Lit || _isBoss ? 1 : SmallScale);
        (_pool.On, _pool.Alpha) = (light != LanternLight.Out, light == LanternLight.Lit ? 1 : _isBoss ? 3 * WaitingPool : WaitingPool);
        (iconCheck.On, _nextRoomIndicator.On) = (light == LanternLight.Low, light == LanternLight.Lit && isAllowedToMove);
        UpdateRevealState();
    }

    /// <summary>Flips the lantern to its new state, if that looks different.</summary>
    public Tween DoRenderCurrentState()
    {
        Sequence flip = new(this);
        if (LightOf(isAllowedToMove: true) == Light) return flip.Then(() => RenderCurrentState(true));
        return flip.Then(_body.TweenYaw(90, Flipping)).Then(() => RenderCurrentState(true)).Then(_body.TweenYaw(0, Flipping));
    }

    public void UpdateRevealState() => revealedTooltip.TryReveal();

    public void DoSelect() => SetSelecting(true);

    public void DoDeselect() => SetSelecting(false);

    protected override void OnStateChanged(ControlState state)
    {
        float scale = _isSelecting ? SelectedScale : state == ControlState.Hovered ? HoverScale : 1;
        _body.TweenScale(_isBoss ? MathF.Cbrt(scale) : scale, Selecting).OnRealTime();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (Light != LanternLight.Lit) return;
        float time = (float)Clock.Time + RoomData.coordinate.x * 1.7f;
        _pool.Alpha = .88f + .12f * MathF.Sin(time * 7) * MathF.Sin(time * 2.3f);
    }

    void SetSelecting(bool isSelecting)
    {
        _isSelecting = isSelecting;
        OnStateChanged(State);
    }

    LanternLight LightOf(bool isAllowedToMove) => RoomData.state switch
    {
        Dungeon.Room.State.Unreachable => LanternLight.Out,
        Dungeon.Room.State.Visited => LanternLight.Low,
        Dungeon.Room.State.Current => isAllowedToMove ? LanternLight.Low : LanternLight.Lit,
        Dungeon.Room.State.Next when isAllowedToMove => LanternLight.Lit,
        _ => LanternLight.Waiting,
    };
}
