using System.Text.RegularExpressions;

namespace Mythloom.Tests.Config.Content;

/// <summary>
/// Finds wordings that a translation has given up. The last section of a language's GLOSSARY.md lists them: a pattern, the tables that must not contain it
/// (all, if none is named), and what is said instead.
/// </summary>
public static partial class GlossaryCheck
{
    const string Heading = "## Words that no longer occur";

    public static IEnumerable<string> Run() =>
        Directory.EnumerateFiles(Path.Combine(ContentFiles.Root, "texts"), "GLOSSARY.md", SearchOption.AllDirectories).Order()
            .SelectMany(file => Check(Path.GetFileName(Path.GetDirectoryName(file)!), File.ReadAllLines(file)));

    static IEnumerable<string> Check(string language, string[] glossary)
    {
        string folder = $"texts/{language}/";
        string[] listed = [.. glossary.SkipWhile(static line => line != Heading).Skip(1).Where(static line => line.StartsWith('-'))];
        if (listed.Length == 0) yield return $"{folder}GLOSSARY.md has no list under \"{Heading}\"";
        string[] names = [.. ContentFiles.Names(folder, ".csv")];
        foreach (string line in listed)
        {
            var entry = Entry().Match(line);
            string[] tables = entry.Groups["tables"].Success ? entry.Groups["tables"].Value.Split(", ") : names;
            if (!entry.Success || tables.Except(names).Any())
            {
                yield return $"{folder}GLOSSARY.md: \"{line}\" should read \"- `pattern` (Card, Keyword): what to say instead\"";
                continue;
            }
            Regex avoided = new(entry.Groups["pattern"].Value);
            foreach (string table in tables)
                foreach (var (key, text) in new TextTable($"{folder}{table}.csv", static _ => { }).All)
                    if (((string[])[text, Sample(text)]).Select(shown => avoided.Match(shown)).FirstOrDefault(static match => match.Success) is { } found)
                        yield return $"{folder}{table}.csv ({key}): not \"{found.Value}\", but {entry.Groups["instead"].Value}";
        }
    }

    /// <summary>What a player could read: a number in each place that takes one from the rules.</summary>
    static string Sample(string text) => Named().Replace(text, static place => place.Value.EndsWith("%}") ? "20%" : "2");

    [GeneratedRegex(@"\{[^{}|]+\}")]
    private static partial Regex Named();

    [GeneratedRegex(@"^- `(?<pattern>[^`]+)`( \((?<tables>[\w, ]+)\))?: (?<instead>.+)$")]
    private static partial Regex Entry();
}
