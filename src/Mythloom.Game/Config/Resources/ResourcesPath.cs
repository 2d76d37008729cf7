namespace Mythloom.Game.Config;

/// <summary>The paths from which content is loaded. Paths have no file extension, folders end in "/".</summary>
public static class ResourcesPath
{
    public const string SPRITE = "Sprites/";
    public const string SPRITE_COMMON = SPRITE + "IconCommon/";
    public const string SPRITE_CURRENCY = SPRITE + "IconCurrency/";
    public const string SPRITE_SKIN = SPRITE + "IconCharacterSkin/";
    public const string SPRITE_PASSIVE_CHARACTER = SPRITE + "IconCharacterPassive/";
    public const string SPRITE_ADDITIONAL_SKILL = SPRITE + "IconAdditionalSkill/";
    public const string SPRITE_UNIQUE_ADDITIONAL_SKILL = SPRITE + "IconUniqueAdditionalSkill/";
    public const string SPRITE_CLASS = SPRITE + "IconClass/";
    public const string SPRITE_NEW_CLASS = SPRITE + "NEW_IconClass/";
    public const string SPRITE_NEW_CLASS_FILTER = SPRITE_NEW_CLASS + "ClassOption/";
    public const string SPRITE_NEW_CLASS_ICON_FILTER = SPRITE + "NewFilter/";
    public const string MAP_BACKGROUND = SPRITE + "MapBackground/";
    public const string CHALLENGE_MAP_BACKGROUND = SPRITE + "ChallengeMapBackground/";
    public const string CAMPAIGN_MAP_BACKGROUND = SPRITE + "CampaignMapBackground/";
    public const string SPRITE_EVENT_ICON = SPRITE + "IconEvent/";
    public const string SPRITE_EVENT_AVATAR = SPRITE + "IconEventAvatar/";
    public const string SPRITE_CARD_PACK = SPRITE + "CardPack/";
    public const string SPRITE_CUSTOM_DECK = SPRITE + "CustomDeck/";
    public const string SPRITE_REGIONAL = SPRITE + "IconRegional/";
    public const string SPRITE_GOD_SYMBOL = SPRITE + "GodSymbol/";
    public const string SPRITE_CHARACTER_CARD = SPRITE + "kCharacter_card";
    public const string SPRITE_CHARACTER_ICON = SPRITE + "icon_character";
    public const string UI = "UI/";
    public const string UI_PARAMS = UI + "Params/";
    public const string UI_PARAMS_CARD_SPRITE_COLLECTION = UI_PARAMS + "Card/";
    public const string ANIMATION = "Animation/";
    public const string CHARACTER_SKELETON_DATA = ANIMATION + "Character/";
    public const string DIALOGUE_DATA_PATH = "Dialogue/DialogueData/";
    public const string FIXED_DIALOGUE = DIALOGUE_DATA_PATH + "FixedDialogue/";
    public const string MONSTER_DIALOGUE = DIALOGUE_DATA_PATH + "MonsterDialogue/";
    public const string AUDIO = "Audio/";
    public const string BGM = AUDIO + "BGM/";
    public const string SFX_AUDIOCUE = AUDIO + "AudioCueSO/SFX/";
    public const string JOB_FEEDBACKS = "FeedbackJob/Job/";
    public const string PREFABS = "Prefabs/";

    public const string DATATABLE_PATH = "DataTable/";
    public const string CONFIG_GAME_PATH = DATATABLE_PATH + "ConfigGame";
    public const string CONFIG_MECHANIC_UNLOCK_REQUIREMENT = DATATABLE_PATH + "ConfigMechanicUnlockRequirement";
    public const string CONFIG_CUSTOM_DECK = DATATABLE_PATH + "ConfigCustomDeck";
    public const string CONFIG_SAMPLE_DECK = DATATABLE_PATH + "ConfigSampleDeck";
    public const string CONFIG_BURN_CARD_COLLECTION = DATATABLE_PATH + "ConfigBurnCardCollection";
    public const string CONFIG_DAILY_QUEST = DATATABLE_PATH + "ConfigDailyQuest";
    public const string CONFIG_DAILY_QUEST_CLAIM_REWARD = DATATABLE_PATH + "ConfigDailyQuestBonusReward";
    public const string CONFIG_ACHIVEMENT = DATATABLE_PATH + "ConfigAchievement";
    public const string CONFIG_ACHIVEMENT_QUEST = DATATABLE_PATH + "ConfigAchievementQuest";
    public const string CONFIG_ACHIVEMENT_BONUS_REWARD = DATATABLE_PATH + "ConfigAchievementBonusReward";
    public const string CONFIG_DAILY_QUEST_POOL = DATATABLE_PATH + "ConfigDailyQuestPool";
    public const string CONFIG_DAILY_QUEST_CONDITION = DATATABLE_PATH + "ConfigQuestCondition";
    public const string CONFIG_TUTORIAL = DATATABLE_PATH + "ConfigTutorial";
    public const string CONFIG_TUTORIAL_CONVERSATION = DATATABLE_PATH + "ConfigTutorialConversation";
    public const string CONFIG_IAP = DATATABLE_PATH + "ConfigIAP";
    public const string CONFIG_ENDLESSPASS = DATATABLE_PATH + "ConfigEndlessPass";
    public const string CONFIG_ENDLESSPASS_2 = DATATABLE_PATH + "ConfigEndlessPass2";
    public const string CONFIG_ANALYTICS_EVENT = DATATABLE_PATH + "ConfigAnalyticsEvent";
    public const string CONFIG_DAILY_LOGIN = DATATABLE_PATH + "ConfigFirstWeekPass";
    public const string CONFIG_MILEAGE_CONVERT = DATATABLE_PATH + "ConfigMileageConvert";
    public const string CONFIG_MILEAGE_SHOP = DATATABLE_PATH + "ConfigMileageShop";
    public const string CONFIG_CARD_PACK_SHOP = DATATABLE_PATH + "ConfigCardPackShop";
    public const string CONFIG_DEFAULT_LOADOUT = DATATABLE_PATH + "ConfigDefaultLoadout";
    public const string CONFIG_WEEKLY_PASS = DATATABLE_PATH + "ConfigWeeklyPass";
    public const string CONFIG_GROWTH_FUND_3 = DATATABLE_PATH + "ConfigGrowthFund3";
    public const string CONFIG_GROWTH_FUND_4 = DATATABLE_PATH + "ConfigGrowthFund4";
    public const string CONFIG_GROWTH_FUND_5 = DATATABLE_PATH + "ConfigGrowthFund5";
    public const string CONFIG_CURRENCY_EXCHANGE = DATATABLE_PATH + "ConfigCurrencyExchange";
    public const string CONFIG_WORLD_ITEM = DATATABLE_PATH + "Reward/ConfigWorldItem";
    public const string CONFIG_CARD_PACK_DATA = DATATABLE_PATH + "ConfigCardPackData";
    public const string CONFIG_FREE_CHAIN_PACK = DATATABLE_PATH + "ConfigFreeChainPack";
    public const string CONFIG_CHAIN_PACK_REWARD_POOL = DATATABLE_PATH + "ConfigChainPackRewardPool";
    public const string CONFIG_PLAYER_STAMINA_PLAYER = DATATABLE_PATH + "ConfigPlayerStamina";
    public const string CONFIG_AUTOMODE_GENERAL = DATATABLE_PATH + "ConfigAutomodeGeneral";

    public const string COMBAT_DATA_PATH = DATATABLE_PATH + "Combat/";
    public const string CONFIG_CARD_PATH = COMBAT_DATA_PATH + "ConfigCardData";
    public const string CONFIG_EXECUTER_PATH = COMBAT_DATA_PATH + "ConfigExecuterData";
    public const string CONFIG_CONDITION_EXECUTER_PATH = COMBAT_DATA_PATH + "ConfigConditionExecuter";
    public const string CONFIG_CARD_BEHAVIOR_MODIFIER_PATH = COMBAT_DATA_PATH + "ConfigCardBehaviorModifier";

    public const string EFFECT_DATA_PATH = COMBAT_DATA_PATH + "EffectData/";
    public const string CONFIG_PASSIVE_DATA_PATH = EFFECT_DATA_PATH + "ConfigPassiveData";
    public const string CONFIG_PASSIVE_CLASS_PATH = EFFECT_DATA_PATH + "ConfigPassiveClass";
    public const string CONFIG_BUFF_DATA_PATH = EFFECT_DATA_PATH + "ConfigBuffData";

    public const string MONSTER_DATA_PATH = DATATABLE_PATH + "Monster/";
    public const string CONFIG_MONSTER_ACTION_DATA_PATH = MONSTER_DATA_PATH + "ConfigMonsterActionData";
    public const string CONFIG_MONSTER_COLLECTION_PATH = MONSTER_DATA_PATH + "ConfigMonsterCollection";
    public const string CONFIG_MONSTER_DATA_PATH = MONSTER_DATA_PATH + "ConfigMonsterData";
    public const string CONFIG_MONSTER_STAT_DATA_PATH = MONSTER_DATA_PATH + "ConfigMonsterStatData";
    public const string CONFIG_MONSTER_ENHANCE_PASSIVE_POOL_PATH = MONSTER_DATA_PATH + "ConfigMonsterEnhancePassivePool";

    public const string REWARD_DATA_PATH = DATATABLE_PATH + "Reward/";
    public const string CONFIG_CURRENCY_REWARD_PATH = REWARD_DATA_PATH + "ConfigCurrencyReward";
    public const string CONFIG_STAGE_EVENT_CURRENCY_REWARD_PATH = REWARD_DATA_PATH + "ConfigStageEventCurrencyReward";
    public const string CONFIG_EXP_REWARD_PATH = REWARD_DATA_PATH + "ConfigEXPReward";
    public const string CONFIG_MONSTER_CARD_REWRAD_WEIGHT_MULTIPLIER_PATH = REWARD_DATA_PATH + "ConfigMonsterCardRewardWeightMultiplier";
    public const string CONFIG_CARD_REWARD_PATH = REWARD_DATA_PATH + "ConfigCardReward";
    public const string CONFIG_ADDITIONAL_SKILL_REWARD_POOL = REWARD_DATA_PATH + "ConfigAdditionalSkillRewardPool";
    public const string CONFIG_CARD_REWARD_RARITY_WEIGHT_PATH = REWARD_DATA_PATH + "ConfigCardRewardRarityWeight";
    public const string CONFIG_ATTACHMENT_GEM_REWARD_PATH = REWARD_DATA_PATH + "ConfigAttachmentGemReward";

    public const string MAP_DATA_PATH = DATATABLE_PATH + "MapData/";
    public const string CONFIG_MAP_PATH = MAP_DATA_PATH + "ConfigMap";
    public const string CONFIG_MAP_POOLS_PATH = MAP_DATA_PATH + "ConfigMapPools";
    public const string CONFIG_STAGE_EVENT_PATH = MAP_DATA_PATH + "ConfigStageEvent";
    public const string CONFIG_STAGE_EVENT_SOURCE_PATH = MAP_DATA_PATH + "ConfigStageEventSource";
    public const string CONFIG_EVENT_COLLECTION_PATH = MAP_DATA_PATH + "ConfigStageEventDataCollection";
    public const string CONFIG_MAP_CURSE = MAP_DATA_PATH + "ConfigMapCurse";
    public const string CONFIG_MERCHANT_PATH = MAP_DATA_PATH + "ConfigMerchantData";

    public const string CHARACTER_DATA_PATH = DATATABLE_PATH + "Character/";
    public const string CONFIG_CHARACTER_PATH = CHARACTER_DATA_PATH + "ConfigCharacter";
    public const string CONFIG_CHARACTER_SKIN_PATH = CHARACTER_DATA_PATH + "ConfigCharacterSkin";
    public const string CONFIG_INIT_CARD_DECK_PATH = CHARACTER_DATA_PATH + "ConfigInitCardDeck";
    public const string CONFIG_BASIC_DECK_PATH = CHARACTER_DATA_PATH + "ConfigBasicDeck";
    public const string CONFIG_CHARACTER_PASSIVE_PATH = CHARACTER_DATA_PATH + "ConfigCharacterPassive";
    public const string CONFIG_ADDITIONAL_SKILL_PATH = CHARACTER_DATA_PATH + "ConfigAdditionalSkill";
    public const string CONFIG_COMBO_POWER_TRIGGER_PATH = CHARACTER_DATA_PATH + "ConfigComboPowerTrigger";
    public const string CONFIG_HERO_QUEST_PATH = CHARACTER_DATA_PATH + "ConfigHeroQuest";
    public const string CONFIG_BUY_CHARACTER_SKIN_BY_CURRENCY = CHARACTER_DATA_PATH + "ConfigBuyCharacterSkinByCurreny";

    public const string CAMPAIGN_MODE_DATA_PATH = DATATABLE_PATH + "CampaignMode/";
    public const string CONFIG_CAMPAIGN_STARTING_CARD_DECK = CAMPAIGN_MODE_DATA_PATH + "ConfigCampaignStartingCardDeck";
    public const string CONFIG_CAMPAIGN_QUEST_PATH = CAMPAIGN_MODE_DATA_PATH + "ConfigCampaignQuest";
    public const string CONFIG_CAMPAIGN_MAP_PATH = CAMPAIGN_MODE_DATA_PATH + "ConfigCampaignMap";
    public const string CONFIG_FIXED_BATTLE_EVENT_PATH = CAMPAIGN_MODE_DATA_PATH + "ConfigFixedBattleEvent";
    public const string CONFIG_FIXED_EVENT_PATH = CAMPAIGN_MODE_DATA_PATH + "ConfigFixEvent";
    public const string CONFIG_INSERTED_STAGE_EVENT_PATH = CAMPAIGN_MODE_DATA_PATH + "ConfigInsertedStageEvent";

    public const string ENDLESS_MODE_DATA_PATH = DATATABLE_PATH + "EndlessMode/";
    public const string CONFIG_ENDLESS_DIFFICULT_LEVEL = ENDLESS_MODE_DATA_PATH + "ConfigEndlessDifficultyLevel";
    public const string CONFIG_END_LOOP_CONSUMABLE_DROP_POOL = ENDLESS_MODE_DATA_PATH + "ConfigEndloopConsumableDropPool";
    public const string CONFIG_FIRST_TIME_FINISH_DIFF_REWARD = ENDLESS_MODE_DATA_PATH + "ConfigFirstTimeClearEndlessDiffReward";
    public const string CONFIG_ENDLESS_BONUS = ENDLESS_MODE_DATA_PATH + "ConfigEndlessBonus";
    public const string CONFIG_ENDLESS_FREE_STAMINA = ENDLESS_MODE_DATA_PATH + "ConfigEndlessFreeStamina";
    public const string CONFIG_ENDLESS_TEMPORARY_ENHANCE = ENDLESS_MODE_DATA_PATH + "ConfigEndlessTemporaryEnhance";

    public const string GACHA_DATA_PATH = DATATABLE_PATH + "Gacha/";
    public const string BANNER_GACHA_PATH = GACHA_DATA_PATH + "ConfigGachaBanner";
    public const string NORMAL_GACHA_DATA_PATH = GACHA_DATA_PATH + "ConfigNormalGacha";
    public const string RANDOM_HERO_SHARD_POOL = GACHA_DATA_PATH + "ConfigRandomHeroShardPool";
    public const string RANDOM_CLASS_SHARD_POOL = GACHA_DATA_PATH + "ConfigRandomClassShardPool";
    public const string RANDOM_CLASS_CURRENCY_POOL = GACHA_DATA_PATH + "ConfigRandomClassCurrencyPool";
    public const string MYSTERIOUS_MERCHANT_SHOP_POOL_CONFIG = GACHA_DATA_PATH + "ConfigMysteriousMerchantPool";
    public const string MYSTERIOUS_MERCHANT_SHOP_TIER_POOL_CONFIG = GACHA_DATA_PATH + "ConfigMysteriousMerchantTierPool";
    public const string ENDLESS_GACHA_DATA_PATH = GACHA_DATA_PATH + "ConfigEndlessGacha";
    public const string CARD_PACK_GACHA_DATA_PATH = GACHA_DATA_PATH + "ConfigGachaCardPack";

    public const string CONSUMABLE_ITEM_DATA_PATH = DATATABLE_PATH + "ConsumableItem/";
    public const string CONFIG_CARD_MODIFIER_GEM_PATH = CONSUMABLE_ITEM_DATA_PATH + "ConfigCardModifierGem";
    public const string CONFIG_MODIFIER_GEM_BEHAVIOR_PATH = CONSUMABLE_ITEM_DATA_PATH + "ConfigModifierGemBehavior";
    public const string CONFIG_CONSUMABLE_ITEM = CONSUMABLE_ITEM_DATA_PATH + "ConfigConsumableItem";
    public const string CONFIG_AUTO_MODE_ITEM = CONSUMABLE_ITEM_DATA_PATH + "ConfigAutoModeItem";

    public const string TASK_DATA_PATH = DATATABLE_PATH + "QnA/";
    public const string CONFIG_TASK_PATH = TASK_DATA_PATH + "ConfigTask";
    public const string CONFIG_MAIN_QUEST = TASK_DATA_PATH + "ConfigMainQuest";

    public const string CONFIG_DUNGEON_FOLDER = DATATABLE_PATH + "DungeonMode/";
    public const string CONFIG_DUNGEON_PASS_REWARD = CONFIG_DUNGEON_FOLDER + "ConfigDungeonPassReward";
    public const string CONFIG_DUNGEON_PASS_QUEST = CONFIG_DUNGEON_FOLDER + "ConfigDungeonPassQuest";
    public const string CONFIG_DUNGEON_KEY = CONFIG_DUNGEON_FOLDER + "ConfigDungeonKey";
    public const string CONFIG_DUNGEON_MAP = CONFIG_DUNGEON_FOLDER + "ConfigDungeonMap";
    public const string CONFIG_DUNGEON_MONSTER_ACTION_TIER = CONFIG_DUNGEON_FOLDER + "ConfigDungeonMonsterActionTier";
    public const string CONFIG_DUNGEON_MONSTER_COLLECTION = CONFIG_DUNGEON_FOLDER + "ConfigMonsterCollection";
    public const string CONFIG_DUNGEON_TIER = CONFIG_DUNGEON_FOLDER + "ConfigDungeonTier";
    public const string CONFIG_DUNGEON_STAGE_EVENT_SOURCE = CONFIG_DUNGEON_FOLDER + "ConfigDungeonStageEventSource";
    public const string CONFIG_DUNGEON_STAGE_EVENT_REWARD = CONFIG_DUNGEON_FOLDER + "ConfigDungeonStageEventReward";
    public const string CONFIG_DUNGEON_CURSE_POOL = CONFIG_DUNGEON_FOLDER + "ConfigDungeonCursePool";
    public const string CONFIG_DUNGEON_GENERATE_KEY = CONFIG_DUNGEON_FOLDER + "ConfigDungeonGenerateKey";
    public const string CONFIG_DUNGEON_DAILY_TIER_CLEARING = CONFIG_DUNGEON_FOLDER + "ConfigDungeonDailyTierClearing";

    public const string CONFIG_ACTOR = DATATABLE_PATH + "Actor/ActorConfig";
    public const string CONFIG_CHALLANGE_MODE = DATATABLE_PATH + "ChallengeMode/ConfigChallengeMode";
    public const string CONFIG_CHALLANGE_LEVEL = DATATABLE_PATH + "ChallengeMode/ConfigChallengeLevel";
    public const string CONFIG_MIRAGE_MODE = DATATABLE_PATH + "MirageMode/ConfigMirageMode";

    public const string EVENT = DATATABLE_PATH + "Event/";
    public const string QUARRY_EVENT = EVENT + "QuarryEvent/";
    public const string EGYPT_EVENT = EVENT + "EgyptEvent/";
    public const string NUWA_EVENT = EVENT + "NuwaEvent/";
    public const string CONFIG_EVENT_SCHEDULE = EVENT + "ConfigEventSchedule";
    public const string CONFIG_EVENT_DAILY_LOGIN = EVENT + "DailyLogin/ConfigEventDailyLogin";

    public const string CONFIG_CELESTIAL_QUARRY = QUARRY_EVENT + "Celestial/";
    public const string CONFIG_CELESTIAL_QUARRY_EVENT = CONFIG_CELESTIAL_QUARRY + "ConfigCelestialQuarryEvent";
    public const string CONFIG_CELESTIAL_QUARRY_REWARD_POOL = CONFIG_CELESTIAL_QUARRY + "ConfigCelestialQuarryRewardPool";
    public const string CONFIG_QUARRY_CHAIN_PACK = QUARRY_EVENT + "ChainPack/";
    public const string CONFIG_QUARRY_FREE_CHAIN_PACK = CONFIG_QUARRY_CHAIN_PACK + "ConfigCelestialFreeChainPack";
    public const string CONFIG_QUARRY_CHAIN_PACK_REWARD_POOL = CONFIG_QUARRY_CHAIN_PACK + "ConfigCelestialChainPackRewardPool";

    public static string CONFIG_EVENT_DAILY_QUEST(string path) => path + "ConfigEventDailyQuest";

    public static string CONFIG_EVENT_GOD_QUEST(string path) => path + "ConfigEventGodQuest";

    public static string CONFIG_EVENT_GOD_QUEST_POOL(string path) => path + "ConfigEventGodQuestPool";

    public static string CONFIG_EVENT_DAILY_QUEST_POOL(string path) => path + "ConfigEventDailyQuestPool";

    public static string CONFIG_EVENT_PASS_DAILY_QUEST_POOL(string path) => path + "ConfigBattlePassDailyQuestPool";

    public static string CONFIG_EVENT_PASS_MAIN_QUEST_POOL(string path) => path + "ConfigBattlePassMainQuestPool";

    public static string CONFIG_EVENT_BATTLE_PASS_REWARD(string path) => path + "ConfigDozuBattlePass";

    public static string CONFIG_EVENT_BATTLE_PASS(string path) => path + "ConfigDozuEventBattlePass";

    public static string CONFIG_EVENT_BATTLE_PASS_QUEST(string path) => path + "ConfigEventBattlePassQuest";

    [UnusedByGame]
    public static string GetSpriteCurrency(CurrencyType type) => $"{SPRITE_CURRENCY}icon{type}";
}
