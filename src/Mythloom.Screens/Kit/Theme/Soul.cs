using Material.Icons;
using Mythloom.Game.Config;
using SkiaSharp;

namespace Mythloom.Screens.Theme;

/// <summary>The look of a card or soul colour. Colour, badge and icon always appear together, so that nobody has to rely on colour alone.</summary>
public sealed class Soul
{
    public static readonly Soul Green = new(new(0xFF35B866), MaterialIconKind.Feather, Leaf, 0xFBFFD2, 0xC6EE8C, 0x63C572, 0x1F8A5C, 0x0F5546, 0x0C3834);
    public static readonly Soul Red = new(new(0xFFE8443C), MaterialIconKind.AxeBattle, Diamond, 0xFFF3C9, 0xFFC27A, 0xF5744C, 0xC9343C, 0x7F1C38, 0x4C1230);
    public static readonly Soul Blue = new(new(0xFF3A86EC), MaterialIconKind.Eye, Round, 0xF0FFF6, 0xA5E6F2, 0x4FA9EE, 0x2B62C8, 0x203E8C, 0x18285E);
    public static readonly Soul Yellow =
        new(new(0xFFF4C21F), MaterialIconKind.WhiteBalanceSunny, Hexagon, 0xFFFFE0, 0xFFF09A, 0xFBCB3A, 0xDE9420, 0x9C5A1E, 0x5E3420);
    public static readonly Soul None =
        new(new(0xFFA99BC0), MaterialIconKind.StarFourPoints, Octagon, 0xFFF8EA, 0xE4D8E6, 0xB5A6C8, 0x7F6F9C, 0x554775, 0x372C52);
    public static readonly Soul Cursed = new(new(0xFFA23BC4), MaterialIconKind.Skull, Triangle, 0xE9FFC0, 0xD48BE8, 0x9A3FC0, 0x5E2288, 0x361452, 0x1E0C30);

    readonly Func<float, SKPath> _badge;

    Soul(SKColor key, MaterialIconKind icon, Func<float, SKPath> badge, params uint[] papers)
    {
        Key = key;
        Icon = icon;
        _badge = badge;
        Papers = [.. papers.Select(paper => new SKColor(paper | 0xFF000000))];
    }

    /// <summary>Colour of the badge.</summary>
    public SKColor Key { get; }

    public MaterialIconKind Icon { get; }

    /// <summary>Five background colours, ordered from the light source to the edge, then the colour at the lower end of the frame.</summary>
    public SKColor[] Papers { get; }

    /// <summary>For a ribbon with a bright title.</summary>
    public SKColor Ribbon => this == Yellow ? Papers[3].Mix(Papers[4], .75f) : Papers[3];

    public static Soul Of(CardVisualType colour) => colour switch
    {
        CardVisualType.Agi => Green,
        CardVisualType.Str => Red,
        CardVisualType.Int => Blue,
        CardVisualType.Hp => Yellow,
        CardVisualType.Cursed => Cursed,
        _ => None,
    };

    public static Soul Of(ComboType combo) => combo switch
    {
        ComboType.GreenCombo => Green,
        ComboType.RedCombo => Red,
        ComboType.BlueCombo => Blue,
        ComboType.YellowCombo => Yellow,
        _ => None,
    };

    /// <param name="idClass">The class id at any level; its first digit is the colour.</param>
    public static Soul OfClass(int idClass) => idClass.ToString()[0] switch { '1' => Green, '2' => Red, '3' => Blue, '4' => Yellow, _ => None };

    /// <summary>Outline of the badge, centred on 0,0.</summary>
    public SKPath Badge(float radius) => _badge(radius);

    static SKPath Leaf(float r) => Outlines.Smooth(
        [new(r * .95f, -r * .95f), new(r * .92f, r * .3f), new(0, r), new(-r * .95f, 0), new(-r * .3f, -r * .9f)], [true, false, false, false, false]);

    static SKPath Diamond(float r) => Outlines.Star(0, 0, r * 1.12f, 4);

    static SKPath Round(float r) => Outlines.Circle(0, 0, r * .96f);

    static SKPath Hexagon(float r) => Outlines.Star(0, 0, r * 1.06f, 6);

    static SKPath Octagon(float r) => Outlines.Star(0, 0, r * 1.02f, 8, turn: -67.5f);

    static SKPath Triangle(float r) => Outlines.Star(0, 0, r * 1.15f, 3, turn: 90);
}
