namespace Mythloom.Game.Config;

/// <summary>
/// The ways to get a text: directly, through a callback, as a task or into a label. All are complete when the call returns. <see cref="Texts"/> says how a text
/// on the screen follows a change of language.
/// </summary>
public static partial class LocalizeUtility
{
    /// <summary>The limit of a puzzle that must be won in the first turn. The turns of both sides count, so a round has two.</summary>
    const int OneRound = 2;

    public static string GetLocalizeString(string table, string entryTable, params object?[] param) => Texts.Get(table, entryTable, param);

    [UnusedByGame]
    public static void GetLocalizeString(string table, string entryTable, Action<string> callback, params object?[] param) =>
        callback(Texts.Get(table, entryTable, param));

    [UnusedByGame]
    public static void GetLocalizeStringAsync(string table, string entryTable, Action<string> callback) => callback(Texts.Get(table, entryTable));

    public static Task<string> GetLocalizeStringAsync(string table, string entryTable, CancellationToken cancellationToken, params object?[] values) =>
        cancellationToken.IsCancellationRequested ? Task.FromCanceled<string>(cancellationToken) : Task.FromResult(Texts.Get(table, entryTable, values));

    [UnusedByGame]
    public static void SetLocalizeText(Label target, string table, string entryTable, params object?[] param) =>
        target.Text = Texts.Get(table, entryTable, param);

    /// <summary>A cancelled call leaves the label as it was.</summary>
    [UnusedByGame]
    public static async Task SetLocalizeTextAsync(Label target, string table, string entryTable, CancellationToken cancellationToken, params object?[] param) =>
        target.Text = await GetLocalizeStringAsync(table, entryTable, cancellationToken, param);

    /// <summary>The text of a card in one language, whichever the player has chosen; the second entry is used if the first is missing.</summary>
    [UnusedByGame]
    public static string GetCardDesLocalize(string entry, string defaultEntry, string locale) =>
        TryGetEntry(entry, locale) ?? TryGetEntry(defaultEntry, locale)
            ?? $"{GameSettingConfig.ListSupportedLanguage.GetValueOrDefault(locale, locale)}: {defaultEntry}";

    public static string? TryGetEntry(string entry, string locale) => Texts.Find(locale, GameConfig.CARD_LOCALIZE_TABLE, entry);

    /// <summary>The description of a skill, with a line about its cooldown unless that is below 0.</summary>
    /// <param name="record">The row of the skill.</param>
    /// <param name="rules">Its text, if a battle has put other numbers into it.</param>
    public static string GetSkillLocalizeDescription(ConfigAdditionalSkillRecord record, string? rules = null)
    {
        bool rests = record.cooldown >= 0;
        object[] values = rests ? GetSkillLocalizeParameters(record.localizeParameters) : [];
        string text = rules ?? RuleTexts.Get(GameConfig.ADVENTURE_LOCALIZE_TABLE, record.localizeKeyDes, record, values);
        if (!rests) return text;
        return Texts.Compose($"{text}\n{Cooldown(record.cooldown.ToString())}");
    }

    /// <summary>The values for the places {0}, {1} and so on of a description. They can name numbers, as texts do.</summary>
    public static object[] GetSkillLocalizeParameters(LocalizeParameter[]? parameters) =>
        parameters is null ? [] : [.. parameters.Select(parameter => GetSkillLocalizeParameters(parameter.Type, parameter.Param))];

    public static string GetSkillLocalizeParameters(LocalizeParameterType type, string[] param) => type switch
    {
        LocalizeParameterType.String => Texts.Quote(param[0], RuleTexts.NumbersOf(null)),
        LocalizeParameterType.Style => param[0],
        LocalizeParameterType.CardName => CardName(param),
        LocalizeParameterType.Cooldown => Cooldown(param[0]),
        LocalizeParameterType.LocalizeString => Texts.Get(param.GetSafe(0, "#name_error"), param.GetSafe(1, "#des_error")),
        _ => "",
    };

    /// <summary>The task of a puzzle and the progress with it, which is empty if the enemy must fall before the second round.</summary>
    public static (string Mission, string Progress) GetChallengeLocalize(int currentTurn, int turnCheck, bool isWin, bool isRequiredToKillEnemy)
    {
        int shown = currentTurn / 2 + currentTurn % 2, goal = Rounds(turnCheck);
        if (!isRequiredToKillEnemy) return (Texts.Quest("survival_challenge_mission_des", goal), Progress());
        return (GetDefeatMission(turnCheck), goal == 2 ? "" : Progress());

        string Progress() => $"<{ColorUIUtilty.COLOR_STRING_FOR_SUCCESS_FAILURE[isWin]}>{shown}/{goal}</color>";
    }

    /// <summary>The first round after the limit, which missions mention.</summary>
    public static int Rounds(int turnCheck) => turnCheck / OneRound + 1;

    public static string GetDefeatMission(int turnCheck) =>
        turnCheck == OneRound ? Texts.Quest("defeat_challenge_now_des") : Texts.Quest("defeat_challenge_mission_des", Rounds(turnCheck));

    [UnusedByGame]
    public static Task<string> GetDungeonGateNameLocalizedAsync(int index, CancellationToken cancellationToken) =>
        GetLocalizeStringAsync(GameConfig.GENERAL_LOCALIZE_TABLE, "dungeon_gate", cancellationToken, NumberUtility.IntToRoman(index));

    [UnusedByGame]
    public static Task<string> GetDungeonTierLocalizedAsync(int tier, CancellationToken cancellationToken) =>
        GetLocalizeStringAsync(GameConfig.GENERAL_LOCALIZE_TABLE, "dungeon_tier", cancellationToken, NumberUtility.IntToRoman(tier));

    [UnusedByGame]
    public static Task<string> GetDungeonEnemyEnhancementLocalizedAsync(int enemyEnhancement, CancellationToken cancellationToken) =>
        GetLocalizeStringAsync(GameConfig.GENERAL_LOCALIZE_TABLE, "dungeon_enemy_enhancement_level", cancellationToken, enemyEnhancement);

    static string CardName(string[] param)
    {
        bool isNumber = int.TryParse(param[0], out int x);
        if (param.Length == 1 && !isNumber) return param[0];
        int y = param.Length > 1 && int.TryParse(param[1], out int variant) ? variant : 0;
        return Texts.Card($"name_{StringUtility.ToCardKey(new(x, y))}");
    }

    static string Cooldown(string turns) => turns switch
    {
        "-1" => "",
        "0" => GetCacheLocalizeString("no_cooldown"),
        _ => GetFormatedCacheLocalizeString("cooldown", turns),
    };
}
