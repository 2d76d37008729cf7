using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>
/// A run across the stages of one campaign map. On each stage the player chooses an event; between stages a story may continue. Completing the last
/// stage wins the run.
/// </summary>
public sealed partial class CampaignGameplayMode : BaseGameplayMode
{
    const float Uncovering = .25f;

    ConfigCampaignMapRecord _mapRecord = null!;

    /// <summary>Index of the displayed background in the map's list.</summary>
    int _indexBgNameTemp = -1;

    public CampaignGameplayMode() => Add(stageManager, specialEvent, initState);

    /// <summary>Raised when a run is set up. Used by tutorials.</summary>
    public static event Action<CampaignGameplayMode>? Entered;

    /// <summary>Raised when the player reaches a stage, before its events are offered. Used by tutorials.</summary>
    public event Action<int>? EnteredStage;

    public CamapignStageEventManager stageManager { get; } = new();

    public SpecialEventHandlingState specialEvent { get; } = new();

    public CampaignLosingEventState losingState { get; } = new();

    public CampaignWiningEventState winingState { get; } = new();

    public int MapID { get; private set; }

    /// <summary>The last stage of the map.</summary>
    public int GoalStage { get; private set; }

    public int CurrentStage => World.CurrentStage;

    public override GameMode gameMode => GameMode.Campaign;

    static QuestnAchievementController Quests => QuestnAchievementController.instance;

    public override void Init()
    {
        int hero = SavedHero;
        Provider = new(WorldInformation.General(0, hero));
        MapID = DataAPIController.GetData<int>(DataPath.CURRENT_CAMPAIGN_DATA + "/" + nameof(CurrentCampaignData.currentMapID));
        _mapRecord = ConfigController.ConfigCampaignMap.GetRecordByKeySearch(MapID)!;
        // The first map displays its background again when its first event begins.
        _indexBgNameTemp = MapID < 2 ? -1 : 0;
        string place = DataAPIController.GetData<string>(DataPath.CURRENT_CAMPAIGN_DATA + "/" + nameof(CurrentCampaignData.currentMapBG));
        Provider.MapDataController.SetMapBG(place is "" && _mapRecord.customCampaignBG is [var first, ..] ? first.bgName : place, true);
        base.Init();
        StartRoutine(RunSteps([() => InitScreens(hero), Enter]));
    }

    void InitScreens(int hero)
    {
        Provider.IngameUIController.InitHeader();
        Provider.IngameUIController.SetPreviewMapButtonActive(false);
        Provider.IngameViewUIManager.InitView(new CampaignRunParam(MapID));
        Provider.CampaignQuestController.Load();
        Provider.IngameUIController.InitQuestBoard(hero, GameMode.Campaign);
        foreach (var state in new IState[] { stageManager, specialEvent, losingState, winingState, initState }) RegisterState(state);
        World.SetIDCharacter(hero);
        Entered?.Invoke(this);
    }

    public IState? GetState(GameplayState state) => state switch
    {
        GameplayState.StageEvent => stageManager,
        GameplayState.Losing => losingState,
        GameplayState.Wining => winingState,
        GameplayState.SpecialEvent => specialEvent,
        GameplayState.Initialize => initState,
        _ => null,
    };

    /// <summary>Called when the stage manager has found the map.</summary>
    public void InitCampaingMap(ConfigCampaignMapRecord mapData)
    {
        GoalStage = mapData.mapDuration;
        Provider.MapDataController.Init(mapData);
        Provider.IngameUIController.SetMapCampaign($"map_{MapID:00}_name");
        Provider.IngameUIController.SetMap(CurrentStage, 0, GoalStage);
    }

    public void AfterSetupNewEvent()
    {
        AudioController.instance.ExpectInterruption(_mapRecord.BattleMusic(CurrentStage));
        EnteredStage?.Invoke(CurrentStage);
    }

    /// <summary>On some maps the background changes during the run.</summary>
    public void TrySetBgCampaign()
    {
        int place = _mapRecord.customCampaignBG.FindLastIndex(entry => entry.stageChange <= CurrentStage);
        if (place < 0 || place == _indexBgNameTemp) return;
        _indexBgNameTemp = place;
        Provider.MapDataController.SetMapBG(_mapRecord.customCampaignBG[place].bgName, true);
    }

    /// <summary>Not on the last stage, where a level-up would have no use.</summary>
    public override void AddPlayerEXP(float exp)
    {
        if (CurrentStage != GoalStage) base.AddPlayerEXP(exp);
    }

    public override void OnEnterCoreLoop() => BeginCoreLoop(GameplayState.SpecialEvent, specialEvent);

    public override void OnFinishSpecialEvent()
    {
        SetPhase(GameplayState.StageEvent);
        currentStateEmum = GameplayState.StageEvent;
        GotoState(stageManager);
    }

    public override bool IsAllowToUseConsumableItem() => currentStateEmum == GameplayState.StageEvent;

    public override string GetCombatBackgroundMusicId() =>
        DataAPIController.GetData<EnemyTier>(DataPath.MONSTER_TIER) == EnemyTier.Boss ? "boss" : _mapRecord.BattleMusic(CurrentStage);

    protected override void FinishStageEvent() => stageManager.OnExitExecuteEvent();

    protected override int GetMonsterEnhanceLevel() => _mapRecord.initDifficulty + base.GetMonsterEnhanceLevel();

    protected override void ReleaseRun()
    {
        base.ReleaseRun();
        Provider.CampaignQuestController.Dispose();
    }

    void Enter()
    {
        // The game was closed before the win on the last stage was processed.
        if (CurrentStage > GoalStage)
        {
            OnWin();
            return;
        }
        SetEntryState(GetState(currentStateEmum) ?? stageManager);
        if (currentStateEmum == GameplayState.StageEvent) Initialize();
        else Provider.IngameUIController.UnlockStageEventView(InThisRun(Initialize), Uncovering);
    }
}
