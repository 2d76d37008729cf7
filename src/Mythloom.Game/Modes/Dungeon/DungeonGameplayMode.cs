using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Maps;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>One attempt at a dungeon: the hero chooses a room on the map, plays its event, and continues until the boss is defeated.</summary>
public sealed partial class DungeonGameplayMode : BaseGameplayMode
{
    const float Uncovering = .5f;

    readonly int _slot = GameManager.CURRENT_DUNGEON_INDEX;

    public DungeonGameplayMode() => Add(initState);

    /// <summary>Whether revealed rooms show their events on the map. The player can switch it off.</summary>
    public static bool IS_REVEAL { get; set; }

    public Dungeon Dungeon { get; private set; } = null!;

    public IDungeonMap MapVisualizer { get; private set; } = null!;

    public SelectingStateEventStage selectingStageEventStage { get; } = new();

    public ExecutingStageEventState executingStageEventState { get; } = new();

    public CompletingRunState completingRunState { get; } = new();

    public override GameMode gameMode => GameMode.Dungeon;

    static QuestnAchievementController Quests => QuestnAchievementController.instance;

    IIngameUI Ui => Provider.IngameUIController;

    DungeonModeRun Run => DungeonRuns.At(_slot)!;

    public override void Init()
    {
        int hero = SavedHero;
        Dungeon = DungeonGenerator.Generate(Run.mapConfigData).SetVisitedLocations(Run.attempt.visitedLocations);
        Provider = new(WorldInformation.Dungeon(null, Dungeon.currentNodeCoordinate.y, hero));
        Provider.MapDataController.Init(Dungeon.mapRecord);
        base.Init();
        ReplaceUselessDoors();
        SetupIngameUIController(hero);
        foreach (var state in new IState[] { initState, selectingStageEventStage, executingStageEventState, completingRunState }) RegisterState(state);
        World.SetIDCharacter(hero);
        KeepSlotCurrent();
        Enter();
    }

    /// <summary>The actions of a monster in dungeons.</summary>
    public static ConfigMonsterActionDataRecord GetCurrentConfigMonsterActionDataRecord(int monsterId)
    {
        int? actions = ConfigController.DungeonConfig.MonsterActionTier.GetRecordByKeySearch(monsterId)?.actionIdPool;
        if (actions is null) Log.Error($"{monsterId} is not found in {nameof(ConfigDungeonMonsterActionTier)}, fallback to {nameof(ConfigMonsterData)}");
        return ConfigController.ConfigMonsterActionData.GetRecordByKeySearch(
            actions ?? ConfigController.ConfigMonsterData.GetRecordByKeySearch(monsterId)!.idActionPool)!;
    }

    public override void OnEnterCoreLoop()
    {
        currentStateEmum = GameplayState.SelectMap;
        // Only at the start of an attempt, because a resumed one must not be counted again.
        int hero = World.IdCharacter;
        if (DataCustomDeckAPI.GetHeroCustomDeckData(hero) is not null) Quests.Add(TaskType.BringYourDeckInRun, 1, true, (int)gameMode);
        if (DungeonModeDataAPI.GetGodBlessingSkillIndices(hero).Count > 0) Quests.Add(TaskType.EquipAdditionalPassiveInRun, 1, true, (int)gameMode);
        BeginCoreLoop(GameplayState.SelectMap, selectingStageEventStage);
    }

    /// <summary>Moves the hero and sets up the room's event in one step, so that leaving in between can neither skip nor repeat a room.</summary>
    public void SelectRoom(Dungeon.Room room)
    {
        Dungeon.MoveToNewRoom(room);
        Events.ClearSight.UseUp();
        World.SetCurrentStage(room.coordinate.y);
        HideMap();
        if (room.EventType == StageEventType.ConvertReward) ClaimMoney(room.eventData!);
        else OnEnterNewEvent(room.eventData!);
    }

    public void OnEnterNewEvent(CurrentStageEventSelectionData eventData)
    {
        ChangePhase(GameplayState.StageEvent);
        ShowProgress();
        if (eventData.stageEventType == StageEventType.Skip)
        {
            OnStageEventFinish();
            return;
        }
        executingStageEventState.SetupNewEvent(eventData.stageEventType, eventData.specialID);
        SaveCurrentDungeonData();
        GotoState(executingStageEventState);
    }

    public void HideMap()
    {
        Ui.OnHideDungeonMap();
        MapVisualizer.Hide();
    }

    public override int GetLoopLevel() => Dungeon.tierRecord.tier;

    public override IReadOnlyList<int> GetOriginalDiffCurseIndices() => Dungeon.curseIndices;

    public override bool IsAllowToUseConsumableItem() =>
        currentStateEmum is GameplayState.SelectMap or GameplayState.StageEvent && MapVisualizer.IsFinishedShowSequence;

    public override string GetCombatBackgroundMusicId() =>
        DataAPIController.GetData<EnemyTier>(DataPath.MONSTER_TIER) == EnemyTier.Boss ? "boss" : Dungeon.mapRecord.combatBackgroundMusicId;

    protected override int GetMonsterEnhanceLevel() => Dungeon.tierRecord.monsterEnhanceLevel + 1;

    protected override void OnBattlePrepared()
    {
        var actions = GetCurrentConfigMonsterActionDataRecord(DataAPIController.GetData<int>(DataPath.ENEMY_ID));
        Provider.CombatController.enemyUnit.SetFixActionQueue(actions.actionQueue, actions.deckColor, isOverrideQueueIndex: false);
    }

    protected override void FinishStageEvent()
    {
        currentState = null;
        DataAPIController.SwitchToMainData(true);
        Quests.AddNonDC(TaskType.PassStageInDungeon, 1, 1);
        OnEnterNewStage();
        DataAPIController.SetData(World.CurrentStage, DataPath.CURRENT_STAGE_ADVENTURE_DATA);
        ShowProgress();
        if (World.CurrentStage >= Dungeon.DepthQuantity)
        {
            OnWin();
            return;
        }
        ReplaceUselessDoors();
        ChangePhase(GameplayState.SelectMap);
        SaveCurrentDungeonData();
        WorldInformation.ActivePendingAction(InThisRun(() => GotoState(selectingStageEventStage)));
    }

    void SetupIngameUIController(int idCharacter)
    {
        Ui.InitHeader();
        Ui.SetActiveStage(true);
        Ui.InitQuestBoard(idCharacter, gameMode);
        Ui.SetPreviewMapButtonActive(true);
        Ui.SetPreviewMapButtonAction(OnShowPreviewMapButtonClicked);
        OfferGivingUp();
        ShowProgress();
        MapVisualizer = Ui.CreateDungeonMap(Dungeon);
        MapVisualizer.BackButtonClickedHandler += HideMap;
    }

    void Enter()
    {
        if (currentStateEmum == GameplayState.StageEvent && ExecuteEventState.RunningEvent == StageEventType.None)
        {
            // The game was closed after a room's event, before the run had continued.
            isDispose = false;
            OnStageEventFinish();
            return;
        }
        SetEntryState(currentStateEmum switch
        {
            GameplayState.Initialize => initState,
            GameplayState.StageEvent => executingStageEventState,
            _ => selectingStageEventStage,
        });
        if (currentStateEmum == GameplayState.Initialize) Ui.UnlockStageEventView(InThisRun(Initialize), Uncovering);
        else Initialize();
    }

    internal void OnShowPreviewMapButtonClicked()
    {
        if (currentState != executingStageEventState) return;
        Ui.OnShowDungeonMap();
        IS_REVEAL = Events.ClearSight.IsActive;
        MapVisualizer.ShowPreview();
    }

    /// <summary>Rooms with money are claimed at once, and the player chooses the next room.</summary>
    void ClaimMoney(CurrentStageEventSelectionData eventData)
    {
        List<Item> money = [];
        foreach (var (type, amount) in Provider.RewardController.GetRewardStageEvent(eventData.specialID))
        {
            Ui.SetCurrency(type, DataAdventureAPI.ChangeCurrency(type, amount));
            money.Add(Item.Currency(type, amount));
        }
        DataAPIController.SetData(1f, DataPath.WORLD_INFO_CACHE_DATA, WorldInfoKey.LuckyMoney);
        eventData.specialID = 0;
        ShowProgress();
        SaveCurrentDungeonData();
        IRunView.Current.ShowRewards(money, InThisRun(() => GotoState(selectingStageEventStage)));
    }

    /// <summary>Death's door lifts a curse. Once none is left, the rooms ahead hold another event that the map displays alike.</summary>
    void ReplaceUselessDoors()
    {
        if (GetDiffCurseIndices().Count > 0) return;
        foreach (var room in Dungeon.Rooms.Where(room => room.EventType == StageEventType.DeathDoor && room.coordinate.y > Dungeon.currentNodeCoordinate.y))
            room.eventData = new(StageEventType.WishingWell, 0, false);
    }

    void ChangePhase(GameplayState phase) => SetPhase(currentStateEmum = phase);

    void ShowProgress() => Ui.SetMap(Math.Max(Dungeon.currentNodeCoordinate.y + 1, 1), 1, Dungeon.DepthQuantity);
}
