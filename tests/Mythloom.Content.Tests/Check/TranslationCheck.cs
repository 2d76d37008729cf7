using System.Text.RegularExpressions;
using Mythloom.Game.Config;

namespace Mythloom.Tests.Config.Content;

/// <summary>Compares the tables of all languages with the English ones: they must have the same entries with the same values.</summary>
public static partial class TranslationCheck
{
    /// <summary>The first line of a completely translated table. From then on, no entry may be missing.</summary>
    const string Complete = "key,text,complete";

    const char HardBlank = '\u00A0';

    /// <summary>How English writes a number in words.</summary>
    static readonly Dictionary<string, string[]> NumberWords = new()
    {
        ["0"] = ["free", "no", "nothing", "zero"],
        ["0.5"] = ["half"],
        ["2"] = ["two", "second", "twice", "double", "doubles", "doubled", "both", "pair", "even", "other", "another"],
        ["3"] = ["three", "third", "thirds"],
        ["4"] = ["four", "fourth", "quarter"],
        ["5"] = ["five", "fifth"],
        ["6"] = ["six", "sixth"],
        ["7"] = ["seven", "seventh"],
        ["8"] = ["eight", "eighth"],
        ["9"] = ["nine", "ninth"],
        ["10"] = ["ten", "tenth"],
        ["12"] = ["twelve", "twelfth"],
        ["15"] = ["fifteen"],
        ["16"] = ["sixteen"],
        ["18"] = ["eighteen"],
        ["20"] = ["fifth"],
        ["30"] = ["thirty"],
        ["50"] = ["half"],
        ["60"] = ["sixty"],
    };

    /// <summary>How many missing entries are named.</summary>
    const int MostNamed = 5;

    /// <summary>What differs from the English texts, except where those wait for their translations.</summary>
    public static IEnumerable<string> Run()
    {
        WaitingTexts waiting = new();
        var differences = Tables().SelectMany(table => Check(table.Language, table.Name)).ToLookup(mistake => waiting.Has(mistake.Key));
        var missing = Tables().SelectMany(table => MissingIn(table.Language, table.Name));
        var english = ContentFiles.Names("texts/en/", ".csv").SelectMany(static table => EnglishKeys($"{table}.csv"));
        return differences[false].Select(static mistake => mistake.Text)
            .Concat(waiting.Check(english.ToHashSet(), differences[true].Select(static mistake => mistake.Key).Concat(missing).ToHashSet()));
    }

    /// <summary>The new texts that don't wait for their translations, and a line for each language that lacks others.</summary>
    public static IEnumerable<string> Missing()
    {
        WaitingTexts waiting = new();
        var missing = Tables().SelectMany(table => MissingIn(table.Language, table.Name).Select(key => (table.Language, Key: key)))
            .Where(text => !waiting.Has(text.Key)).ToLookup(text => text.Key, text => text.Language);
        string[] created = [.. missing.Where(static text => text.Count() > 1).Select(static text => text.Key).Order(StringComparer.Ordinal)];
        return
        [
            .. created.Length > 0 ? [$"translate the new texts, or add these lines to texts/waiting.txt:\n{string.Join('\n', created)}"] : (string[])[],
            .. from text in missing
            where text.Count() == 1
            group text.Key by text.Single() into keys
            let named = string.Join(", ", keys.Take(MostNamed))
            select $"texts/{keys.Key}: {keys.Count()} entries are not translated: {named}{(keys.Count() > MostNamed ? " ..." : "")}",
        ];
    }

    static IEnumerable<(string Language, string Name)> Tables() =>
        from path in Directory.EnumerateFiles(Path.Combine(ContentFiles.Root, "texts"), "*.csv", SearchOption.AllDirectories).Order()
        let language = Path.GetFileName(Path.GetDirectoryName(path)!)
        where language != Texts.English
        select (language, Path.GetFileName(path));

    static IEnumerable<string> MissingIn(string language, string table)
    {
        string file = $"texts/{language}/{table}";
        if (ContentFiles.ReadText(file).Split('\n')[0].TrimEnd('\r') != Complete) return [];
        return EnglishKeys(table).Except(new TextTable(file, static _ => { }).All.Keys);
    }

    static IEnumerable<string> EnglishKeys(string table) => new TextTable($"texts/en/{table}", static _ => { }).All.Keys;

    static IEnumerable<(string Key, string Text)> Check(string language, string table)
    {
        string file = $"texts/{language}/{table}";
        if (!GameSettingConfig.ListSupportedLanguage.ContainsKey(language)) return [("", $"{file}: the game has no language {language}")];
        TextTable english = new($"texts/en/{table}", static _ => { }), translated = new(file, static _ => { });
        string[] lines = ContentFiles.ReadText(file).Split('\n');
        return from text in translated.All
               from mistake in english.Find(text.Key) is { } original ? Compare(original, text.Value) : ["the English table has no such entry"]
               select (text.Key, $"{file}, line {LineOf(text.Key)} ({text.Key}): {mistake}");

        int LineOf(string key) => Array.FindIndex(lines, line => line.StartsWith(key + ",", StringComparison.Ordinal)) + 1;
    }

    static IEnumerable<string> Compare(string english, string translated) =>
    [
        .. Differences("", Values(english), Values(translated)),
        .. Words(translated).Except(Values(english)).Select(static value => $"{value} chooses a word, but English has no such value"),
        .. Differences("", Marks(english), Marks(translated)),
        .. Differences("the number ", [.. Numbers(english), .. SpeltOut(english, translated)], Numbers(translated)),
        .. Differences("", Levels(english), Levels(translated)),
        .. Differences("the line break ", Breaks(english), Breaks(translated)),
        // A number behind its noun may begin a line.
        .. english.Contains(HardBlank) && !HasBlank(english) && HasBlank(translated.Replace(" {", "{"))
            ? ["a line could end inside: use no-break spaces"] : (string[])[],
        .. KeywordLine().IsMatch(english) && !KeywordLine().IsMatch(translated) ? ["the first line holds only keywords, with commas between them"]
            : (string[])[],
    ];

    static IEnumerable<string> Differences(string kind, IEnumerable<string> english, IEnumerable<string> translated)
    {
        var (wanted, found) = (english.ToList(), translated.ToList());
        foreach (string each in english) found.Remove(each);
        foreach (string each in translated) wanted.Remove(each);
        return [.. wanted.Select(each => $"{kind}{each} is missing"), .. found.Select(each => $"{kind}{each} is not in the English text")];
    }

    /// <summary>The placeholders without their format, but with the sign of a share: {0:N0} is returned as {0}, {step1:0%} as {step1%}.</summary>
    static IEnumerable<string> Values(string text) => Braces().Matches(text).Where(static match => !match.Value.Contains('|')).Select(Name).Distinct();

    static IEnumerable<string> Words(string text) => Braces().Matches(text).Where(static match => match.Value.Contains('|')).Select(Name).Distinct();

    static string Name(Match value) => $"{{{value.Groups[1].Value}{(value.Value.Contains('%') ? "%" : "")}}}";

    /// <summary>Styles, links and pictures. Numbers in a tag belong to it, because they can refer to another stat.</summary>
    static IEnumerable<string> Marks(string text) =>
        Tagged().Matches(text).Select(static match =>
            $"{match.Groups["tag"].Value}{string.Concat(Numbers(match.Groups["words"].Value).Select(static n => " " + n))}")
            .Distinct();

    /// <summary>Numbers outside of tags and placeholders, without the separators that differ between languages.</summary>
    static IEnumerable<string> Numbers(string text) =>
        Number().Matches(Hidden().Replace(text, " ")).Select(static match => Grouping().Replace(match.Value, "").Replace(',', '.'));

    /// <summary>
    /// The numbers that only the translation has, as far as English has a word for them: Japanese rules write digits for "twice", "a card" and "free".
    /// A one is in nearly every sentence ("each", "the next"), so it is never wrong.
    /// </summary>
    static IEnumerable<string> SpeltOut(string english, string translated)
    {
        var added = Numbers(translated).ToList();
        foreach (string number in Numbers(english)) added.Remove(number);
        var words = Word().Matches(english).Select(static match => match.Value.ToLowerInvariant()).ToHashSet();
        return added.Where(number => number == "1" || NumberWords.TryGetValue(number, out string[]? names) && words.Overlaps(names));
    }

    /// <summary>The effects of a class at each of its levels.</summary>
    static IEnumerable<string> Levels(string text) => ByLevel().Matches(text).Select(static match => match.Value);

    static IEnumerable<string> Breaks(string text) => text.Where(static letter => letter == '\n').Select(static _ => "\\n");

    static bool HasBlank(string text) => Hidden().Replace(text, "").Contains(' ');

    [GeneratedRegex(@"\{([\w.+*-]+)[^}]*\}")]
    private static partial Regex Braces();

    [GeneratedRegex("(?<tag><(?<name>style|link)=[^>]*>)(?=(?<words>.*?)</\\k<name>>)|(?<tag><sprite[^>]*>)")]
    private static partial Regex Tagged();

    [GeneratedRegex(@"<[^>]*>|\{[^}]*\}")]
    private static partial Regex Hidden();

    [GeneratedRegex(@"\d+(?:[.,\u00A0\u202F]\d+)*")]
    private static partial Regex Number();

    [GeneratedRegex("[a-zA-Z]+")]
    private static partial Regex Word();

    [GeneratedRegex(@"[.,\u00A0\u202F](?=\d{3}(?!\d))")]
    private static partial Regex Grouping();

    [GeneratedRegex("<link=1>.*?<link=3>.*?</link>")]
    private static partial Regex ByLevel();

    [GeneratedRegex(@"^<style=[^>]*>[^<]*</style>((, |、)<style=[^>]*>[^<]*</style>)*\n")]
    private static partial Regex KeywordLine();
}
