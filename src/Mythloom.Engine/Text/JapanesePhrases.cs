using System.Globalization;

namespace Mythloom.Engine;

/// <summary>
/// Finds the phrases of Japanese, which is written without blanks: a noun with its particles, a verb with its endings. The letters around a place say by their
/// scores whether a phrase ends there. Any thread may ask.
/// </summary>
static class JapanesePhrases
{
    const string Language = "ja-JP", List = "texts/ja-JP/phrases.txt";

    /// <summary>Scores are for one to three letters, of which the first stands up to three before the place and the last up to three behind it.</summary>
    const int Reach = 3, LeastSum = 1612;

    static readonly ReadOnce<Dictionary<string, int>[]> Scores = new(Read);

    /// <summary>The places of the letters after which a phrase ends; null for a text in another language.</summary>
    public static HashSet<int>? FindEnds(ReadOnlySpan<int> runes, string language)
    {
        if (language != Language || Scores.Value is not { Length: > 0 } scores) return null;
        Span<char> letters = runes.Length <= 1024 ? stackalloc char[runes.Length] : new char[runes.Length];
        for (int i = 0; i < runes.Length; i++) letters[i] = runes[i] <= char.MaxValue ? (char)runes[i] : char.MaxValue;
        HashSet<int> ends = [];
        for (int place = 1; place < letters.Length; place++)
            if (Sum(scores, letters, place) > LeastSum)
                ends.Add(place - 1);
        return ends;
    }

    static int Sum(Dictionary<string, int>[] scores, ReadOnlySpan<char> letters, int place)
    {
        int sum = 0;
        for (int start = Math.Max(0, place - Reach); start < Math.Min(place + Reach, letters.Length); start++)
        {
            var known = scores[start - place + Reach].GetAlternateLookup<ReadOnlySpan<char>>();
            for (int end = start + 1; end <= Math.Min(Math.Min(start, place) + Reach, letters.Length); end++)
                if (known.TryGetValue(letters[start..end], out int score))
                    sum += score;
        }
        return sum;
    }

    /// <summary>By where the letters begin. A line is "-1 につ -9999": the place, counted from the possible end, the letters and their score.</summary>
    static Dictionary<string, int>[] Read()
    {
        if (!ContentFiles.Has(List)) return [];
        var scores = Enumerable.Range(0, 2 * Reach).Select(static _ => new Dictionary<string, int>()).ToArray();
        foreach (string line in ContentFiles.ReadText(List).Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = line.Split(' ');
            scores[int.Parse(parts[0], CultureInfo.InvariantCulture) + Reach].Add(parts[1], int.Parse(parts[2], CultureInfo.InvariantCulture));
        }
        return scores;
    }
}
