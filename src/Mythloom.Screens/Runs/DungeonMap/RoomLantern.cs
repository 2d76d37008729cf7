using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.DungeonMap;

/// <summary>A lantern with the icon of a room type.</summary>
public sealed class RoomLantern : Node
{
    readonly Surface _face;
    readonly Picture _sign;
    readonly StageEventType _kind;

    /// <param name="kind">The displayed type, which may be a group of events.</param>
    public RoomLantern(StageEventType kind, float width = LanternFace.Unit)
    {
        _kind = kind;
        Size = new(width);
        Blocks = false;
        Add(_face = new Surface(size => new LanternFace(size, kind, LanternLight.Lit)));
        Add(_sign = new Picture(ResourceLoader.instance.GetDungeonStageEventIcon(kind)) { Size = new(width * .6f), Mode = PictureMode.Whole });
        Light = LanternLight.Lit;
    }

    public LanternLight Light
    {
        get;
        set
        {
            field = value;
            _face.Show(size => new LanternFace(size, _kind, value));
            _sign.Colour = value switch
            {
                LanternLight.Lit => LanternFace.DyeOf(_kind).Deep.Farther(.45f),
                LanternLight.Waiting => Colour.Lamp.Mix(Colour.Brass, .45f),
                LanternLight.Low => Colour.Ember,
                _ => Colour.Dusk.Mix(Colour.Haze, .4f),
            };
        }
    }
}
