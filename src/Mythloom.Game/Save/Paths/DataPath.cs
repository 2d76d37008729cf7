/*
 * Names places in the save tree as slash-separated texts. SavePath splits such a text at the
 * slashes and matches the steps, letter for letter, with public fields starting from PlayerData;
 * SaveWalk then follows them from node to node. The first step is the root, the unit that is
 * saved, committed and discarded as a whole, so it matters under which root a path lies. Texts
 * that begin with a slash are only tails, to be appended to the root of an event, and the methods
 * insert an index into a path. Nothing here holds state or checks that a path exists; a wrong step
 * shows only when the path is walked.
 */
namespace Mythloom.Game.Save;

/// <summary>The paths of the save tree by name. Their texts are part of the save format.</summary>
public static partial class DataPath
{
    /// <summary>
    /// The paths below spell out their slashes, and SavePath splits and joins with its own literal
    /// slash. Changing this value alone would therefore change none of them, only the callers that
    /// join texts with it.
    /// </summary>
    public const string SEPARATOR = "/";

    public const string DUNGEON_DAILY_TIER_CLEARING_DATA = "dungeonDailyTierClearingData";
    /// <summary>
    /// Splits into two steps, so its Prefixes are "dungeonDailyTierClearingData" and
    /// "dungeonDailyTierClearingData/nextResetTime". A listener on either one makes IsHeard true
    /// for this path.
    /// </summary>
    public const string DUNGEON_DAILY_TIER_CLEARING_DATA_NEXT_RESET_TIME = "dungeonDailyTierClearingData/nextResetTime";
    public const string DUNGEON_DAILY_TIER_CLEARING_DATA_VERSION = "dungeonDailyTierClearingData/version";

    public const string DUNGEON_PASS_DATA = "dungeonPassData";
    public const string DUNGEON_PASS_REWARD_DATA = "dungeonPassData/rewardsData";
    public const string DUNGEON_PASS_QUEST_DATA = "dungeonPassData/questsData";
    public const string CURRENT_LEVEL_DUNGEON_PASS_REWARD_DATA = "dungeonPassData/rewardsData/currentLevel";
    /// <summary>
    /// The reset time lies inside rewardsData, not directly in dungeonPassData. If rewardsData is
    /// null, the walk stops there and TryFind returns false without reaching nextResetTime.
    /// </summary>
    public const string NEXT_RESET_TIME_DUNGEON_PASS = "dungeonPassData/rewardsData/nextResetTime";

    public const string EVENT_DAILY_LOGIN_DATA = "eventDailyLoginData";

    public const string CELESTIAL_QUARRY_DATA = "celestialQuarryData";
    public const string CELESTIAL_QUARRY_MAP_DATA = "celestialQuarryData/mapData";
    public const string CELESTIAL_QUARRY_CURRENT_FLOOR = "celestialQuarryData/mapData/currentFloor";
    public const string CELESTIAL_QUARRY_TOOL_DATA = "celestialQuarryData/tools";
    /// <summary>
    /// Lies beside mapData and tools, not inside them, so replacing either of those nodes leaves
    /// this flag as it was.
    /// </summary>
    public const string CELESTIAL_QUARRY_FINISH_TUTORIAL = "celestialQuarryData/isFinishTutorial";

    /// <summary>
    /// This path and the next three have a single step, so each is its own root and is noted, saved
    /// and discarded independently of the others.
    /// </summary>
    public const string LAST_TIME_WITHDRAW_STAMINA = "lastTimeWithdrawStamina";
    public const string TIME_CONVERT_STAMINA_STONE_REMAIN = "timeConvertStaminaStoneRemain";
    public const string FREE_STAMINA_FINISH_TIME = "freeStaminaFinishTime";
    public const string TEMP_ENHANCE_FINISH_TIME = "tempEnhanceFinishTime";

    /// <summary>
    /// SavePath looks up the first step in PlayerData.DONT_CACHED_WTF to decide whether the path
    /// stays out of the temporary copy. Moving a field from under this root to another one can
    /// therefore change how it is treated, even if its own name stays the same.
    /// </summary>
    public const string PLAYER_INFO = "playerInfo";
    public const string IS_UNLOCKED_ENDLESS_MODE = "playerInfo/isUnlockedEndless";
    /// <summary>
    /// The step must be spelled exactly as the field is, because SaveWalk.Field looks names up by
    /// exact, case-sensitive match. A text changed without the field finds nothing on lenient reads
    /// and throws ArgumentException on strict walks.
    /// </summary>
    public const string IS_UNLOCKED_CHALLANGE_MODE = "playerInfo/isUnlockedChallange";
    public const string IS_UNLOCKED_MIRAGE_MODE = "playerInfo/isUnlockedMirage";
    public const string IS_SHOW_TUTORIAL = "playerInfo/isShowTutorial";
    public const string GIFT_CODE_CLAIM = "playerInfo/giftcodeClaimed";
    /// <summary>
    /// Not the same place as UUID below, which is a field of the top record with a root of its own.
    /// </summary>
    public const string PLAYER_UUID = "playerInfo/playerUUID";
    public const string CURRENT_ENDLESS_MODE_VERSION = "playerInfo/currentEndlessModeVersion";
    public const string CURRENT_SELECTED_MAIN_MENU_CHARACTER = "playerInfo/currentSelectedMainMenuCharacter";
    public const string LAST_PLAYED_HERO = "playerInfo/lastPlayedHero";
    public const string PATH_IS_FIRST_TIME_CHAIN_DEAL_EVENT_APPEAR = "playerInfo/isFirstTimeChainDealEventAppear";
    /// <summary>
    /// Lies within playerInfo and is separate from PLAYER_ACHIEVEMENT, whose root is
    /// "dataAchivement". A change to one does not mark the other's root as changed.
    /// </summary>
    public const string PLAYER_ACHIEVEMENT_DATA = "playerInfo/achievementData";
    public const string HERO_QUEST_DATA = "playerInfo/achievementData/heroQuestData";

    public const string PLAYER_DATA_COLLECTION = "dataCollection";

    public const string PLAYER_DAILY_QUEST = "dataDailyQuest";
    public const string DAILY_QUEST_REWARD = "dataDailyQuest/dataDailyQuestReward";
    public const string DAILY_QUEST_DATA = "dataDailyQuest/questsData";
    /// <summary>
    /// Shares the node dataDailyQuestReward with the two claim records and the current point.
    /// Replacing that node as a whole replaces all four together, while questsData stays.
    /// </summary>
    public const string DAILY_QUEST_NEXT_RESET_TIME = "dataDailyQuest/dataDailyQuestReward/nextResetTime";
    public const string DAILY_QUEST_TASK_REWARD_CLAIM = "dataDailyQuest/dataDailyQuestReward/dicDailyQuestTaskRecived";
    public const string DAILY_QUEST_BONUS_REWARD_CLAIM = "dataDailyQuest/dataDailyQuestReward/dicDailyQuestBonusRecived";
    public const string DAILY_QUEST_CURRENT_POINT = "dataDailyQuest/dataDailyQuestReward/currentPoint";

    public const string PLAYER_ACHIEVEMENT = "dataAchivement";
    public const string ACHIEVEMENT_QUESTS_REWARDED = "dataAchivement/dicQuestRewarded";
    public const string ACHIEVEMENT_QUESTS_BONUS_REWARDED = "dataAchivement/dicQuestBonusRewarded";
    public const string ACHIEVEMENT_CURRENT_POINT = "dataAchivement/currentPoint";
    public const string ACHIEVEMENT_QUESTS = "dataAchivement/questsData";

    public const string CACHE_BOOL_FLAG = "cacheBoolFlag";
    public const string CACHE_INT_FLAG = "cacheIntFlag";
    public const string ANALYTICS_EVENT_TRACKING = "analyticsEventTracking";
    public const string ADS_WATCHED_COUNT = "adsWatchedCount";
    public const string ENDLESS_PASS = "endlessPassReward";
    /// <summary>
    /// Not below ENDLESS_PASS, although its text begins with the same letters: Prefixes are cut at
    /// slashes, so the only prefix here is "endlessPassReward2", and a listener on
    /// "endlessPassReward" does not make this path heard.
    /// </summary>
    public const string ENDLESS_PASS_2 = "endlessPassReward2";

    public const string FIRST_WEEK_PASS = "firstWeekPassReward";
    public const string FIRST_WEEK_PASS_RARITY = "firstWeekPassReward/dicRarityRecived";
    public const string FIRST_WEEK_PASS_LEGENDARY = "firstWeekPassReward/dicLegendaryRecived";

    public const string TIME_CREATE = "timeCreated";
    public const string MYSTERIOUS_MERCHANT_DATA = "mysteriousMerchantData";
    public const string MILEAGE_STACK_DATA = "mileageStackData";
    public const string UUID = "UUID";
    public const string NOT_UNLOCKED_CLASS = "notUnlockedClass";
    public const string CLASS_REWARD_CLAIMED = "classRewardClaimed";

    /// <summary>
    /// A different root from ENDLESS_MODE_DATA ("endlessData"). Discarding or committing one of
    /// them does not carry the other along.
    /// </summary>
    public const string ENDLESS_MODE_INFO = "endlessInfoData";
    /// <summary>
    /// The name speaks of a score, but the field it reaches is highestStage.
    /// </summary>
    public const string PLAYER_HIGHEST_ENDLESS_SCORE = "endlessInfoData/highestStage";
    public const string PLAYER_HIGHEST_ENDLESS_SCORE_CLEARED = "endlessInfoData/highestStageCleared";
    public const string DIFF_CLEARED_BY_ID_HERO = "endlessInfoData/diffClearedByIDHero";
    public const string HEROES_BONUS_IN_ENDLESS = "endlessInfoData/heroesBonus";
    public const string ENDLESS_BONUS_TIME_REFRESHED_DAILY = "endlessInfoData/timeRefreshedDaily";
    public const string ENDLESS_FREE_STAMINA_REFRESHED_DAILY = "endlessInfoData/timeRefreshedFreeStamina";
    public const string ENDLESS_IS_FREE_STAMINA_ON = "endlessInfoData/isFreeStamina";
    public const string ENDLESS_TEMP_ENHANCE_REFRESHES_DAILY = "endlessInfoData/timeRefreshTemporaryEnhance";
    public const string ENDLESS_HAS_APPLY_TEMP_LEVEL = "endlessInfoData/hasApplyTemporaryLevel";

    public const string CUSTOM_DECK_DATA = "customDeckDatas";
    public const string LIST_UNLOCKED_SKIN = "listUnlockedSkin";
    public const string BEGINNER_BANNER_REWARD = "beginnerBannerReward";

    public const string WEEKLY_PASS_DATA = "weeklyPassData";
    public const string WEEKLY_PASS_POINT = "weeklyPassData/currentPoint";
    public const string WEEKLY_NORMAL_REWARD_CLAIMED = "weeklyPassData/normalRewardClaimed";
    public const string WEEKLY_PREMIUM_REWARD_CLAIMED = "weeklyPassData/premiumRewardClaimed";
    /// <summary>
    /// TryFind needs weeklyPassData to be non-null, but not the last step: it returns true with a
    /// slot whose Value may be null. A caller must not take a found path for a present value.
    /// </summary>
    public const string WEEKLY_PASS_START_TIME = "weeklyPassData/startTime";
    public const string WEEKLY_PASS_UNSHOWN_REWARDS = "weeklyPassData/unshownRewards";

    public const string GROWTH_FUND_3 = "growthFundPassData3";
    public const string GROWTH_FUND_4 = "growthFundPassData4";
    public const string GROWTH_FUND_5 = "growthFundPassData5";
    public const string ADDITIONAL_PASSIVES_DATA = "additionalPassivesDatas";

    public const string AUTO_MODE_DATA = "autoModeData";
    public const string AUTO_MODE_RUNS = "autoModeData/runs";
    public const string AUTO_MODE_NEXT_QUEUE_TIME = "autoModeData/nextQueueTime";
    public const string AUTO_MODE_FNISH_TIME = "autoModeData/finishedTime";
    public const string AUTO_MODE_BONUS_SLOT = "autoModeData/bonusSlot";
    public const string AUTO_MODE_CURRENT_AVAILABLE_SLOT = "autoModeData/currentAvailableSlot";

    public const string CAMPAIGN_MODE_DATA = "campaignData";
    public const string CAMPAIGN_MAP_DATA = "campaignData/campaignMapDatas";
    public const string CURRENT_CAMPAIGN_VERSION = "campaignData/currentModeVersion";
    /// <summary>
    /// The four paths after this one pass through currentData. While it is null, they fail in
    /// different ways: ReadDataBypath returns false silently, QueryData also logs the read
    /// complaint, and the two update walks log the write complaint and store nothing.
    /// </summary>
    public const string CURRENT_CAMPAIGN_DATA = "campaignData/currentData";
    public const string CAMPAIGN_MODE_ADVENTURE_DATA = "campaignData/currentData/adventureData";
    public const string CAMPAIGN_MODE_MAP_ID = "campaignData/currentData/currentMapID";
    public const string CAMPAIGN_MODE_NAME_BG = "campaignData/currentData/currentMapBG";
    public const string CAMPAIGN_MODE_QUEST_DATA = "campaignData/currentData/questData";
    /// <summary>
    /// Kept beside currentData rather than in it, so it outlasts a replacement of the current
    /// campaign data.
    /// </summary>
    public const string CAMPAIGN_MAP_CLEARED_BY_ID_HERO = "campaignData/campaignMapClearedByIDHero";

    public const string ENDLESS_MODE_DATA = "endlessData";
    public const string ENDLESS_MODE_ADVENTURE_DATA = "endlessData/adventureData";
    public const string CURRENT_ENDLESS_MAP_DATA = "endlessData/currentMapData";
    public const string CURRENT_GOAL_STAGE_ENDLESS_MODE = "endlessData/goalStage";
    public const string SKIPPED_STAGES_ENDLESS_MODE = "endlessData/skippedStages";
    public const string CURRENT_END_LOOP_REWARD = "endlessData/endloopReward";
    public const string END_LOOP_REWARD_CLAIMED = "endlessData/endloopRewardClaimed";
    public const string ENDLESS_MODE_IS_BONUS_ON = "endlessData/isBonus";
    public const string CURRENT_LOOP_FINISH_NODE_MAP = "endlessData/currentMapData/loopFinishCount";
    /// <summary>
    /// A three-step path, heard by listeners on "endlessData", on "endlessData/currentMapData" or
    /// on the node map itself. All paths through currentMapData need that node to exist before they
    /// can be read or written.
    /// </summary>
    public const string CURRENT_ENDLESS_NODE_MAP = "endlessData/currentMapData/nodeMap";
    public const string CURRENT_ENDLESS_MAP_ID = "endlessData/currentMapData/currentMapID";
    public const string CURRENT_SELECT_MAP_STATE = "endlessData/currentMapData/state";
    public const string MAP_VISUAL_SEED = "endlessData/currentMapData/mapVisualSeed";
    public const string UNLOCKED_MAP_ID = "endlessData/currentMapData/unlockedMaps";
    public const string LIST_DEFEATED_CHARACTER = "endlessData/currentMapData/listDefeatedCharacter";
    public const string CURRENT_ENHANCE_MONSTER_ID = "endlessData/currentMapData/currentEnhanceMonsterID";

    public const string QUARRY_EVENT_DATA = "quarryEventData";
    public const string EGYPT_EVENT_DATA = "egyptEventData";
    public const string NUWA_EVENT_DATA = "nuwaEventData";
    public const string CHAIN_DEAL_DATA = "chainDealData";
    public const string QUARRY_CHAIN_DEAL_DATA = "quarryChainDealData";

    public const string GACHA_INFO = "playerGachaInfomation";
    public const string GACHA_WISHLIST_INFO = "playerGachaInfomation/dicWistlist";
    public const string GACHA_SEED = "playerGachaInfomation/currentSeed";

    public const string PLAYER_INVENTORY = "playerInventory";
    public const string LIST_CARD_ACTIVATED = "playerInventory/cardActivatedList";
    public const string CARD_COLLECTION_DATA = "playerInventory/cardCollectionData";
    public const string CLASS_SHARD_DATA = "playerInventory/classShardDatas";
    public const string MYSTERIOUS_CLASS_SHOP_DATA = "playerInventory/mysteriousClassShopDatas";
    public const string SHARD_DATA = "playerInventory/heroShardDatas";
    public const string CURRENCY_DATA = "playerInventory/currencyData";
    public const string CONSUMABLE_ITEM_DATA = "playerInventory/consumableItemDatas";
    public const string AUTO_MODE_ITEM_DATA = "playerInventory/autoModeItemDatas";
    public const string DIC_CLASS_CURRENCY_DATA = "playerInventory/currencyData/classShardCurrencyDatas";
    public const string DIC_CURRENCY_DATA = "playerInventory/currencyData/currency";
    public const string DIC_CARD_PACK_CURRENCY_DATA = "playerInventory/currencyData/cardPackCurrencyDatas";
    /// <summary>
    /// Entries are reached by appending a key, as in "playerInventory/heroDatas/K_12/level". From
    /// "K_12" on, SavePath knows no fields in advance, and SaveWalk takes the type from the node it
    /// meets. Only walks with EntersCollections get past the key: ReadDataBypath finds nothing
    /// there, and UpdateDataBypath throws.
    /// </summary>
    public const string UNLOCKED_CHARACTERS = "playerInventory/heroDatas";
    public const string DUNGEON_KEY_DATA = "playerInventory/dungeonKeys";
    public const string GENERATE_DUNGEON_KEY_DATA = "playerInventory/generateDungeonKeys";

    public const string INVENTORY_PRESET_DATA = "inventoryPresetDatas";
    public const string BUFF_RESET_CLASS_TIME = "buffResetClassTime";

    public const string CHALLENGE_MODE_DATA = "challengeModeData";
    public const string CHALLENGE_DATAS = "challengeModeData/challengeDatas";
    public const string CHALLENGE_ADVENTURE_DATA = "challengeModeData/adventureData";

    public const string CARD_PACK_SHOP_DATA = "cardPackShopData";
    public const string PACK_SHOP_LAST_REFRESH_TIME = "cardPackShopData/packShopLastLastRefresh";
    public const string WEEKLY_CARD_PACK_BOUGHT_COUNT = "cardPackShopData/weeklyCardPackBoughtCount";

    public const string DATA_TUTORIALS = "tutorials";
    public const string DATA_ADVENTURE_TUTORIALS = "tutorials/adventureData";
    public const string DATA_FINISH_TUTORIAL = "tutorials/dicFinishTutorial";
    public const string DATA_DIC_TUTORIAL = "tutorials/dicDataTutorial";

    // These are relative to the root of a limited event.
    public const string EVENT_DAILY_QUEST_STACK = "/dailyQuestStack";
    /// <summary>
    /// The leading slash already separates the tail from the root, so it is appended directly:
    /// "someEvent" gives the steps someEvent, dailyQuestStack, questClaimed. Adding SEPARATOR as
    /// well would put an empty step between them, and the tail on its own would have an empty root.
    /// </summary>
    public const string EVENT_DAILY_QUEST_STACK_COMPLETE_STATE = "/dailyQuestStack/questClaimed";
    public const string EVENT_DAILY_QUEST_STACK_STATE = "/dailyQuestStack/state";
    public const string EVENT_HERO_QUEST_STACKS = "/heroQuestStacks";
    /// <summary>
    /// Directly under the event's root, not below heroQuestStacks as the name may suggest.
    /// </summary>
    public const string EVENT_HERO_QUEST_STACK_UNLOCKED = "/stackUnlocked";
    public const string EVENT_PASS_DAILY_QUEST_STACK = "/dailyPassQuests";
    public const string EVENT_PASS_MAIN_QUEST_STACK = "/mainPassQuests";
    /// <summary>
    /// A sibling of mainPassQuests, not a part of it, so writing the quest stack as a whole leaves
    /// the index alone.
    /// </summary>
    public const string EVENT_PASS_MAIN_QUEST_INDEX_STACK = "/mainPassQuestsIndex";
    public const string EVENT_PASS_DAILY_QUEST_CLAIMED_STATE = "/dailyPassQuests/questClaimed";
    public const string EVENT_PASS_DAILY_QUEST_STATE = "/dailyPassQuests/state";
    public const string EVENT_PASS_MAIN_QUEST_CLAIMED_STATE = "/mainPassQuests/questClaimed";
    public const string EVENT_PASS_EXP = "/battlePassEXP";
    public const string EVENT_REWARD_FREE_PASS_CLAIMED = "/freeBattlePassRewardClaimed";
    public const string EVENT_REWARD_PREMIUM_PASS_CLAIMED = "/premiumBattlePassRewardClaimed";
    public const string EVENT_REWARD_DELUXE_PASS_CLAIMED = "/deluxeBattlePassRewardClaimed";
    public const string EVENT_LOOP_REWARD_FREE_PASS_CLAIMED = "/freeLoopedRewardClaimed";
    public const string EVENT_LOOP_REWARD_PREMIUM_PASS_CLAIMED = "/premiumLoopedRewardClaimed";
    public const string EVENT_LOOP_REWARD_DELUXE_PASS_CLAIMED = "/deluxeLoopedRewardClaimed";

    /// <summary>
    /// Still a tail without a root: index 2 gives "/heroQuestStacks/2/questClaimed". In a list the
    /// index counts from zero and must name an existing element. An index equal to the count is
    /// accepted only as the last step of a strict walk, and here another step follows.
    /// </summary>
    [UnusedByGame]
    public static string EVENT_HERO_QUEST_STACK_COMPLETE_STATE(int index) => $"{EVENT_HERO_QUEST_STACKS}/{index}/questClaimed";

    [UnusedByGame]
    public static string EVENT_HERO_QUEST_STACK_STATE(int index) => $"{EVENT_HERO_QUEST_STACKS}/{index}/state";

    public static class DungeonMode
    {
        public const string DATA = "dungeonModeData";
        /// <summary>
        /// A bare field name with neither a root nor a leading slash. The caller must join it to
        /// the path of the record that holds it; used alone, SavePath would look for it in the top
        /// record.
        /// </summary>
        public const string CURRENT_RUN_DATA_ADVENTURE_DATA = "adventureData";

        /// <summary>
        /// Both parts are constants, so the compiler joins them and every call returns the same
        /// string object. That matters to LatestTexts, which recognizes a text by reference and not
        /// by its letters.
        /// </summary>
        public static string DATA_RUNS => DATA + "/runs";

        [UnusedByGame]
        public static string PATH_MAP_CONFIG_BY_INDEX(int index) => $"{DATA_RUNS}/{index}/mapConfigData";

        /// <summary>
        /// Index 3 gives "dungeonModeData/runs/3/attempt". The text is a new object on each call,
        /// so LatestTexts misses it and SavePath finds it by its letters in Known. Code that uses
        /// one run often gains by keeping the string.
        /// </summary>
        public static string PATH_ATTEMPT_BY_INDEX(int index) => $"{DATA_RUNS}/{index}/attempt";

        [UnusedByGame]
        public static string PATH_IS_CLEARED_BY_INDEX(int index) => $"{DATA_RUNS}/{index}/isCleared";

        [UnusedByGame]
        public static string PATH_IS_PACK_BONUS_REWARD_CLAIMED_BY_INDEX(int index) => $"{DATA_RUNS}/{index}/isPackBonusRewardClaimed";

        /// <summary>
        /// Index 0 gives "dungeonModeData/runs/0/attempt/amount". The run must exist and its
        /// attempt must not be null, or the walk ends before amount. Because of the index step, a
        /// walk that enters collections is needed.
        /// </summary>
        public static string PATH_ATTEMPT_AMOUNT_BY_INDEX(int index) => PATH_ATTEMPT_BY_INDEX(index) + "/amount";
    }

    /// <summary>
    /// The paths are joined from DATA at compile time, so they are ordinary constants with one
    /// string object each, and a change to DATA carries through to all of them.
    /// </summary>
    public static class MirageMode
    {
        public const string DATA = "mirageModeData";
        public const string VERSION = DATA + "/mirageVersion";
        public const string CURRENT_MIRAGE_ID = DATA + "/currentMirageID";
        public const string HIGHEST_POINT = DATA + "/highestPoint";
        public const string UNSHOWN_REWARDS = DATA + "/unshownRewards";
        public const string CLAIMED_RATINGS = DATA + "/claimedRatings";
        public const string CURRENT_MIRAGE_START_TIME = DATA + "/currentMirageStartTime";
        public const string CURRENT_MIRAGE_DATA = DATA + "/currentMirageData";
        /// <summary>
        /// Needs currentMirageData to be non-null. The version, highest point and claimed ratings
        /// lie outside that node and stay when it is replaced.
        /// </summary>
        public const string ADVENTURE_DATA = CURRENT_MIRAGE_DATA + "/adventureData";
    }
}
