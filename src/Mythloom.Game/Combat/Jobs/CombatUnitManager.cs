using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>
/// Runs every effect of a battle, one after another and at once, and writes down what they change. At a block the notes so far go to
/// the player of feedback, and the battle goes on when everything has been seen.
/// </summary>
public sealed class CombatUnitManager(UnitIngame playerUnit, UnitIngame enemyUnit)
{
    public readonly UnitIngame playerUnit = playerUnit;
    public readonly UnitIngame enemyUnit = enemyUnit;

    /// <summary>A winner was found, or the battle was ended: no new effects are taken.</summary>
    public bool IsDisposed => throw new NotImplementedException();

    public UnitIngame GetUnitSelfOf(TargetType owner) => throw new NotImplementedException();

    public UnitIngame GetUnitEnemyOf(TargetType owner) => throw new NotImplementedException();

    /// <summary>The unit that a side means by a target.</summary>
    public UnitIngame GetUnitTarget(TargetType owner, TargetType target) => throw new NotImplementedException();

    public void Init() => throw new NotImplementedException();

    /// <summary>Ends the fight with this winner, once everything before has been seen.</summary>
    public void ForceEnd(IUnit winner) => throw new NotImplementedException();

    /// <summary>Drops whatever has not been seen or done yet.</summary>
    public void ManualEnd() => throw new NotImplementedException();

    public void AddJob(string jobID, Executer executer, ExecuteStepData stepData, Vector2 position) => throw new NotImplementedException();

    public void InsertJob(string jobID, Executer executer, ExecuteStepData stepData, Vector2 position) => throw new NotImplementedException();

    /// <summary>Shows a feedback in order with the effects.</summary>
    public void InsertEmptyJob(string jobID, IUnit unit) => throw new NotImplementedException();

    public void AddHandExecuteJob(HandExecutingJobType type, object?[] param, Action? callback) => throw new NotImplementedException();

    public void InsertHandExecuteJob(HandExecutingJobType type, object?[] param, Action? callback) => throw new NotImplementedException();

    /// <summary>Carries out all steps of a card, a skill or the like.</summary>
    public void ApplyExecuter(IExecuteSource? source, List<DataToExecute> executerTargetDatas, TargetType owner, ExecuteStepData stepData, Vector2 position) =>
        throw new NotImplementedException();

    public void OnFinishEndTurn(TargetType turnOwner) => throw new NotImplementedException();

    public void AddLog(ExecutingJobType type, IUnit target, object?[] args) => throw new NotImplementedException();

    public void AddRollDiceLog(int[] dice, RollDiceResult result) => throw new NotImplementedException();

    /// <summary>Looks for a winner, saves the effects of both units and lets the player see what happened. The callback always comes.</summary>
    public void AddBlock(Action? callback) => throw new NotImplementedException();

    /// <summary>Only lets the player see what happened so far.</summary>
    public void MiniBlock(Action? callback) => throw new NotImplementedException();
}
