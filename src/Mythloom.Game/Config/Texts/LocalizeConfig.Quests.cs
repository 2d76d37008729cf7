/*
 * Names the texts of quests and puts them into one numbered list, so that a quest can hold a small
 * number instead of a string. Number n leads to TASK_LOCALIZE_KEY[n], and the string found there
 * is the key of the text. The list has 168 entries, numbered 0 to 167, in the same order in which
 * the constants are declared, so a position can be counted in either place. An index outside that
 * range throws IndexOutOfRangeException. A new text needs both a constant and an entry at the end
 * of the list, which leaves the earlier numbers as they are.
 */
namespace Mythloom.Game.Config;

/// <summary>The texts of quests in the table "Quest".</summary>
public static partial class LocalizeConfig
{
    /// <summary>
    /// Position 0, which is also the default of an integer: a quest number that was never filled in
    /// leads to this text instead of failing.
    /// </summary>
    public const string PASS_FIRST_CAMPAIGN = "pass_first_campaign";
    /// <summary>
    /// Declaring a constant does not give it a position. The compiler does not compare the
    /// constants with TASK_LOCALIZE_KEY, so one that is left out of the list still builds, but no
    /// number leads to it.
    /// </summary>
    public const string PASS_CAMPAIGN_ALL = "pass_campaign_all";
    public const string PASS_CAMPAIGN_FULL_PROGRESS = "pass_campaign_full_progress";
    public const string PASS_ENDLESS_AMOUNT = "pass_endless_amount";
    public const string DEFEAT_ENEMY_AMOUNT = "defeat_enemy_amount";
    /// <summary>
    /// Only the value is data; the name exists for the code alone. Renaming the constant together
    /// with its uses changes nothing at run time, while changing a letter of the value asks for a
    /// different entry in the table.
    /// </summary>
    public const string SUMMOND_CIRCLE = "summond_circle";
    public const string SUMMOND_SHARD = "summond_shard";
    public const string COLLECT_GOD = "collect_god";
    public const string HAVE_GOD_ENHANCE_LEVEL = "have_god_enhance_level";
    public const string GOD_ALL_UNLOCKED_AMOUNT = "god_all_unlocked_amount";
    public const string SPEND_GOLD_AMOUNT = "spend_gold_amount";
    public const string GAIN_GOLD_AMOUNT = "gain_gold_amount";
    /// <summary>
    /// Position 12. DEFEAT_ENEMY_WITH_CLASS, at position 78, is a separate text in spite of the
    /// similar name, so neither can stand in for the other.
    /// </summary>
    public const string DEFEAT_ENEMY_WITH_AS_MAIN_CLASS = "defeat_enemy_with_as_main_class";
    public const string ATTACH_GEM = "attach_gem";
    public const string MEET_GAMBLER = "meet_gambler";
    public const string COLLECT_DIAMOND = "collect_diamond";
    public const string DAILY_LOGIN = "daily_login";
    public const string PASS_ENDLESS_STAGE = "pass_endless_stage";
    /// <summary>
    /// Position 18. SPENT_COIN at 28 and SPENT_CURRENCY at 65 are further entries of their own;
    /// check the number as well as the name when looking for the text of a quest about spending.
    /// </summary>
    public const string SPEND_COIN_IN_MERCHANT = "spend_coin_in_merchant";
    public const string FINISH_ENDLESS_DIFFICULTY = "finish_endless_difficulty";
    public const string SUMMON_LIMITED_BANNER = "summon_limited_banner";
    public const string CLAIM_FREE_FEATHER_SUPPLY = "claim_free_feather_supply";
    public const string COMPLETE_DAILY_QUEST = "complete_daily_quest";
    public const string ENCOUNTER_EVENT_GROUP = "encounter_event_group";
    public const string LEARN_SKILL = "learn_skill";
    public const string REMOVE_CARD = "remove_card";
    public const string USE_CONSUMABLE_ITEM = "use_consumable_item";
    public const string LEARN_PASSIVE = "learn_passive";
    public const string SPENT_COIN = "spent_coin";
    public const string CLAIM_FREE_SUMMON = "claim_free_summon";
    public const string COMPLETE_CAMPAIGN = "complete_campaign";
    /// <summary>
    /// The "x" is a plain letter of the key and not a placeholder. Nothing is filled in here, so
    /// the key is looked up exactly as written, whatever number the quest asks for.
    /// </summary>
    public const string UNLOCK_AT_LEAST_X_CLASS = "unlock_at_least_x_class";
    public const string COMPLETE_ANY_CHALLENGE = "complete_any_challenge";
    public const string COMPLETE_DAILY_EVENT_QUEST = "complete_daily_event_quest";
    public const string UPGRADE_CLASS_LEVEL = "upgrade_class_level";
    public const string COMPLETE_SPECIFIC_CHALLENGE_LEVEL = "complete_specific_challenge_level";
    /// <summary>
    /// This key and the next one, at positions 36 and 37, say "fully_charge", while the two keys
    /// for one run, at 45 and 46, say "full_charge". The keys therefore cannot be built from one
    /// another by adding a suffix.
    /// </summary>
    public const string PLAY_FULLY_CHARGE = "play_fully_charge";
    public const string PLAY_FULLY_CHARGE_A_SPECIFIC_CARD = "play_fully_charge_a_specific_card";
    public const string GET_BUFF = "get_buff";
    public const string GET_PASSIVE = "get_passive";
    /// <summary>
    /// Position 40, with "as_main_class" in the key. The shorter USING_CLASS_TO_BEAT_CHAOS_MODE is
    /// at position 66 and leads to another text.
    /// </summary>
    public const string USING_CLASS_AS_MAIN_CLASS_TO_BEAT_CHAOS_MODE = "using_class_as_main_class_to_beat_chaos_mode";
    public const string COMPLETE_AUTO_MODE = "complete_auto_mode";
    public const string UNLOCK_ATLEASE_CLASS_WITH_CHARACTER = "unlock_atlease_class_with_character";
    /// <summary>
    /// Position 43. CLEAR_CHAOS_ISLAND_WITH, without "level", is a separate key at position 53.
    /// </summary>
    public const string CLEAR_CHAOS_ISLAND_LEVEL_WITH = "clear_chaos_island_level_with";
    public const string GET_PASSIVE_IN_RUN = "get_passive_in_run";
    /// <summary>
    /// The digit belongs to the key, as in the other names that end in IN_1_RUN. Some keys write
    /// "in_one_run" instead, so copy the form from the constant and do not derive it.
    /// </summary>
    public const string PLAY_FULL_CHARGE_CARD_IN_1_RUN = "play_full_charge_card_in_1_run";
    public const string PLAY_FULL_CHARGE_A_SPECIFIC_CARD_IN_1_RUN = "play_full_charge_a_specific_card_in_1_run";
    public const string UNLOCK_CLASS = "unlock_class";
    public const string BUY_ARCANUM_ITEM = "buy_arcanum_item";
    public const string COMPLETE_RUNE_QUEST = "complete_rune_quest";
    public const string UNLOCK_CHARACTER = "unlock_character";
    public const string CHARACTER_LEVEL = "character_level";
    public const string ADD_LIGHTNING_CHARGE = "add_lightning_charge";
    public const string CLEAR_CHAOS_ISLAND_WITH = "clear_chaos_island_with";
    public const string REMOVE_CURSED_CARD = "remove_cursed_card";
    public const string BURN_CARD = "burn_card";
    public const string WIN_GAMBLER = "win_gambler";
    public const string USE_CONSUMABLE_BY_RARITY = "use_consumable_by_rarity";
    public const string USE_MERCHANT_SERVICE = "use_merchant_service";
    public const string DEFEAT_ENEMY_BY_SKILL = "defeat_enemy_by_skill";
    public const string DEFEAT_ENEMY_BY_EFFECT = "defeat_enemy_by_effect";
    /// <summary>
    /// The 3 is fixed in the key and is not read from a quest. A quest that wants another number of
    /// class types cannot reach a text of its own by changing its target; that takes another key
    /// and another position.
    /// </summary>
    public const string WIN_CHAOS_ISLAND_WITH_3_CLASS_TYPE = "win_chaos_island_with_3_class_type";
    public const string WIN_CHAOS_ISLAND_WITH_CARD_AMOUNT = "win_chaos_island_with_card_amount";
    public const string DEFEAT_ENEMY_IN_SPECIAL_EVENT = "defeat_enemy_in_special_event";
    public const string GIVE_QUETZA_THE_SOUL = "give_quetza_the_soul";
    public const string SPENT_CURRENCY = "spent_currency";
    public const string USING_CLASS_TO_BEAT_CHAOS_MODE = "using_class_to_beat_chaos_mode";
    public const string PLAY_CHARGE_CARD = "play_charge_card";
    public const string PLAY_CHARGE_CARD_IN_1_RUN = "play_charge_card_in_1_run";
    /// <summary>
    /// Position 69. BEAT_AMOUNT_ENEMY_IN_RUN follows at 74 with the same beginning, so a search for
    /// the common part finds both.
    /// </summary>
    public const string BEAT_AMOUNT_ENEMY_WITH = "beat_amount_enemy_with";
    public const string VICTORY_WITH = "victory_with";
    public const string VICTORY_WITHOUT_CAMFIRE = "victory_without_camfire";
    public const string VICTORY_WITHOUT_MERCHANT = "victory_without_merchant";
    public const string VICOTRY_WITHOUT_CARD = "vicotry_without_card";
    public const string BEAT_AMOUNT_ENEMY_IN_RUN = "beat_amount_enemy_in_run";
    public const string ENCOUNTER_TRAP = "encounter_trap";
    /// <summary>
    /// Position 76, apart from MEET_GAMBLER at position 14. Pointing a quest from one to the other
    /// changes only which text it shows, since nothing here counts or checks progress.
    /// </summary>
    public const string MEET_GAMBLER_AT_LEAST = "meet_gambler_at_least";
    public const string MEET_MERCHANT_AT_LEAST = "meet_merchant_at_least";
    public const string DEFEAT_ENEMY_WITH_CLASS = "defeat_enemy_with_class";
    public const string PASS_CAMPAIGN_WITH = "pass_campaign_with";
    public const string PASS_ENDLESS_WITH = "pass_endless_with";
    public const string GAIN_POSITIVE_EFFECT = "gain_positive_effect";
    public const string ACTIVE_FREE_ENERGY = "active_free_energy";
    public const string INFLICT_NEGATIVE_EFFECT_ON_ENEMY = "inflict_negative_effect_on_enemy";
    /// <summary>
    /// Position 84, the counterpart for one run of REMOVE_CURSED_CARD at position 54. The two are
    /// far apart in the list because the numbers follow the order of declaration and not the
    /// subject.
    /// </summary>
    public const string REMOVE_CURSED_CARD_IN_1_RUN = "remove_cursed_card_in_1_run";
    public const string USE_SKILL = "use_skill";
    public const string PLAY_UNIQUE_CARD = "play_unique_card";
    public const string CREATE_UNIQUE_RELICS = "create_unique_relics";
    /// <summary>
    /// Position 88. This value is also the beginning of "inflict_negative_effect_on_enemy" at
    /// position 83, so replacing it by a plain text search would damage the longer key too.
    /// </summary>
    public const string INFLICT_NEGATIVE_EFFECT = "inflict_negative_effect";
    public const string COLLECT_RELICS_IN_ONE_RUN = "collect_relics_in_one_run";
    public const string DEFEAT_ENEMY_IN_THEIR_TURN = "defeat_enemy_in_their_turn";
    public const string ACTIVATE_HYDRO_CHARGE_CARD = "activate_hydro_charge_card";
    public const string ACTIVATE_HYDRO_CHARGE_SECOND_STAGE_CARD_IN_1_RUN = "activate_hydro_charge_second_stage_card_in_1_run";
    public const string ACTIVATE_HYDRO_CHARGE_AND_FULLY_CHARGE_CARD = "activate_hydro_charge_and_fully_charge_card";
    public const string GACHA = "gacha";
    public const string REACH_COMBO_MILESTONE = "reach_combo_milestone";
    public const string REACH_COMBO_IN_ONE_RUN = "reach_combo_in_one_run";
    public const string PLAY_PURE_CARD = "play_pure_card";
    public const string REACH_MAX_EARTH_ESSENCE = "reach_max_earth_essence";
    public const string GAIN_EARTH_ESSENCE_IN_1_TURN = "gain_earth_essence_in_1_turn";
    /// <summary>
    /// Position 100, because exactly one hundred entries, 0 to 99, stand before it. That makes it a
    /// handy mark when counting: SUMMON_SPECIAL_BANNER is 101 and DEFEAT_ENEMY is 102.
    /// </summary>
    public const string SELF_INFLICT_BURN_IN_1_TURN = "self_inflict_burn_in_1_turn";
    /// <summary>
    /// From here on some values differ from their names: this one has an extra "in". Lowering the
    /// case of a constant's name is therefore no way to get its key; go through the constant or the
    /// list.
    /// </summary>
    public const string SUMMON_SPECIAL_BANNER = "summon_in_special_banner";
    /// <summary>
    /// The value has nothing in common with the name, so a search of the table for "defeat_enemy"
    /// does not lead to this entry. It is at position 102 and is distinct from DEFEAT_ENEMY_AMOUNT
    /// at position 4.
    /// </summary>
    public const string DEFEAT_ENEMY = "wq_hunting_character";
    public const string RESPECT_FROM_GRAFGI_AND_EITRI = "respect_from_grafgi_and_eitri";
    public const string SUCCESSFULLY_EXPLORING_THOTH_TEMPLE = "successfully_exploring_thoth_temple";
    public const string RIGHT_ANSWER_SPHINXS_QUESTION = "right_answer_sphinxs_question";
    public const string BUY_ARCANUM_CARD = "buy_arcanum_card";
    public const string REFUSE_AND_DEFEAT_TEZCATLIPOCA = "refuse_and_defeat_tezcatlipoca";
    public const string PASS_THE_MIRRORS_TEST = "pass_the_mirrors_test";
    public const string FIND_WHO_STANDS_RITUALS = "find_who_stands_rituals";
    public const string DISCOVER_SECRET_ADVENTURE = "discover_secret_adventure";
    /// <summary>
    /// The value is shorter than the name: it leaves out "on_yourself" and writes the turn as "1"
    /// instead of "one".
    /// </summary>
    public const string SELF_INFLICT_PASSIVE_ON_YOURSELF_IN_ONE_TURN = "self_inflict_passive_in_1_turn";
    /// <summary>
    /// The value has to agree with the entry in the table letter by letter, so take it from here
    /// and do not type it again from the name.
    /// </summary>
    public const string INFLICT_EFFECT_ON_ENEMY_IN_ONE_TURN = "inflict_effect_on_enemey_in_1_turn";
    /// <summary>
    /// The name says RANKED and the value "rank"; the lookup goes by the value.
    /// </summary>
    public const string REACH_RANKED_IN_MIRAGE = "reach_rank_in_mirage";
    public const string SUMMON_BEGINNER_BANNER = "summon_beginner_banner";
    /// <summary>
    /// Position 115. UPGRADE_CLASS_LEVEL, without "any", is a different text at position 34.
    /// </summary>
    public const string UPGRADE_ANY_CLASS_LEVEL = "upgrade_any_class_level";
    public const string COMPLETE_ATLEAST_SOME_CHALLENGE_LEVEL = "complete_atleast_some_challenge_level";
    /// <summary>
    /// The key speaks of an expedition where the name speaks of auto mode. COMPLETE_AUTO_MODE, at
    /// position 41, does keep "auto_mode" in its key, so the two do not share a stem.
    /// </summary>
    public const string START_AUTO_MODE = "start_expedition";
    /// <summary>
    /// The article in the name is missing from the value, here and in CLEAR_A_DUNGEON and
    /// CLEAR_A_DUNGEON_TIER. OPEN_DUNGEON_AMOUNT, at position 126, is a separate key that begins
    /// with the whole of this one.
    /// </summary>
    public const string OPEN_A_DUNGEON = "open_dungeon";
    public const string CLEAR_A_DUNGEON = "clear_dungeon";
    public const string CLEAR_FIRST_DUNGEON_IN_DAY = "clear_first_dungeon_in_day";
    public const string PASS_STAGE_IN_DUNGEON = "pass_stage_in_dungeon";
    public const string DEFEAT_NORMAL_ENEMY = "defeat_normal_enemy";
    /// <summary>
    /// Position 123. The form with "_amount" stands at 128 and is a text of its own, just as
    /// opening and clearing a dungeon have forms with and without an amount.
    /// </summary>
    public const string DEFEAT_ELITE_ENEMY = "defeat_elite_enemy";
    public const string OPEN_FIRST_DUNGEON = "open_first_dungeon";
    public const string CLEAR_A_DUNGEON_TIER = "clear_dungeon_tier";
    public const string OPEN_DUNGEON_AMOUNT = "open_dungeon_amount";
    public const string CLEAR_DUNGEON_AMOUNT = "clear_dungeon_amount";
    public const string DEFEAT_ELITE_ENEMY_AMOUNT = "defeat_elite_enemy_amount";
    /// <summary>
    /// The value has the plural "packs" while the name has the singular.
    /// </summary>
    public const string OPEN_CARD_PACK_AMOUNT = "open_card_packs_amount";
    /// <summary>
    /// The value contains "additional", which the name leaves out.
    /// </summary>
    public const string EQUIP_PASSIVE_DUNGEON_MODE = "equip_additional_passive_dungeon_mode";
    public const string DISASSEMBLE_CARD_AMOUNT = "disassemble_card_amount";
    public const string BRING_YOUR_DECK_IN_DUNGEON = "bring_your_deck_in_dungeon";
    public const string CLEAR_MAP_DUNGEON_AMOUNT = "clear_map_dungeon_amount";
    public const string CLONE_CARD_USING_MIRROR_OF_ECHOES = "clone_card_using_mirror_of_echoes";
    public const string PLAY_HEATH_COST_CARD = "play_heath_cost_card";
    public const string ATTACH_GEM_USING_ABANDONED_FORGED = "attach_gem_using_abandoned_forged";
    public const string SURVIVE_DEATH_DOOR = "survive_death_door";
    /// <summary>
    /// Positions 138 to 142 belong to keys that mention the celestial floor or quarry. The four
    /// keys that begin with "quarry_" come much later, at 163 to 166, so the subject does not form
    /// one range of numbers.
    /// </summary>
    public const string USE_ANY_TOOL_CELESTIAL_QUARRY = "use_any_tool_celestial_quarry";
    public const string REACH_FLOOR_CELESTIAL_QUARRY = "reach_floor_celestial_quarry";
    public const string BREAK_STONE_CELESTIAL_QUARRY = "break_stone_celestial_quarry";
    public const string OPEN_CHEST_CELESTIAL_QUARRY = "open_chest_celestial_quarry";
    public const string CLEAR_CELESTIAL_FLOOR_WITHOUT_USING_PICKAXE = "clear_celestial_floor_without_using_pickaxe";
    public const string DISCOVER_GOLDEN_CHEST_BY_ASTRAL_COMPASS = "discover_golden_chest_by_astral_compass";
    public const string DISCOVER_GOLDEN_CHEST_BY_BELL_FORTUNE = "discover_golden_chest_by_bell_fortune";
    public const string ROLL_DICE_IN_COMBAT_AMOUNT = "roll_dice_in_combat_amount";
    /// <summary>
    /// Position 146, the last one before the groups that share a prefix.
    /// </summary>
    public const string REACH_STAGE = "reach_stage";
    /// <summary>
    /// The eight keys with the prefix "ra_" fill positions 147 to 154 without a gap. Putting
    /// another one among them would move the entries behind it, so a ninth would have to go to the
    /// end of the list, away from its group.
    /// </summary>
    public const string RA_BOAT_WAY = "ra_boat_way";
    public const string RA_NIGHT_HOURS = "ra_night_hours";
    public const string RA_OARS = "ra_oars";
    public const string RA_GREAT_SNAKES = "ra_great_snakes";
    public const string RA_RIVER_BANK = "ra_river_bank";
    public const string RA_ROWERS = "ra_rowers";
    public const string RA_SUN_DISC = "ra_sun_disc";
    public const string RA_BREAD = "ra_bread";
    /// <summary>
    /// Eight keys again, at positions 155 to 162: this one is 147 + 8 = 155, and NUWA_BLACK_DRAGON
    /// is 162.
    /// </summary>
    public const string NUWA_FLOOD = "nuwa_flood";
    public const string NUWA_SKY_STONE = "nuwa_sky_stone";
    public const string NUWA_FRAYED_EDGE = "nuwa_frayed_edge";
    public const string NUWA_PATCH_THREAD = "nuwa_patch_thread";
    public const string NUWA_HOLD_SKY = "nuwa_hold_sky";
    public const string NUWA_FURNACE = "nuwa_furnace";
    public const string NUWA_CLAY = "nuwa_clay";
    public const string NUWA_BLACK_DRAGON = "nuwa_black_dragon";
    /// <summary>
    /// Positions 163 to 166.
    /// </summary>
    public const string QUARRY_WARM_UP = "quarry_warm_up";
    public const string QUARRY_BOOTS = "quarry_boots";
    public const string QUARRY_TUNNEL = "quarry_tunnel";
    public const string QUARRY_LIGHT_STEPS = "quarry_light_steps";
    /// <summary>
    /// Position 167, the last. The next constant to be added would get 168, which is the present
    /// length of the list.
    /// </summary>
    public const string WIN_BATTLES = "win_battles";

    /// <summary>Quests refer to their text by its position in this list, in tables and in saves, so the order must never change.</summary>
    public static readonly string[] TASK_LOCALIZE_KEY =
    [
        PASS_FIRST_CAMPAIGN, PASS_CAMPAIGN_ALL, PASS_CAMPAIGN_FULL_PROGRESS, PASS_ENDLESS_AMOUNT, DEFEAT_ENEMY_AMOUNT, SUMMOND_CIRCLE, SUMMOND_SHARD,
        COLLECT_GOD, HAVE_GOD_ENHANCE_LEVEL, GOD_ALL_UNLOCKED_AMOUNT, SPEND_GOLD_AMOUNT, GAIN_GOLD_AMOUNT, DEFEAT_ENEMY_WITH_AS_MAIN_CLASS, ATTACH_GEM,
        MEET_GAMBLER, COLLECT_DIAMOND, DAILY_LOGIN, PASS_ENDLESS_STAGE, SPEND_COIN_IN_MERCHANT, FINISH_ENDLESS_DIFFICULTY, SUMMON_LIMITED_BANNER,
        CLAIM_FREE_FEATHER_SUPPLY, COMPLETE_DAILY_QUEST, ENCOUNTER_EVENT_GROUP, LEARN_SKILL, REMOVE_CARD, USE_CONSUMABLE_ITEM, LEARN_PASSIVE, SPENT_COIN,
        CLAIM_FREE_SUMMON, COMPLETE_CAMPAIGN, UNLOCK_AT_LEAST_X_CLASS, COMPLETE_ANY_CHALLENGE, COMPLETE_DAILY_EVENT_QUEST, UPGRADE_CLASS_LEVEL,
        COMPLETE_SPECIFIC_CHALLENGE_LEVEL, PLAY_FULLY_CHARGE, PLAY_FULLY_CHARGE_A_SPECIFIC_CARD, GET_BUFF, GET_PASSIVE,
        USING_CLASS_AS_MAIN_CLASS_TO_BEAT_CHAOS_MODE, COMPLETE_AUTO_MODE, UNLOCK_ATLEASE_CLASS_WITH_CHARACTER, CLEAR_CHAOS_ISLAND_LEVEL_WITH,
        GET_PASSIVE_IN_RUN, PLAY_FULL_CHARGE_CARD_IN_1_RUN, PLAY_FULL_CHARGE_A_SPECIFIC_CARD_IN_1_RUN, UNLOCK_CLASS, BUY_ARCANUM_ITEM, COMPLETE_RUNE_QUEST,
        UNLOCK_CHARACTER, CHARACTER_LEVEL, ADD_LIGHTNING_CHARGE, CLEAR_CHAOS_ISLAND_WITH, REMOVE_CURSED_CARD, BURN_CARD, WIN_GAMBLER,
        USE_CONSUMABLE_BY_RARITY, USE_MERCHANT_SERVICE, DEFEAT_ENEMY_BY_SKILL, DEFEAT_ENEMY_BY_EFFECT, WIN_CHAOS_ISLAND_WITH_3_CLASS_TYPE,
        WIN_CHAOS_ISLAND_WITH_CARD_AMOUNT, DEFEAT_ENEMY_IN_SPECIAL_EVENT, GIVE_QUETZA_THE_SOUL, SPENT_CURRENCY, USING_CLASS_TO_BEAT_CHAOS_MODE,
        PLAY_CHARGE_CARD, PLAY_CHARGE_CARD_IN_1_RUN, BEAT_AMOUNT_ENEMY_WITH, VICTORY_WITH, VICTORY_WITHOUT_CAMFIRE, VICTORY_WITHOUT_MERCHANT,
        VICOTRY_WITHOUT_CARD, BEAT_AMOUNT_ENEMY_IN_RUN, ENCOUNTER_TRAP, MEET_GAMBLER_AT_LEAST, MEET_MERCHANT_AT_LEAST, DEFEAT_ENEMY_WITH_CLASS,
        PASS_CAMPAIGN_WITH, PASS_ENDLESS_WITH, GAIN_POSITIVE_EFFECT, ACTIVE_FREE_ENERGY, INFLICT_NEGATIVE_EFFECT_ON_ENEMY, REMOVE_CURSED_CARD_IN_1_RUN,
        USE_SKILL, PLAY_UNIQUE_CARD, CREATE_UNIQUE_RELICS, INFLICT_NEGATIVE_EFFECT, COLLECT_RELICS_IN_ONE_RUN, DEFEAT_ENEMY_IN_THEIR_TURN,
        ACTIVATE_HYDRO_CHARGE_CARD, ACTIVATE_HYDRO_CHARGE_SECOND_STAGE_CARD_IN_1_RUN, ACTIVATE_HYDRO_CHARGE_AND_FULLY_CHARGE_CARD, GACHA,
        REACH_COMBO_MILESTONE, REACH_COMBO_IN_ONE_RUN, PLAY_PURE_CARD, REACH_MAX_EARTH_ESSENCE, GAIN_EARTH_ESSENCE_IN_1_TURN, SELF_INFLICT_BURN_IN_1_TURN,
        SUMMON_SPECIAL_BANNER, DEFEAT_ENEMY, RESPECT_FROM_GRAFGI_AND_EITRI, SUCCESSFULLY_EXPLORING_THOTH_TEMPLE, RIGHT_ANSWER_SPHINXS_QUESTION,
        BUY_ARCANUM_CARD, REFUSE_AND_DEFEAT_TEZCATLIPOCA, PASS_THE_MIRRORS_TEST, FIND_WHO_STANDS_RITUALS, DISCOVER_SECRET_ADVENTURE,
        SELF_INFLICT_PASSIVE_ON_YOURSELF_IN_ONE_TURN, INFLICT_EFFECT_ON_ENEMY_IN_ONE_TURN, REACH_RANKED_IN_MIRAGE, SUMMON_BEGINNER_BANNER,
        UPGRADE_ANY_CLASS_LEVEL, COMPLETE_ATLEAST_SOME_CHALLENGE_LEVEL, START_AUTO_MODE, OPEN_A_DUNGEON, CLEAR_A_DUNGEON, CLEAR_FIRST_DUNGEON_IN_DAY,
        PASS_STAGE_IN_DUNGEON, DEFEAT_NORMAL_ENEMY, DEFEAT_ELITE_ENEMY, OPEN_FIRST_DUNGEON, CLEAR_A_DUNGEON_TIER, OPEN_DUNGEON_AMOUNT, CLEAR_DUNGEON_AMOUNT,
        DEFEAT_ELITE_ENEMY_AMOUNT, OPEN_CARD_PACK_AMOUNT, EQUIP_PASSIVE_DUNGEON_MODE, DISASSEMBLE_CARD_AMOUNT, BRING_YOUR_DECK_IN_DUNGEON,
        CLEAR_MAP_DUNGEON_AMOUNT, CLONE_CARD_USING_MIRROR_OF_ECHOES, PLAY_HEATH_COST_CARD, ATTACH_GEM_USING_ABANDONED_FORGED, SURVIVE_DEATH_DOOR,
        USE_ANY_TOOL_CELESTIAL_QUARRY, REACH_FLOOR_CELESTIAL_QUARRY, BREAK_STONE_CELESTIAL_QUARRY, OPEN_CHEST_CELESTIAL_QUARRY,
        CLEAR_CELESTIAL_FLOOR_WITHOUT_USING_PICKAXE, DISCOVER_GOLDEN_CHEST_BY_ASTRAL_COMPASS, DISCOVER_GOLDEN_CHEST_BY_BELL_FORTUNE,
        ROLL_DICE_IN_COMBAT_AMOUNT, REACH_STAGE,
        RA_BOAT_WAY, RA_NIGHT_HOURS, RA_OARS, RA_GREAT_SNAKES, RA_RIVER_BANK, RA_ROWERS, RA_SUN_DISC, RA_BREAD, NUWA_FLOOD, NUWA_SKY_STONE, NUWA_FRAYED_EDGE,
        NUWA_PATCH_THREAD, NUWA_HOLD_SKY, NUWA_FURNACE, NUWA_CLAY, NUWA_BLACK_DRAGON, QUARRY_WARM_UP, QUARRY_BOOTS, QUARRY_TUNNEL, QUARRY_LIGHT_STEPS,
        WIN_BATTLES,
    ];
}
