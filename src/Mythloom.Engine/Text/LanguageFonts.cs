using SkiaSharp;
using Topten.RichTextKit;

namespace Mythloom.Engine;

/// <summary>
/// Finds a font for each character that Open Sans lacks. The game brings its own for the languages below, and opens them when one of these is spoken or named.
/// Characters that they lack too can only come from players: the system's fonts draw them.
/// </summary>
sealed class LanguageFonts : ICharacterMatcher
{
    /// <summary>Names of faces in the files that "fonts/make.py" writes.</summary>
    const string Medium = "Medium", Bold = "Bold", Title = "Title";

    /// <summary>Signs that Open Sans has, but too narrow to stand between Chinese characters.</summary>
    const string Wide = "“”‘’…—";

    static readonly string[] Languages = ["zh", "zh-TW", "ja-JP", "ko", "th-TH"];

    /// <summary>
    /// The language of the text that is being shaped: Chinese, Japanese and Korean write the same characters differently. Guarded by the lock of the shaper.
    /// </summary>
    public static string Language { get; set; } = Texts.English;

    /// <summary>The fonts of a language, null for a file that is missing or damaged. Most languages have none, because Open Sans writes them.</summary>
    public static SKTypeface?[] FacesOf(string language) =>
        Languages.Contains(language) ? [Open(language, Medium), Open(language, Bold), Open(language, Title)] : [];

    /// <summary>Whether a text looks different in another language.</summary>
    public static bool HasChinese(string text) => text.AsSpan().ContainsAnyInRange('\u2E80', '\u9FFF');

    /// <summary>The style with the language whose letters and line ends it asks for, so that equal texts in two languages differ.</summary>
    public static TextStyle Resolve(TextStyle style) =>
        style.Language == null && (Languages.Contains(Texts.Language) || LineBreaks.BindsLetters(Texts.Language))
            ? style with { Language = Texts.Language } : style;

    /// <summary>Whether signs of a text are as wide as its Chinese characters.</summary>
    public static bool HasWideSigns(string text) =>
        Language is "zh" or "zh-TW" or "ja-JP" && text.AsSpan().ContainsAny(Wide) && HasChinese(text);

    public static bool IsWide(char sign) => Wide.Contains(sign);

    /// <summary>The font of the text's language. Null if it has none.</summary>
    public static SKTypeface? Own(int weight, int width) => Languages.Contains(Language) ? Open(Language, FaceOf(weight, width)) : null;

    public SKTypeface MatchCharacter(string familyName, int weight, int width, SKFontStyleSlant slant, string[] bcp47, int character)
    {
        string face = FaceOf(weight, width);
        return LanguagesOf(character).Select(language => Open(language, face)).FirstOrDefault(found => found != null && Fonts.Has(found, character))
            ?? SKFontManager.Default.MatchCharacter(familyName, weight, width, slant, bcp47, character);
    }

    /// <summary>The languages that may use the character, beginning with that of the text.</summary>
    static IEnumerable<string> LanguagesOf(int character)
    {
        string[] others = character switch
        {
            >= 0x0E00 and <= 0x0E7F => ["th-TH"],
            >= 0x1100 and <= 0x11FF or >= 0x3130 and <= 0x318F or >= 0xAC00 and <= 0xD7A3 => ["ko"],
            >= 0x3040 and <= 0x30FF => ["ja-JP"],
            >= 0x2E80 and <= 0x9FFF or >= 0xF900 and <= 0xFAFF or >= 0xFF00 and <= 0xFFEF => ["zh", "zh-TW", "ja-JP", "ko"],
            _ => [],
        };
        return others.Prepend(Language).Intersect(Languages);
    }

    static string FaceOf(int weight, int width) =>
        width < (int)SKFontStyleWidth.Normal ? Title : weight >= (int)SKFontStyleWeight.SemiBold ? Bold : Medium;

    static SKTypeface? Open(string language, string face) => Fonts.Open($"{language}-{face}.otf");
}
