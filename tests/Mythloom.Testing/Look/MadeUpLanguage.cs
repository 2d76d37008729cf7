using System.Numerics;
using System.Reflection;
using System.Text.RegularExpressions;
using Mythloom.Game.App;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.Screens;

namespace Mythloom.Tests.Look;

/// <summary>A language with the same texts in non-Latin letters. Words that still have Latin letters after switching to it were not updated.</summary>
public sealed partial class MadeUpLanguage : IDisposable
{
    const string Code = "xx";

    static readonly string Folder = Path.Combine(ContentFiles.Root, "texts", Code);

    public MadeUpLanguage()
    {
        Directory.CreateDirectory(Folder);
        foreach (string file in Directory.EnumerateFiles(Path.Combine(ContentFiles.Root, "texts", Texts.English)))
            File.WriteAllLines(Path.Combine(Folder, Path.GetFileName(file)), File.ReadLines(file).Select(Translate));
    }

    /// <summary>
    /// Switches the language temporarily and lists the words that did not change, among those in sight and in the tooltips that things in sight keep. With each
    /// comes the node that has it.
    /// </summary>
    public static List<string> FindEnglish()
    {
        Texts.Language = Code;
        var written = InSight.Seen<Label>().Where(static label => !label.IsPlain).Select(static label => (label.Path, label.Text));
        var painted = InSight.Seen<Surface>().SelectMany(static surface => WordsOn(surface).Select(text => (surface.Path, Text: text)));
        var kept = InSight.Seen<LinkKeywordTooltipTrigger>().Where(static trigger => trigger.isInited)
            .SelectMany(static trigger => trigger.Data.SelectMany(WordsOf).Select(text => (trigger.Path, Text: text)));
        List<string> found = [.. written.Concat(painted).Concat(kept).Where(static words => English().IsMatch(Tag().Replace(words.Text, " ")))
            .Select(static words => $"{words.Path}: {words.Text}")];
        Texts.Language = Texts.English;
        return found;
    }

    public void Dispose()
    {
        Texts.Language = Texts.English;
        Directory.Delete(Folder, true);
    }

    static string Translate(string line)
    {
        int comma = line.IndexOf(',');
        return line[..(comma + 1)] + Mark().Replace(line[(comma + 1)..], static part => part.Value switch
        {
            ['{', ..] when Word().IsMatch(part.Value) => part.Value[..part.Value.IndexOf(':')] + Turn(part.Value[part.Value.IndexOf(':')..]),
            ['{' or '<' or '\\', ..] => part.Value,
            _ => Turn(part.Value),
        });
    }

    static string Turn(string words) => string.Concat(words.Select(static letter => letter switch
    {
        >= 'a' and <= 'z' => (char)('а' + letter - 'a'),
        >= 'A' and <= 'Z' => (char)('А' + letter - 'A'),
        _ => letter,
    }));

    static IEnumerable<string> WordsOf(TooltipData entry) => entry.type == TooltipData.TooltipType.Card ? []
        : entry.Sources.SelectMany(WordsOf).Prepend(Texts.Translate(entry.ContentText)).Prepend(Texts.Translate(entry.HeaderText));

    /// <summary>Leaves out names and types of cards, because they are part of the cards' pictures.</summary>
    static string[] WordsOn(Surface surface)
    {
        var make = (Func<Vector2, Artwork>)typeof(Surface).GetField("_make", BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(surface)!;
        var art = make(surface.Size);
        return art is not CardIconFace && art.GetType().GetProperty("Look")?.GetValue(art) is CardLook look ? [look.Name, look.Types] : [];
    }

    /// <summary>A tag, a value, a line break, or the words between them.</summary>
    [GeneratedRegex(@"<[^>]*>|\{[^}]*\}|\\n|[^<{\\]+")]
    private static partial Regex Mark();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag();

    /// <summary>A value that chooses a word ({0:card|cards}) or is one itself ({step1.times:twice}).</summary>
    [GeneratedRegex(@"\||:[^\d%]+\}")]
    private static partial Regex Word();

    /// <summary>Latin words, except Roman numerals and names that are the same in every language.</summary>
    [GeneratedRegex(@"\b(?!(?:[IVX]+|xx|English|Mythloom|UUID)\b)[A-Za-z]{2,}")]
    private static partial Regex English();
}
