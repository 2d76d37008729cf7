namespace Mythloom.Game.Config;

/// <summary>Texts that tell a rule of the tables, and take its numbers from there. <see cref="RuleNumber"/> says how they name them.</summary>
public static class RuleTexts
{
    const string Explanation = "_kd", CardRules = "description_card_", Relic = "relic_", Gem = "gem_", MainClass = "main_class_passive_",
        SubClass = "sub_class_passive_",
        Hero = "character_passive_", End = "_des";

    /// <summary>The text with the numbers of one row, for texts that several rows share: the levels of a passive.</summary>
    public static string Get(string table, string entry, object row, params ReadOnlySpan<object?> values) =>
        Texts.Written(table, entry) is { } text ? Texts.Fill(Texts.Quote(text, NumbersOf(row)), values) : Texts.Get(table, entry, values);

    /// <summary>The numbers that an entry can name: those of the first row whose rule it tells, or of all levels of a class.</summary>
    public static Func<string, object?> NumbersOf(string table, string entry) => NumbersOf(RowsOf(table, entry).FirstOrDefault());

    public static Func<string, object?> NumbersOf(object? row) =>
        row is PassiveClassRecord?[] levels ? name => LevelNumbers.Find(levels, name) : name => RuleNumber.Find(row, name)?.Value;

    /// <summary>
    /// The rows whose rule an entry tells: several for an effect with levels, and a single array for the levels of a class. None for other texts.
    /// </summary>
    public static IEnumerable<object> RowsOf(string table, string entry) => table switch
    {
        GameConfig.CARD_LOCALIZE_TABLE when NumbersIn(entry, CardRules) is [var card, var variant] =>
            One(ConfigController.ConfigCardData.GetRecordByKeySearch(new Int2(card, variant))),
        GameConfig.ADVENTURE_LOCALIZE_TABLE when entry.StartsWith(Relic, StringComparison.Ordinal) && entry.EndsWith(End, StringComparison.Ordinal) =>
            One(ConfigController.ConfigWorldItem.GetItems(entry[Relic.Length..^End.Length])),
        GameConfig.ADVENTURE_LOCALIZE_TABLE when NumbersIn(entry.Replace(End, ""), Gem) is [var gem] =>
            One(ConfigController.ConfigCardModifierGem.GetRecordByKeySearch(gem)),
        GameConfig.ADVENTURE_LOCALIZE_TABLE => ConfigController.ConfigAdditionalSkill.Records.Where(skill => skill.localizeKeyDes == entry)
            .Concat<object>(ConfigController.ConfigMapCurse.Records.Where(curse => curse.localizeKeyDes == entry)),
        GameConfig.KEYWORD_LOCALIZE_TABLE when entry.EndsWith(Explanation, StringComparison.Ordinal) => Effects(entry[..^Explanation.Length]),
        GameConfig.KEYWORD_LOCALIZE_TABLE => ConfigController.ConfigCardModifierGem.Records.Where(gem => gem.appendDes == entry),
        GameConfig.CHARACTER_LOCALIZE_TABLE when NumbersIn(entry, Hero) is [var passive] =>
            One(ConfigController.ConfigCharacterPassive.GetRecordByKeySearch(passive)),
        GameConfig.CHARACTER_LOCALIZE_TABLE when NumbersIn(entry, MainClass) is [var root] => [LevelsOf(root, static level => level.idMainPassive)],
        GameConfig.CHARACTER_LOCALIZE_TABLE when NumbersIn(entry, SubClass) is [var root] => [LevelsOf(root, static level => level.idSubPassive)],
        _ => [],
    };

    static IEnumerable<object> One(object? row) => row is null ? [] : [row];

    static IEnumerable<object> Effects(string keyword) => ConfigController.ConfigBuffData.Records.Where(buff => buff.keyLocalize == keyword)
        .Concat<object>(ConfigController.ConfigPassiveData.Records.Where(passive => passive.keyLocalize == keyword));

    static PassiveClassRecord?[] LevelsOf(int root, Func<ConfigInitCardDeckRecord, int> passive) =>
    [
        .. ConfigController.ConfigInitCardDeck.Records.Where(level => level.RootId == root).OrderBy(static level => level.Level)
            .Select(level => ConfigController.ConfigPassiveClass.GetRecordByKeySearch(passive(level))),
    ];

    /// <summary>The numbers behind the beginning of an entry; none if it begins otherwise or goes on with words.</summary>
    static int[] NumbersIn(string entry, string beginning)
    {
        if (!entry.StartsWith(beginning, StringComparison.Ordinal)) return [];
        string[] parts = entry[beginning.Length..].Split('_');
        int[] numbers = [.. parts.Select(static part => int.TryParse(part, out int number) ? number : -1)];
        return numbers.Contains(-1) ? [] : numbers;
    }
}
