using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>Runs one battle: whose turn it is, in which phase, and who has won.</summary>
public partial class CombatController : FSMSystem
{
    /// <summary>The battle that is on. Effects don't use it: they reach their units through <see cref="IUnit"/>.</summary>
    public static CombatController instance { get; protected set; } = null!;

    public PlayerUnit playerUnit { get; protected set; } = null!;

    public EnemyUnit enemyUnit { get; protected set; } = null!;

    public TargetType TurnOwner { get; protected set; }

    /// <summary>Grows by one whenever a turn is handed over.</summary>
    public int CurrentTurn { get; protected set; }

    /// <summary>Every roll of the battle that must repeat.</summary>
    public SeededRandom combatRNG { get; protected set; } = null!;

    public ICombatListerner? CombatListerner { get; protected set; }

    public IFixCombatListener? FixCombatListener { get; protected set; }

    public void AssignCombatListener(ICombatListerner listener, ICombatRoundListener? roundListener, IFixCombatListener? fixCombatListener) => throw new NotImplementedException();
    public void SwapState(PhaseType type, CombatPhase phase) => throw new NotImplementedException();
    public void DisableUnit() => throw new NotImplementedException();
    public void DeactiveUnit() => throw new NotImplementedException();
    public void InitFeedbackJobManager() => throw new NotImplementedException();
    public void InitStates(PhaseType combatPhase) => throw new NotImplementedException();
    public void InitCombatBase() => throw new NotImplementedException();
    public void LoadCurrentCombatPhase() => throw new NotImplementedException();
    public void LoadToGameOver() => throw new NotImplementedException();
    public void SetRngSeed(int seed) => throw new NotImplementedException();
    public void SetSeed(int seed, bool isSave) => throw new NotImplementedException();
    public void PrepareNewEnemyPhase(DataEnemyInCombat data) => throw new NotImplementedException();
    public void OnSwapEnemyPhase() => throw new NotImplementedException();
    public void CombatEnded(TargetType winner) => throw new NotImplementedException();
    public virtual void OnWin() => throw new NotImplementedException();
    public void OnFinishSelectingReward() => throw new NotImplementedException();
    public void OnStopCombat() => throw new NotImplementedException();
    public void PhaseEnded(IUnit winner) => throw new NotImplementedException();
    public void UnitExecuted(ILogData job, IUnit winner) => throw new NotImplementedException();
    public bool OnPlayerEndTurn() => throw new NotImplementedException();
    public void OnEndTurn() => throw new NotImplementedException();
    public void GoToStartPhase(bool isDrawed) => throw new NotImplementedException();
    public void GoToMainPhase() => throw new NotImplementedException();
    public void OnFinishEndTurn(TargetType turnOwner) => throw new NotImplementedException();
    public virtual void SetButtonEndTurn(bool isActive) => throw new NotImplementedException();
    public virtual void OnFinishTurn() => throw new NotImplementedException();
    public bool IsTurnOwner(TargetType owner) => throw new NotImplementedException();
    public bool IsItsTurn(IUnit unit) => throw new NotImplementedException();
    public bool IsEnemyTurn(IUnit unit) => throw new NotImplementedException();
    public bool GetWinner(out IUnit? winner) => throw new NotImplementedException();

    public void AddJob(string jobID, Executer executer, ExecuteStepData stepData, Vector2 position) => throw new NotImplementedException();
    public void InsertJob(string jobID, Executer executer, ExecuteStepData stepData, Vector2 position) => throw new NotImplementedException();
    public void InsertEmptyJob(string vfxEntity, UnitIngame unit) => throw new NotImplementedException();
    public void ApplyExecuter(IExecuteSource? source, ExecuteStepData stepData, List<DataToExecute> executers, TargetType owner, Vector2 position) => throw new NotImplementedException();
    public void AddHandExecuteJob(HandExecutingJobType type, object?[] param, Action? callback) => throw new NotImplementedException();
    public void InsertHandExecuteJob(HandExecutingJobType type, object?[] param, Action? callback) => throw new NotImplementedException();
    public void BlockJob(Action? callback) => throw new NotImplementedException();
    public void MiniBlockJob(Action? callback) => throw new NotImplementedException();
    public void AddLog(ExecutingJobType type, IUnit target, object?[] args) => throw new NotImplementedException();
    public void AddRollDiceLog(int[] dice, RollDiceResult result) => throw new NotImplementedException();
    public IUnit GetUnitSelf(TargetType owner) => throw new NotImplementedException();
    public IUnit GetUnitEnemy(TargetType owner) => throw new NotImplementedException();
    public IUnit GetUnitTarget(TargetType owner, TargetType target) => throw new NotImplementedException();
    public bool IsExecutionStopped() => throw new NotImplementedException();
    public bool IsAllowToExecute() => throw new NotImplementedException();

    public void AddDeckJob(HandLogData data, Action? callback) => throw new NotImplementedException();
    public void ForceExecuteDeckJob(HandLogData data, Action? callback) => throw new NotImplementedException();
    public void UnModifyCard(ICardContainer card) => throw new NotImplementedException();
    public void ModifyHand(DiscardParam param) => throw new NotImplementedException();
    public void RefreshHandCost(CardCostType type) => throw new NotImplementedException();
    public void TemporaryHideHand() => throw new NotImplementedException();
    public void AssignCardByKey(int key, ICardContainer card) => throw new NotImplementedException();
    public void SetRemind(bool isRemind) => throw new NotImplementedException();
    public void LookIntoFuture(DiscardParam param, List<CardBehaviorData> cards) => throw new NotImplementedException();
    public void ShowSomeCard(DiscardParam param, List<CardBehaviorData> cards) => throw new NotImplementedException();
    public void SelectPool(DiscardParam param, List<CardBehaviorData> cards, Action<ICardContainer> callback) => throw new NotImplementedException();
    public void ChooseCardToModify(DiscardParam param) => throw new NotImplementedException();
}
