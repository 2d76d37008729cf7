/*
 * Pins down the small pure helpers: string keys and their parsing, Roman numerals, rounding, power
 * sums, angles, polygon hits, colours, flags and enum casts. Most tests compare one call with a
 * literal result. The key formats matter beyond the code, since saves, texts and pictures are
 * looked up by them, so a changed expectation here means stored data no longer matches.
 */
using Mythloom.Spare;
using System.Numerics;

namespace Mythloom.Tests.Foundation;

public class KeyAndNumberTests
{
    /// <summary>
    /// Padded keys fill the number to two digits and leave longer ones alone: 7 gives 07, 123 stays
    /// 123, and -7 gives -07 because the sign is not counted. Other keys, such as kPassive_5, take
    /// the number unpadded. A null gives the bare prefix.
    /// </summary>
    public static TheoryData<string, string> Keys => new()
    {
        { "K_7", StringUtility.ToKey(7) },
        { "K_Gold", StringUtility.ToKey(CurrencyType.Gold) },
        { "K_", StringUtility.ToKey<object?>(null) },
        { "q_item_07", StringUtility.ToQuestItemKey(7) },
        { "unqualified_active_condition_07_des", StringUtility.ToUnqualifiedConditionKey(7) },
        { "kPassive_5", StringUtility.ToPassiveKey(5) },
        { "kBuff_5", StringUtility.ToBuffKey(5) },
        { "kCharacter_104", StringUtility.ToCharacterKey(104) },
        { "enemy_passive_-07", StringUtility.ToEnemyPassive(-7) },
        { "map_passive_05", StringUtility.ToMapPassive(5) },
        { "map_curse_05", StringUtility.ToMapCurse(5) },
        { "additional_skill_05", StringUtility.ToAdditionalSkillKey(5) },
        { "skill_active_05", StringUtility.ToAdditionalSkillKeyNew(5) },
        { "pool_feedback_Slash", StringUtility.ToFeedbackPool("Slash") },
        { "card_05_1", StringUtility.ToCardKey(new(5, 1)) },
        { "card_123_0", StringUtility.ToDefaultCardKey(123) },
        { "(a,b,c)", DebugUtility.DebugListString(["a", "b", "c"]) },
    };

    [Theory]
    [MemberData(nameof(Keys))]
    public void Saves_texts_and_pictures_are_found_under_these_keys(string expected, string key) => Assert.Equal(expected, key);

    [Fact]
    public void Keys_read_back()
    {
        Assert.Equal(3, StringUtility.ToCharacterKey("kCharacter_03"));
        Assert.Equal((12, 3), StringUtility.ToCardCollectionData("12_3"));
        Assert.Equal(12, StringUtility.ToCardCollectionID("12_3"));
        Assert.Equal(CurrencyType.CardSpirit, StringUtility.ConvertKeyToCurrency("K_9"));

        using LogLines log = new();
        // An unknown name does not throw: it falls back to Gold and logs an error, so a caller
        // cannot tell it from a real K_Gold by the result.
        Assert.Equal(CurrencyType.Gold, StringUtility.ConvertKeyToCurrency("K_diamonds"));
        Assert.Equal(["Cannot convert K_diamonds to CurrencyType"], log.Errors);
    }

    /// <summary>
    /// Zero has no numeral and gives an empty text; 4000 simply repeats M, since no larger symbol
    /// is used.
    /// </summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(4, "IV")]
    [InlineData(14, "XIV")]
    [InlineData(1994, "MCMXCIV")]
    [InlineData(3999, "MMMCMXCIX")]
    [InlineData(4000, "MMMM")]
    public void Levels_are_written_in_Roman_numerals(int number, string roman) => Assert.Equal(roman, NumberUtility.IntToRoman(number));

    /// <summary>
    /// Anything above 0 but below 1 is raised to 1, so a living unit never shows 0. Negative health
    /// is cut to 0, and the rest is rounded down.
    /// </summary>
    [Theory]
    [InlineData(-3, 0)]
    [InlineData(0.2f, 1)]
    [InlineData(1.9f, 1)]
    [InlineData(7.5f, 7)]
    public void Who_is_barely_alive_shows_one_health_point(float health, float shown) => Assert.Equal(shown, UtilitiesFunction.CapFloor(health));

    [Fact]
    public void Small_sums_come_out_right()
    {
        Assert.Equal(-2, UtilitiesFunction.CubeRoot(-8), 5);
        // The upper exponent is left out: 3 + 9 = 12, and 2 + 4 = 6. Equal bounds still give one
        // power, 3 squared = 9.
        Assert.Equal(12, MathUtility.SumOfNPowK(3, 1, 3));
        Assert.Equal(6, MathUtility.SumOfNPowK(2, 1, 3));
        Assert.Equal(9, MathUtility.SumOfNPowK(3, 2, 2));
        // Half taken twice leaves a quarter, so 1 - 0.5 * 0.5 = 0.75; a negative percentage keeps
        // its sign.
        Assert.Equal(0.75f, MathUtility.MultiplyPercentByTime(0.5f, 2));
        Assert.Equal(-0.75f, MathUtility.MultiplyPercentByTime(-0.5f, 2));
        // Straight down is 270 and not -90.
        Assert.Equal(270, UtilitiesFunction.GetAngleFromVectorFloat(new(0, -1, 0)), 3);
        // The layer number 8 becomes the mask 1 << 8 = 256 and is read back as 8.
        Assert.Equal(8, UtilitiesFunction.ReverseBitShift(UtilitiesFunction.ShiftToLayerMask(8)));
        // Indices start at 0, so x = 4 is the first one outside a width of 4, while 3 and 8 are
        // the last inside.
        Assert.True(UtilitiesFunction.IsOutOfBound(y: 0, x: 4, width: 4, height: 9));
        Assert.False(UtilitiesFunction.IsOutOfBound(y: 8, x: 3, width: 4, height: 9));
    }

    [Fact]
    public void A_tilted_card_is_only_hit_where_it_lies()
    {
        Vector2[] card = [new(0, 1), new(1, 0), new(2, 1), new(1, 2)];
        Assert.True(UtilitiesFunction2D.IsPointInPolygon(card, new(1, 1)));
        // This point is within the diamond's bounding box but below the edge where x + y = 1, so a
        // box test alone would fail here.
        Assert.False(UtilitiesFunction2D.IsPointInPolygon(card, new(0.2f, 0.2f)));
        // The point is level with two corners, a case where counting edge crossings easily goes
        // wrong.
        Assert.False(UtilitiesFunction2D.IsPointInPolygon(card, new(-1, 1)));
    }

    [Fact]
    public void A_text_keeps_its_colour_when_told_nonsense()
    {
        Label text = new(new(22));
        text.SetColor("#78902D");
        // Text that cannot be read as a colour leaves the previous one in place.
        text.SetColor("green as grass");
        Assert.Equal(new(0x78, 0x90, 0x2D), text.Colour);
    }

    [Flags]
    enum Mood
    {
        None = 0,
        Red = 1,
        Green = 2,
        Blue = 4,
    }

    [Fact]
    public void Flags_are_told_apart()
    {
        Assert.True(EnumExtensions.Contains(Mood.Green | Mood.Blue, Mood.Blue));
        // All the asked bits must be set; sharing only Blue is not enough.
        Assert.False(EnumExtensions.Contains(Mood.Green | Mood.Blue, Mood.Red | Mood.Blue));
        // None is listed too, because a value of zero is contained in every combination.
        Assert.Equal([Mood.None, Mood.Red, Mood.Blue], EnumExtensions.GetAllSelectedItems<Mood>(Mood.Red | Mood.Blue));
    }

    [Fact]
    public void A_number_becomes_the_member_that_has_it()
    {
        Assert.Equal(CurrencyType.Diamonds, CastTo<CurrencyType>.From(2));
        Assert.Equal(2, CastTo<int>.From(CurrencyType.Diamonds));
        // A target type that has no conversion from int throws instead of giving a default.
        Assert.Throws<InvalidCastException>(() => CastTo<Item>.From(2));
    }
}
