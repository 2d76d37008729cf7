using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>Passes calls on to the queue of effects and to the hand on the screen.</summary>
public partial class CombatController
{
    IHandView Hand => Shown.Hand;

    public void AddJob(string jobID, Executer executer, ExecuteStepData stepData, Vector2 position) =>
        Jobs.AddJob(jobID, executer, stepData, position);

    public void InsertJob(string jobID, Executer executer, ExecuteStepData stepData, Vector2 position) =>
        Jobs.InsertJob(jobID, executer, stepData, position);

    public void InsertEmptyJob(string vfxEntity, UnitIngame unit) => Jobs.InsertEmptyJob(vfxEntity, unit);

    public void ApplyExecuter(IExecuteSource? source, ExecuteStepData stepData, List<DataToExecute> executers, TargetType owner, Vector2 position)
    {
        if (!_isDecided) Jobs.ApplyExecuter(source, executers, owner, stepData, position);
    }

    [UnusedByGame]
    public void AddHandExecuteJob(HandExecutingJobType type, object?[] param, Action? callback) => Jobs.AddHandExecuteJob(type, param, callback);

    [UnusedByGame]
    public void InsertHandExecuteJob(HandExecutingJobType type, object?[] param, Action? callback) =>
        Jobs.InsertHandExecuteJob(type, param, callback);

    // After the end of the battle, the last card still finishes its steps, but nothing more is shown.

    /// <summary>Checks for a winner, saves the effects of both units, and calls back when the player has seen everything so far.</summary>
    public void BlockJob(Action? callback)
    {
        if (!_isDecided) Jobs.AddBlock(callback);
    }

    /// <summary>Only shows everything so far.</summary>
    public void MiniBlockJob(Action? callback)
    {
        if (!_isDecided) Jobs.MiniBlock(callback);
    }

    [UnusedByGame]
    public void AddLog(ExecutingJobType type, IUnit target, object?[] args) => Jobs.AddLog(type, target, args);

    public void AddRollDiceLog(int[] dice, RollDiceResult result) => Jobs.AddRollDiceLog(dice, result);

    public IUnit GetUnitSelf(TargetType owner) => Jobs.GetUnitSelfOf(owner);

    public IUnit GetUnitEnemy(TargetType owner) => Jobs.GetUnitEnemyOf(owner);

    /// <summary>The target, seen from the side of the owner.</summary>
    public IUnit GetUnitTarget(TargetType owner, TargetType target) => Jobs.GetUnitTarget(owner, target);

    /// <summary>True once there is a winner: no new effects are accepted.</summary>
    public bool IsExecutionStopped() => _isDecided || Jobs.IsDisposed;

    public bool IsAllowToExecute() => !IsExecutionStopped();

    public void AddDeckJob(HandLogData data, Action? callback) => Hand.AddJob(data, callback);

    public void ForceExecuteDeckJob(HandLogData data, Action? callback) => Hand.ForceExecute(data, callback);

    [UnusedByGame]
    public void UnModifyCard(ICardContainer card) => Hand.UnModifyCard(card);

    public void ModifyHand(DiscardParam param) => Hand.ModifyHand(param);

    public void RefreshHandCost(CardCostType type) => Hand.RefreshHandCost(type);

    public void TemporaryHideHand() => Hand.TemporaryHide();

    /// <summary>Connects a card that plays automatically with its view.</summary>
    public void AssignCardByKey(int key, ICardContainer card) => Hand.AssignCardByKey(key, card);

    public void SetRemind(bool isRemind) => Hand.SetRemind(isRemind);

    // The player can only be asked during their own turn.

    public void LookIntoFuture(DiscardParam param, List<CardBehaviorData> cards)
    {
        // The turn may have been ended while the discard pile was shuffled in for this offer.
        if (TurnOwner == TargetType.Self && !IsIn(PhaseType.EndPhase)) Hand.LookIntoFuture(param, cards);
        else param.Decline(cards);
    }

    public void ShowSomeCard(DiscardParam param, List<CardBehaviorData> cards)
    {
        if (TurnOwner == TargetType.Self) Hand.ShowSomeCard(param, cards);
    }

    public void SelectPool(DiscardParam param, List<CardBehaviorData> cards, Action<ICardContainer> callback)
    {
        if (TurnOwner == TargetType.Self) Hand.SelectPool(param, cards, callback);
    }

    public void ChooseCardToModify(DiscardParam param)
    {
        if (TurnOwner == TargetType.Self) Hand.ChooseCard(param);
    }
}
