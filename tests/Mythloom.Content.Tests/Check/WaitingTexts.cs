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

    /// <summary>Names the texts that need not wait any longer. Only a person sees whether translations follow the note of a changed text.</summary>
    /// <param name="behind">The keys whose translations are missing or differ.</param>
    public IEnumerable<string> Done(IReadOnlySet<string> behind) =>
        from text in _notes
        where text.Contains("") && !behind.Contains(text.Key)
        select $"{List}: all languages have {text.Key}, so remove its line. If their texts are old, write a note behind the key: what has changed";
}
