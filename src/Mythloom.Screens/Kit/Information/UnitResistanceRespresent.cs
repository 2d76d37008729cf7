using Mythloom.Game.Config;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Information;

/// <summary>A row with one icon for each element that a character resists, for cards and tooltips of characters.</summary>
public sealed class UnitResistanceRespresent : Row
{
    readonly float _side;
    readonly Style _style;

    public UnitResistanceRespresent(float side, Style style = Style.IconWithCircleBackground)
    {
        _side = side;
        _style = style;
        Align = Anchor.Left;
        Spacing = Space.Hair;
    }

    public enum Style
    {
        Sector = 0,
        IconWithCircleBackground = 1,
    }

    public void Init(List<CharacterResistanceData> data)
    {
        DestroyChildren();
        var art = ResourceLoader.instance;
        foreach (var element in data.Select(resistance => resistance.elemental))
        {
            Add(_style == Style.Sector
                ? PictureOf(art.GetBackgroundResistanceElementRepresent(element)).With(PictureOf(art.GetIconResistanceElementRepresent(element)))
                : PictureOf(art.GetElementalResistanceStackSprite(element)));
        }
    }

    Picture PictureOf(Artwork? art) => new(art) { Size = new(_side), Mode = PictureMode.Whole, Blocks = false };
}
