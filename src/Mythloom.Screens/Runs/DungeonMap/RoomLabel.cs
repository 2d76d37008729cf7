using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Maps;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.DungeonMap;

/// <summary>A panel next to the selected room with its content and the button that enters it.</summary>
public sealed class RoomLabel : Node, IClickHandler
{
    const float Margin = 26, TextTop = 72, ButtonRoom = 88, Rise = 10, EdgeRoom = 70;
    const double Showing = .15;

    readonly Node container = new() { Fill = true, Catches = true };
    readonly Surface _board = new(static size => new PanelFace(size));
    readonly Label _name = new(Theme.Type.Heading) { Anchor = Anchor.Top, Place = new(0, -20), Align = Anchor.Centre, Wraps = false, AutoSize = (20, 34) };
    readonly Label _text = new(Theme.Type.Body) { Anchor = Anchor.Top, Place = new(0, -TextTop), Align = Anchor.Centre };
    readonly CurrencyUIHeader currencyUI = new(CurrencyType.Coin)
    {
        inventoryAddess = InventoryAddess.Adventure, Anchor = Anchor.Top, Pivot = Anchor.Bottom, Place = new(0, Space.Medium), Width = 150, Blocks = false,
    };
    readonly TextButton enterButton;
    float _roomY;

    public RoomLabel(Action onEnter)
    {
        Anchor = Anchor.Left;
        Pivot = Anchor.Centre;
        Width = 360;
        On = false;
        _name.Size = new(Width - 2 * Margin, 46);
        enterButton = new("", isCall: true) { Name = "Enter room", Anchor = Anchor.Bottom, Place = new(0, Margin), Size = new(240, 64), Clicked = onEnter };
        Add(container.With(_board, _name, _text, currencyUI, enterButton));
    }

    [UnusedByGame]
    public string Title => _name.Text;

    /// <param name="visibleFrom">The x coordinate of the map at the left edge of the screen.</param>
    public void DoShow(Room room, bool canEnter, float visibleFrom)
    {
        SetStageEventGroup(room.RoomData);
        (enterButton.On, enterButton.Caption.Text) = (canEnter, Texts.General("dungeon_enter_room"));
        currencyUI.On = room.RoomData.EventType == StageEventType.Merchant;
        _roomY = room.Place.Y;
        FitText();
        // Placed on the left of the room if possible, so that the rooms ahead stay visible.
        float away = room.Width * .7f + Width / 2;
        bool isLeft = room.Place.X - away - Width / 2 > visibleFrom + EdgeRoom;
        float offset = isLeft ? -away : away + (RevealTooltip.ShouldReveal(room.RoomData) ? Space.Huge : 0);
        Place = Place with { X = room.Place.X + offset };
        Tweens.Kill(container);
        On = true;
        container.Alpha = 0;
        container.Place = new(0, -Rise);
        container.TweenAlpha(1, Showing).OnRealTime();
        container.TweenPlaceY(0, Showing).OnRealTime();
    }

    /// <summary>Prevents the click from reaching the map, which would close the panel.</summary>
    public void OnClick(PointerTouch touch) { }

    protected override void OnLanguageChanged()
    {
        if (On) FitText();
    }

    /// <summary>Gives the panel the height of its text, and keeps it on the map.</summary>
    void FitText()
    {
        _text.Size = new(_name.Width, _text.MeasureText(_name.Width).Y);
        Height = TextTop + _text.Height + Margin + (enterButton.On ? ButtonRoom : 0);
        float most = (Parent!.Height - Height) / 2 - EdgeRoom;
        Place = Place with { Y = Math.Clamp(_roomY, -most, most) };
    }

    void SetStageEventGroup(Dungeon.Room room)
    {
        var edge = LanternFace.DyeOf(Room.KindOf(room)).Hot;
        string key = StageEventIconCollection.GetSpriteSet(room.EventType, !room.isReveal).Data.keyLocalize;
        _board.Show(size => new PanelFace(size) { Edge = edge });
        if (room.isReveal && room.EventType is StageEventType.Monster or StageEventType.EliteMonster) SetCharacter(room, key);
        else (_name.Text, _text.Text) = (Texts.General($"{key}_title"), Texts.General($"{key}_des"));
    }

    void SetCharacter(Dungeon.Room room, string key)
    {
        int character = Room.CharacterOf(room);
        _name.Text = CharacterNameLocalizer.GetCharacterNameLocalized(character);
        string talk = CharacterNameLocalizer.HabitOf(character);
        // The portrait says who it is, but not what the sign on the lantern means.
        _text.Text = room.EventType != StageEventType.EliteMonster ? talk
            : Texts.Compose($"{talk}\n\n{Tinted.Text(Texts.General($"{key}_title"), Colour.Lamp)}\n{Texts.General($"{key}_des")}");
    }
}
