using System.Text.RegularExpressions;
using Mythloom.Game.Config;

namespace Mythloom.Tests.Config.Content;

/// <summary>Checks the texts of all languages: lines, tags and placeholders.</summary>
public static partial class TextCheck
{
    /// <summary>Cards replace this by a number that is rolled.</summary>
    const string RolledValue = "{dynamicValue}";

    static readonly HashSet<string> Tags = ["b", "i", "color", "size", "align", "line-height", "space", "rotate", "sprite", "style", "link", "material"];

    public static IEnumerable<string> Run()
    {
        string[] files = [.. Directory.EnumerateFiles(Path.Combine(ContentFiles.Root, "texts"), "*.csv", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(ContentFiles.Root, file).Replace('\\', '/')).Order()];
        List<string> unreadable = [];
        foreach (string file in files) _ = new TextTable(file, unreadable.Add);
        return unreadable.Concat(files.SelectMany(CheckMarks));
    }

    static IEnumerable<string> CheckMarks(string file) =>
        from line in ContentFiles.ReadText(file).Split('\n').Index()
        from mark in Marks().Matches(line.Item)
        let mistake = Mistake(mark, line.Item, file.Split('/')[1], Path.GetFileNameWithoutExtension(file))
        where mistake is not null
        select $"{file}, line {line.Index + 1}, column {mark.Index + 1}: {mistake}";

    static string? Mistake(Match mark, string line, string language, string table)
    {
        string text = mark.Value, tag = mark.Groups["tag"].Value, value = mark.Groups["value"].Value;
        if (text[0] == '{' && !text.EndsWith('}')) return $"{text} is never closed";
        if (text[0] == '{')
        {
            string[] parts = text[1..^1].Split(':', 2);
            if (!char.IsDigit(text[1]) && text != RolledValue && !Texts.QuotedValues.ContainsKey(parts[0]) &&
                NumberMistake(parts[0], parts.ElementAtOrDefault(1) ?? "", table, line.Split(',')[0], language) is { } mistake) return $"{text}{mistake}";
            int forms = parts is [_, var words] && words.Contains('|') ? words.Split('|').Length : 0;
            return forms == 0 || forms == Plurals.FormsOf(language) ? null
                : $"{text} has {forms} forms, but {language} has {Plurals.FormsOf(language)}";
        }
        if (tag.StartsWith('#')) return Colours.TryParse(tag, out _) ? null : $"{text} is no colour";
        if (!Tags.Contains(tag)) return $"there is no tag {text}";
        if (text[1] == '/') return line[..mark.Index].Contains($"<{tag}") || tag == "color" ? null : $"{text} closes nothing";
        return tag switch
        {
            "style" when !Explains(value) => $"Keyword.csv explains no {value}: it needs {value}_kt and {value}_kd",
            "sprite" when !Pictures.Has(value) => $"there is no picture {value}",
            "style" or "link" when !line[mark.Index..].Contains($"</{tag}>") => $"{text} is never closed",
            _ => null,
        };
    }

    /// <summary>A text that several rows share names what each of them has.</summary>
    static string? NumberMistake(string name, string format, string table, string entry, string language)
    {
        object?[] rows = [.. RuleTexts.RowsOf(table, entry)];
        if (rows.Length == 0) rows = [null];
        foreach (object? row in rows)
        {
            if (RuleTexts.NumbersOf(row)(name) is not { } number) return row is null ? " is set by nobody" : $" names no number of {RowName(row)}";
            if (Word().IsMatch(format) && !NumberWords.Has(format, language))
                return $": no list in texts/{language}/numbers.txt has \"{format}\" for 2";
            if (number is double value && value != Math.Round(value) && !format.Contains('%') && !format.Contains('|'))
                return $" is a share, {value}: write {{{name}:0%}}";
        }
        return null;
    }

    static string RowName(object row) => row is Array ? "all levels" : $"the row {row.GetType().GetFields()[0].GetValue(row)}";

    static bool Explains(string word) => new[] { "_kt", "_kd" }.All(end => Texts.Find(Texts.English, "Keyword", word + end) is not null);

    /// <summary>A format that writes the number as a word.</summary>
    [GeneratedRegex(@"^[^\d%|’]+$")]
    private static partial Regex Word();

    [GeneratedRegex("""</?(?<tag>#?[\w-]+)(?:[= ](?:name=)?"*(?<value>[^">]*)"*)?>|\{[^}]*\}?""")]
    private static partial Regex Marks();
}
