using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.LimitedEvents;

/// <summary>The differences between the rune tabs of the events.</summary>
/// <param name="Dye">Colour of the tablets.</param>
/// <param name="Glyphs">Symbols of the runes, the daily one first; they are repeated.</param>
public sealed record RuneStyle(SKColor Dye, params MaterialIconKind[] Glyphs)
{
    public static readonly RuneStyle Aztec = new(Colour.Earth,
        MaterialIconKind.WhiteBalanceSunny, MaterialIconKind.Eye, MaterialIconKind.Snake, MaterialIconKind.Feather, MaterialIconKind.WeatherSunsetUp);

    public static readonly RuneStyle China = new(Colour.Deed.Mix(Colour.Air, .45f),
        MaterialIconKind.YinYang, MaterialIconKind.Fire, MaterialIconKind.Terrain, MaterialIconKind.Waves, MaterialIconKind.Sprout);

    public static readonly RuneStyle Frigga = new(Colour.Water, MaterialIconKind.Snowflake, MaterialIconKind.Key) { Names = Trials };

    public static readonly RuneStyle Japan = new(Colour.Health, MaterialIconKind.Rice, MaterialIconKind.Paw)
    {
        Names = Trials, HasInfo = false, ClaimsAllAtOnce = true, HasEndArrows = true, Currency = CurrencyType.InariCoin,
    };

    public static readonly RuneStyle Dozu = new(Colour.Haze, MaterialIconKind.LightningBolt) { HasInfo = false, HasPurse = false };

    public static readonly RuneStyle Dungeon = new(Colour.BrassDark, MaterialIconKind.Door)
    {
        Names = ("event_dungeon_quest_daily_title", "event_dungeon_door_number"), Title = "event_dungeon_title", HasInfo = false, HasPurse = false,
        HasSummon = false, HasEndArrows = true,
    };

    /// <summary>Keys of general texts.</summary>
    public (string Daily, string Numbered) Names { get; init; } = ("daily_rune", "event_rune_number");

    /// <summary>Key of a general text that may contain the name of the event's hero.</summary>
    public string Title { get; init; } = "banner_event_quest_name";

    /// <summary>Whether the info button shows the event's hero.</summary>
    public bool HasInfo { get; init; } = true;

    public bool HasPurse { get; init; } = true;

    /// <summary>Shown in the header instead of the event's own currency.</summary>
    public CurrencyType? Currency { get; init; }

    public bool HasSummon { get; init; } = true;

    /// <summary>Whether the Claim button of a quest claims all quests.</summary>
    public bool ClaimsAllAtOnce { get; init; }

    /// <summary>Whether the arrows select the first and the last rune instead of the neighbouring ones.</summary>
    public bool HasEndArrows { get; init; }

    static (string, string) Trials => ("daily_trial", "event_trial_number");

    public string NameOf(int rune) => rune == 0 ? Texts.General(Names.Daily) : Texts.General(Names.Numbered, NumberUtility.IntToRoman(rune));
}
