using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

public abstract partial class UnitIngame : FSMSystem, IUnit
{
    public virtual Node transform => throw new NotImplementedException();
    public virtual TargetType self => throw new NotImplementedException();
    public virtual TargetType GetTarget(TargetType target) => throw new NotImplementedException();
    public virtual TargetType TurnOwner => throw new NotImplementedException();
    public virtual int GetCurrentTurn() => throw new NotImplementedException();
    public virtual UnitDrawManager drawManager => throw new NotImplementedException();
    public virtual OutputDamageManager outputDamageManager => throw new NotImplementedException();
    public virtual InputDamageManager inputDamageManager => throw new NotImplementedException();
    public virtual UnitArmorManager armorManager => throw new NotImplementedException();
    public virtual UnitPassiveManager passiveManager => throw new NotImplementedException();
    public virtual UnitHealthManager unitHealthManager => throw new NotImplementedException();
    public virtual IUnit GetUnitSelfOf(TargetType owner) => throw new NotImplementedException();
    public virtual IUnit GetUnitEnemyOf(TargetType owner) => throw new NotImplementedException();
    public virtual IUnit GetUnitTarget(TargetType target) => throw new NotImplementedException();
    public virtual void AddJob(string jobID, Executer executer, ExecuteStepData stepData, Vector2 position) => throw new NotImplementedException();
    public virtual void InsertJob(string jobID, Executer executer, ExecuteStepData stepData, Vector2 position) => throw new NotImplementedException();
    public virtual void OnExecuted(IExecuteSource? source, ExecuterTargetData executeData, ExecuteStepData stepData, Vector2 position, int executeTime, float strengthMul) => throw new NotImplementedException();
    public virtual void AddHandExecuteJob(HandExecutingJobType type, Action? callback, params object?[] args) => throw new NotImplementedException();
    public virtual void ChangeTurnCD(int amount) => throw new NotImplementedException();
    public virtual void PlayFeedback(string vfxEntity) => throw new NotImplementedException();
    public virtual void InvokeLog(ExecutingLogData.Log data) => throw new NotImplementedException();
    public virtual void AddLog(ExecutingJobType type, IUnit target, params object?[] args) => throw new NotImplementedException();
}
