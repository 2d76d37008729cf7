namespace Mythloom.Engine;

/// <summary>Finds the words of Chinese, which is written without blanks. Any thread may ask.</summary>
static class ChineseWords
{
    const int Longest = 7;

    static readonly Dictionary<string, ReadOnce<HashSet<string>>> Known = new() { ["zh"] = WordsOf("zh"), ["zh-TW"] = WordsOf("zh-TW") };

    /// <summary>The places of the letters after which a word ends. Letters of no known word stand alone.</summary>
    public static HashSet<int> FindEnds(ReadOnlySpan<char> letters, string language)
    {
        var known = Known[language].Value.GetAlternateLookup<ReadOnlySpan<char>>();
        HashSet<int> ends = [];
        for (int start = 0, length; start < letters.Length; start += length)
        {
            length = Math.Min(Longest, letters.Length - start);
            while (length > 1 && !known.Contains(letters.Slice(start, length))) length--;
            ends.Add(start + length - 1);
        }
        return ends;
    }

    static ReadOnce<HashSet<string>> WordsOf(string language)
    {
        string list = $"texts/{language}/words.txt";
        return new(() => ContentFiles.Has(list) ? [.. ContentFiles.ReadText(list).Split('\n')] : []);
    }
}
