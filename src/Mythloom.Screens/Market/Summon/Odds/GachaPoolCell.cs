using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Summon;

/// <summary>A hero that can be summoned, with portrait, stars and name. A negative id leaves an empty frame.</summary>
sealed class GachaPoolCell : Node
{
    public static readonly Vector2 Room = new(152, 186);

    readonly Cell _head = new(136) { Anchor = Anchor.Top, ClickSound = "tab", HoverSound = "hover", TakesDoubleClickAsOne = true };
    readonly StarRow _stars = new(10) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -136) };
    readonly Icon _tick = new(MaterialIconKind.CheckCircle, 44, Colour.Good) { Anchor = Anchor.TopRight, Place = new(4, 10) };

    readonly Label _name = new(Theme.Type.Strong)
    {
        Anchor = Anchor.Bottom, Size = new(Room.X, 34), Align = Anchor.Centre, Wraps = false, AutoSize = (Theme.Type.Smallest, Theme.Type.Strong.Size),
    };

    public GachaPoolCell()
    {
        Size = Room;
        Add(_head, _stars, _name, _tick);
    }

    public void Init(int id, bool isSelected, Action clicked)
    {
        var hero = ConfigController.ConfigCharacter.GetRecordByKeySearch(id);
        _head.Show(hero is null ? null : ResourceLoader.instance.GetIconCharacter(id), rarity: -1);
        _head.Clicked = clicked;
        _head.Interactable = hero is not null;
        _head.IsLit = isSelected;
        _tick.On = isSelected;
        _stars.On = hero is not null;
        _name.Text = hero is null ? "" : CharacterNameLocalizer.GetCharacterNameLocalized(id);
        if (hero is not null) _stars.Show((int)hero.tier);
    }
}
