using SkiaSharp;
using Topten.RichTextKit;

namespace Mythloom.Engine;

/// <summary>
/// The system's fonts, for the scripts that the shipped ones lack. Chinese, Japanese and Korean write the same characters differently, so the player's
/// language decides about the face. Any thread may ask.
/// </summary>
sealed class SystemFonts : ICharacterMatcher
{
    /// <summary>By language in order of preference, as Debian, Windows and macOS name them: first for reading, then for titles.</summary>
    static readonly Dictionary<string, (string[] Plain, string[] Carved)> Families = new()
    {
        ["zh"] = (["Noto Sans CJK SC", "Noto Sans SC", "Microsoft YaHei", "PingFang SC"], ["Noto Serif CJK SC", "Noto Serif SC", "SimSun", "Songti SC"]),
        ["zh-TW"] = (["Noto Sans CJK TC", "Noto Sans TC", "Microsoft JhengHei", "PingFang TC"], ["Noto Serif CJK TC", "Noto Serif TC", "PMingLiU", "Songti TC"]),
        ["ja"] = (["Noto Sans CJK JP", "Noto Sans JP", "Yu Gothic", "Meiryo", "Hiragino Sans"],
            ["Noto Serif CJK JP", "Noto Serif JP", "Yu Mincho", "Hiragino Mincho ProN"]),
        ["ko"] = (["Noto Sans CJK KR", "Noto Sans KR", "Malgun Gothic", "Apple SD Gothic Neo"],
            ["Noto Serif CJK KR", "Noto Serif KR", "Batang", "AppleMyungjo"]),
        ["th"] = (["Noto Sans Thai", "Leelawadee UI", "Thonburi"], ["Noto Serif Thai", "Leelawadee UI", "Thonburi"]),
    };

    static readonly Dictionary<(string Language, bool IsCarved, bool IsBold), SKTypeface?> Faces = [];

    public SKTypeface MatchCharacter(string familyName, int weight, int width, SKFontStyleSlant slant, string[] bcp47, int character) =>
        Find(character, isCarved: width < (int)SKFontStyleWidth.Normal, isBold: weight >= (int)SKFontStyleWeight.SemiBold)
        ?? SKFontManager.Default.MatchCharacter(familyName, weight, width, slant, bcp47, character);

    /// <summary>Null if none of the families below has the character.</summary>
    public static SKTypeface? Find(int character, bool isCarved, bool isBold)
    {
        var languages = LanguagesOf(character);
        return languages.Select(language => Face(language, isCarved, isBold)).FirstOrDefault(face => face != null && Fonts.Has(face, character));
    }

    /// <summary>The languages that use the character, beginning with the player's own.</summary>
    static IEnumerable<string> LanguagesOf(int character)
    {
        string own = Texts.Language.StartsWith("zh-TW", StringComparison.Ordinal) ? "zh-TW" : Texts.Language.Split('-')[0];
        string[] all = character switch
        {
            >= 0x0E00 and <= 0x0E7F => ["th"],
            >= 0x1100 and <= 0x11FF or >= 0x3130 and <= 0x318F or >= 0xAC00 and <= 0xD7A3 => ["ko"],
            >= 0x3040 and <= 0x30FF => ["ja"],
            >= 0x2E80 and <= 0x9FFF or >= 0xF900 and <= 0xFAFF or >= 0xFF00 and <= 0xFFEF or >= 0x20000 and <= 0x3FFFF => ["zh", "zh-TW", "ja", "ko"],
            _ => [],
        };
        return all.OrderBy(language => language != own);
    }

    static SKTypeface? Face(string language, bool isCarved, bool isBold)
    {
        lock (Faces)
        {
            var key = (language, isCarved, isBold);
            if (Faces.TryGetValue(key, out var face)) return face;
            var (plain, carved) = Families[language];
            SKFontStyle style = new(isBold ? SKFontStyleWeight.Bold : SKFontStyleWeight.Medium, SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
            return Faces[key] = (isCarved ? carved.Concat(plain) : plain)
                .Select(family => SKFontManager.Default.MatchFamily(family, style)).FirstOrDefault(found => found != null);
        }
    }
}
