/*
 * Builds the text paths that address the data of the current run, each as the run's root plus a
 * constant tail. The path properties hand their tail to InRun, which asks LatestInRun; the
 * delegate there looks in KnownInRun and joins root and tail if the path is not yet known.
 * SetupModePath has to run first, because it sets RunRoot and empties both caches. The methods
 * that take an owner choose between the hero's and the enemy's branch of the combat data. After
 * SetupModePath("X"), CURRENT_FORM_IN_COMBAT gives "X/form".
 */
using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>The paths inside the current run. They change with the mode, so read them each time and do not store them.</summary>
public static partial class DataPath
{
    // The nodes of the run's record that have paths below them.
    const string Attributes = "/attributes";
    /// <summary>
    /// The node constants start with a slash because the root is put in front without a separator.
    /// Being const, they let a property such as PLAYER_INGAME_HP pass one ready string,
    /// "/combatData/dataCharacterInCombat/currentHp", with nothing to join before the lookup.
    /// </summary>
    const string RunInfo = "/generalRunInfo";
    const string Inventory = "/playerInventory";
    const string Consumables = Inventory + "/consumableItemInventory";
    const string Relics = Inventory + "/worldItemCollection";
    const string Combat = "/combatData";
    const string Hero = Combat + "/dataCharacterInCombat";
    /// <summary>
    /// Expands to "/combatData/dataCharacterInCombat/soulCollected". Each constant carries its
    /// parents along, so renaming a parent moves the paths built on it.
    /// </summary>
    const string Souls = Hero + "/soulCollected";
    const string CombatState = Combat + "/currentCombatState";
    const string Enemy = Combat + "/dataEnemyInCombat";
    const string HeroInfo = "/characterInfo";
    const string SpecialEvent = "/specialEventData";
    /// <summary>
    /// Not the node of CURRENT_STAGE_ADVENTURE_DATA, which is "/stage". The player's event data
    /// lies one level deeper, in StageEvent, so "/stageEventData/currentState" and
    /// "/stageEventData/stageEventDataPlayer/eventType" have different parents.
    /// </summary>
    const string Stage = "/stageEventData";
    const string StageEvent = Stage + "/stageEventDataPlayer";
    const string Gambler = StageEvent + "/gamblerEventData";
    const string Blessing = StageEvent + "/blessingOfKnowledgeData";
    const string Merchant = StageEvent + "/merchantEventData";
    const string Goblet = StageEvent + "/bloodyGobletEventData";
    const string Library = StageEvent + "/secretLibraryData";
    const string World = "/worldInfo";

    /// <summary>
    /// Paths built since the run's location was set, by the literal passed to <see cref="InRun"/>. Cached because battles need them for every hit.
    /// </summary>
    static readonly Dictionary<string, string> KnownInRun = [];

    /// <summary>
    /// The first place InRun looks. Its delegate takes a path from KnownInRun or builds and stores
    /// it there, so a tail needs joining to the root only once between two calls of SetupModePath.
    /// </summary>
    static readonly LatestTexts<string> LatestInRun = new(static below =>
    {
        // The chained assignment stores the joined text and sets path in one step. A path asked
        // for before the first SetupModePath is stored with an empty root, for example "/form",
        // and stays so until the caches are cleared.
        if (!KnownInRun.TryGetValue(below, out string? path)) KnownInRun[below] = path = RunRoot + below;
        return path;
    });

    /// <summary>The path of the run's record; empty before the first run.</summary>
    public static string RunRoot { get; private set; } = "";

    [UnusedByGame]
    public static string CHARACTER_STAT => InRun(Attributes);
    /// <summary>
    /// Three counter paths end in "/combatCounters": this one at the run's top level, one below the
    /// hero's combat data and one below the enemy's. They address different places.
    /// </summary>
    public static string COMBAT_COUNTER => InRun("/combatCounters");
    /// <summary>
    /// Despite the name it lies at the run's top level, outside the combat data, while
    /// IS_USING_FORM_IN_COMBAT lies inside it.
    /// </summary>
    public static string CURRENT_FORM_IN_COMBAT => InRun("/form");
    public static string PLAYER_RESISTANCES => InRun("/damageResistance");
    public static string ADVENTURE_UNSTABLE_WEIGHT => InRun("/eventUnstableWeight");
    public static string ADVENTURE_UNSTABLE_WEIGHT_ELEMENT => InRun("/eventUnstableWeightElement");
    public static string CURRENT_STAGE_ADVENTURE_DATA => InRun("/stage");
    public static string CURRENT_ADVENTURE_STATE => InRun("/adventureState");
    [UnusedByGame]
    public static string ADVENTURE_INVENTORY_DATA => InRun(Inventory);
    /// <summary>
    /// The health at the run's top level. PLAYER_INGAME_HP addresses a second value inside the
    /// combat data, and CurrentHPDataPath returns that one for the player.
    /// </summary>
    public static string CURRENT_HP_DATA_CHARACTER => InRun("/currentHp");
    public static string CURRENT_ADVENT_CLASS => InRun("/currentAdventClass");
    public static string CURRENT_EXP_DATA_CHARACTER => InRun("/currentExp");
    public static string COMBAT_DATA => InRun(Combat);
    [UnusedByGame]
    public static string INGAME_CHARACTER_INFO => InRun(HeroInfo);
    [UnusedByGame]
    public static string GENERAL_INFOMATION_IN_RUN => InRun(RunInfo);
    public static string STAGE_TO_CHANCE_WEIGHT_STAGE_EVENT => InRun("/stageToChanceWeightStageEvent");
    public static string ITEM_OFFER => InRun("/itemOffer");
    public static string SPECIAL_EVENT_DATA => InRun(SpecialEvent);
    [UnusedByGame]
    public static string STAGE_EVENT_DATA => InRun(Stage);
    [UnusedByGame]
    public static string WORLD_INFORMATION => InRun(World);

    /// <summary>
    /// PLAYER_INGAME_STATS also ends in "/soulStat" but lies in the hero's combat data.
    /// SoulStatDataPath returns that path for the player, not this one.
    /// </summary>
    public static string CHARACTER_SOUL_STAT => InRun(Attributes + "/soulStat");
    public static string INIT_MANA_STAT => InRun(Attributes + "/initMana");
    public static string INIT_EARTH_ESSENCE_STAT => InRun(Attributes + "/initEarthEssence");
    public static string INIT_DRAW_STAT => InRun(Attributes + "/initDraw");

    public static string CURRENT_REMOVED_CARD => InRun(RunInfo + "/currentRemovedCard");
    public static string ADVENTURE_MONSTER_KILLED => InRun(RunInfo + "/monsterKilled");
    public static string ADVENTURE_ELITE_MONSTER_KILLED => InRun(RunInfo + "/eliteMonsterKilled");
    public static string ADVENTURE_BOSS_KILLED => InRun(RunInfo + "/bossKilled");
    public static string ENEMY_ENHANCE_PASSIVE => InRun(RunInfo + "/listMonsterEnhancePassive");
    public static string ENEMY_ENHANCE_PASSIVE_POOL => InRun(RunInfo + "/listMonsterEnhancePassivePool");

    public static string LIST_DECK_DATA_CHARACTER => InRun(Inventory + "/listDeck");
    public static string GOD_BLESSING_SKILL => InRun(Inventory + "/godBlessingSkill");
    public static string IN_RUN_CURRENCY_DATA => InRun(Inventory + "/currency");
    public static string IN_RUN_CLASS_CURRENCY => InRun(Inventory + "/classCurrency");
    [UnusedByGame]
    public static string CONSUMABLE_ITEM_INVENTORY => InRun(Consumables);

    public static string ATTACHMENT_GEM => InRun(Consumables + "/attachmentGem");
    public static string USABLE_CONSUMABLE_ITEMS => InRun(Consumables + "/usableConsumableItems");
    public static string CARRY_USABLE_CONSUMABLE_ITEMS => InRun(Consumables + "/carryUsableConsumableItems");

    public static string WORLD_ITEM_COLLECTION => InRun(Relics);

    [UnusedByGame]
    public static string ACTIVE_BUFF_ITEM_COLLECTION => InRun(Relics + "/activeBattleBuffItem");
    [UnusedByGame]
    public static string WORLD_EFFECT_ITEM_COLLECTION => InRun(Relics + "/worldEffectItem");
    /// <summary>
    /// Has the same tail as QUEST_ITEM, so both names give one path.
    /// </summary>
    [UnusedByGame]
    public static string QUEST_ITEM_COLLECTION => InRun(Relics + "/questItem");
    [UnusedByGame]
    public static string QUEST_ITEM => InRun(Relics + "/questItem");

    public static string CURRENT_COMBAT_STATE_DATA_CHARACTER => InRun(CombatState);
    public static string DATA_CHARACTER_IN_COMBAT => InRun(Hero);
    /// <summary>
    /// The tail is spelled out instead of using Enemy, with the same result,
    /// "/combatData/dataEnemyInCombat". If the node is renamed, this line and the constant have to
    /// change together.
    /// </summary>
    public static string DATA_ENEMY_IN_COMBAT => InRun(Combat + "/dataEnemyInCombat");
    [UnusedByGame]
    public static string ENEMY_DATA => InRun(Enemy);

    /// <summary>
    /// The id inside the hero's combat data. PLAYER_CHARACTER_ID addresses the one under
    /// "/characterInfo".
    /// </summary>
    public static string PLAYER_INGAME_ID => InRun(Hero + "/id");
    public static string PLAYER_INGAME_STATS => InRun(Hero + "/soulStat");
    public static string PLAYER_INGAME_HP => InRun(Hero + "/currentHp");
    [UnusedByGame]
    public static string DRAW_TIME_DATA_CHARACTER_IN_COMBAT => InRun(Hero + "/draw");
    public static string IS_USING_FORM_IN_COMBAT => InRun(Hero + "/isUsingForm");
    public static string PLAYER_GLOBAL_CARD_MOD => InRun(Hero + "/globalCardModData");
    public static string COMBAT_COUNTERS_DATA_CHARACTER_IN_COMBAT => InRun(Hero + "/combatCounters");
    public static string COMBAT_FIXED_COUNTERS_DATA_CHARACTER_IN_COMBAT => InRun(Hero + "/combatFixedCounters");
    public static string DRAW_SEED_DATA_CHARACTER_IN_COMBAT => InRun(Hero + "/drawSeed");
    public static string CURRENT_SHIELD_DATA_CHARACTER => InRun(Hero + "/shield");
    public static string IS_WIN_COMBAT => InRun(Hero + "/isWin");
    public static string PLAYER_TURN_COMBAT_CD => InRun(Hero + "/turnCD");
    public static string CURRENT_EARTH_ESSENCE_DATA_PLAYER => InRun(Hero + "/currentEarthEssence");
    public static string CURRENT_MANA_DATA_CHARACTER => InRun(Hero + "/currentMana");
    public static string PLAYER_EFFECT_DATA => InRun(Hero + "/effectData");
    public static string SOUL_COLLECTED_DATA_CHARACTER => InRun(Souls);

    public static string CURRENT_SOUL_COLLECTED_DATA_CHARACTER => InRun(Souls + "/currentSoul");
    [UnusedByGame]
    public static string CURRENT_SOUL_TYPE_COLLECTED_DATA_CHARACTER => InRun(Souls + "/currentSoulType");

    [UnusedByGame]
    public static string LIST_DECK_STARTING => InRun(Hero + "/lsDeckStartingHand");
    public static string LIST_DECK_IN_HAND => InRun(Hero + "/lsDeckInHand");
    public static string LIST_CARD_DRAW_QUEUE => InRun(Hero + "/listCardDrawQueue");
    public static string LIST_DRAW_CARD_IN_DECK => InRun(Hero + "/listCardInDeck");
    public static string LIST_CARD_IN_DISCARD_PILE => InRun(Hero + "/listCardInDiscardPile");
    public static string LIST_CARD_DISCARDED_IN_ROUND => InRun(Hero + "/cardIDDiscardedInTurn");
    public static string PLAYER_CARD_PLAYED_IN_TURN => InRun(Hero + "/cardPlayedInTurn");
    public static string COMBAT_REWARD => InRun(Hero + "/combatReward");
    /// <summary>
    /// Shares its last name, "/classData", with CLASS_DATA_CHARACTER, which lies below
    /// "/characterInfo" instead of the hero's combat data.
    /// </summary>
    public static string COMBAT_CLASS_DATA_CHARACTER => InRun(Hero + "/classData");

    /// <summary>
    /// Round, turn and phase values sit under CombatState, beside the hero's and the enemy's nodes
    /// and not inside either. They have one path for both sides, so no owner is needed to find
    /// them.
    /// </summary>
    public static string END_ROUND_OWNER => InRun(CombatState + "/endRoundOwner");
    public static string CURRENT_ENEMY_PHASE_INDEX => InRun(CombatState + "/currentEnemyPhaseIndex");
    public static string CURRENT_TURN_OWNER => InRun(CombatState + "/turnOwner");
    public static string CURRENT_COMBAT_PHASE => InRun(CombatState + "/currentPhase");
    public static string CURRENT_ROUND_DATA_CHARACTER => InRun(CombatState + "/currentRound");
    public static string CURRENT_TURN_DATA_CHARACTER => InRun(CombatState + "/currentTurn");

    /// <summary>
    /// Several tails repeat the hero's, such as "/currentHp", "/soulStat", "/shield" and
    /// "/effectData". The owner methods below rely on these pairs, so a new value that both sides
    /// have needs a path on each.
    /// </summary>
    public static string ENEMY_INGAME_HP => InRun(Enemy + "/currentHp");
    public static string ENEMY_INGAME_STAT => InRun(Enemy + "/soulStat");
    public static string MONSTER_TIER => InRun(Enemy + "/monsterTier");
    /// <summary>
    /// Ends in "/monsterCharacterId", while ENEMY_ID ends in "/idMonsterData". The two ids are
    /// addressed separately, so one path cannot replace the other.
    /// </summary>
    public static string ENEMY_CHARACTER_ID => InRun(Enemy + "/monsterCharacterId");
    public static string ENEMY_ID => InRun(Enemy + "/idMonsterData");
    public static string ENEMY_GLOBAL_CARD_MOD => InRun(Enemy + "/globalCardModData");
    [UnusedByGame]
    public static string ENEMY_LEVEL => InRun(Enemy + "/levelMonster");
    [UnusedByGame]
    public static string ENEMY_LEVEL_ENHANCE => InRun(Enemy + "/levelMonsterEnhance");
    public static string CURRENT_QUEUE_INDEX => InRun(Enemy + "/currentQueueIndex");
    public static string CURRENT_SHIELD_ENEMY => InRun(Enemy + "/shield");
    public static string ENEMY_EFFECT_DATA => InRun(Enemy + "/effectData");
    public static string ENEMY_TURN_COMBAT_CD => InRun(Enemy + "/turnCD");
    public static string ENEMY_PHASES => InRun(Enemy + "/enemyPhases");
    public static string COMBAT_COUNTERS_ENEMY_DATA => InRun(Enemy + "/combatCounters");
    public static string COMBAT_FIXED_COUNTERS_ENEMY_DATA => InRun(Enemy + "/combatFixedCounters");

    public static string PLAYER_CHARACTER_ID => InRun(HeroInfo + "/id");
    public static string CLASS_DATA_CHARACTER => InRun(HeroInfo + "/classData");

    /// <summary>
    /// Property names and stored names differ here: this path ends in "/seed" and
    /// CURRENT_SPECIAL_BRANCH_ID in "/keyBranch". The tail decides what is addressed, so search by
    /// the tail when tracing a value.
    /// </summary>
    public static string BRANCH_SEED => InRun(SpecialEvent + "/seed");
    public static string CURRENT_SPECIAL_EVENT_POOL => InRun(SpecialEvent + "/currentPool");
    public static string CURRENT_ACTIVATING_EVENT => InRun(SpecialEvent + "/activatingEvent");
    public static string CURRENT_SPECIAL_EVENT_STATE => InRun(SpecialEvent + "/state");
    public static string CURRENT_SPECIAL_BRANCH_ID => InRun(SpecialEvent + "/keyBranch");

    public static string STAGE_EVENT_CURRENT_STATE => InRun(Stage + "/currentState");
    public static string STAGE_EVENT_CURRENT_PART_CAMPAIGN => InRun(Stage + "/partCampaignCustom");
    public static string STAGE_EVENT_HIDDEN_SPRING_ATTEMPT => InRun(Stage + "/hiddenSpringAttempt");
    public static string STAGE_EVENT_REMOVE_MONSTER_PASSIVE_ID => InRun(Stage + "/removeMonsterPassiveID");
    public static string LIST_CURRENT_STAGE_EVENT_TO_SELECT => InRun(Stage + "/lsCurrentStageEvent");
    public static string STAGE_EVENT_DATA_PLAYER => InRun(StageEvent);

    public static string EVENT_TYPE_STAGE_EVENT_DATA_PLAYER => InRun(StageEvent + "/eventType");
    public static string CURRENT_DIALOGUE_STAGE_EVENT_DATA_PLAYER => InRun(StageEvent + "/currentDialogue");
    [UnusedByGame]
    public static string DATA_ARRAY_EVENT => InRun(StageEvent + "/arrayEventData");
    [UnusedByGame]
    public static string DATA_GAMBLER_EVENT => InRun(Gambler);

    [UnusedByGame]
    public static string BET_AMOUNT_DATA_GAMBLER_EVENT => InRun(Gambler + "/betAmount");
    public static string IS_EVEN_DATA_GAMBLER_EVENT => InRun(Gambler + "/isEven");

    public static string DATA_BLESSING_OF_KNOWLEDGE => InRun(Blessing);

    [UnusedByGame]
    public static string DATA_BLESSING_OF_KNOWLEDGE_SKILL_REWARD => InRun(Blessing + "/listSkill");
    [UnusedByGame]
    public static string DATA_BLESSING_OF_KNOWLEDGE_IS_REMOVED => InRun(Blessing + "/isRemoved");

    public static string ROLLING_VALUE_STAGE_EVENT_DATA_PLAYER => InRun(StageEvent + "/rollingValue");
    [UnusedByGame]
    public static string ID_CHALLENGE_EVENT => InRun(StageEvent + "/idChallenge");
    public static string IS_REROLLED_DICE_STAGE_EVENT_DATA_PLAYER => InRun(StageEvent + "/isRerolled");
    public static string DOUBLE_DICE_VALUE_STAGE_EVENT_DATA_PLAYER => InRun(StageEvent + "/doubleDiceValue");
    public static string GEM_ID_INSIDE_FOUNTAIN_STAGE_EVENT_DATA_PLAYER => InRun(StageEvent + "/gemDropInsideFountain");
    public static string DATA_MERCHANT_EVENT => InRun(Merchant);

    [UnusedByGame]
    public static string LIST_ITEM_MERCHANT_EVENT => InRun(Merchant + "/lsCard");
    [UnusedByGame]
    public static string LIST_CONSUMABLE_ITEM_EVENT => InRun(Merchant + "/lsAttachmentGem");

    [UnusedByGame]
    public static string DATA_LUCKY_GOD_BLESSING => InRun(StageEvent + "/luckyGodBlessingData");
    /// <summary>
    /// The path ends in "/treeOfSoulsSeed", although the property name speaks of an id.
    /// </summary>
    [UnusedByGame]
    public static string TREE_OF_SOULS_GOD_ID => InRun(StageEvent + "/treeOfSoulsSeed");
    [UnusedByGame]
    public static string DATA_BLOODY_GOBLET_EVENT => InRun(Goblet);

    public static string CURRENT_STEP_BLOODY_GOBLET_EVENT => InRun(Goblet + "/currentStep");

    public static string DATA_SECRET_LIBRARY_EVENT => InRun(Library);

    [UnusedByGame]
    public static string LIST_CURRENT_SKILL_POOL => InRun(Library + "/lsCurrentSkillPool");
    [UnusedByGame]
    public static string IS_REROLL_SECRET_LIBRARY => InRun(Library + "/isRerolled");

    [UnusedByGame]
    public static string BLACK_SMITH_EVENT_DATA => InRun(StageEvent + "/blackSmithEventData");
    [UnusedByGame]
    public static string WISHING_WELL_EVENT_DATA => InRun(StageEvent + "/wishingWellEventData");

    public static string WORLD_QUESTS => InRun(World + "/questDatas");
    public static string FAKE_MERCHANT_DATA => InRun(World + "/fakeMerchantData");
    public static string WORLD_INFO_CACHE_DATA => InRun(World + "/worldInfoCacheData");
    public static string WORLD_NPC_INFOMATION => InRun(World + "/npcData");
    public static string IS_HAVING_NEW_CONSUMABLE_ITEM => InRun(World + "/isHavingNewConsumableItem");
    public static string IS_HAVING_NEW_RELIC => InRun(World + "/isHavingNewRelic");

    /// <summary>Makes all paths of the run point to the record at <paramref name="modePath"/>, when a mode starts or continues a run.</summary>
    public static void SetupModePath(string modePath)
    {
        // Root and caches have to change together, or a path stored under the old root would go on
        // pointing to the earlier record. With "A" and then "B" as modePath, "/form" first gives
        // "A/form" and, because the caches were emptied, "B/form" afterwards. A text that a caller
        // has kept is not updated.
        RunRoot = modePath;
        KnownInRun.Clear();
        // Cleared as well because it is asked before KnownInRun and could otherwise still answer
        // with a text from the old root.
        LatestInRun.Clear();
    }

    /// <summary>
    /// Only Enemy leads to the enemy's data; any other value, "both" included, falls to the
    /// player's. The same rule holds for the methods down to BuffPath, so a caller that means both
    /// sides has to ask once for each.
    /// </summary>
    public static string SoulStatDataPath(TargetType owner) => owner == TargetType.Enemy ? ENEMY_INGAME_STAT : PLAYER_INGAME_STATS;

    public static string CurrentHPDataPath(TargetType owner) => owner == TargetType.Enemy ? ENEMY_INGAME_HP : PLAYER_INGAME_HP;

    public static string CurrentShieldDataPath(TargetType owner) => owner == TargetType.Enemy ? CURRENT_SHIELD_ENEMY : CURRENT_SHIELD_DATA_CHARACTER;

    public static string EffectPath(TargetType owner) => owner == TargetType.Enemy ? ENEMY_EFFECT_DATA : PLAYER_EFFECT_DATA;

    /// <summary>
    /// Does not extend EffectPath(owner), because that result already holds the root and InRun
    /// would put it in front a second time. A text joined at run time would also be a new object on
    /// each call, not the literal InRun expects. With root "X", Enemy gives
    /// "X/combatData/dataEnemyInCombat/effectData/passiveData".
    /// </summary>
    public static string PassivePath(TargetType owner) =>
        owner == TargetType.Enemy ? InRun(Enemy + "/effectData/passiveData") : InRun(Hero + "/effectData/passiveData");

    /// <summary>
    /// Differs from PassivePath in the last node alone. Both spell out "/effectData" themselves, so
    /// renaming that node means changing these two methods along with PLAYER_EFFECT_DATA and
    /// ENEMY_EFFECT_DATA.
    /// </summary>
    public static string BuffPath(TargetType owner) =>
        owner == TargetType.Enemy ? InRun(Enemy + "/effectData/buffData") : InRun(Hero + "/effectData/buffData");

    /// <summary>Unlike the similar methods, it treats "both" as the enemy.</summary>
    [UnusedByGame]
    public static string TurnCD(TargetType owner) => owner == TargetType.Self ? PLAYER_TURN_COMBAT_CD : ENEMY_TURN_COMBAT_CD;

    /// <param name="below">A literal, so that the same object stands for the same path.</param>
    static string InRun(string below) => LatestInRun[below];
}
