using System.Globalization;
using Mythloom.Game.Config;

namespace Mythloom.Game.Quests;

public static partial class QuestUltility
{
    /// <summary>Goals are abbreviated from this number on.</summary>
    const float LongGoal = 10000;

    /// <summary>The description of a task in the player's language.</summary>
    /// <param name="param2">Its progress.</param>
    /// <param name="param3">Additional text of the caller, such as the points.</param>
    public static string GetFullDescription(string key, int taskID, float goal, string? param2 = null, string? param3 = null) =>
        ConfigController.ConfigTask.GetRecordByKeySearch(taskID) is { } row
            ? GetFullDescription(key, row, goal, param2, param3)
            : GetFullDescription(TaskType.WinGame, key, [], goal, param2, param3);

    public static string GetFullDescription(string key, ConfigTaskRecord taskRecord, float goal, string? param2 = null, string? param3 = null) =>
        GetFullDescription(taskRecord.taskType, key, taskRecord.listParams, goal, param2, param3);

    public static string GetFullDescription(TaskType taskType, string key, IList<int> taskParam, float goal, string? param2 = null, string? param3 = null)
    {
        int first = taskParam.Count > 0 ? taskParam[0] : 0, second = taskParam.Count > 1 ? taskParam[1] : 0;
        string all = Number(goal), amount = goal >= LongGoal ? BigNumberVisualizer.Convert(goal) : all;
        var (what, which) = key switch
        {
            "play_charge_card" or "activate_hydro_charge_card" or "activate_hydro_charge_and_fully_charge_card" or "win_chaos_island_with_card_amount"
                or "reach_combo_milestone" => (amount, Number(first)),
            "complete_atleast_some_challenge_level" => (amount, Number(second)),
            "play_fully_charge" => (amount, "10"),
            "play_charge_card_in_1_run" => (amount, Number(taskParam.Count > 0 ? first : 10)),
            "complete_any_challenge" => (amount, all),
            "defeat_enemy_with_class" or "using_class_to_beat_chaos_mode" or "unlock_class" or "using_class_as_main_class_to_beat_chaos_mode"
                or "defeat_enemy_with_as_main_class" or "upgrade_class_level" => (amount, Texts.Character(LocalizeUtility.GetClassNameEntryTableById(first))),
            "unlock_character" or "defeat_enemy_in_special_event" or "unlock_atlease_class_with_character" or "pass_endless_with"
                or "beat_amount_enemy_with" or "summon_in_special_banner" or "clear_chaos_island_with" => (amount, Hero(first)),
            "victory_with" or "wq_hunting_character" => (Hero(first), ""),
            "character_level" => (Number(goal - 1), Hero(first)),
            "pass_campaign_with" => (Number(second), Hero(first)),
            "have_god_enhance_level" => (Number(first - 1), ""),
            "finish_endless_difficulty" => (Difficulty(first), ""),
            "clear_chaos_island_level_with" => (Difficulty(first), Hero(second)),
            "spent_currency" => (amount, Texts.General(LocalizeConfig.GetRawCurrencyLocalizeKey((CurrencyType)first))),
            "summon_limited_banner" => (amount, Texts.General($"banner_name_{first:00}")),
            "encounter_event_group" => (amount, Texts.Adventure($"event_group_name_{first}")),
            "vicotry_without_card" => (Texts.Card($"name_card_{first}_0"), ""),
            "play_fully_charge_a_specific_card" or "play_full_charge_a_specific_card_in_1_run" => (amount, Texts.Card($"name_card_{first:00}_0")),
            "use_consumable_by_rarity" => (amount, LocalizeUtility.GetCacheLocalizeString(ConfigConsumableItem.GetRarity(first).ToString().ToLowerInvariant())),
            "get_passive" or "self_inflict_passive_in_1_turn" => (amount, Passive(first)),
            "inflict_effect_on_enemey_in_1_turn" => (amount, taskType == TaskType.InflictOnEnemyBuffIn1Turn ? Buff(first) : Passive(first)),
            "clear_dungeon_tier" => (RomanNumberUtility.IntToRoman(first), ""),
            "reach_rank_in_mirage" => (((RatingType)first).ToString(), ""),
            "reach_floor_celestial_quarry" => (Number(first), ""),
            "use_any_tool_celestial_quarry" or "break_stone_celestial_quarry" or "open_chest_celestial_quarry" => (all, ""),
            "complete_daily_event_quest" => (Texts.General("event_dungeon_quest_daily_title"), all),
            "complete_specific_challenge_level" => (Number(second), Texts.CampaignMode($"challenge_name_{first:00}")),
            "complete_campaign" => (LocalizeUtility.MapName(first), Number(first)),
            _ => (amount, ""),
        };
        return Texts.Quest(EntryOf(key, goal), what, which, param2, param3);
    }

    /// <summary>Levels are shown as one less than stored, also in the progress bar.</summary>
    public static (float Progress, float Goal) ToUIProgress(TaskType taskType, float progress, float goal) =>
        taskType == TaskType.CharacterLevel ? (Math.Max(progress - 1, 0), Math.Max(goal - 1, 0)) : (progress, goal);

    /// <summary>A text can have a singular form, under its key + "_one".</summary>
    static string EntryOf(string key, float goal) =>
        key == "play_fully_charge" ? "play_charge_card"
        : goal == 1 && Texts.Find(Texts.English, GameConfig.QUEST_LOCALIZE_TABLE, key + "_one") is not null ? key + "_one"
        : key;

    static string Hero(int id) => CharacterNameLocalizer.GetCharacterNameLocalized(id);

    static string Difficulty(int id) => ConfigController.ConfigEndlessDifficultyLevel.GetRecordByKeySearch(id) is { } row
        ? Texts.Adventure($"endless_difficulty_name_{row.idDiffGroup:00}", NumberUtility.IntToRoman(row.levelDiffInGroup))
        : "";

    static string Passive(int id) =>
        ConfigController.ConfigPassiveData.GetRecordByKeySearch(id) is { } row
            ? Keyword(row.keyLocalize, row.overrideLocalizeTable)
            : $"cannot_find_passive_{id}";

    static string Buff(int id) =>
        ConfigController.ConfigBuffData.GetRecordByKeySearch(id) is { } row ? Keyword(row.keyLocalize, row.overrideLocalizeTable) : $"cannot_find_buff_{id}";

    static string Keyword(string key, string table) => Texts.Get(table == "" ? GameConfig.KEYWORD_LOCALIZE_TABLE : table, key + "_kt");

    static string Number(float number) => number.ToString(CultureInfo.InvariantCulture);
}
