using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>
/// One run of any mode. Its phase stands in the run's record, so that a run that was left goes on in the same state. A mode gives its
/// <see cref="Provider"/>, sets itself up in <see cref="Init"/>, and stores each change of phase together with the change.
/// </summary>
public abstract partial class BaseGameplayMode : FSMSystem, IBattleMode, ILeavableMode
{
    const int StagesOfLoop = 60;
    const float Uncovering = .5f;

    IDisposable? _health;
    bool _isLeft;

    /// <summary>The run being played, or the last one.</summary>
    public static BaseGameplayMode? instance { get; private set; }

    /// <summary>The services of the run. Each mode makes them first of all as it is set up.</summary>
    public Provider Provider { get; protected set; } = null!;

    /// <summary>The state in which a new run begins.</summary>
    public InitializeGameplayModeState initState { get; } = new();

    public PlayerLevelManager playerLevelManager { get; } = new();

    /// <summary>The phase in which the run was found.</summary>
    public GameplayState currentStateEmum { get; protected set; }

    public int DiffLevel { get; set; }

    public virtual int MonsterEnhanceLevel { get; set; }

    public virtual bool isAllowToExit => true;

    public virtual GameMode gameMode => GameMode.None;

    public virtual string KeySettingAbaddon => "abaddon";

    public virtual string KeySettingOptional => "return_to_main_menu";

    /// <summary>Won, lost or left: the first end counts, whatever follows.</summary>
    public bool IsOver { get; private set; }

    protected static int SavedStage => DataAPIController.GetData<int>(DataPath.CURRENT_STAGE_ADVENTURE_DATA);

    protected static int SavedHero => DataAPIController.GetData<int>(DataPath.PLAYER_CHARACTER_ID);

    protected WorldInformation World => Provider.WorldInformation;

    /// <summary>Sets up what all runs have. The mode has made its <see cref="Provider"/> before, and enters its first state afterwards.</summary>
    public virtual void Init()
    {
        World.SetCurrentStage(SavedStage);
        currentStateEmum = DataAPIController.GetData<GameplayState>(DataPath.CURRENT_ADVENTURE_STATE);
        (DiffLevel, MonsterEnhanceLevel) = (GetDiffLevel(), GetMonsterEnhanceLevel());
        Provider.IngameUIController.Init();
        Provider.CombatController.DisableUnit();
        DataAdventureAPI.SetupBaseStat(DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, SavedHero));
        playerLevelManager.Init(DataAPIController.GetData<float>(DataPath.CURRENT_EXP_DATA_CHARACTER));
        RegisteringEvent();
    }

    /// <summary>The level at a stage, when it rises every so many stages; 0 stages never raise it.</summary>
    public static int LevelAt(int stage, int stages) => stages == 0 ? 1 : (stage - 1) / stages + 1;

    public virtual int GetDiffLevel() => GetLevel(GameConfig.instance.StageToLevelUp);

    /// <summary>The run is a stage further.</summary>
    public virtual void OnEnterNewStage()
    {
        RegisteringEvent();
        World.EnterNewStage();
        Provider.IngameUIController.SetStage(GetLocalStage(World.CurrentStage));
        DiffLevel = GetDiffLevel();
        if (GetMonsterEnhanceLevel() is var enhance && enhance != MonsterEnhanceLevel) MonsterEnhanceLevel = enhance;
    }

    /// <summary>The stage within its map or loop.</summary>
    public virtual int GetLocalStage(int stage) => stage;

    /// <summary>The event of the stage is over.</summary>
    public void OnStageEventFinish()
    {
        if (!IsOver) FinishStageEvent();
    }

    /// <summary>A battle event has made the enemy, or the run comes back to its battle.</summary>
    public virtual void OnStartBattle()
    {
        if (IsOver) return;
        // From here on the battle decides about life and death.
        UnRegisteringEvent();
        var (battle, ui, views) = (Provider.CombatController, Provider.IngameUIController, Provider.IngameViewUIManager);
        var phase = DataAPIController.GetData<PhaseType>(DataPath.CURRENT_COMBAT_PHASE);
        battle.InitStates(phase);
        if (phase == PhaseType.GameOver)
        {
            battle.LoadToGameOver();
            views.OnSwitchView(ViewIndex.EmptyView);
            ui.UnlockStageEventView(InThisRun(battle.LoadCurrentCombatPhase), Uncovering);
            return;
        }
        battle.InitCombatBase();
        OnBattlePrepared();
        (battle.CombatListerner as EventBattle)?.OnBattlePrepared();
        ui.UnlockStageEventView(() => views.OnSwitchView(ViewIndex.CombatView, InThisRun(battle.LoadCurrentCombatPhase)), Uncovering);
    }

    /// <summary>A callback for whoever shows something: it does nothing when the run was decided or left meanwhile.</summary>
    public Action InThisRun(Action action) => () =>
    {
        if (!IsOver) action();
    };

    public virtual int GetPlayerLevelEnhance() => playerLevelManager.levelEnhance;

    public virtual void AddPlayerEXP(float exp) => playerLevelManager.AddEXP(exp);

    public virtual int GetLoopLevel() => (World.CurrentStage - 1) / StagesOfLoop;

    public virtual IReadOnlyList<int> GetOriginalDiffCurseIndices() => [];

    public virtual IReadOnlyList<int> GetFinalBossCurseIndices() => [];

    public virtual IReadOnlyList<int> GetMapCurseIndices() => [];

    public virtual bool IsFinalMap() => false;

    public virtual ConfigMonsterStatDataRecord GetMonsterStats(ConfigMonsterStatDataRecord row) => row;

    public virtual void OnDefeatedCharacter(int idCharacter)
    {
    }

    /// <summary>The stories between two stages are told.</summary>
    public virtual void OnFinishSpecialEvent()
    {
    }

    /// <summary>What the hero brought along waits to happen.</summary>
    public virtual void OnEnterCoreLoop()
    {
    }

    public virtual bool IsAllowToUseConsumableItem() => false;

    public virtual string GetCombatBackgroundMusicId() => "";

    public virtual void SaveCurrentGameState() => DataAPIController.SaveTempData();

    public int GetPlayerLevel() => playerLevelManager.level;

    public int GetPlayerCurrentEXP() => playerLevelManager.FlooredCurrentEXP;

    public int GetPlayerGoalEXP() => playerLevelManager.GetEXPForNextLevel();

    /// <summary>Another hero goes on with the run.</summary>
    public void SwapCharacter(int id)
    {
        playerLevelManager.Init(playerLevelManager.CurrentEXP, HeroTemporaryEnhanceHandler.GetLevelAdventure(id));
        playerLevelManager.SetLevel();
        DataAdventureAPI.SwapCharacter(id, playerLevelManager.level);
    }

    /// <summary>Leaves the current state and enters it again, where it allows that.</summary>
    public void OnRefreshState()
    {
        if (currentState is { } state) GotoState(state);
    }

    /// <summary>From now on the run is lost when the hero has no health left.</summary>
    public void RegisteringEvent() => _health ??= DataTrigger.RegisterValueChange(DataPath.CURRENT_HP_DATA_CHARACTER, OnPlayerHpUpdated);

    public void UnRegisteringEvent()
    {
        _health?.Dispose();
        _health = null;
    }

    public override void Dispose(bool isAutoDisposed)
    {
        Provider?.WorldInformation.Dispose();
        base.Dispose(isAutoDisposed);
    }

    /// <summary>The units of a battle are set up and nothing is played yet: the moment for a fixed action queue.</summary>
    protected virtual void OnBattlePrepared()
    {
    }

    /// <summary>Lets happen what the hero brought along, reports that he is played, and enters the first state of the run.</summary>
    protected void BeginCoreLoop(GameplayState phase, IState first)
    {
        // Who leaves before all of it has happened begins the run again, and must not have half of it twice.
        DataAPIController.SwitchToTempData();
        WorldInformation.ActivePendingAction(InThisRun(() =>
        {
            WorldInformation.SaveIfDirty();
            SetPhase(phase);
            DataAPIController.SwitchToMainData(true);
            QuestnAchievementController.instance.Add(TaskType.PlayWithCharacter, 1, true, World.IdCharacter);
            GotoState(first);
        }));
    }

    protected virtual void FinishStageEvent()
    {
    }

    protected virtual int GetMonsterEnhanceLevel() => GetLevel(GameConfig.instance.StageToEnhance);

    /// <summary>Stores a phase. A run that is left comes back to it.</summary>
    protected static void SetPhase(GameplayState phase) => DataAPIController.SetData(phase, DataPath.CURRENT_ADVENTURE_STATE);

    protected override void OnWake()
    {
        instance = this;
        (BattleHost.Mode, DataAdventureAPI.ModeLevelEnhance) = (this, GetPlayerLevelEnhance);
    }

    protected override void OnDestroyed()
    {
        UnRegisteringEvent();
        if (BattleHost.Mode == this) (BattleHost.Mode, DataAdventureAPI.ModeLevelEnhance) = (BattleHost.NoMode, null);
        base.OnDestroyed();
    }

    /// <summary>Grows by one every so many stages.</summary>
    int GetLevel(int stages) => LevelAt(World.CurrentStage, stages);

    void OnPlayerHpUpdated(object? value)
    {
        if (value is not <= 0f) return;
        Provider.PredictionManager.Dispose();
        OnLose();
    }
}
