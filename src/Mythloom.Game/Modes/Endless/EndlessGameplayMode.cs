using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Maps.NodeMapGen;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Save.NodeMapGen;
using Mythloom.Game.Services;
using Node = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Game.Modes;

/// <summary>
/// One loop of 60 stages at one difficulty: a camp, five maps that the player picks on the world map, each ending with a boss, and the final boss.
/// Stage numbers are absolute: the second difficulty covers 61 to 120. Each phase is a state, and <see cref="EndlessSettlement"/> pays; once the final boss has
/// fallen, every end is a win. "enemyStrength" of <see cref="ConfigMap"/> multiplies an enemy's Health and "enemyPower" its other stats, "bossStrength" and
/// "bossPower" of the difficulty those of the final boss.
/// </summary>
public sealed partial class EndlessGameplayMode : BaseGameplayMode
{
    /// <summary>The map id and the stored goal stage while the final boss is ahead.</summary>
    public const int FinalMap = int.MaxValue;

    const int LoopLength = DataEndlessModeAPI.STAGE_EACH_DIFF;
    const float Uncovering = .25f;

    /// <summary>By how much an enemy's Health and its other stats grow with each enhancement level, as shares of their base.</summary>
    const float HealthGrowth = .015f, PowerGrowth = .004f;

    int _enhanceLevel;

    public EndlessGameplayMode() => Add(
        selectMapState, stageManager, gameoverState, specialEventState, enhanceMonsterState, initState,
        endlessPrepareForFinalBossState, endlessFinishPrepareForFinalBossState, endlessFightingFinalBossState);

    /// <summary>Raised when the run enters a map, or is resumed on one.</summary>
    public static event Action<ConfigMapRecord>? EnteredMap;

    public EndlessStageEventManager stageManager { get; } = new();
    public EndlessSelectMapManager selectMapState { get; } = new();
    public EndlessGameoverManager gameoverState { get; } = new();

    /// <summary>
    /// Entered by <see cref="EnterStage"/> before every stage except those of bosses. Calls <see cref="OnFinishSpecialEvent"/> when it is done.
    /// </summary>
    public SpecialEventHandlingState specialEventState { get; } = new();

    /// <summary>Only registered for a saved run that is in this state, because the current game has no enemy enhancements.</summary>
    public EndlessEnhanceMonsterManager enhanceMonsterState { get; } = new();

    public EndlessPrepareForFinalBossState endlessPrepareForFinalBossState { get; } = new();
    public EndlessFinishPrepareForFinalBossState endlessFinishPrepareForFinalBossState { get; } = new();
    public EndlessFightingFinalBossState endlessFightingFinalBossState { get; } = new();

    /// <summary>Below 1 until the first map was chosen.</summary>
    public int MapID { get; private set; }

    /// <summary>The stage of the current map's boss.</summary>
    public int GoalStage { get; private set; }

    public int CurrentStage => World.CurrentStage;

    public ConfigEndlessDifficultyLevelRecord Difficulty => ConfigController.ConfigEndlessDifficultyLevel.GetDiffByStage(CurrentStage);

    public override GameMode gameMode => GameMode.Endless;

    public override int MonsterEnhanceLevel { get => Difficulty.monsterInitEnhance + _enhanceLevel; set => _enhanceLevel = value; }

    static QuestnAchievementController Quests => QuestnAchievementController.instance;

    static int SkippedStages => DataAPIController.GetData<int>(DataPath.SKIPPED_STAGES_ENDLESS_MODE);

    static GameplayState Phase => DataAPIController.GetData<GameplayState>(DataPath.CURRENT_ADVENTURE_STATE);

    IIngameUI Ui => Provider.IngameUIController;

    /// <summary>Null before the first map and at the final boss.</summary>
    ConfigMapRecord? Map => ConfigController.ConfigMap.GetRecordByKeySearch(MapID);

    public override void Init()
    {
        int hero = SavedHero;
        Provider = new(WorldInformation.Endless(new Node(MapGeneration.GoalMap, new Point(0, -1)), 0, hero));
        BossDialogues = FixDialogueLoader.instance.BossRandomDialogue;
        base.Init();
        Ui.SetPreviewMapButtonActive(true);
        Ui.InitHeader();

        // The saved map id is reset when the final boss was defeated, but the rewards still belong to that map.
        MapID = currentStateEmum == GameplayState.FightingFinalBoss ? FinalMap : DataAPIController.GetData<int>(DataPath.CURRENT_ENDLESS_MAP_ID);
        GoalStage = DataAPIController.GetData<int>(DataPath.CURRENT_GOAL_STAGE_ENDLESS_MODE);
        IState[] all =
        [
            selectMapState, stageManager, gameoverState, specialEventState, initState,
            endlessPrepareForFinalBossState, endlessFinishPrepareForFinalBossState, endlessFightingFinalBossState,
        ];
        foreach (var state in all) RegisterState(state);
        Ui.SetDiffLevel();
        RestoreMap();
        EnterEntryGameState(hero);
    }

    public IState? GetState(GameplayState state) => state switch
    {
        GameplayState.Initialize => initState,
        GameplayState.StageEvent => stageManager,
        GameplayState.Losing => gameoverState,
        GameplayState.SelectMap => selectMapState,
        GameplayState.EnhanceMonster => enhanceMonsterState,
        GameplayState.SpecialEvent => specialEventState,
        GameplayState.PrepareForFinalBoss => endlessPrepareForFinalBossState,
        GameplayState.FightingFinalBoss => endlessFightingFinalBossState,
        GameplayState.FinishPrepareForFinalBoss => endlessFinishPrepareForFinalBossState,
        _ => null,
    };

    /// <summary>From 1 to 60.</summary>
    public static int LocalStageOf(int stage) => (stage - 1) % LoopLength + 1;

    /// <summary>
    /// As the player sees it at the first stage. Stages are absolute, so enemies already have the levels that all earlier difficulties bring.
    /// </summary>
    public static int FirstEnemyLevelOf(ConfigEndlessDifficultyLevelRecord difficulty) =>
        difficulty.monsterInitEnhance + LevelAt((difficulty.id - 1) * LoopLength + 1, GameConfig.instance.StageToEnhance) - 1;

    public override int GetLocalStage(int stage) => LocalStageOf(stage);

    /// <summary>
    /// The stat table assumes maps of about twenty stages, while a loop may end at stage 540. Enemies therefore have their base stats times the
    /// strength of the place, and only grow with the enhancement level.
    /// </summary>
    public override ConfigMonsterStatDataRecord GetMonsterStats(ConfigMonsterStatDataRecord row, EnemyTier tier) => GetMonsterStats(row, tier, MapID);

    /// <param name="idMap">Of the region where the enemy lives; the final boss has none.</param>
    public ConfigMonsterStatDataRecord GetMonsterStats(ConfigMonsterStatDataRecord row, EnemyTier tier, int idMap)
    {
        var (strength, power) = ConfigController.ConfigMap.GetRecordByKeySearch(idMap) is { } map
            ? tier.Choose((map.enemyStrength, map.enemyPower), (map.eliteStrength, map.elitePower), (map.bossStrength, map.bossPower))
            : (Difficulty.bossStrength, Difficulty.bossPower);
        return new()
        {
            id = row.id,
            statData = row.statData.ConvertAll(stat => stat.statType is StatType.PhysicalResistance or StatType.MagicalResistance
                ? new CharacterStatData(stat.statType, stat.statBase, [], [])
                : stat.statType == StatType.MaxHP ? Scaled(stat, strength, HealthGrowth) : Scaled(stat, power, PowerGrowth)),
        };

        static CharacterStatData Scaled(CharacterStatData stat, float factor, float growth) =>
            new(stat.statType, stat.statBase * factor, [], [stat.statBase * factor * growth]);
    }

    public override IReadOnlyList<int> GetOriginalDiffCurseIndices() => Difficulty.mapCursed;

    /// <summary>The final boss is stronger for a run that skipped regions, which has met fewer enemies and rewards.</summary>
    public override IReadOnlyList<int> GetFinalBossCurseIndices() =>
        GetCurseOfSkipping(SkippedStages) is { } curse ? [.. Difficulty.bossMapCursed, curse] : Difficulty.bossMapCursed;

    /// <summary>The curse that the final boss has if the run jumps to this node; null if no region is skipped.</summary>
    public int? GetCurseOfSkippingTo(Node node) => GetCurseOfSkipping(SkippedStages + FirstStageOf(node) - CurrentStage);

    /// <summary>The map's curses that apply to the current enemy, with their level for this loop.</summary>
    public override IReadOnlyList<int> GetMapCurseIndices()
    {
        int loop = GetLoopLevel();
        var tier = DataAPIController.GetData<EnemyTier>(DataPath.MONSTER_TIER);
        return
        [
            .. from id in Map?.mapCurse ?? []
               let curse = ConfigController.ConfigMapCurse.GetRecordByKeySearch(id)!
               where loop >= curse.loopToApply && (curse.enemyTierApply.Count == 0 || curse.enemyTierApply.Contains(tier))
               select curse.GetPassiveID(loop),
        ];
    }

    public override bool IsFinalMap() => MapID is FinalMap or 0;

    public override string GetCombatBackgroundMusicId() => Map is not { } map ? ""
        : DataAPIController.GetData<EnemyTier>(DataPath.MONSTER_TIER) == EnemyTier.Boss ? "boss" : map.idBGMCombat;

    public override bool IsAllowToUseConsumableItem() => !IsOver && Phase switch
    {
        GameplayState.StageEvent or GameplayState.PrepareForFinalBoss or GameplayState.FinishPrepareForFinalBoss => true,
        // Words can precede the battle, which has its copy of the hero's health already.
        GameplayState.SpecialEvent => specialEventState.state == SpecialEventState.Battling && Provider.CombatController.CombatListerner is not null,
        GameplayState.FightingFinalBoss => endlessFightingFinalBossState.IsAllowToUseConsumableItem,
        _ => false,
    };

    /// <summary>Remembered, because the summon at the end of the loop offers the heroes among them.</summary>
    public override void OnDefeatedCharacter(int idCharacter)
    {
        var defeated = DataAPIController.GetData<List<int>>(DataPath.LIST_DEFEATED_CHARACTER);
        if (idCharacter == 0 || defeated.Contains(idCharacter)) return;

        defeated.Add(idCharacter);
        DataAPIController.SetData(defeated, DataPath.LIST_DEFEATED_CHARACTER);
    }

    void EnterEntryGameState(int hero)
    {
        World.SetIDCharacter(hero);
        Ui.InitQuestBoard(hero, GameMode.Endless);
        SetEntryState(GetState(currentStateEmum) ?? stageManager);
        selectMapState.WhenInited(() => Ui.UnlockStageEventView(InThisRun(Initialize), Uncovering));
    }

    int? GetCurseOfSkipping(int stages) =>
        stages / MapGeneration.StagesPerLayer is > 0 and var regions ? Difficulty.skippedRegionCurse[regions - 1] : null;

    void GoTo(GameplayState phase)
    {
        SetPhase(currentStateEmum = phase);
        GotoState(GetState(phase));
    }
}
