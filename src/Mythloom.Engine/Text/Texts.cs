using System.Collections.Concurrent;
using System.Text.RegularExpressions;

namespace Mythloom.Engine;

/// <summary>
/// All texts of the game, by table and entry, in the player's language. They lie in "content/texts/LANGUAGE/TABLE.csv". A text that a language lacks is shown
/// in English. Main thread only, except that other threads may add entries and values while they read the tables and stories of the game. Labels follow a change
/// of language by themselves if their texts are joined by <see cref="Compose"/>. What is painted or cut out of a text uses <see cref="Follow"/>, or overrides
/// OnLanguageChanged.
/// </summary>
public static partial class Texts
{
    public const string English = "en";

    const string Folder = "texts/";

    static readonly ConcurrentDictionary<string, ConcurrentDictionary<string, TextTable>> Languages = [];
    static readonly ConcurrentDictionary<string, string> Values = [];
    static readonly HashSet<(string Table, string Entry)> Missing = [];
    static TextFormat _format = new(English);

    /// <summary>
    /// Where an entry of a table finds the numbers that it names, as in "Lay {step2} Poison": in what the game does. It returns null for a name it doesn't
    /// know.
    /// </summary>
    public static Func<string, string, Func<string, object?>?> NumbersOf { get; set; } = static (_, _) => null;

    /// <summary>Raised when the player chose another language, or a value that texts quote has changed.</summary>
    public static event Action? Changed;

    /// <summary>The name of a folder, such as "en".</summary>
    public static string Language
    {
        get => _format.Language;
        set
        {
            if (Language == value) return;
            _format = new(value);
            TranslateAll();
            Changed?.Invoke();
        }
    }

    /// <summary>In capitals, as the player's language writes them: in Turkish, i and ı are two letters, and each keeps or lacks its dot.</summary>
    public static string Capitals(string text) => (Language == "tr" ? text.Replace('i', 'İ').Replace('ı', 'I') : text).ToUpperInvariant();

    /// <summary>Between the members of a list. Chinese and Japanese have a sign of their own for it.</summary>
    public static string Comma => Language.Split('-')[0] is "zh" or "ja" ? "、" : ", ";

    /// <summary>Whether a language has a table at all.</summary>
    public static bool Has(string language, string table) => ContentFiles.Has(PathOf(language, table));

    /// <summary>Reads all tables of the current language and of English on a worker, so that no frame has to read one.</summary>
    public static async Task ReadAhead()
    {
        foreach (string language in new[] { Language, English }.Distinct())
        {
            var tables = TablesOf(language);
            foreach (string name in ContentFiles.Names($"{Folder}{language}/", ".csv").Where(name => !tables.ContainsKey(name)))
                tables.TryAdd(name, await Jobs.Run(() => new TextTable(PathOf(language, name), Log.Error)));
        }
    }

    /// <summary>The names of all entries of a table.</summary>
    public static IEnumerable<string> Entries(string table) => Table(English, table).All.Keys;

    /// <summary>Adds an English entry that is written outside the tables. Other languages have it in theirs.</summary>
    public static void Define(string table, string entry, string text) => Table(English, table).Define(entry, text);

    /// <summary>The text of an entry in one language, null if this language lacks it.</summary>
    public static string? Find(string language, string table, string entry) =>
        Table(language, table).Find(entry) is { } text ? Quote(text, table, entry, language) : null;

    /// <summary>The text of an entry as it is written, with the names of its numbers. Null if no language has it.</summary>
    public static string? Written(string table, string entry) => FindNearest(table, entry);

    /// <summary>The text of an entry; its name, and a warning in the log, when no language has it.</summary>
    public static string Get(string table, string entry)
    {
        if (FindNearest(table, entry) is { } text) return Quote(text, table, entry, Language);
        if (Missing.Add((table, entry))) Log.Warning($"There is no text \"{entry}\" in {table}.");
        return entry;
    }

    /// <summary>The text of an entry with values in the places of {0}, {1} and so on.</summary>
    public static string Get(string table, string entry, params ReadOnlySpan<object?> values) => Fill(Get(table, entry), values);

    /// <summary>
    /// Puts values into the places of {0}, {1} and so on, and beside them the form of a word that the number wants: "{0} {0:card|cards}".
    /// A translation that asks for more values than there are shows those places as they stand.
    /// </summary>
    public static string Fill(string text, params ReadOnlySpan<object?> values)
    {
        if (values.Length == 0) return text;
        // After a change of language a value can still be in the former one.
        object?[] known = [.. values];
        for (int i = 0; i < known.Length; i++)
            if (known[i] is string part)
                known[i] = Translate(part);
        return RememberRecipe(Format(text, known), () => Fill(Translate(text), known));
    }

    /// <summary>
    /// Sets what texts quote by name, as in "Heals {dialogue.campfire}%" or "{dialogue.tries:try|tries}". Texts on the screen follow, so another thread may
    /// only change a value before there are any.
    /// </summary>
    public static void SetValue(string name, string value)
    {
        if (Values.TryGetValue(name, out string? former) && former == value) return;
        Values[name] = value;
        Changed?.Invoke();
    }

    /// <summary>All values that texts can quote, by name.</summary>
    [UnusedByGame]
    public static IReadOnlyDictionary<string, string> QuotedValues => Values;

    static string? FindNearest(string table, string entry) => Table(Language, table).Find(entry) ?? Table(English, table).Find(entry);

    static string Format(string text, object?[] values)
    {
        try
        {
            return string.Format(_format, text, values);
        }
        catch (FormatException)
        {
            return Place().Replace(text, place => int.TryParse(place.Groups[1].ValueSpan, out int i) && i < values.Length
                ? _format.Format(place.Groups[2].Value, values[i], _format) : place.Value);
        }
    }

    static string Quote(string text, string table, string entry, string language) =>
        text.Contains('{') ? Quote(text, NumbersOf(table, entry), language) : text;

    /// <summary>Fills in the values and numbers that a text names. Names that nobody knows stay as they are.</summary>
    /// <param name="numbers">The numbers by their names.</param>
    public static string Quote(string text, Func<string, object?>? numbers) => Quote(text, numbers, Language);

    static string Quote(string text, Func<string, object?>? numbers, string language)
    {
        string quoting = Quotation().Replace(text, Value);
        return ReferenceEquals(quoting, text) ? text : RememberRecipe(quoting, () => Quote(Translate(text), numbers));

        string Value(Match quoted)
        {
            string name = quoted.Groups[1].Value, format = quoted.Groups[2].Value;
            if (Values.TryGetValue(name, out string? value)) return format.Length > 0 ? FormatOf(language).Format(format, value, null) : Translate(value);
            return numbers?.Invoke(name) is { } number ? FormatOf(language).Format(format, number, null) : quoted.Value;
        }
    }

    static TextFormat FormatOf(string language) => language == Language ? _format : new(language);

    static TextTable Table(string language, string name) =>
        TablesOf(language).GetOrAdd(name, static (name, language) => new(PathOf(language, name), Log.Error), language);

    static ConcurrentDictionary<string, TextTable> TablesOf(string language) => Languages.GetOrAdd(language, static _ => []);

    static string PathOf(string language, string table) => $"{Folder}{language}/{table}.csv";

    [GeneratedRegex(@"\{(\d+):?([^{}]*)\}")]
    private static partial Regex Place();

    [GeneratedRegex(@"\{([a-z][\w.+*-]*):?([^{}]*)\}")]
    private static partial Regex Quotation();
}
