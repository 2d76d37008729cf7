namespace Mythloom.Tests.Config.Content;

/// <summary>
/// The English texts whose translations may still be missing or old. Each line of the list has a key; a changed text also has a note for the translators.
/// </summary>
sealed class WaitingTexts
{
    const string List = "texts/waiting.txt";

    readonly ILookup<string, string> _notes = (ContentFiles.Has(List) ? ContentFiles.ReadText(List) : "")
        .Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
        .Select(static line => line.Split(": ", 2)).ToLookup(static parts => parts[0], static parts => parts.ElementAtOrDefault(1) ?? "");

    public bool Has(string key) => _notes.Contains(key);

    /// <summary>
    /// What is wrong with the list: keys that no text has, and texts that need not wait any longer. Only a person sees whether translations follow the note
    /// of a changed text.
    /// </summary>
    /// <param name="english">The keys of all English texts.</param>
    /// <param name="behind">The keys whose translations are missing or differ.</param>
    public IEnumerable<string> Check(IReadOnlySet<string> english, IReadOnlySet<string> behind) =>
        from text in _notes
        where !behind.Contains(text.Key)
        let isKnown = english.Contains(text.Key)
        where !isKnown || text.Contains("")
        select isKnown
            ? $"{List}: all languages have {text.Key}, so remove its line. If their texts are old, write a note behind the key: what has changed"
            : $"{List}: there is no English text {text.Key}";
}
