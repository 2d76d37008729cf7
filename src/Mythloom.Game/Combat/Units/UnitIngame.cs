using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>
/// What both sides of a battle, and their foretold twins, have in common. The rules live in the managers; this hands the calls on and
/// drives the turns.
/// </summary>
public abstract partial class UnitIngame : FSMSystem, IUnit
{
    readonly UnitPassiveManager? _passiveManager;

    /// <param name="passiveManager">Makes the keeper of the unit's passives and buffs.</param>
    protected UnitIngame(Func<UnitIngame, UnitPassiveManager> passiveManager)
    {
        unitExecuterManager = new(this);
        _passiveManager = passiveManager(this);
    }

    public Node transform => this;

    public virtual TargetType self => TargetType.Self;

    public virtual TargetType target => TargetType.Enemy;

    public virtual TargetType TurnOwner => Battle.TurnOwner;

    /// <summary>The record that the unit was made from.</summary>
    public int ID { get; set; }

    public int Level { get; set; }

    public bool isDead { get; protected set; }

    public IUnitFeedback feedbackManager { get; set; } = IUnitFeedback.Unseen;

    /// <summary>Where effects on the unit are shown.</summary>
    public Vector2 centerPos => feedbackManager.CenterPos;

    public virtual UnitDrawManager drawManager { get; protected set; } = null!;

    public virtual OutputDamageManager outputDamageManager { get; protected set; } = null!;

    public virtual InputDamageManager inputDamageManager { get; protected set; } = null!;

    public virtual UnitArmorManager armorManager { get; protected set; } = null!;

    public virtual UnitHealthManager unitHealthManager { get; protected set; } = null!;

    public virtual UnitPassiveManager passiveManager => _passiveManager!;

    public UnitTurnManager turnManager { get; protected set; } = null!;

    protected UnitExecuterManager unitExecuterManager { get; init; }

    protected static CombatController Battle => CombatController.instance;

    /// <summary>Sets the unit up from the save, for a new battle or one that goes on.</summary>
    public virtual void Init()
    {
        ForgetListeners();
        isDead = false;
        Freezy = 0;
        IsImmuneWithNegativeEffect = false;
        LoadGlobalCardModifiers();
        On = true;
        feedbackManager.SetActive(true);
        SetupBaseStat();
        blockedCardCostType = [];
        blockedCardType = [];
        var resistance = GetResistance();
        outputDamageManager = new(this, resistance);
        inputDamageManager = new(this, [], resistance);
        turnManager = new(this);
        energyCapStat = [];
        armorManager = CreateArmor();
        wetMods = [];
        unitHealthManager = new(this);
        bool isHero = self == TargetType.Self;
        combatCounters = DataAPIController.GetData<Dictionary<string, CounterData>?>(
            isHero ? DataPath.COMBAT_COUNTERS_DATA_CHARACTER_IN_COMBAT : DataPath.COMBAT_COUNTERS_ENEMY_DATA) ?? [];
        combatFixedCounter = DataAPIController.GetData<Dictionary<string, FixedCounterData>?>(
            isHero ? DataPath.COMBAT_FIXED_COUNTERS_DATA_CHARACTER_IN_COMBAT : DataPath.COMBAT_FIXED_COUNTERS_ENEMY_DATA) ?? [];
        unitExecuterManager.Init();
        OnInitManaAndDrawStat();
        CardPlayedInTurn = CardActivedInTurn = ReshuffleTime = 0;
        passiveManager.Init();
    }

    public override void Dispose(bool isAutoDisposed)
    {
        if (isDispose) return;
        base.Dispose(isAutoDisposed);
        passiveManager.Dispose();
        // A unit that never saw a battle has no health.
        unitHealthManager?.Dispose();
        ForgetListeners();
        StopAction();
    }

    public TargetType GetTarget(TargetType target) => target == TargetType.Self ? self : this.target;

    public virtual int GetCurrentTurn() => Battle.CurrentTurn;

    public virtual IUnit GetUnitSelfOf(TargetType owner) => Battle.GetUnitSelf(owner);

    public virtual IUnit GetUnitEnemyOf(TargetType owner) => Battle.GetUnitEnemy(owner);

    public virtual IUnit GetUnitTarget(TargetType target) => Battle.GetUnitTarget(self, target);

    /// <summary>The effects that the unit brings into every battle.</summary>
    public virtual void InitCharacterPassive()
    {
    }

    public virtual void OnSetupNewTurn()
    {
    }

    /// <summary>The unit's turn begins. Answers false when it has to let it pass.</summary>
    public bool OnTakeTurn()
    {
        CardPlayedInTurn = CardActivedInTurn = ReshuffleTime = 0;
        bool isAbleToTakeTurn = turnManager.TurnPassed();
        passiveManager.OnStartTurn();
        drawManager.TickDeckStartTurn();
        CheckStackGlobal(StatModLifeTimeType.ItsStartPhase, refresh: true);
        return isAbleToTakeTurn;
    }

    /// <summary>The unit may act now, or has lost its turn.</summary>
    public virtual void OnActiveTurn(bool isSuccess)
    {
    }

    /// <summary>The turn passes to this unit; the other's has not been closed yet.</summary>
    public virtual void OnItsTurn() => armorManager.ResetBlock();

    /// <summary>A turn is over.</summary>
    /// <param name="turnOwner">Whose turn is next.</param>
    public virtual void OnEndTurn(TargetType turnOwner)
    {
        passiveManager.OnEndTurn();
        if (self != turnOwner) EndItsTurn();
        DropFixedCountersOfTurn();
        PostExecute();
    }

    public virtual void EndItsTurn()
    {
        CheckStackGlobal(StatModLifeTimeType.EndPhase, refresh: false);
        AddCounter(UnitCounterType.SavedHealthValue, DataAPIController.GetData<int>(DataPath.CURRENT_ROUND_DATA_CHARACTER), GetCurrentHPPercent());
    }

    public virtual void OnEndGame(bool isWin)
    {
        if (!isWin) feedbackManager.OnDead();
    }

    /// <summary>Whether the unit has no second life left.</summary>
    public virtual bool IsOutOfCombat() => true;

    public virtual void OnDead()
    {
        isDead = true;
        feedbackManager.OnDead();
    }

    public virtual void AddJob(string jobID, Executer executer, ExecuteStepData stepData, Vector2 position) =>
        Battle.AddJob(jobID, executer, stepData, position);

    public virtual void InsertJob(string jobID, Executer executer, ExecuteStepData stepData, Vector2 position) =>
        Battle.InsertJob(jobID, executer, stepData, position);

    /// <summary>Queues a piece of code as an effect of this unit on itself.</summary>
    public void AddJob(string jobID, Action action) =>
        AddJob(jobID, new InvokeCallbackExecuter(_ => action(), this, this, 1), default, Vector2.Zero);

    public virtual void OnExecuted(IExecuteSource? source, ExecuterTargetData executeData, ExecuteStepData stepData, Vector2 position, int executeTime,
        float strengthMul)
    {
        if (executeTime >= 0 && strengthMul >= 0) unitExecuterManager.OnExecuted(source, executeData, stepData, position, executeTime, strengthMul);
    }

    /// <summary>The same, and lets the player see it before anything else happens.</summary>
    public virtual void OnMiniExecuted(IExecuteSource? source, ExecuterTargetData executeData, ExecuteStepData stepData, Vector2 position, int executeTime,
        float strengthMul)
    {
        if (executeTime < 0 || strengthMul < 0) return;
        unitExecuterManager.OnExecuted(source, executeData, stepData, position, executeTime, strengthMul);
        MiniBlockJob();
    }

    public virtual void OnActiveExecuteEffect(ExecuterTargetData executeData, ExecuteStepData stepData, int executeTime, float strengthMul,
        EffectSource effectSource) => unitExecuterManager.OnActiveExecuteEffect(executeData, stepData, executeTime, strengthMul, effectSource);

    public virtual void AddHandExecuteJob(HandExecutingJobType type, Action? callback, params object?[] args)
    {
    }

    public void ChangeTurnCD(int amount) => turnManager.ChangeTurnCD(amount);

    public virtual void PlayFeedback(string vfxEntity)
    {
        if (!string.IsNullOrEmpty(vfxEntity)) Battle.InsertEmptyJob(vfxEntity, this);
    }

    public virtual void InvokeLog(ExecutingLogData.Log data)
    {
        if (data.type == ExecutingJobType.ImmuneWithNegativeEffect) feedbackManager.OnImmune();
    }

    public virtual void AddLog(ExecutingJobType type, IUnit target, params object?[] args) => Battle.AddLog(type, target, args);

    public virtual void MiniBlockJob() => Battle.MiniBlockJob(null);

    public virtual void PostExecute() => Battle.BlockJob(null);

    public virtual uint NewStepUID() => CombatEnvironmentController.instance.NewStepUID();

    /// <summary>From now on the unit carries out no effect step.</summary>
    public void StopAction() => unitExecuterManager.StopAction();

    /// <summary>Loads the figure of a skin. Nothing waits for it.</summary>
    [Command("change-skin")]
    public void SetupGraphics(int skinId) => feedbackManager.SetupGraphics(skinId);

    /// <summary>Fills the unit's stats and sets its level.</summary>
    protected virtual void SetupBaseStat()
    {
    }

    protected virtual UnitArmorManager CreateArmor() => new(this);

    protected virtual void OnInitManaAndDrawStat() => drawManager = new(this);

    protected virtual Dictionary<DamageElemental, int> GetResistance() =>
        DataAPIController.GetData<Dictionary<DamageElemental, int>?>(DataPath.PLAYER_RESISTANCES) ?? [];

    /// <summary>Without saved stats the unit keeps those that it has.</summary>
    protected void SetStats(Dictionary<string, float>? saved)
    {
        if (saved is null) return;
        stats = [];
        foreach (var (key, value) in saved) stats[key] = new(value);
    }

    /// <summary>Carries out everything that a character's passive sets off.</summary>
    protected void ActivePassive(int id, EffectSource source)
    {
        if (ConfigController.ConfigCharacterPassive.GetRecordByKeySearch(id) is not { } passive) return;
        foreach (var effect in passive.activeEffectData) OnActiveEffect(effect, default, source, 1);
    }

    /// <summary>Whatever the unit was about to do, it no longer does.</summary>
    public void StopActing()
    {
        if (!isDispose) GotoState(null);
    }

    protected void ForgetListeners()
    {
        OnHPChanged = null;
        OnTakenDamge = null;
        OnUpdateCounter = null;
    }
}
