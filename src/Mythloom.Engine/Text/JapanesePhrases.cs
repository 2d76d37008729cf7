using System.Globalization;

namespace Mythloom.Engine;

/// <summary>
/// Finds the phrases of Japanese, which is written without blanks: a noun with its particles, a verb with its endings. The letters around a place say by their
/// scores whether a phrase ends there. Any thread may ask.
/// </summary>
static class JapanesePhrases
{
    const string List = "texts/ja-JP/phrases.txt";

    /// <summary>Scores are for one to three letters, of which the first stands up to three before the place and the last up to three behind it.</summary>
    const int Reach = 3, LeastSum = 1612;

    static readonly ReadOnce<Dictionary<long, int>> Scores = new(Read);

    /// <summary>The places of the letters after which a phrase ends.</summary>
    public static HashSet<int> FindEnds(ReadOnlySpan<char> letters)
    {
        HashSet<int> ends = [];
        for (int place = 1; place < letters.Length; place++)
            if (Sum(letters, place) > LeastSum)
                ends.Add(place - 1);
        return ends;
    }

    static int Sum(ReadOnlySpan<char> letters, int place)
    {
        var scores = Scores.Value;
        int sum = 0;
        for (int start = Math.Max(0, place - Reach); start < Math.Min(place + Reach, letters.Length); start++)
        {
            long key = First(start - place);
            for (int i = start; i < Math.Min(Math.Min(start, place) + Reach, letters.Length); i++)
                if (scores.TryGetValue(key = With(key, letters[i]), out int score))
                    sum += score;
        }
        return sum;
    }

    /// <summary>A line is "-1 につ -9999": where the letters begin, counted from the place, the letters and their score.</summary>
    static Dictionary<long, int> Read()
    {
        Dictionary<long, int> scores = [];
        if (!ContentFiles.Has(List)) return scores;
        foreach (string line in ContentFiles.ReadText(List).Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = line.Split(' ');
            scores[parts[1].Aggregate(First(int.Parse(parts[0], CultureInfo.InvariantCulture)), With)] = int.Parse(parts[2], CultureInfo.InvariantCulture);
        }
        return scores;
    }

    /// <summary>The key of a score is its start, never 0, and its letters in 16 bits each.</summary>
    static long First(int start) => start + Reach + 1;

    static long With(long key, char letter) => (key << 16) | letter;
}
