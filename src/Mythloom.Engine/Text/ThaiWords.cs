namespace Mythloom.Engine;

/// <summary>Finds the words in Thai, which is written without blanks between them. Any thread may ask.</summary>
static class ThaiWords
{
    const string List = "texts/th-TH/words.txt";
    const int Longest = 24, KnownPrice = 1, StrangePrice = 10;

    static readonly ReadOnce<HashSet<string>> Known = new(static () => ContentFiles.Has(List) ? [.. ContentFiles.ReadText(List).Split('\n')] : []);

    public static bool IsThai(int rune) => rune is >= 0x0E01 and <= 0x0E5B;

    /// <summary>The places of the letters after which a line may end; null for a text without Thai.</summary>
    public static HashSet<int>? FindEnds(ReadOnlySpan<int> runes)
    {
        HashSet<int>? ends = null;
        for (int start = 0; start < runes.Length; start++)
        {
            if (!IsThai(runes[start])) continue;
            int end = start;
            while (end < runes.Length && IsThai(runes[end])) end++;
            Divide(runes[start..end], start, ends ??= []);
            start = end;
        }
        return ends;
    }

    /// <summary>The fewest words that make up the phrase. Letters that belong to no known word stay together.</summary>
    static void Divide(ReadOnlySpan<int> phrase, int offset, HashSet<int> ends)
    {
        Span<char> letters = stackalloc char[phrase.Length];
        for (int i = 0; i < phrase.Length; i++) letters[i] = (char)phrase[i];
        var known = Known.Value.GetAlternateLookup<ReadOnlySpan<char>>();
        var best = new (int Price, int Start, bool IsKnown)[letters.Length + 1];
        for (int end = 1; end <= letters.Length; end++)
        {
            best[end] = (best[end - 1].Price + StrangePrice, end - 1, false);
            if (!MayDivide(letters, end)) continue;
            for (int start = Math.Max(0, end - Longest); start < end; start++)
                if (best[start].Price + KnownPrice < best[end].Price && MayDivide(letters, start) && known.Contains(letters[start..end]))
                    best[end] = (best[start].Price + KnownPrice, start, true);
        }
        bool isNextKnown = false;
        for (int end = letters.Length; end > 0; end = best[end].Start)
        {
            if (end < letters.Length && (best[end].IsKnown || isNextKnown) && !IsBound(letters[best[end].Start..end], letters[end])) ends.Add(offset + end - 1);
            isNextKnown = best[end].IsKnown;
        }
    }

    /// <summary>
    /// Whether a word stays in one line with what follows: a prefix that makes it a noun, "that", "not", "of", "in" and "and", or the sign of a word that is
    /// repeated or shortened.
    /// </summary>
    static bool IsBound(ReadOnlySpan<char> word, char next) => word is "การ" or "ความ" or "ที่" or "ไม่" or "ของ" or "ใน" or "และ" || next is 'ๆ' or 'ฯ';

    /// <summary>A vowel or accent never begins a word, and the vowels that are written before their consonant never end one.</summary>
    static bool MayDivide(ReadOnlySpan<char> letters, int place) => place == 0 || place == letters.Length
        || letters[place] is not ((>= 'ะ' and <= 'ฺ') or 'ๅ' or (>= '็' and <= '๎')) && letters[place - 1] is not (>= 'เ' and <= 'ไ');
}
