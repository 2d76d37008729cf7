using SkiaSharp;

namespace Mythloom.Game.Config;

/// <summary>Colours with a meaning in texts, in the form that tags need.</summary>
public static class ColorUIUtilty
{
    public const float MIN_ALPHA = 0, MAX_ALPHA = 1;

    public const string EMPTY_DAMAGE_ELEMENTAL_STACK_COLOR = "#797e87";

    const string White = "#ffffff";

    public static readonly IReadOnlyDictionary<CardRarity, string> COLOR_STRING_FOR_RARITY = new Dictionary<CardRarity, string>
    {
        [CardRarity.Common] = "#6CDA46",
        [CardRarity.Rare] = "#0085FB",
        [CardRarity.Epic] = "#A129E3",
        [CardRarity.Legendary] = "#FEFE2C",
    };

    public static readonly IReadOnlyDictionary<ComboType, string> COLOR_STRING_FOR_SOUL = new Dictionary<ComboType, string>
    {
        [ComboType.GreenCombo] = "#3AC082",
        [ComboType.RedCombo] = "#FF0103",
        [ComboType.BlueCombo] = "#0085FB",
        [ComboType.YellowCombo] = "#F8C35D",
        [ComboType.PureCombo] = "#a575ef",
    };

    public static readonly IReadOnlyDictionary<DamageElemental, string> COLOR_STRING_FOR_DAMAGE_ELEMENTAL = new Dictionary<DamageElemental, string>
    {
        [DamageElemental.Fire] = "#ff7a8c",
        [DamageElemental.Water] = "#7fe8ff",
        [DamageElemental.Earth] = "#ffd780",
        [DamageElemental.Nature] = "#74d17a",
    };

    /// <summary>By the first digit of a class id.</summary>
    public static readonly IReadOnlyDictionary<int, string> COLOR_FOR_CLASS_NAME_TITLE = new Dictionary<int, string>
    {
        [1] = "#367847",
        [2] = "#4879CC",
        [3] = "#CB5227",
        [4] = "#B07E24",
    };

    public static readonly IReadOnlyDictionary<bool, string> COLOR_STRING_FOR_SUCCESS_FAILURE = new Dictionary<bool, string>
    {
        [true] = "#b8f75e",
        [false] = "#f77b5e",
    };

    [UnusedByGame]
    public static SKColor WhiteClear => SKColors.White.WithAlpha(0);

    [UnusedByGame]
    public static string CardRarityToColor(CardRarity rarity) => COLOR_STRING_FOR_RARITY.GetValueOrDefault(rarity, White);

    [UnusedByGame]
    public static string SoulTypeToColor(ComboType type) => COLOR_STRING_FOR_SOUL.GetValueOrDefault(type, White);

    public static string DamageElementalToColor(DamageElemental element) =>
        COLOR_STRING_FOR_DAMAGE_ELEMENTAL.GetValueOrDefault(element, EMPTY_DAMAGE_ELEMENTAL_STACK_COLOR);

    public static SKColor SetAlpha(SKColor color, float alpha) => color.WithAlpha((byte)MathF.Round(Math.Clamp(alpha, MIN_ALPHA, MAX_ALPHA) * byte.MaxValue));

    /// <summary>Fades only the picture, not its children.</summary>
    [UnusedByGame]
    public static void SetAlpha(Picture graphic, float alpha) => graphic.Colour = SetAlpha(graphic.Colour, alpha);

    /// <summary>Magenta, which is easy to notice, if the text is not a colour.</summary>
    public static SKColor FromHex(string hex) => Colours.TryParse(hex, out var color) ? color : SKColors.Magenta;
}
