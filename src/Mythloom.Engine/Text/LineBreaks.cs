namespace Mythloom.Engine;

/// <summary>
/// Where a line may end: at blanks and dashes, and between the signs of Chinese and Japanese, which write without blanks. Words in katakana stay whole.
/// <see cref="ThaiWords"/> finds the words of Thai.
/// </summary>
static class LineBreaks
{
    /// <summary>Signs that must not begin a line, and such that must not end one.</summary>
    const string Closing = "!%),.:;?]}¢°·’”…‥、。・ヵヶ々〉》」』】〕〗ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮーゝゞ！％），．：；？］｝～", Opening = "([{£¥‘“〈《「『【〔〖（［｛￥";

    const string Particles = "をはがのにでともへやか";

    /// <summary>Blanks at a line's end take no room. A no-break space is not one of them.</summary>
    public static bool IsBlank(int rune) => rune is ' ' or '\t' or 0x3000 or 0x200B or (>= 0x2000 and <= 0x2006) or (>= 0x2008 and <= 0x200A);

    /// <summary>
    /// The places of the letters after which a phrase or word of Japanese or Chinese ends; null for other languages. A line ends inside one only if it is
    /// longer than the line.
    /// </summary>
    public static HashSet<int>? FindPhraseEnds(ReadOnlySpan<int> runes, string language)
    {
        if (language is not ("ja-JP" or "zh" or "zh-TW")) return null;
        char[] letters = new char[runes.Length];
        for (int i = 0; i < letters.Length; i++) letters[i] = (char)Math.Min(runes[i], char.MaxValue);
        return language == "ja-JP" ? JapanesePhrases.FindEnds(letters) : ChineseWords.FindEnds(letters, language);
    }

    /// <summary>
    /// Whether a blank holds a phrase together: a no-break space, one before a dash, between a picture and its number, or between a number and what it
    /// counts. In Thai, the number comes after its noun.
    /// </summary>
    public static bool IsBound(int before, int rune, int next) => rune == 0xA0 || (IsBlank(rune) && (next is '–' or '—' || before switch
    {
        TextMarkup.Placeholder => next is >= '0' and <= '9',
        (>= '0' and <= '9') or '%' => IsLetter(next) && !ThaiWords.IsThai(next),
        _ => false,
    }));

    /// <summary>Whether no line of the language ends with a word of one letter, as "w" or "и".</summary>
    public static bool BindsLetters(string language) => language is "pl" or "ru";

    /// <summary>Whether a blank follows a word of one letter.</summary>
    public static bool IsBehindLetter(ReadOnlySpan<int> runes, int blank) =>
        blank > 0 && IsBlank(runes[blank]) && IsLetter(runes[blank - 1]) && (blank == 1 || !IsLetter(runes[blank - 2]));

    /// <summary>Whether the line may end between a letter and the next one.</summary>
    public static bool IsAllowed(int before, int rune, int next)
    {
        if (IsBlank(next)) return false;
        if (IsBlank(rune)) return true;
        if (rune is '-' or 0x2013) return IsLetter(before) && IsLetter(next);
        if (rune is 0x2014) return next != 0x2014;
        // Keeps a number and its unit together.
        if (rune is >= '0' and <= '9' or '%') return false;
        if (IsKatakana(rune) && IsKatakana(next)) return false;
        return (IsSign(rune) || IsSign(next)) && !Contains(Opening, rune) && !Contains(Closing, next);
    }

    /// <summary>
    /// Whether a word of a Japanese phrase ends here. Particles and endings are written in hiragana, and the next word mostly begins in another script; the
    /// honorifics お and ご belong to it. After katakana, hiragana that is no particle begins a word.
    /// </summary>
    public static bool IsWordEnd(int rune, int next) =>
        IsHiragana(next) ? IsKatakana(rune) && !Contains(Particles, next) : IsHiragana(rune) && rune is not ('お' or 'ご');

    /// <summary>Whether the end of a Japanese verb mostly has another one behind it, with which it is one word: 取り除く, 入れ替える.</summary>
    public static bool JoinsVerbs(int rune) => rune is 'り' or 'れ';

    static bool IsHiragana(int rune) => rune is >= 0x3041 and <= 0x309F;

    static bool IsSign(int rune) => rune is (>= 0x2E80 and <= 0xA4CF) or (>= 0xF900 and <= 0xFAFF) or (>= 0xFF01 and <= 0xFF60) or (>= 0x20000 and <= 0x3FFFF);

    /// <summary>Without the dot that stands between words.</summary>
    static bool IsKatakana(int rune) => rune is (>= 0x30A1 and <= 0x30FA) or 0x30FC;

    static bool IsLetter(int rune) => rune is > 0 and < 0xFFFF && char.IsLetter((char)rune);

    static bool Contains(string signs, int rune) => rune < 0xFFFF && signs.Contains((char)rune);
}
