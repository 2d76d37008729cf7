using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>
/// A fighter of a battle, as everything else in the battle sees it: phases, effects, conditions and piles talk to a unit only through
/// this, so that the same rules run on the real fight and on a foretold one.
/// </summary>
public partial interface IUnit
{
    /// <summary>Where the unit stands.</summary>
    Node transform { get; }
    TargetType self { get; }

    /// <summary>The side that this unit means by a target.</summary>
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

    /// <summary>Queues an effect behind those that wait.</summary>
    void AddJob(string jobID, Executer executer, ExecuteStepData stepData, Vector2 position);

    /// <summary>Queues an effect ahead of those that wait.</summary>
    void InsertJob(string jobID, Executer executer, ExecuteStepData stepData, Vector2 position);

    /// <summary>Builds and runs one effect step with this unit as its owner.</summary>
    void OnExecuted(IExecuteSource? source, ExecuterTargetData executeData, ExecuteStepData stepData, Vector2 position, int executeTime, float strengthMul);
    void AddHandExecuteJob(HandExecutingJobType type, Action? callback, params object?[] args);
    void ChangeTurnCD(int amount);
    void PlayFeedback(string vfxEntity);

    /// <summary>Shows one entry of the log, at the moment at which its picture hits.</summary>
    void InvokeLog(ExecutingLogData.Log data);
    void AddLog(ExecutingJobType type, IUnit target, params object?[] args);
}
