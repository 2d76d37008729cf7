using System.Text.RegularExpressions;

namespace Mythloom.Tests.Config.Content;

/// <summary>Finds wordings that English rules avoid. "Words of the rules" in content/README.md says what they use.</summary>
public static partial class WordingCheck
{
    static readonly string[] Tables = ["Card", "Keyword", "Adventure", "Character"];

    /// <summary>They explain what a share of a stat is, so they cannot link to themselves.</summary>
    static readonly HashSet<string> Stats = ["physical_power_kd", "magical_power_kd", "elemental_power_kd", "amplify_block_kd", "amplify_healing_kd"];

    /// <summary>Texts of classes, whose shares are links: one for each level.</summary>
    const string Levels = "_class_passive_";

    public static IEnumerable<string> Run() =>
        from table in Tables
        from text in new TextTable($"texts/en/{table}.csv", static _ => { }).All
        where !Free().IsMatch(text.Key)
        from mistake in Mistakes(text.Key, Joke().Replace(text.Value, ""))
        select $"texts/en/{table}.csv ({text.Key}): {mistake}";

    static IEnumerable<string> Mistakes(string key, string text)
    {
        if (Uncounted().IsMatch(text)) yield return "\"for each\" does not say what is counted, such as \"for each stack\"";
        foreach (Match avoided in Avoided().Matches(text)) yield return $"rules do not say \"{avoided.Value}\"";
        if (Stats.Contains(key) || key.Contains(Levels)) yield break;
        string plain = Styled().Replace(text, "");
        foreach (Match share in Share().Matches(plain)) yield return $"\"{share.Value}\" lacks its style";
        // A battle turns the styled shares of its effects into numbers.
        if (!key.EndsWith("_kd", StringComparison.Ordinal)) yield break;
        foreach (Match share in ShareOfBearer().Matches(plain)) yield return $"\"{share.Value}\" lacks its style";
    }

    /// <summary>Keys of names, questions and what characters say or are said to be.</summary>
    [GeneratedRegex("^name_|_kt$|_name$|_talk$|^quiz_|^short_story_|^character_(name|skin)_")]
    private static partial Regex Free();

    [GeneratedRegex("<i>.*?</i>")]
    private static partial Regex Joke();

    [GeneratedRegex("for each[.,]")]
    private static partial Regex Uncounted();

    [GeneratedRegex("add up|thrown? away|at once|works? for free|(of|until) the (next )?turn\\b|(tenth|fifth|quarter) of|half a percent"
        + "|\\b(1|10|all) go(es)?\\b|[Ii]n (odd|even|your first) turns?|\\bfell\\b|\\b[Ss]hed\\b")]
    private static partial Regex Avoided();

    [GeneratedRegex("<style=.*?</style>")]
    private static partial Regex Styled();

    [GeneratedRegex(@"(?<!worth |\d)(\d+%|\{[^}]*%\}|\{0\}%) (Might|Spirit|Guard|Mending|fire|frost|earth|poison)\b")]
    private static partial Regex Share();

    [GeneratedRegex(@"\{[^}]*%\} of its (own )?(Might|Spirit|Guard|Mending)\b")]
    private static partial Regex ShareOfBearer();
}
