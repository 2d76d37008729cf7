using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>
/// Runs one battle: turns, phases and winner. To start one, call in this order: <see cref="AssignCombatListener"/>, <see cref="InitStates"/>, <see
/// cref="InitCombatBase"/>, <see cref="LoadCurrentCombatPhase"/>.
/// </summary>
public partial class CombatController : FSMSystem
{
    const int WetSeedShift = 32357001, SeedShift = 84667792;

    readonly Dictionary<PhaseType, CombatPhase> _combatStates;
    ICombatRoundListener? _roundListener;
    PhaseType _entryPhase;
    bool _isUpdating;
    SeededRandom wetRNG = new(0);
    CancellationTokenSource _session = new();

    /// <summary>The source of all seeds of a battle.</summary>
    SeededRandom _seeds = new(Clock.Ticks);

    /// <summary>Number of the battle. Callbacks of earlier battles are ignored.</summary>
    int _battle;

    public CombatController(BattleShown? shown = null)
    {
        Shown = shown ?? new();
        var environment = Add(new CombatEnvironmentController());
        playerUnit = Add(new PlayerUnit(environment.playerPassiveCondition) { uiManager = Shown.PlayerPanel, feedbackManager = Shown.PlayerFeedback });
        enemyUnit = Add(new EnemyUnit(environment.enemyPassiveCondition)
        {
            uiManager = Shown.EnemyPanel, feedbackManager = Shown.EnemyFeedback, CardPreviews = Shown.EnemyCards,
        });
        playerUnit.passiveManager.effectUIContainer = Shown.PlayerEffects;
        enemyUnit.passiveManager.effectUIContainer = Shown.EnemyEffects;
        Jobs = new(playerUnit, enemyUnit);
        _combatStates = new()
        {
            [PhaseType.AwakePhase] = new CombatAwakePhase(),
            [PhaseType.StartPhase] = new CombatStartPhase(),
            [PhaseType.EndPhase] = new CombatEndPhase(),
            [PhaseType.MainPhase] = new CombatMainPhase(enemyUnit.botFinish),
            [PhaseType.GameOver] = new CombatGameOverPhase(),
        };
    }

    /// <summary>The current battle. Effects should use the units through <see cref="IUnit"/> instead.</summary>
    public static CombatController instance { get; private set; } = null!;

    public BattleShown Shown { get; }

    /// <summary>The queue of effects and the log of what they change.</summary>
    internal CombatUnitManager Jobs { get; }

    public PlayerUnit playerUnit { get; }

    public EnemyUnit enemyUnit { get; }

    public TargetType TurnOwner { get; private set; }

    /// <summary>Increases by one with each turn of either side.</summary>
    public int CurrentTurn { get; private set; }

    /// <summary>Random source for everything that must have the same result after a restart.</summary>
    public SeededRandom combatRNG { get; private set; } = new(0);

    public ICombatListerner? CombatListerner { get; private set; }

    public IFixCombatListener? FixCombatListener { get; private set; }

    /// <summary>Whether the player may replace the starting hand.</summary>
    public virtual bool IsHasMulligan => CombatListerner?.IsHaveMulligan ?? true;

    /// <summary>Cancelled when another battle begins or this one is abandoned.</summary>
    public CancellationToken Session => _session.Token;

    [UnusedByGame]
    public int CardNumber => playerUnit.CardNumber;

    /// <summary>False while the player is selecting cards for something.</summary>
    [UnusedByGame]
    public bool IsNeedToPredictForPlayer => !Hand.IsModifying;

    /// <summary>Makes the battle reproducible: all seeds are derived from this one instead of the clock.</summary>
    [UnusedByGame]
    public void GiveSeed(int seed) => _seeds = new(seed);

    public void AssignCombatListener(ICombatListerner listener, ICombatRoundListener? roundListener, IFixCombatListener? fixCombatListener)
    {
        CombatListerner = listener;
        _roundListener = roundListener;
        FixCombatListener = fixCombatListener;
    }

    /// <summary>Replaces a phase, for modes with special turns.</summary>
    public void SwapState(PhaseType type, CombatPhase phase) => _combatStates[type] = phase;

    public void DisableUnit()
    {
        playerUnit.feedbackManager.SetActive(false);
        enemyUnit.feedbackManager.SetActive(false);
    }

    public void DeactiveUnit() => DisableUnit();

    /// <summary>Creates the phases and selects the one with which the battle starts or continues.</summary>
    public void InitStates(PhaseType combatPhase)
    {
        foreach (var type in Enum.GetValues<PhaseType>()) RegisterState(_combatStates[type]);
        _entryPhase = combatPhase;
        SetEntryState(_combatStates[combatPhase]);
    }

    [UnusedByGame]
    public void InitCombatBase()
    {
        foreach (var step in InitSteps) step();
    }

    /// <summary>What <see cref="InitCombatBase"/> does, in parts that are each enough for a frame.</summary>
    public IReadOnlyList<Action> InitSteps => [BeginBattle, playerUnit.Init, InitEnemy];

    void BeginBattle()
    {
        BeginSession();
        _isUpdating = true;
        Jobs.ManualEnd();
        Jobs.Init();
        GameManager.ActiveCombatState(true);
        UnitFeedbackJobManager.instance.Init();
        LoadToGameOver();
        CurrentTurn = DataAPIController.GetData<int>(DataPath.CURRENT_TURN_DATA_CHARACTER);
    }

    void InitEnemy()
    {
        enemyUnit.Init();
        BattleHost.Run.SetIDEnemy(enemyUnit.ID);
        Shown.View.InitCombatPile();
    }

    /// <summary>Reads whose turn it is. A battle that is already decided needs no more.</summary>
    public void LoadToGameOver() => TurnOwner = DataAPIController.GetData<TargetType>(DataPath.CURRENT_TURN_OWNER);

    /// <summary>Starts the battle, or continues it where it was left.</summary>
    public void LoadCurrentCombatPhase()
    {
        switch (_entryPhase)
        {
            case PhaseType.AwakePhase:
                PlayCombatMusic();
                SetButtonEndTurn(false);
                Hand.Init();
                Initialize();
                break;
            case PhaseType.GameOver:
                BattleHost.Run.SetIDEnemy(DataAPIController.GetData<int>(DataPath.ENEMY_CHARACTER_ID));
                Initialize();
                break;
            default:
                AudioController.instance.PlaySFX(Shown.StartBattleAudio);
                PlayCombatMusic();
                Shown.Banner.OnStartBattle(InThisBattle(Resume));
                break;
        }
    }

    public void SetRngSeed(int seed)
    {
        wetRNG = new(unchecked(seed + WetSeedShift));
        combatRNG = NewCombatRNG(seed);
    }

    /// <summary>The battle that is being fought. There is none while the rewards of a finished one are chosen.</summary>
    public static CombatController? Fought => GameManager.GameState == GameState.Combat && instance is { isDispose: false } battle ? battle : null;

    public bool IsIn(PhaseType phase) => currentState == _combatStates[phase];

    public void SetSeed(int seed, bool isSave)
    {
        SetRngSeed(seed);
        playerUnit.SetDrawSeed(seed, isSave);
    }

    [UnusedByGame]
    public double GetWetValue() => wetRNG.NextDouble();

    /// <summary>Shows the forecast of a card on both sides; null hides it.</summary>
    public void PreviewPredictData(ExecutersPredictData? data)
    {
        playerUnit.SetPredictData(data);
        enemyUnit.SetPredictData(data);
    }

    protected override void OnEnabled()
    {
        // Replaces a controller that was removed together with its stage.
        if (instance is not { Alive: true }) instance = this;
    }

    protected override void OnDisabled()
    {
        if (instance == this) instance = null!;
    }

    internal int NewSeed() => NextSeed(_seeds);

    /// <summary>The state that <see cref="combatRNG"/> will have when the hero has ended his turn, and once more when his next one begins.</summary>
    internal ulong NextChance => NewCombatRNG(NextSeed(_seeds.Copy())).State;

    /// <summary>Writes all following changes to a temporary copy of the save until the next checkpoint.</summary>
    internal void FightOnTemporarySave()
    {
        DataAPIController.SwitchToTempData();
        playerUnit.SaveCounters();
        enemyUnit.SaveCounters();
    }

    protected override void SystemUpdate()
    {
        if (_isUpdating && TurnOwner == TargetType.Self && IsIn(PhaseType.MainPhase)) Hand.OnUpdateInMainPhase();
    }

    /// <summary>Sets the same seed whenever the saved battle continues from here.</summary>
    internal void SetSavedSeed() => SetRngSeed(unchecked(DataAPIController.GetData<int>(DataPath.DRAW_SEED_DATA_CHARACTER_IN_COMBAT) + SeedShift));

    void Resume()
    {
        int round = DataAPIController.GetData<int>(DataPath.CURRENT_ROUND_DATA_CHARACTER);
        FightOnTemporarySave();
        Hand.Init();
        enemyUnit.CompleteTraits();
        Initialize();
        if (_entryPhase != PhaseType.MainPhase) return;
        SetSavedSeed();
        Shown.Banner.ShowTurn(TurnOwner, round, null);
        Shown.View.SetTurnNumber(round);
    }

    static int NextSeed(SeededRandom seeds) => seeds.Next(int.MinValue, int.MaxValue);

    static SeededRandom NewCombatRNG(int seed) => new(unchecked(seed + SeedShift));

    static void PlayCombatMusic()
    {
        if (GameManager.CurrentGameMode is not (GameMode.Campaign or GameMode.Endless or GameMode.Dungeon)) return;
        string music = BattleHost.Mode.GetCombatBackgroundMusicId();
        if (music.Length > 0) AudioController.instance.PlayMusicTrackInterrupt(music);
    }
}
