using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>The paths inside the run being played. They move with its mode, so ask for them each time and keep none.</summary>
public static partial class DataPath
{
    /// <summary>The path of the run's record; empty before the first run.</summary>
    public static string RunRoot { get; private set; } = "";

    public static string CHARACTER_STAT => RunRoot + "/attributes";
    public static string COMBAT_COUNTER => RunRoot + "/combatCounters";
    public static string CURRENT_FORM_IN_COMBAT => RunRoot + "/form";
    public static string PLAYER_RESISTANCES => RunRoot + "/damageResistance";
    public static string ADVENTURE_UNSTABLE_WEIGHT => RunRoot + "/eventUnstableWeight";
    public static string ADVENTURE_UNSTABLE_WEIGHT_ELEMENT => RunRoot + "/eventUnstableWeightElement";
    public static string CURRENT_STAGE_ADVENTURE_DATA => RunRoot + "/stage";
    public static string CURRENT_ADVENTURE_STATE => RunRoot + "/adventureState";
    public static string ADVENTURE_INVENTORY_DATA => RunRoot + "/playerInventory";
    public static string CURRENT_HP_DATA_CHARACTER => RunRoot + "/currentHp";
    public static string CURRENT_ADVENT_CLASS => RunRoot + "/currentAdventClass";
    public static string CURRENT_EXP_DATA_CHARACTER => RunRoot + "/currentExp";
    public static string COMBAT_DATA => RunRoot + "/combatData";
    public static string INGAME_CHARACTER_INFO => RunRoot + "/characterInfo";
    public static string GENERAL_INFOMATION_IN_RUN => RunRoot + "/generalRunInfo";
    public static string STAGE_TO_CHANCE_WEIGHT_STAGE_EVENT => RunRoot + "/stageToChanceWeightStageEvent";
    public static string SPECIAL_EVENT_DATA => RunRoot + "/specialEventData";
    public static string STAGE_EVENT_DATA => RunRoot + "/stageEventData";
    public static string WORLD_INFORMATION => RunRoot + "/worldInfo";

    public static string CHARACTER_SOUL_STAT => CHARACTER_STAT + "/soulStat";
    public static string INIT_MANA_STAT => CHARACTER_STAT + "/initMana";
    public static string INIT_EARTH_ESSENCE_STAT => CHARACTER_STAT + "/initEarthEssence";
    public static string INIT_DRAW_STAT => CHARACTER_STAT + "/initDraw";

    public static string CURRENT_REMOVED_CARD => GENERAL_INFOMATION_IN_RUN + "/currentRemovedCard";
    public static string ADVENTURE_MONSTER_KILLED => GENERAL_INFOMATION_IN_RUN + "/monsterKilled";
    public static string ADVENTURE_ELITE_MONSTER_KILLED => GENERAL_INFOMATION_IN_RUN + "/eliteMonsterKilled";
    public static string ADVENTURE_BOSS_KILLED => GENERAL_INFOMATION_IN_RUN + "/bossKilled";
    public static string ENEMY_ENHANCE_PASSIVE => GENERAL_INFOMATION_IN_RUN + "/listMonsterEnhancePassive";
    public static string ENEMY_ENHANCE_PASSIVE_POOL => GENERAL_INFOMATION_IN_RUN + "/listMonsterEnhancePassivePool";

    public static string LIST_DECK_DATA_CHARACTER => ADVENTURE_INVENTORY_DATA + "/listDeck";
    public static string GOD_BLESSING_SKILL => ADVENTURE_INVENTORY_DATA + "/godBlessingSkill";
    public static string IN_RUN_CURRENCY_DATA => ADVENTURE_INVENTORY_DATA + "/currency";
    public static string IN_RUN_CLASS_CURRENCY => ADVENTURE_INVENTORY_DATA + "/classCurrency";
    public static string CONSUMABLE_ITEM_INVENTORY => ADVENTURE_INVENTORY_DATA + "/consumableItemInventory";

    public static string ATTACHMENT_GEM => CONSUMABLE_ITEM_INVENTORY + "/attachmentGem";
    public static string USABLE_CONSUMABLE_ITEMS => CONSUMABLE_ITEM_INVENTORY + "/usableConsumableItems";
    public static string CARRY_USABLE_CONSUMABLE_ITEMS => CONSUMABLE_ITEM_INVENTORY + "/carryUsableConsumableItems";

    public static string WORLD_ITEM_COLLECTION => ADVENTURE_INVENTORY_DATA + "/worldItemCollection";

    public static string ACTIVE_BUFF_ITEM_COLLECTION => WORLD_ITEM_COLLECTION + "/activeBattleBuffItem";
    public static string WORLD_EFFECT_ITEM_COLLECTION => WORLD_ITEM_COLLECTION + "/worldEffectItem";
    public static string QUEST_ITEM_COLLECTION => WORLD_ITEM_COLLECTION + "/questItem";
    public static string QUEST_ITEM => WORLD_ITEM_COLLECTION + "/questItem";

    public static string CURRENT_COMBAT_STATE_DATA_CHARACTER => COMBAT_DATA + "/currentCombatState";
    public static string DATA_CHARACTER_IN_COMBAT => COMBAT_DATA + "/dataCharacterInCombat";
    public static string DATA_ENEMY_IN_COMBAT => COMBAT_DATA + "/dataEnemyInCombat";
    public static string ENEMY_DATA => COMBAT_DATA + "/dataEnemyInCombat";

    public static string PLAYER_INGAME_ID => DATA_CHARACTER_IN_COMBAT + "/id";
    public static string PLAYER_INGAME_STATS => DATA_CHARACTER_IN_COMBAT + "/soulStat";
    public static string PLAYER_INGAME_HP => DATA_CHARACTER_IN_COMBAT + "/currentHp";
    public static string DRAW_TIME_DATA_CHARACTER_IN_COMBAT => DATA_CHARACTER_IN_COMBAT + "/draw";
    public static string IS_USING_FORM_IN_COMBAT => DATA_CHARACTER_IN_COMBAT + "/isUsingForm";
    public static string PLAYER_GLOBAL_CARD_MOD => DATA_CHARACTER_IN_COMBAT + "/globalCardModData";
    public static string COMBAT_COUNTERS_DATA_CHARACTER_IN_COMBAT => DATA_CHARACTER_IN_COMBAT + "/combatCounters";
    public static string COMBAT_FIXED_COUNTERS_DATA_CHARACTER_IN_COMBAT => DATA_CHARACTER_IN_COMBAT + "/combatFixedCounters";
    public static string DRAW_SEED_DATA_CHARACTER_IN_COMBAT => DATA_CHARACTER_IN_COMBAT + "/drawSeed";
    public static string CURRENT_SHIELD_DATA_CHARACTER => DATA_CHARACTER_IN_COMBAT + "/shield";
    public static string IS_WIN_COMBAT => DATA_CHARACTER_IN_COMBAT + "/isWin";
    public static string PLAYER_TURN_COMBAT_CD => DATA_CHARACTER_IN_COMBAT + "/turnCD";
    public static string CURRENT_EARTH_ESSENCE_DATA_PLAYER => DATA_CHARACTER_IN_COMBAT + "/currentEarthEssence";
    public static string CURRENT_MANA_DATA_CHARACTER => DATA_CHARACTER_IN_COMBAT + "/currentMana";
    public static string PLAYER_EFFECT_DATA => DATA_CHARACTER_IN_COMBAT + "/effectData";
    public static string SOUL_COLLECTED_DATA_CHARACTER => DATA_CHARACTER_IN_COMBAT + "/soulCollected";

    public static string CURRENT_SOUL_COLLECTED_DATA_CHARACTER => SOUL_COLLECTED_DATA_CHARACTER + "/currentSoul";
    public static string CURRENT_SOUL_TYPE_COLLECTED_DATA_CHARACTER => SOUL_COLLECTED_DATA_CHARACTER + "/currentSoulType";

    public static string LIST_DECK_STARTING => DATA_CHARACTER_IN_COMBAT + "/lsDeckStartingHand";
    public static string LIST_DECK_IN_HAND => DATA_CHARACTER_IN_COMBAT + "/lsDeckInHand";
    public static string LIST_CARD_DRAW_QUEUE => DATA_CHARACTER_IN_COMBAT + "/listCardDrawQueue";
    public static string LIST_DRAW_CARD_IN_DECK => DATA_CHARACTER_IN_COMBAT + "/listCardInDeck";
    public static string LIST_CARD_IN_DISCARD_PILE => DATA_CHARACTER_IN_COMBAT + "/listCardInDiscardPile";
    public static string LIST_CARD_DISCARDED_IN_ROUND => DATA_CHARACTER_IN_COMBAT + "/cardIDDiscardedInTurn";
    public static string PLAYER_CARD_PLAYED_IN_TURN => DATA_CHARACTER_IN_COMBAT + "/cardPlayedInTurn";
    public static string COMBAT_REWARD => DATA_CHARACTER_IN_COMBAT + "/combatReward";
    public static string COMBAT_CLASS_DATA_CHARACTER => DATA_CHARACTER_IN_COMBAT + "/classData";

    public static string END_ROUND_OWNER => CURRENT_COMBAT_STATE_DATA_CHARACTER + "/endRoundOwner";
    public static string CURRENT_ENEMY_PHASE_INDEX => CURRENT_COMBAT_STATE_DATA_CHARACTER + "/currentEnemyPhaseIndex";
    public static string CURRENT_TURN_OWNER => CURRENT_COMBAT_STATE_DATA_CHARACTER + "/turnOwner";
    public static string CURRENT_COMBAT_PHASE => CURRENT_COMBAT_STATE_DATA_CHARACTER + "/currentPhase";
    public static string CURRENT_ROUND_DATA_CHARACTER => CURRENT_COMBAT_STATE_DATA_CHARACTER + "/currentRound";
    public static string CURRENT_TURN_DATA_CHARACTER => CURRENT_COMBAT_STATE_DATA_CHARACTER + "/currentTurn";

    public static string ENEMY_INGAME_HP => ENEMY_DATA + "/currentHp";
    public static string ENEMY_INGAME_STAT => ENEMY_DATA + "/soulStat";
    public static string MONSTER_TIER => ENEMY_DATA + "/monsterTier";
    public static string ENEMY_CHARACTER_ID => ENEMY_DATA + "/monsterCharacterId";
    public static string ENEMY_ID => ENEMY_DATA + "/idMonsterData";
    public static string ENEMY_GLOBAL_CARD_MOD => ENEMY_DATA + "/globalCardModData";
    public static string ENEMY_LEVEL => ENEMY_DATA + "/levelMonster";
    public static string ENEMY_LEVEL_ENHANCE => ENEMY_DATA + "/levelMonsterEnhance";
    public static string CURRENT_QUEUE_INDEX => ENEMY_DATA + "/currentQueueIndex";
    public static string CURRENT_SHIELD_ENEMY => ENEMY_DATA + "/shield";
    public static string ENEMY_EFFECT_DATA => ENEMY_DATA + "/effectData";
    public static string ENEMY_TURN_COMBAT_CD => ENEMY_DATA + "/turnCD";
    public static string ENEMY_PHASES => ENEMY_DATA + "/enemyPhases";
    public static string COMBAT_COUNTERS_ENEMY_DATA => ENEMY_DATA + "/combatCounters";
    public static string COMBAT_FIXED_COUNTERS_ENEMY_DATA => ENEMY_DATA + "/combatFixedCounters";

    public static string PLAYER_CHARACTER_ID => INGAME_CHARACTER_INFO + "/id";
    public static string CLASS_DATA_CHARACTER => INGAME_CHARACTER_INFO + "/classData";

    public static string BRANCH_SEED => SPECIAL_EVENT_DATA + "/seed";
    public static string CURRENT_SPECIAL_EVENT_POOL => SPECIAL_EVENT_DATA + "/currentPool";
    public static string CURRENT_ACTIVATING_EVENT => SPECIAL_EVENT_DATA + "/activatingEvent";
    public static string CURRENT_SPECIAL_EVENT_STATE => SPECIAL_EVENT_DATA + "/state";
    public static string CURRENT_SPECIAL_BRANCH_ID => SPECIAL_EVENT_DATA + "/keyBranch";

    public static string STAGE_EVENT_CURRENT_STATE => STAGE_EVENT_DATA + "/currentState";
    public static string STAGE_EVENT_CURRENT_PART_CAMPAIGN => STAGE_EVENT_DATA + "/partCampaignCustom";
    public static string STAGE_EVENT_HIDDEN_SPRING_ATTEMPT => STAGE_EVENT_DATA + "/hiddenSpringAttempt";
    public static string STAGE_EVENT_REMOVE_MONSTER_PASSIVE_ID => STAGE_EVENT_DATA + "/removeMonsterPassiveID";
    public static string LIST_CURRENT_STAGE_EVENT_TO_SELECT => STAGE_EVENT_DATA + "/lsCurrentStageEvent";
    public static string STAGE_EVENT_DATA_PLAYER => STAGE_EVENT_DATA + "/stageEventDataPlayer";

    public static string EVENT_TYPE_STAGE_EVENT_DATA_PLAYER => STAGE_EVENT_DATA_PLAYER + "/eventType";
    public static string CURRENT_DIALOGUE_STAGE_EVENT_DATA_PLAYER => STAGE_EVENT_DATA_PLAYER + "/currentDialogue";
    public static string DATA_ARRAY_EVENT => STAGE_EVENT_DATA_PLAYER + "/arrayEventData";
    public static string DATA_GAMBLER_EVENT => STAGE_EVENT_DATA_PLAYER + "/gamblerEventData";

    public static string BET_AMOUNT_DATA_GAMBLER_EVENT => DATA_GAMBLER_EVENT + "/betAmount";
    public static string IS_EVEN_DATA_GAMBLER_EVENT => DATA_GAMBLER_EVENT + "/isEven";

    public static string DATA_BLESSING_OF_KNOWLEDGE => STAGE_EVENT_DATA_PLAYER + "/blessingOfKnowledgeData";

    public static string DATA_BLESSING_OF_KNOWLEDGE_SKILL_REWARD => DATA_BLESSING_OF_KNOWLEDGE + "/listSkill";
    public static string DATA_BLESSING_OF_KNOWLEDGE_IS_REMOVED => DATA_BLESSING_OF_KNOWLEDGE + "/isRemoved";

    public static string ROLLING_VALUE_STAGE_EVENT_DATA_PLAYER => STAGE_EVENT_DATA_PLAYER + "/rollingValue";
    public static string ID_CHALLENGE_EVENT => STAGE_EVENT_DATA_PLAYER + "/idChallenge";
    public static string IS_REROLLED_DICE_STAGE_EVENT_DATA_PLAYER => STAGE_EVENT_DATA_PLAYER + "/isRerolled";
    public static string DOUBLE_DICE_VALUE_STAGE_EVENT_DATA_PLAYER => STAGE_EVENT_DATA_PLAYER + "/doubleDiceValue";
    public static string GEM_ID_INSIDE_FOUNTAIN_STAGE_EVENT_DATA_PLAYER => STAGE_EVENT_DATA_PLAYER + "/gemDropInsideFountain";
    public static string DATA_MERCHANT_EVENT => STAGE_EVENT_DATA_PLAYER + "/merchantEventData";

    public static string LIST_ITEM_MERCHANT_EVENT => DATA_MERCHANT_EVENT + "/lsCard";
    public static string LIST_CONSUMABLE_ITEM_EVENT => DATA_MERCHANT_EVENT + "/lsAttachmentGem";

    public static string DATA_LUCKY_GOD_BLESSING => STAGE_EVENT_DATA_PLAYER + "/luckyGodBlessingData";
    public static string TREE_OF_SOULS_GOD_ID => STAGE_EVENT_DATA_PLAYER + "/treeOfSoulsSeed";
    public static string DATA_BLOODY_GOBLET_EVENT => STAGE_EVENT_DATA_PLAYER + "/bloodyGobletEventData";

    public static string CURRENT_STEP_BLOODY_GOBLET_EVENT => DATA_BLOODY_GOBLET_EVENT + "/currentStep";

    public static string DATA_SECRET_LIBRARY_EVENT => STAGE_EVENT_DATA_PLAYER + "/secretLibraryData";

    public static string LIST_CURRENT_SKILL_POOL => DATA_SECRET_LIBRARY_EVENT + "/lsCurrentSkillPool";
    public static string IS_REROLL_SECRET_LIBRARY => DATA_SECRET_LIBRARY_EVENT + "/isRerolled";

    public static string BLACK_SMITH_EVENT_DATA => STAGE_EVENT_DATA_PLAYER + "/blackSmithEventData";
    public static string WISHING_WELL_EVENT_DATA => STAGE_EVENT_DATA_PLAYER + "/wishingWellEventData";

    public static string WORLD_QUESTS => WORLD_INFORMATION + "/questDatas";
    public static string FAKE_MERCHANT_DATA => WORLD_INFORMATION + "/fakeMerchantData";
    public static string WORLD_INFO_CACHE_DATA => WORLD_INFORMATION + "/worldInfoCacheData";
    public static string WORLD_NPC_INFOMATION => WORLD_INFORMATION + "/npcData";
    public static string IS_HAVING_NEW_CONSUMABLE_ITEM => WORLD_INFORMATION + "/isHavingNewConsumableItem";
    public static string IS_HAVING_NEW_RELIC => WORLD_INFORMATION + "/isHavingNewRelic";

    /// <summary>Makes all paths of the run address the record at <paramref name="modePath"/>, when a mode starts or takes up a run.</summary>
    public static void SetupModePath(string modePath) => RunRoot = modePath;

    public static string SoulStatDataPath(TargetType owner) => owner == TargetType.Enemy ? ENEMY_INGAME_STAT : PLAYER_INGAME_STATS;

    public static string CurrentHPDataPath(TargetType owner) => owner == TargetType.Enemy ? ENEMY_INGAME_HP : PLAYER_INGAME_HP;

    public static string CurrentShieldDataPath(TargetType owner) => owner == TargetType.Enemy ? CURRENT_SHIELD_ENEMY : CURRENT_SHIELD_DATA_CHARACTER;

    public static string EffectPath(TargetType owner) => owner == TargetType.Enemy ? ENEMY_EFFECT_DATA : PLAYER_EFFECT_DATA;

    public static string PassivePath(TargetType owner) => EffectPath(owner) + "/passiveData";

    public static string BuffPath(TargetType owner) => EffectPath(owner) + "/buffData";

    /// <summary>Unlike its neighbours, it takes "both" for the enemy.</summary>
    public static string TurnCD(TargetType owner) => owner == TargetType.Self ? PLAYER_TURN_COMBAT_CD : ENEMY_TURN_COMBAT_CD;
}
