using System.Globalization;
using Mythloom.Game.App;
using Mythloom.Game.Config;

namespace Mythloom.Game.Quests;

/// <summary>Defines the counters for reports of one type, and which reports count for a task.</summary>
/// <param name="Key">The key of the counter for a report with these parameters.</param>
/// <param name="Condition">The condition of a task with these parameters.</param>
sealed record TaskKind(Func<int[], string> Key, Func<int[], ITaskCondition> Condition)
{
    /// <summary>For types without a counter.</summary>
    static readonly TaskKind Uncounted = Plain("");

    static readonly Dictionary<TaskType, TaskKind> All = new()
    {
        [TaskType.WinGame] = Plain("wg_"),
        [TaskType.ExecuteCard] = new(
            data => $"ec_{At(data, 0)}_{At(data, 1)}",
            data => new DoubleParamCondition($"ec_{At(data, 0)}_{At(data, 1)}", At(data, 0), At(data, 1))),
        [TaskType.ExecuteEvent] = One("ee_", isExpected: true, isAlone: true),
        [TaskType.PlayWithCharacter] = One("pwc_", isExpected: true, isAlone: true),
        [TaskType.WinBattles] = Plain("wb_"),
        [TaskType.WinCampaignWithCharacter] = Pair("wcc_", data => data.Length == 2 ? $"wcc_{data[0]}_{data[1]}" : "wcc__0 _0"),
        [TaskType.WinBattleWithCharacter] = One("wbc_"),
        [TaskType.BeatStageWithCharacter] = One("bsc_", isExpected: true, isAlone: true),
        [TaskType.CampainMapProgress] = One("cmp_", isExpected: true),
        [TaskType.CompleteAllCampainMap] = Plain("cacm_"),
        [TaskType.WinEndlessLoop] = Plain("wel_"),
        [TaskType.WinEndlessLoopWithCharacter] = One("welwc_", isExpected: true),
        [TaskType.DefectEnemyID] = One("de_"),
        [TaskType.SummonCicleTime] = Plain("sct_"),
        [TaskType.SummonShardTime] = Plain("sst_"),
        [TaskType.CharacterLevel] = One("character_level_", isExpected: true),
        [TaskType.CharacterLevelAmount] = AtLeast("ccla_"),
        [TaskType.CharacterUnlockAllClass] = Plain("cual_"),
        [TaskType.CharacterUnlockSameClass] = new(_ => "cusl_", _ => new CharacterUnlockSameClassCondition("cusl_")),
        [TaskType.SpendCoinWith] = One("sgw_", isExpected: true),
        [TaskType.GainGoldWith] = One("ggw_", isExpected: true),
        [TaskType.WinWithCharacter] = One("wwc_", isExpected: true),
        [TaskType.CampainMapUnlockedAmount] = Plain("cmu_"),
        [TaskType.CollectCharacterAmount] = Plain("cca_"),
        [TaskType.SpendCoin] = Plain("sg_"),
        [TaskType.GainGold] = Plain("gg_"),
        [TaskType.DefectEnemyWithAsMainClass] = One("dewc_", isExpected: true),
        [TaskType.AttachGem] = Plain("ag_"),
        [TaskType.MeetSomeThing] = One("mst_", isExpected: true),
        [TaskType.GainDiamondWith] = One("gdw_", isExpected: true),
        [TaskType.UsingPortalAtLevel] = One("upal_", isExpected: true),
        [TaskType.KillEnemyByACardWithHPPercent] = One("kebacwhpp_", isExpected: true),
        [TaskType.DameToEnemyInOneHit] = One("dteioh_", isExpected: true),
        [TaskType.AddNegativeEffectInOneTurn] = Plain("aneiotc_"),
        [TaskType.PassLoopWithoutExecuteEvent] = One("plweec_", isExpected: true),
        [TaskType.RegisterKeyEvent] = One("rkec_", isExpected: true),
        [TaskType.PassEndlessDifficulty] = One("ped_", isExpected: true),
        [TaskType.SummonBanner] = One("sb_", isExpected: true) with { Condition = data => new SummonBannerCondition($"sb_{data[0]}", data[0]) },
        [TaskType.ClaimCurrency] = One("claim_currency_"),
        [TaskType.CompleteDailyQuest] = Plain("cdq_"),
        [TaskType.EncounterEventGroup] = One("eeg_"),
        [TaskType.SpentCurrency] = One("spent_currency_"),
        [TaskType.ClearChaosIslandLevel] = Plain("ccil_"),
        [TaskType.LearnSkill] = Plain("ls_"),
        [TaskType.RemoveCardInRun] = Plain("rcir_"),
        [TaskType.UseConsumableItemInRun] = Plain("uciir_"),
        [TaskType.LearnGodPassive] = Plain("lgp_"),
        [TaskType.ClaimFeatherSupply] = Plain("cfs_"),
        [TaskType.ClaimFreeSummon] = Plain("claim_free_summon_"),
        [TaskType.CompleteCampaign] = One("complete_campaign_"),
        [TaskType.MaxAmountClassUnlock] = Plain("max_unlock_class_"),
        [TaskType.MaxChallengeLevelClear] = Plain("pass_any_challenge_"),
        [TaskType.ChallengeLevelClearTime] = new(
            data => data is [var challenge, var level, ..] ? $"pass_challenge_level_{challenge}_{level}" : "pass_challenge_level_",
            data => new ChallengeLevelClearTimeCondition($"pass_challenge_level_{data[0]}_{data[1]}", data[0], data[1])),
        [TaskType.CompleteDailyEvent] = Plain("complete_daily_event_"),
        [TaskType.ObtainClassLevel] = One("obtain_class_level_"),
        [TaskType.ReceiveBattleBuff] = One("rec_buff_"),
        [TaskType.ReceiveBattlePassive] = One("rec_passive_"),
        [TaskType.ReceiveBattleBuffInRun] = One("rec_buff_ir_"),
        [TaskType.ReceiveBattleBuffPassiveInRun] = One("rec_passive_ir_"),
        [TaskType.ActiveFullyChargeCard] = Plain("player_charge_card_"),
        [TaskType.ActiveFullyChargeSpecificCard] = One("player_charge_s_card_"),
        [TaskType.UsingClassAsMainClassToBeatEndless] = One("ucamctbe_"),
        [TaskType.CompleteExpeditionMode] = Plain("complete_expedition_mode_"),
        [TaskType.UnlockAtLeastClassWithCharacter] = One("class_character_unlock_atleast_"),
        [TaskType.ClearChaosIslandLevelWith] = Pair("clear_chaos_island_level_with_", _ => "clear_chaos_island_level_with_"),
        [TaskType.ActiveFullyChargeCardInRun] = Plain("player_charge_card_ir_"),
        [TaskType.ActiveFullyChargeSpecificCardInRun] = One("player_charge_s_card_ir_"),
        [TaskType.BuyArcanumItem] = Plain("buy_arcanum_item"),
        [TaskType.CompleteRuneQuest] = Plain("complete_rune"),
        [TaskType.UnlockCharacter] = One("unlock_character_"),
        [TaskType.NumberOfLightningChargeInCard] = Plain("lightning_charge_1_card"),
        [TaskType.ClearChaosIslandWith] = One("clear_chaos_island_with_"),
        [TaskType.RemoveCursedCard] = Plain("remove_cursed_card_"),
        [TaskType.BurnCard] = Plain("burn_card_"),
        [TaskType.WinGambler] = Plain("win_gambler_"),
        [TaskType.UseConsumableByRarity] = One("consume_item_rarity_"),
        [TaskType.UseMerchantService] = Plain("use_merchant_service_"),
        [TaskType.DefeatEnemyBySkill] = Plain("defeat_enemy_by_skill_"),
        [TaskType.DefeatEnemyByPassive] = Plain("defeat_enemy_by_passive_"),
        [TaskType.WCIW3ColorClasses] = Plain("wciw_3_color_classes_"),
        [TaskType.WCIWCardAmount] = AtLeast("wciw_card_amount_"),
        [TaskType.DefeatEnemyInSE] = One("defeat_enemy_in_se_"),
        [TaskType.UsingClassToBeatEndless] = One("use_class_ci_"),
        [TaskType.PlayChargeCard] = AtLeast("play_charge_card_"),
        [TaskType.PlayChargeCardIn1Run] = AtLeast("play_charge_card_in_1_run_"),
        [TaskType.DefeatEnemyWithClass] = One("defeat_enemy_wc_"),
        [TaskType.ActiveFreeEnergy] = Plain("active_free_energy_"),
        [TaskType.RemoveCursedCardIn1Run] = Plain("remove_cursed_card_in_1_run_"),
        [TaskType.ActiveEffectBySide] = One("active_effect_bs_"),
        [TaskType.ActiveNegativeEffectOnEnemyBySideIn1Combat] = Plain("active_n_effect_on_enemy_"),
        [TaskType.UseSkill] = Plain("use_skill_"),
        [TaskType.PlayCardByColor] = One("play_card_by_color_"),
        [TaskType.CreateUniqueRelics] = Plain("create_unique_relics_"),
        [TaskType.CollectRelicsIn1Run] = Plain("collect_relics_in_1_run_"),
        [TaskType.DefeatEnemyInTheirTurn] = Plain("defeat_enemy_in_their_turn_"),
        [TaskType.ActiveHydroChargeCard] = AtLeast("active_hydro_charge_card_", isOneCounter: true),
        [TaskType.ActiveHydroChargeSecondStageCardIn1Run] = Plain("active_hydro_charge_second_stage_card_in_1_run_"),
        [TaskType.ActiveHydroChargeAndFullyChargeCard] = AtLeast("active_hydro_charge_and_fully_charge_card_"),
        [TaskType.ReachComboMilestone] = Pair("reach_combo_milestone_", _ => "reach_combo_milestone_"),
        [TaskType.ReachComboInOneTurn] = AtLeast("reach_combo_in_one_turn_", isOneCounter: true),
        [TaskType.Reach80PureCombo] = Plain("reach_80_pure_combo_"),
        [TaskType.ReachMaxEarthEssense] = Plain("reach_max_earth_essense_"),
        [TaskType.GainEarthEssenceIn1Turn] = Plain("gain_earth_essence_in_1_turn_"),
        [TaskType.InflictBurnOnYourselfIn1Turn] = Plain("inflict_burn_on_yourself_in_1_turn_"),
        [TaskType.SummonSpecialBanner] = One("summon_limited_banner_"),
        [TaskType.BuyArcanumCard] = Plain("buy_arcanum_card"),
        [TaskType.SelfInflictPassiveIn1Turn] = One("self_inflict_passive_in_1_turn_"),
        [TaskType.InflictOnEnemyBuffIn1Turn] = One("inflict_e_buff_in_1_turn_"),
        [TaskType.ReachedRankedInMirage] = One("reached_ranked_in_mirage_"),
        [TaskType.StartExpeditionMode] = Plain("start_expedition_mode_"),
        [TaskType.ClearDungeon] = Plain("clear_dungeon_"),
        [TaskType.OpenDungeon] = Plain("open_dungeon_"),
        [TaskType.ClearDungeonWithTier] = One("clear_dungeon_tier_", otherwise: "1"),
        [TaskType.DefeatMonsterEnemy] = Plain("defeat_monster_enemy_"),
        [TaskType.DefeatEliteEnemy] = Plain("defeat_elite_enemy_"),
        [TaskType.OpenCardPack] = Plain("open_card_pack_"),
        [TaskType.EquipAdditionalPassiveInRun] = OfMode("equip_additional_passive_in_mode_"),
        [TaskType.DisassembleCard] = Plain("disassemble_card_"),
        [TaskType.BringYourDeckInRun] = OfMode("bring_your_deck_in_mode_"),
        [TaskType.CompleteAllDungeonMap] =
            One("complete_dungeon_map_", otherwise: "") with { Condition = _ => new CompleteAllDungeonMapCondition("complete_dungeon_map_") },
        [TaskType.CopyCardUsingMirrorOfEchoes] = Plain("mirror_of_echoes_"),
        [TaskType.PlayCardByCostType] = One("play_card_cost_type_"),
        [TaskType.AttachGemUsingAbandonedForge] = Plain("attach_gem_abandoned_forge_"),
        [TaskType.SurviveDeathDoor] = Plain("survive_death_door"),
        [TaskType.UseAnyToolCelestialQuarry] = Plain("use_any_tool_celestial_quarry_"),
        [TaskType.BreakStoneCelestialQuarry] = Plain("break_stone_celestial_quarry_"),
        [TaskType.OpenChestCelestialQuarry] = Plain("open_chest_celestial_quarry_"),
        [TaskType.ReachFloorCelestialQuarry] = One("reach_floor_celestial_quarry_"),
        [TaskType.DiscoverGoldenChestUsingAstralCompass] = Plain("discover_golden_chest_using_astralCompass_"),
        [TaskType.DiscoverGoldenChestUsingBellFortune] = Plain("discover_golden_chest_using_bellFortune_"),
        [TaskType.RollDiceInBattle] = Plain("roll_dice_in_combat_"),
    };

    public static TaskKind Of(TaskType type) => All.GetValueOrDefault(type, Uncounted);

    /// <summary>A single counter for all parameters.</summary>
    static TaskKind Plain(string key) => new(_ => key, _ => new DummyTaskCondition(key));

    /// <summary>A counter for each value of the report's first parameter, such as a hero or a card.</summary>
    /// <param name="otherwise">The value for a report without parameters.</param>
    /// <param name="isExpected">Whether such a report is an error.</param>
    /// <param name="isAlone">Whether a report with more parameters is an error too.</param>
    static TaskKind One(string prefix, string otherwise = "0", bool isExpected = false, bool isAlone = false) => new(
        data =>
        {
            if (isExpected && data.Length == 0) Log.Error("Get key fail");
            if (isAlone && data.Length > 1) Log.Error($"Get key not sure {prefix} [{string.Join(',', data)}]");
            return prefix + (data is [var first, ..] ? Number(first) : otherwise);
        },
        data => new SingleParamCondition(prefix + Number(data[0]), data[0]));

    /// <summary>For tasks with two parameters; the keys of their counters differ.</summary>
    static TaskKind Pair(string prefix, Func<int[], string> key) =>
        new(key, data => new DoubleParamCondition($"{prefix}{Number(data[0])}_{Number(data[1])}", data[0], data[1]));

    /// <summary>For tasks that require at least a certain number.</summary>
    static TaskKind AtLeast(string prefix, bool isOneCounter = false) => new(
        data => isOneCounter ? prefix : prefix + Number(At(data, 0)),
        data => new AtleaseCondition(isOneCounter ? prefix : prefix + Number(data[0]), data[0]));

    /// <summary>A counter for each mode. A task without a mode uses the one in which it begins.</summary>
    static TaskKind OfMode(string prefix) => new(
        data => prefix + (GameMode)At(data, 0),
        data =>
        {
            var mode = data is [var first, ..] ? (GameMode)first : GameManager.CurrentGameMode;
            return new GameModeCondition(prefix + mode, mode);
        });

    static int At(int[] data, int place) => place < data.Length ? data[place] : 0;

    static string Number(int number) => number.ToString(CultureInfo.InvariantCulture);
}
