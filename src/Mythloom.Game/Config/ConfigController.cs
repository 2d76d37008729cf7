using static Mythloom.Game.Config.ResourcesPath;

namespace Mythloom.Game.Config;

public static partial class ConfigController
{
    /// <summary>The order matters: a step that derives something from a table may read only the tables above it.</summary>
    static Action[] LoadList =>
    [
        Table<ConfigCardData>(CONFIG_CARD_PATH, table => ConfigCardData = table, () => ConfigCardData.InitizializeSubCard()),
        Table<ConfigExecuterData>(CONFIG_EXECUTER_PATH, table => ConfigExecuter = table),
        Table<ConfigConditionExecuter>(CONFIG_CONDITION_EXECUTER_PATH, table => ConfigConditionExecuter = table),
        Table<ConfigCardBehaviorModifier>(CONFIG_CARD_BEHAVIOR_MODIFIER_PATH, table => ConfigCardBehaviorModifier = table),
        Table<ConfigComboPowerTrigger>(CONFIG_COMBO_POWER_TRIGGER_PATH, table => ConfigComboPowerTrigger = table),
        Table<ConfigStageEvent>(CONFIG_STAGE_EVENT_PATH, table => ConfigStageEvent = table),
        Table<ConfigMerchantData>(CONFIG_MERCHANT_PATH, table => ConfigMerchantData = table),
        Table<ConfigStageEventSource>(CONFIG_STAGE_EVENT_SOURCE_PATH, table => ConfigStageEventSource = table),
        Table<ConfigCardRewardRarityWeight>(CONFIG_CARD_REWARD_RARITY_WEIGHT_PATH, table => ConfigCardRewardRarityWeight = table),
        Table<ConfigStageEventDataCollection>(CONFIG_EVENT_COLLECTION_PATH, table => ConfigStageEventDataCollection = table,
            () => ConfigStageEventDataCollection.Init()),
        Table<ConfigMonsterActionData>(CONFIG_MONSTER_ACTION_DATA_PATH, table => ConfigMonsterActionData = table),
        Table<ConfigMonsterCollection>(CONFIG_MONSTER_COLLECTION_PATH, table => ConfigMonsterCollection = table),
        Table<ConfigMonsterData>(CONFIG_MONSTER_DATA_PATH, table => ConfigMonsterData = table),
        Table<ConfigMonsterStatData>(CONFIG_MONSTER_STAT_DATA_PATH, table => ConfigMonsterStatData = table),
        Table<ConfigMonsterEnhancePassivePool>(CONFIG_MONSTER_ENHANCE_PASSIVE_POOL_PATH, table => ConfigMonsterEnhancePassivePool = table),
        Table<ConfigCurrencyReward>(CONFIG_CURRENCY_REWARD_PATH, table => ConfigCurrencyReward = table),
        Table<ConfigStageEventCurrencyReward>(CONFIG_STAGE_EVENT_CURRENCY_REWARD_PATH, table => ConfigStageEventCurrencyReward = table),
        Table<ConfigEXPReward>(CONFIG_EXP_REWARD_PATH, table => ConfigEXPReward = table),
        Table<ConfigMonsterCardRewardWeightMultiplier>(CONFIG_MONSTER_CARD_REWRAD_WEIGHT_MULTIPLIER_PATH,
            table => ConfigMonsterCardRewardWeightMultiplier = table),
        Table<ConfigCardReward>(CONFIG_CARD_REWARD_PATH, table => ConfigCardReward = table),
        Table<ConfigAdditionalSkillRewardPool>(CONFIG_ADDITIONAL_SKILL_REWARD_POOL, table => ConfigAdditionalSkillRewardPool = table),
        Table<ConfigAttachmentGemReward>(CONFIG_ATTACHMENT_GEM_REWARD_PATH, table => ConfigAttachmentGemReward = table),
        Table<ConfigPassiveData>(CONFIG_PASSIVE_DATA_PATH, table => ConfigPassiveData = table),
        Table<ConfigBuffData>(CONFIG_BUFF_DATA_PATH, table => ConfigBuffData = table),
        Table<ConfigMap>(CONFIG_MAP_PATH, table => ConfigMap = table),
        Table<ConfigMapPools>(CONFIG_MAP_POOLS_PATH, table => ConfigMapPools = table),
        Table<ConfigMapPassive>(CONFIG_MAP_CURSE, table => ConfigMapCurse = table, () => ConfigMapCurse.Initialize()),
        Table<ConfigCharacter>(CONFIG_CHARACTER_PATH, table => ConfigCharacter = table),
        Table<ConfigCharacterSkin>(CONFIG_CHARACTER_SKIN_PATH, table => ConfigCharacterSkin = table),
        Table<ConfigBuyCharacterSkinByCurrency>(CONFIG_BUY_CHARACTER_SKIN_BY_CURRENCY, table => ConfigBuyCharacterSkinByCurrency = table,
            () => ConfigCharacter.Init()),
        Table<ConfigInitCardDeck>(CONFIG_INIT_CARD_DECK_PATH, table => ConfigInitCardDeck = table, () =>
        {
            ConfigInitCardDeck.Init();
            foreach (var deck in ConfigInitCardDeck.Records) ConfigCardData.GetRandomCardReward(deck.initCardPool);
        }),
        Table<ConfigBasicDeck>(CONFIG_BASIC_DECK_PATH, table => ConfigBasicDeck = table),
        Table<ConfigCharacterPassive>(CONFIG_CHARACTER_PASSIVE_PATH, table => ConfigCharacterPassive = table),
        Table<ConfigCampaignStartingCardDeck>(CONFIG_CAMPAIGN_STARTING_CARD_DECK, table => ConfigCampaignStartingCardDeck = table),
        Table<ConfigAdditionalSkill>(CONFIG_ADDITIONAL_SKILL_PATH, table => ConfigAdditionalSkill = table),
        Table<ConfigHeroQuest>(CONFIG_HERO_QUEST_PATH, table => ConfigHeroQuest = table),
        Table<ConfigCampaignQuest>(CONFIG_CAMPAIGN_QUEST_PATH, table => ConfigCampaignQuest = table),
        Table<ConfigCampaignMap>(CONFIG_CAMPAIGN_MAP_PATH, table => ConfigCampaignMap = table),
        Table<ConfigFixedBattleEvent>(CONFIG_FIXED_BATTLE_EVENT_PATH, table => ConfigFixedBattleEvent = table),
        Table<ConfigFixEvent>(CONFIG_FIXED_EVENT_PATH, table => ConfigFixEvent = table),
        Table<ConfigInsertedStageEvent>(CONFIG_INSERTED_STAGE_EVENT_PATH, table => ConfigInsertedStageEvent = table),
        Table<ConfigTask>(CONFIG_TASK_PATH, table => ConfigTask = table),
        Table<ActorConfig>(CONFIG_ACTOR, table => ConfigActor = table),
        Table<ConfigGachaBanner>(BANNER_GACHA_PATH, table => ConfigGachaBanner = table),
        Table<ConfigNormalGacha>(NORMAL_GACHA_DATA_PATH, table => ConfigNormalGacha = table),
        Table<ConfigRandomCurrencyPool>(RANDOM_CLASS_CURRENCY_POOL, table => ConfigRandomClassCurrencyPool = table),
        Table<ConfigRandomCurrencyPool>(RANDOM_HERO_SHARD_POOL, table => ConfigRandomHeroShardPool = table),
        Table<ConfigRandomCurrencyPool>(RANDOM_CLASS_SHARD_POOL, table => ConfigRandomClassShardPool = table),
        Table<ConfigMysteriousMerchantPool>(MYSTERIOUS_MERCHANT_SHOP_POOL_CONFIG, table => ConfigMysteriousMerchantPool = table),
        Table<ConfigMysteriousMerchantTierPool>(MYSTERIOUS_MERCHANT_SHOP_TIER_POOL_CONFIG, table => ConfigMysteriousMerchantTierPool = table),
        Table<ConfigEndlessGacha>(ENDLESS_GACHA_DATA_PATH, table => ConfigEndlessGacha = table),
        Table<ConfigCardModifierGem>(CONFIG_CARD_MODIFIER_GEM_PATH, table => ConfigCardModifierGem = table),
        Table<ConfigModifierGemBehavior>(CONFIG_MODIFIER_GEM_BEHAVIOR_PATH, table => ConfigModifierGemBehavior = table),
        Table<ConfigConsumableItem>(CONFIG_CONSUMABLE_ITEM, table => ConfigConsumableItem = table, () => ConfigConsumableItem.Init()),
        Table<ConfigAutomodeItem>(CONFIG_AUTO_MODE_ITEM, table => ConfigAutomodeItem = table),
        Table<ConfigDailyQuestBonusReward>(CONFIG_DAILY_QUEST_CLAIM_REWARD, table => ConfigDailyQuestBonusReward = table),
        Table<ConfigDailyQuest>(CONFIG_DAILY_QUEST, table => ConfigDailyQuest = table),
        Table<ConfigAchievement>(CONFIG_ACHIVEMENT, table => ConfigAchievement = table),
        Table<ConfigAchievementQuest>(CONFIG_ACHIVEMENT_QUEST, table => ConfigAchievementQuest = table),
        Table<ConfigAchievementBonusReward>(CONFIG_ACHIVEMENT_BONUS_REWARD, table => ConfigAchievementBonusReward = table),
        Table<ConfigDailyQuestPool>(CONFIG_DAILY_QUEST_POOL, table => ConfigDailyQuestPool = table),
        Table<ConfigQuestCondition>(CONFIG_DAILY_QUEST_CONDITION, table => ConfigQuestCondition = table),
        Table<ConfigTutorial>(CONFIG_TUTORIAL, table => ConfigTutorial = table),
        Table<ConfigTutorialConversation>(CONFIG_TUTORIAL_CONVERSATION, table => ConfigTutorialConversation = table),
        Table<ConfigChallengeMode>(CONFIG_CHALLANGE_MODE, table => ConfigChallangeMode = table),
        Table<ConfigChallengeLevel>(CONFIG_CHALLANGE_LEVEL, table => ConfigChallengeLevel = table),
        Table<ConfigAnalyticsEvent>(CONFIG_ANALYTICS_EVENT, table => ConfigAnalyticsEvent = table),
        Table<ConfigEndlessPass>(CONFIG_ENDLESSPASS, table => ConfigEndlessPass = table),
        Table<ConfigEndlessPass>(CONFIG_ENDLESSPASS_2, table => ConfigEndlessPass2 = table),
        Table<ConfigPassiveClass>(CONFIG_PASSIVE_CLASS_PATH, table => ConfigPassiveClass = table),
        Table<ConfigFirstWeekPass>(CONFIG_DAILY_LOGIN, table => ConfigFirstWeekPass = table),
        Table<ConfigEndlessDifficultyLevel>(CONFIG_ENDLESS_DIFFICULT_LEVEL, table => ConfigEndlessDifficultyLevel = table),
        Table<ConfigEndloopConsumableDropPool>(CONFIG_END_LOOP_CONSUMABLE_DROP_POOL, table => ConfigEndloopConsumableDropPool = table),
        Table<ConfigFirstTimeClearEndlessDiffReward>(CONFIG_FIRST_TIME_FINISH_DIFF_REWARD, table => ConfigFirstTimeClearEndlessDiff = table),
        Table<ConfigEndlessBonus>(CONFIG_ENDLESS_BONUS, table => ConfigEndlessBonus = table),
        Table<ConfigEndlessFreeStamina>(CONFIG_ENDLESS_FREE_STAMINA, table => ConfigEndlessFreeStamina = table),
        Table<ConfigEndlessPass>(CONFIG_WEEKLY_PASS, table => ConfigWeeklyPass = table),
        Table<ConfigEndlessPass>(CONFIG_DUNGEON_PASS_REWARD, table => ConfigDungeonPassReward = table),
        Table<ConfigCampaignQuest>(CONFIG_DUNGEON_PASS_QUEST, table => ConfigDungeonPassQuest = table),
        Table<ConfigCustomDeck>(CONFIG_CUSTOM_DECK, table => ConfigCustomDeck = table),
        Table<ConfigSampleDeck>(CONFIG_SAMPLE_DECK, table => ConfigSampleDeck = table),
        Table<ConfigBurnCardCollection>(CONFIG_BURN_CARD_COLLECTION, table => ConfigBurnCardCollection = table),
        Table<ConfigEndlessTemporaryEnhance>(CONFIG_ENDLESS_TEMPORARY_ENHANCE, table => ConfigEndlessTemporaryEnhance = table),
        Table<ConfigGame>(CONFIG_GAME_PATH, GameConfig.instance.Init),
        Table<ConfigPlayerStamina>(CONFIG_PLAYER_STAMINA_PLAYER, table => ConfigPlayerStamina = table),
        Table<ConfigAutomodeGeneral>(CONFIG_AUTOMODE_GENERAL, table => ConfigAutomodeGeneral = table),
        Event(QUARRY_EVENT, isHasGodQuest: false, set => QuarrryEventConfig = set),
        Table<ConfigCelestialQuarryData>(CONFIG_CELESTIAL_QUARRY_EVENT, table => ConfigCelestialQuarryEvent = table),
        Table<ConfigCelestialQuarryRewardPool>(CONFIG_CELESTIAL_QUARRY_REWARD_POOL, table => ConfigCelestialQuarryRewardPool = table),
        Table<ConfigFreeChainPack>(CONFIG_QUARRY_FREE_CHAIN_PACK, table => ConfigQuarryFreeChainPack = table),
        Table<ConfigChainPackRewardPool>(CONFIG_QUARRY_CHAIN_PACK_REWARD_POOL, table => ConfigQuarryChainPackRewardPool = table),
        Event(EGYPT_EVENT, isHasGodQuest: true, set => EgyptEventConfig = set),
        Event(NUWA_EVENT, isHasGodQuest: true, set => NuwaEventConfig = set, () => ConfigCardModifierGem.Initialize(ConfigModifierGemBehavior)),
        Table<ConfigMileageConvert>(CONFIG_MILEAGE_CONVERT, table => ConfigMileageConvert = table),
        Table<ConfigMileageShop>(CONFIG_MILEAGE_SHOP, table => ConfigMileageShop = table),
        Table<ConfigMileageShop>(CONFIG_CARD_PACK_SHOP, table => ConfigCardPackShop = table),
        Table<ConfigMirageMode>(CONFIG_MIRAGE_MODE, table => ConfigMirageMode = table),
        Table<ConfigCurrencyExchange>(CONFIG_CURRENCY_EXCHANGE, table => ConfigCurrencyExchange = table),
        Table<ConfigMechanicUnlockRequirement>(CONFIG_MECHANIC_UNLOCK_REQUIREMENT, table => ConfigMechanicUnlockRequirement = table),
        Table<ConfigEventDailyQuest>(CONFIG_MAIN_QUEST, table => ConfigMainQuest = table),
        Table<ConfigDefaultLoadout>(CONFIG_DEFAULT_LOADOUT, table => ConfigDefaultLoadout = table),
        Table<ConfigGachaCardPack>(CARD_PACK_GACHA_DATA_PATH, table => ConfigGachaCardPack = table),
        Table<ConfigCardPackData>(CONFIG_CARD_PACK_DATA, table => ConfigCardPackData = table,
            () => ConfigCardPackData.Init(ConfigCardData, ConfigGachaCardPack.rarityWeight)),
        Table<ConfigFreeChainPack>(CONFIG_FREE_CHAIN_PACK, table => ConfigFreeChainPack = table),
        Table<ConfigChainPackRewardPool>(CONFIG_CHAIN_PACK_REWARD_POOL, table => ConfigChainPackRewardPool = table),
        Table<ConfigEventDailyLogin>(CONFIG_EVENT_DAILY_LOGIN, table => ConfigEventDailyLogin = table),
        () => (DungeonConfig = new()).InitializeAsync(),
        Table<ConfigIAP>(CONFIG_IAP, table => ConfigIAP = table),
        Table<ConfigWorldItem>(CONFIG_WORLD_ITEM, table => ConfigWorldItem = table),
        () => ConfigEventSchedule = TableFiles.Exists(CONFIG_EVENT_SCHEDULE) ? TableFiles.Load<ConfigEventSchedule>(CONFIG_EVENT_SCHEDULE) : null,
    ];

    /// <summary>Raised when all tables are loaded. Other rooms build their own indexes of them here.</summary>
    public static event Action? Loaded;

    /// <summary>
    /// Reads every table again. The task fails with the first table that is missing or can't be prepared, and the game must not continue then.
    /// </summary>
    public static Task InitConfig(Action? callback = null)
    {
        try
        {
            Log.Information("Init Config");
            TableFiles.Forget();
            foreach (var load in LoadList) load();
            Log.Information("Load config finished");
            ConfigEndlessDifficultyLevel.Initialize();
            LocalizeConfig.DefineStyles();
            Loaded?.Invoke();
            callback?.Invoke();
            return Task.CompletedTask;
        }
        catch (Exception error)
        {
            return Task.FromException(error);
        }
    }

    static Action Table<T>(string path, Action<T> keep, Action? then = null) where T : TableAsset, new() => () =>
    {
        keep(TableFiles.Load<T>(path));
        then?.Invoke();
    };

    static Action Event(string folder, bool isHasGodQuest, Action<ConfigEvent> keep, Action? then = null) => () =>
    {
        ConfigEvent set = new();
        set.LoadSync(folder, isHasGodQuest, isHasBattlePass: true);
        keep(set);
        then?.Invoke();
    };
}
