using SkiaSharp;

namespace Mythloom.Screens.Theme;

/// <summary>Colours of keywords in texts. Each kind has one colour for dark backgrounds and one for light ones.</summary>
public static class Keywords
{
    // Damage; protection and money; healing and movement; counters; effects on cards.
    static readonly (SKColor Dark, SKColor Paper) Red = (new(0xFFFF7D6E), new(0xFFB5241C)), Blue = (new(0xFF86C5FF), new(0xFF1D5CB0));
    static readonly (SKColor Dark, SKColor Paper) Green = (new(0xFF74E39A), new(0xFF177A3C)), Yellow = (new(0xFFFFD65C), new(0xFF8F5A00));
    static readonly (SKColor Dark, SKColor Paper) Violet = (new(0xFFDD9BFF), new(0xFF7A2A9C));

    static readonly Dictionary<string, (SKColor Dark, SKColor Paper)> Kinds = Read(
        (Red, "burn fury rile physical_power elemental_power fire_res fire_spirit devourer pilot_light feast_of_lamps banked_coals"),
        (Blue, "block mana chill freeze frostbite wet amplify_block braced water_res water_spirit physical_res magical_res"),
        (Green, "health dodge momentum tailwind nest amplify_healing poison poison_ward nature_res nature_spirit leech_glove rising_sap"),
        (Yellow, "hand souls earth_essence earth_res earth_spirit oracle dice_of_fate fate_shift"));

    public static SKColor? OnDark(string word) => Kinds.GetValueOrDefault(word, Violet).Dark;

    public static SKColor? OnPaper(string word) => Kinds.GetValueOrDefault(word, Violet).Paper;

    static Dictionary<string, (SKColor, SKColor)> Read(params ReadOnlySpan<((SKColor, SKColor) Colours, string Words)> kinds)
    {
        var read = new Dictionary<string, (SKColor, SKColor)>();
        foreach (var (colours, words) in kinds)
            foreach (string word in words.Split(' ')) read[word] = colours;
        return read;
    }
}
