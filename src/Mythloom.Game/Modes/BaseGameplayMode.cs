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
/// One run of any mode. Its phase is saved in the run's record, so that a run that was left is resumed in the same state. A mode creates its <see
/// cref="Provider"/>, sets itself up in <see cref="Init"/>, and saves each change of phase together with the changes that belong to it.
/// </summary>
public abstract partial class BaseGameplayMode : FSMSystem, IBattleMode, ILeavableMode
{
    const float Uncovering = .5f;

    IDisposable? _health;
    bool _isLeft;

    /// <summary>The current run, or the last one.</summary>
    public static BaseGameplayMode? instance { get; private set; }

    /// <summary>The services of the run. Each mode creates them first during its set-up.</summary>
    public Provider Provider { get; protected set; } = null!;

    /// <summary>The state in which a new run begins.</summary>
    public InitializeGameplayModeState initState { get; } = new();

    public PlayerLevelManager playerLevelManager { get; } = new();

    /// <summary>The phase in which the run was set up. Some modes follow every later one.</summary>
    public GameplayState currentStateEmum { get; protected set; }

    public int DiffLevel { get; set; }

    public virtual int MonsterEnhanceLevel { get; set; }

    [UnusedByGame]
    public virtual bool isAllowToExit => true;

    public virtual GameMode gameMode => GameMode.None;

    public virtual string KeySettingAbaddon => "abaddon";

    public virtual string KeyAbaddonQuestion => "abaddon_des";

    public virtual string KeySettingOptional => "return_to_main_menu";

    public string KeyLeaveQuestion => ChallengeOrBattleEvent.IsAttempting ? "leave_puzzle_des" : "leave_run_des";

    /// <summary>True once the run was won, lost or left. Only the first end counts.</summary>
    public bool IsOver { get; private set; }

    protected static int SavedStage => DataAPIController.GetData<int>(DataPath.CURRENT_STAGE_ADVENTURE_DATA);

    protected static int SavedHero => DataAPIController.GetData<int>(DataPath.PLAYER_CHARACTER_ID);

    protected WorldInformation World => Provider.WorldInformation;

    /// <summary>Sets up what all modes have in common. The mode has created its <see cref="Provider"/> before, and enters its first state afterwards.</summary>
    public virtual void Init()
    {
        World.SetCurrentStage(SavedStage);
        currentStateEmum = DataAPIController.GetData<GameplayState>(DataPath.CURRENT_ADVENTURE_STATE);
        (DiffLevel, MonsterEnhanceLevel) = (GetDiffLevel(), GetMonsterEnhanceLevel());
        Provider.IngameUIController.Init();
        Provider.CombatController.DisableUnit();
        // As the run began: an update may have changed the hero's row since.
        DataAdventureAPI.CharacterBaseStat = DataAPIController.GetData<Dictionary<string, float>>(DataPath.CHARACTER_SOUL_STAT);
        playerLevelManager.Init(DataAPIController.GetData<float>(DataPath.CURRENT_EXP_DATA_CHARACTER));
        RegisteringEvent();
    }

    /// <summary>The level at a stage if it rises by one every <paramref name="stages"/> stages. With 0 it never rises.</summary>
    public static int LevelAt(int stage, int stages) => stages == 0 ? 1 : (stage - 1) / stages + 1;

    public virtual int GetDiffLevel() => GetLevel(GameConfig.instance.StageToLevelUp);

    /// <summary>Called when the run reaches the next stage.</summary>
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

    /// <summary>Called when the event of the stage is over.</summary>
    public void OnStageEventFinish()
    {
        if (!IsOver) FinishStageEvent();
    }

    /// <summary>Called when a battle event has created the enemy, or the run is resumed in its battle.</summary>
    public virtual void OnStartBattle()
    {
        if (IsOver) return;
        // During a battle, the battle itself decides whether the hero has lost.
        UnRegisteringEvent();
        var battle = Provider.CombatController;
        var ui = Provider.IngameUIController;
        var views = Provider.IngameViewUIManager;
        var phase = DataAPIController.GetData<PhaseType>(DataPath.CURRENT_COMBAT_PHASE);
        battle.InitStates(phase);
        if (phase == PhaseType.GameOver)
        {
            battle.LoadToGameOver();
            if (DataAPIController.GetData<bool>(DataPath.IS_WIN_COMBAT)) battle.playerUnit.EnterStage();
            views.OnSwitchView(ViewIndex.EmptyView);
            ui.UnlockStageEventView(InThisRun(battle.LoadCurrentCombatPhase), Uncovering);
            return;
        }
        StartRoutine(RunSteps([.. battle.InitSteps, Begin]));

        void Begin()
        {
            OnBattlePrepared();
            (battle.CombatListerner as EventBattle)?.OnBattlePrepared();
            ui.UnlockStageEventView(() => views.OnSwitchView(ViewIndex.CombatView, InThisRun(battle.LoadCurrentCombatPhase)), Uncovering);
        }
    }

    /// <summary>Wraps a callback so that it does nothing if the run has ended or was left in the meantime.</summary>
    public Action InThisRun(Action action) => () =>
    {
        if (!IsOver) action();
    };

    public virtual int GetPlayerLevelEnhance() => playerLevelManager.levelEnhance;

    [UnusedByGame]
    public virtual void AddPlayerEXP(float exp) => playerLevelManager.AddEXP(exp);

    public virtual int GetLoopLevel() => (World.CurrentStage - 1) / DataEndlessModeAPI.STAGE_EACH_DIFF;

    public virtual IReadOnlyList<int> GetOriginalDiffCurseIndices() => [];

    public virtual IReadOnlyList<int> GetFinalBossCurseIndices() => [];

    public virtual IReadOnlyList<int> GetMapCurseIndices() => [];

    public virtual bool IsFinalMap() => false;

    public virtual ConfigMonsterStatDataRecord GetMonsterStats(ConfigMonsterStatDataRecord row, EnemyTier tier) => row;

    public virtual void OnDefeatedCharacter(int idCharacter) { }

    /// <summary>Called when the special events between two stages are over.</summary>
    public virtual void OnFinishSpecialEvent() { }

    /// <summary>Called when the start actions of the run are ready to run.</summary>
    public virtual void OnEnterCoreLoop() { }

    public virtual bool IsAllowToUseConsumableItem() => false;

    public virtual string GetCombatBackgroundMusicId() => "";

    public virtual void SaveCurrentGameState() => DataAPIController.SaveTempData();

    public int GetPlayerLevel() => playerLevelManager.level;

    [UnusedByGame]
    public int GetPlayerCurrentEXP() => playerLevelManager.FlooredCurrentEXP;

    [UnusedByGame]
    public int GetPlayerGoalEXP() => playerLevelManager.GetEXPForNextLevel();

    /// <summary>Continues the run with another hero.</summary>
    [UnusedByGame]
    public void SwapCharacter(int id)
    {
        playerLevelManager.Init(playerLevelManager.CurrentEXP, HeroTemporaryEnhanceHandler.GetLevelAdventure(id));
        playerLevelManager.SetLevel();
        DataAdventureAPI.SwapCharacter(id, playerLevelManager.level);
    }

    /// <summary>Leaves the current state and enters it again, if it allows that.</summary>
    public void OnRefreshState()
    {
        if (currentState is { } state) GotoState(state);
    }

    /// <summary>From now on, the run is lost when the hero has no health left.</summary>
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

    /// <summary>Called when the units are set up and nothing has been played, so that a fixed queue of actions can be prepared.</summary>
    protected virtual void OnBattlePrepared() { }

    /// <summary>Runs the start actions, reports the hero to the quests, and enters the first state of the run.</summary>
    protected void BeginCoreLoop(GameplayState phase, IState first)
    {
        // On a temporary copy: a player who leaves before all actions are done starts again, and must not get some of them twice.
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

    protected virtual void FinishStageEvent() { }

    protected virtual int GetMonsterEnhanceLevel() => GetLevel(GameConfig.instance.StageToEnhance);

    /// <summary>Saves the phase in which the run will be resumed.</summary>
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

    /// <summary>Runs the steps behind the cover, each in a frame of its own if it is seen.</summary>
    protected IEnumerator<Wait> RunSteps(IEnumerable<Action> steps)
    {
        foreach (var step in steps)
        {
            if (Stage.IsSeen) yield return Wait.NextFrame;
            if (IsOver) yield break;
            try
            {
                step();
            }
            catch (Exception failure)
            {
                // The stage would stay covered.
                GameplayModes.OnLoadModeError(failure);
                yield break;
            }
        }
    }

    /// <summary>Rises by one every <paramref name="stages"/> stages.</summary>
    int GetLevel(int stages) => LevelAt(World.CurrentStage, stages);

    void OnPlayerHpUpdated(object? value)
    {
        if (value is not <= 0f) return;
        Provider.PredictionManager.Dispose();
        OnLose();
    }
}
