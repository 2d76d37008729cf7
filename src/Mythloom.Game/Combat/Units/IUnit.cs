using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>
/// A unit of a battle. Phases, effects, conditions and piles use units only through this interface, so that the same rules work in the real battle and in
/// forecasts.
/// </summary>
public partial interface IUnit
{
    /// <summary>The unit's position in the scene.</summary>
    Node transform { get; }
    TargetType self { get; }

    /// <summary>The side to which a target refers, seen from this unit.</summary>
    TargetType GetTarget(TargetType target);
    TargetType TurnOwner { get; }
    int GetCurrentTurn();
    UnitDrawManager drawManager { get; }
    OutputDamageManager outputDamageManager { get; }
    InputDamageManager inputDamageManager { get; }
    UnitArmorManager armorManager { get; }
    UnitPassiveManager passiveManager { get; }
    UnitHealthManager unitHealthManager { get; }
    IUnit GetUnitSelfOf(TargetType owner);
    IUnit GetUnitEnemyOf(TargetType owner);
    IUnit GetUnitTarget(TargetType target);

    /// <summary>A new id for a step of the battle.</summary>
    uint NewStepUID();

    /// <summary>Adds an effect at the end of the queue.</summary>
    void AddJob(string jobID, Executer executer, ExecuteStepData stepData, Vector2 position);

    /// <summary>Adds an effect before the waiting ones.</summary>
    void InsertJob(string jobID, Executer executer, ExecuteStepData stepData, Vector2 position);

    /// <summary>Creates and runs an effect step with this unit as its owner.</summary>
    void OnExecuted(IExecuteSource? source, ExecuterTargetData executeData, ExecuteStepData stepData, Vector2 position, int executeTime, float strengthMul);
    void AddHandExecuteJob(HandExecutingJobType type, Action? callback, params object?[] args);

    /// <summary>Shows a change of the hand, made by <see cref="HandChange"/>, in order with the effects.</summary>
    void AddHandExecuteJob(HandLogData change);
    void ChangeTurnCD(int amount);
    void PlayFeedback(string vfxEntity);

    /// <summary>Displays one log entry. Called at the moment when the effect's animation hits.</summary>
    void InvokeLog(ExecutingLogData.Log data);
    [UnusedByGame]
    void AddLog(ExecutingJobType type, IUnit target, params object?[] args);

    /// <summary>Adds a change of a unit, made by <see cref="UnitChange"/>, to the log of the running effect.</summary>
    void AddLog(in ExecutingLogData.Log change);
}
