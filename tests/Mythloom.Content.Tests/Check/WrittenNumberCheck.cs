using System.Text.RegularExpressions;
using Mythloom.Game.Config;

namespace Mythloom.Tests.Config.Content;

/// <summary>
/// Finds numbers that an English rule writes itself: whoever changes the row would have to change 15 texts too. Translations have the same names as the English
/// text, which <see cref="TranslationCheck"/> sees to.
/// </summary>
public static partial class WrittenNumberCheck
{
    static readonly string[] Tables = ["Card", "Adventure", "Character", "Keyword"];

    /// <summary>Texts with a number that their row does not have in this form: a rule of the game sets or rounds it, or it stands elsewhere.</summary>
    static readonly HashSet<string> Deliberate =
    [
        "description_card_17_0", "description_card_2032_0", "description_card_4057_0", "description_card_4061_0", "dice_of_fate_kd", "frost_flowers_kd",
        "gem_13_des",
        "gem_14_des", "gem_15_des", "character_passive_7711", "luminosity_kd", "monsoon_kd",
        "poison_kd", "steady_kd", "winded_kd", "main_class_passive_404",
        "description_card_1061_0", "loose_seams_kd", "nine_heads_kd", "character_passive_6521", "character_passive_6351", "counted_threads_kd", "backbeat_kd",
        "main_class_passive_204", "character_passive_361", "hero_waxing_moon_kd", "character_passive_672", "description_card_2051_0",
        "additional_skill_70781_des", "hero_roadside_shrine_kd", "heard_that_one_kd", "hero_never_caught_kd",
    ];

    /// <summary>The names under which a row can have the share of a word: its own numbers, and those of the effects that it gives.</summary>
    static readonly string[] Places =
    [
        .. from way in new[] { "", "step1.", "step2.", "step3.", "step4.", "step1.step1.", "step1.step2.", "step2.step1." }
        from end in new[] { "strength", "step1", "step2", "step3", "step4", "rangeCondition", "rangeCondition.2", "if", "parameter" }
        select way + end,
    ];

    public static IEnumerable<string> Run() => WrittenNumbers().Concat(HiddenRepeats()).Concat(WrongShares());

    static IEnumerable<string> WrittenNumbers() =>
        from table in Tables
        from text in new TextTable($"texts/en/{table}.csv", static _ => { }).All
        where !Deliberate.Contains(text.Key) && RuleTexts.RowsOf(table, text.Key).Any()
        from number in Number().Matches(Free().Replace(text.Value, ""))
        select $"texts/en/{table}.csv ({text.Key}): {number.Value} should come from the row{Suggestion(table, text.Key, number.Value)}";

    /// <summary>A step that runs several times, of which the text says nothing.</summary>
    static IEnumerable<string> HiddenRepeats() =>
        from text in new TextTable("texts/en/Card.csv", static _ => { }).All
        where !Deliberate.Contains(text.Key)
        from row in RuleTexts.RowsOf("Card", text.Key).OfType<ConfigCardDataRecord>()
        from step in row.executerData.Index()
        where step.Item.executeTime > 1 && !text.Value.Contains(".times") && !text.Value.Contains(" times")
        select $"texts/en/Card.csv ({text.Key}): the step runs {step.Item.executeTime} times: say so with {{step{step.Index + 1}.times:twice}}";

    /// <summary>"Half" and "double" stay words, and have to be true.</summary>
    static IEnumerable<string> WrongShares() =>
        from table in Tables
        from text in new TextTable($"texts/en/{table}.csv", static _ => { }).All
        where !Deliberate.Contains(text.Key)
        from word in Share().Matches(Free().Replace(text.Value, "")).Select(static word => word.Value.ToLowerInvariant()).Distinct()
        let rows = RuleTexts.RowsOf(table, text.Key).Select(RuleTexts.NumbersOf).ToArray()
        where rows.Length > 0 && !rows.Any(numbers => Places.Any(place => numbers(place) is double number && Says(word, number, place)))
        select $"texts/en/{table}.csv ({text.Key}): no number of the row is \"{word}\"";

    /// <summary>"Half" is a share, a part of all Health or a growth. What is doubled has a factor, or an effect that adds everything once more.</summary>
    static bool Says(string word, double number, string place) =>
        word.StartsWith('h') ? number is .5 or 50 or 1.5 : number == 2 || number == 1 && place.EndsWith("strength");

    static string Suggestion(string table, string key, string number)
    {
        bool isShare = number.EndsWith('%');
        if (!double.TryParse(number.TrimEnd('%'), out double value))
            return ", with the word for 2 behind its name: {step1.times:twice}, {rangeCondition:second}";
        value /= isShare ? 100 : 1;
        var numbers = RuleTexts.NumbersOf(table, key);
        string? name = Enumerable.Range(1, 9).Select(static step => $"step{step}")
            .FirstOrDefault(name => numbers(name) is double own && Math.Abs(own - value) < .0001);
        return name is null ? "" : $", as {{{name}{(isShare ? ":0%" : "")}}}";
    }

    /// <summary>Jokes, tags, names of numbers, and what all effects of a kind have in common.</summary>
    [GeneratedRegex(@"<i>.*?</i>|<[^>]*>|\{[^}]*\}|[Ll]oses? 1 stack|lose 1 each turn|\b(10|2) stacks\b|\bAt 10\b|\bremoves 1\b|\b1 Health left\b|\bcosts 1 tooth\b")]
    private static partial Regex Free();

    [GeneratedRegex(@"\b([Hh]alf|halved|[Dd]oubled?)\b")]
    private static partial Regex Share();

    /// <summary>Also in words, where they say how often or after how long: "four times", "every sixth card", "in three turns".</summary>
    [GeneratedRegex(@"\d+(\.\d+)?%?|\w+ times\b|(two|three|four|five|six) turns\b|"
        + @"(?<=[Ee]very |from your |least your )(second|third|(four|fif|six|seven|eigh|nin|ten)th)\b")]
    private static partial Regex Number();
}
