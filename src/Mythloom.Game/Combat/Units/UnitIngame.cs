using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>
/// The common base of hero and enemy, in real battles and forecasts. The rules are in the managers; this class passes the calls on and runs the turns.
/// </summary>
public abstract partial class UnitIngame : FSMSystem, IUnit
{
    readonly UnitPassiveManager? _passiveManager;

    /// <param name="passiveManager">Creates the manager for the unit's passives and buffs.</param>
    protected UnitIngame(Func<UnitIngame, UnitPassiveManager> passiveManager)
    {
        unitExecuterManager = new(this);
        _passiveManager = passiveManager(this);
    }

    public Node transform => this;

    public virtual TargetType self => TargetType.Self;

    public virtual TargetType target => TargetType.Enemy;

    public virtual TargetType TurnOwner => Battle.TurnOwner;

    /// <summary>Id of the unit's record.</summary>
    public int ID { get; set; }

    public int Level { get; set; }

    public bool isDead { get; protected set; }

    public IUnitFeedback feedbackManager { get; set; } = IUnitFeedback.Unseen;

    /// <summary>The position of effects on the unit.</summary>
    [UnusedByGame]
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

    /// <summary>Sets the unit up from the save, for a new or a continued battle.</summary>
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
        blockedCardCostType.Clear();
        blockedCardType.Clear();
        Resistance = GetResistance();
        outputDamageManager = new(this, Resistance);
        inputDamageManager = CreateInputDamage(Resistance);
        turnManager = new(this);
        _manaCap = _earthEssenceCap = null;
        armorManager = CreateArmor();
        wetMods.Clear();
        unitHealthManager = new(this);
        bool isHero = self == TargetType.Self;
        combatCounters = DataAPIController.GetData<CounterTable?>(
            isHero ? DataPath.COMBAT_COUNTERS_DATA_CHARACTER_IN_COMBAT : DataPath.COMBAT_COUNTERS_ENEMY_DATA) ?? new();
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
        // A unit that was never in a battle has no health manager.
        unitHealthManager?.Dispose();
        ForgetListeners();
        StopAction();
    }

    public TargetType GetTarget(TargetType target) => target == TargetType.Self ? self : this.target;

    public virtual int GetCurrentTurn() => Battle.CurrentTurn;

    public virtual IUnit GetUnitSelfOf(TargetType owner) => Battle.GetUnitSelf(owner);

    public virtual IUnit GetUnitEnemyOf(TargetType owner) => Battle.GetUnitEnemy(owner);

    public virtual IUnit GetUnitTarget(TargetType target) => Battle.GetUnitTarget(self, target);

    /// <summary>Adds the effects that the unit has in every battle.</summary>
    public virtual void InitCharacterPassive() { }

    public virtual void OnSetupNewTurn() { }

    /// <summary>Called at the start of the unit's turn. Returns false if the turn is skipped.</summary>
    public bool OnTakeTurn()
    {
        CardPlayedInTurn = CardActivedInTurn = ReshuffleTime = 0;
        bool isAbleToTakeTurn = turnManager.TurnPassed();
        passiveManager.OnStartTurn();
        drawManager.TickDeckStartTurn();
        CheckStackGlobal(StatModLifeTimeType.ItsStartPhase, refresh: true);
        return isAbleToTakeTurn;
    }

    /// <summary>Called when the unit may act or its turn is skipped.</summary>
    public virtual void OnActiveTurn(bool isSuccess) { }

    /// <summary>Called when the turn passes to this unit. The other unit's turn has not ended completely yet.</summary>
    public virtual void OnItsTurn() => armorManager.ResetBlock();

    /// <summary>Called at the end of each turn.</summary>
    /// <param name="turnOwner">The side whose turn is next.</param>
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

    [UnusedByGame]
    public virtual void OnEndGame(bool isWin)
    {
        if (!isWin) feedbackManager.OnDead();
    }

    /// <summary>Whether the unit has no second form that could save it from death.</summary>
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

    /// <summary>Queues a callback as an effect of this unit on itself.</summary>
    public void AddJob(string jobID, Action action) =>
        AddJob(jobID, new InvokeCallbackExecuter(_ => action(), this, this, 1), default, Vector2.Zero);

    public virtual void OnExecuted(IExecuteSource? source, ExecuterTargetData executeData, ExecuteStepData stepData, Vector2 position, int executeTime,
        float strengthMul)
    {
        if (executeTime >= 0 && strengthMul >= 0) unitExecuterManager.OnExecuted(source, executeData, stepData, position, executeTime, strengthMul);
    }

    /// <summary>The same, but the result is shown before anything else happens.</summary>
    public virtual void OnMiniExecuted(IExecuteSource? source, ExecuterTargetData executeData, ExecuteStepData stepData, Vector2 position, int executeTime,
        float strengthMul)
    {
        if (executeTime < 0 || strengthMul < 0) return;
        unitExecuterManager.OnExecuted(source, executeData, stepData, position, executeTime, strengthMul);
        MiniBlockJob();
    }

    public virtual void OnActiveExecuteEffect(ExecuterTargetData executeData, ExecuteStepData stepData, int executeTime, float strengthMul,
        EffectSource effectSource) => unitExecuterManager.OnActiveExecuteEffect(executeData, stepData, executeTime, strengthMul, effectSource);

    public void AddHandExecuteJob(HandExecutingJobType type, Action? callback, params object?[] args) => AddHandExecuteJob(new(type, args, callback));

    /// <summary>Only the player has a hand.</summary>
    public virtual void AddHandExecuteJob(HandLogData change) { }

    public void ChangeTurnCD(int amount) => turnManager.ChangeTurnCD(amount);

    public virtual void PlayFeedback(string vfxEntity)
    {
        if (!string.IsNullOrEmpty(vfxEntity)) Battle.InsertEmptyJob(vfxEntity, this);
    }

    public virtual void InvokeLog(ExecutingLogData.Log data)
    {
        if (data.type == ExecutingJobType.ImmuneWithNegativeEffect) feedbackManager.OnImmune();
    }

    public void AddLog(ExecutingJobType type, IUnit target, params object?[] args) => AddLog(new(type, target, args));

    public virtual void AddLog(in ExecutingLogData.Log change) => Battle.Jobs.AddLog(change);

    public virtual void MiniBlockJob() => Battle.MiniBlockJob(null);

    public virtual void PostExecute() => Battle.BlockJob(null);

    public virtual uint NewStepUID() => CombatEnvironmentController.instance.NewStepUID();

    /// <summary>All further effect steps of the unit are rejected.</summary>
    public void StopAction() => unitExecuterManager.StopAction();

    /// <summary>Starts to load the figure of a skin.</summary>
    [Command("change-skin")]
    public void SetupGraphics(int skinId) => feedbackManager.SetupGraphics(skinId);

    /// <summary>Fills the unit's stats and sets its level.</summary>
    protected virtual void SetupBaseStat() { }

    protected virtual UnitArmorManager CreateArmor() => new(this);

    protected virtual InputDamageManager CreateInputDamage(Dictionary<DamageElemental, int> resistance) => new(this, [], resistance);

    protected virtual void OnInitManaAndDrawStat() => drawManager = new(this);

    protected virtual Dictionary<DamageElemental, int> GetResistance() =>
        DataAPIController.GetRefData<Dictionary<DamageElemental, int>?>(DataPath.PLAYER_RESISTANCES) ?? [];

    /// <summary>Keeps the current stats if none are saved.</summary>
    protected virtual void SetStats(Dictionary<string, float>? saved)
    {
        if (saved is null) return;
        stats = new(saved.Count);
        foreach (var (key, value) in saved) stats[key] = new(value);
    }

    /// <summary>Runs the effects of a character's passive whose conditions hold.</summary>
    protected void ActivePassive(int id, EffectSource source)
    {
        if (ConfigController.ConfigCharacterPassive.GetRecordByKeySearch(id) is not { } passive) return;
        EffectConditions conditions = new(this);
        foreach (var effect in passive.activeEffectData)
            if (conditions.Holds(effect.activeCondition)) OnActiveEffect(effect, default, source, 1);
    }

    /// <summary>Cancels the unit's current and planned actions.</summary>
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
