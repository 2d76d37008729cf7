using System.Collections.Concurrent;

namespace Mythloom.Engine;

/// <summary>
/// Numbers that rules write as words. A text holds the word for 2, and gets the one for its number: {times:twice} reads "four times", {every:second} "sixth".
/// The words stand in "content/texts/LANGUAGE/numbers.txt", a list for each form: "once, twice, three times, {0} times". The last one serves all higher
/// numbers.
/// </summary>
public static class NumberWords
{
    static readonly ConcurrentDictionary<string, Dictionary<string, string[]>> Languages = [];

    /// <summary>Whether the word for 2 belongs to a list of the language. A text that is still English has English words.</summary>
    [UnusedByGame]
    public static bool Has(string two, string language) => Find(two, language) is not null;

    /// <summary>Null for a format that is no word, and for what is no whole number.</summary>
    internal static string? Write(string two, object? number, string language) =>
        Find(two, language) is { } words && Plurals.Read(number) is { } value && value >= 1 && value == Math.Floor(value)
            ? words[(int)Math.Min(value, words.Length) - 1].Replace("{0}", $"{value}") : null;

    static string[]? Find(string two, string language)
    {
        // Most formats are none of these: "0%", "N0".
        if (two is not [.., var last] || !char.IsLetter(last)) return null;
        string file = $"texts/{language}/numbers.txt";
        if (!Languages.TryGetValue(language, out var lists) && ContentFiles.Has(file)) Languages[language] = lists = Read(file);
        return lists?.GetValueOrDefault(two) ?? (language == Texts.English ? null : Find(two, Texts.English));
    }

    static Dictionary<string, string[]> Read(string file)
    {
        Dictionary<string, string[]> lists = [];
        foreach (string line in ContentFiles.ReadText(file).Split('\n', StringSplitOptions.TrimEntries))
            if (line.Split(", ") is [_, var two, ..] words)
                lists[two] = words;
        return lists;
    }
}
