using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>
/// Runs the effects of a battle one after another and logs what they change. At a block, the log so far is passed to the feedback player, and the battle
/// continues when everything has been shown.
/// </summary>
public class CombatUnitManager(UnitIngame playerUnit, UnitIngame enemyUnit)
{
    /// <summary>For debugging: prints everything that is passed to the feedback player.</summary>
    [Command("combat.log")]
    public static bool IS_SHOW_LOG;

    public readonly UnitIngame playerUnit = playerUnit;
    public readonly UnitIngame enemyUnit = enemyUnit;

    /// <summary>What a forecast logs: without and with a feedback.</summary>
    static readonly ExecutingLogData Unshown = new("", null!, null!), UnshownFeedback = new("unshown", null!, null!);

    readonly List<IExecutingJob> executerJob = [];
    List<ILogData> currentLogList = [];

    /// <summary>The changes of the running effect. A block passes them on; further changes of that effect are then logged one by one.</summary>
    ExecutingLogData? currentLogData;
    bool isExecuting, isAnyChanged;

    /// <summary>True after a winner was found or the battle was ended: no new effects are accepted.</summary>
    public bool IsDisposed { get; private set; }

    /// <summary>Whether the log is shown. Otherwise it only matters whether something was logged.</summary>
    protected virtual bool IsShown => true;

    public UnitIngame GetUnitSelfOf(TargetType owner) => owner == TargetType.Self ? playerUnit : enemyUnit;

    public UnitIngame GetUnitEnemyOf(TargetType owner) => owner == TargetType.Self ? enemyUnit : playerUnit;

    /// <summary>The target, seen from the side of the owner.</summary>
    public UnitIngame GetUnitTarget(TargetType owner, TargetType target) => target == TargetType.Self ? GetUnitSelfOf(owner) : GetUnitEnemyOf(owner);

    public void Init() => IsDisposed = false;

    /// <summary>Accepts no new effects. Everything so far is still shown.</summary>
    public void Close() => IsDisposed = true;

    /// <summary>Ends the battle with this winner after everything logged so far has been shown.</summary>
    public void ForceEnd(IUnit winner)
    {
        currentLogList.Add(new EndCombatPhaseLog(winner));
        IsDisposed = true;
    }

    /// <summary>Drops all waiting effects and everything not yet shown.</summary>
    public void ManualEnd()
    {
        IsDisposed = true;
        executerJob.Clear();
        ForgetLogs();
    }

    public void AddJob(string jobID, Executer executer, ExecuteStepData stepData, Vector2 position)
    {
        if (IsDisposed) return;
        executerJob.Add(new ExecutingJob(jobID, executer, stepData, isInsert: false, position));
        TryExecute();
    }

    public void InsertJob(string jobID, Executer executer, ExecuteStepData stepData, Vector2 position) =>
        Insert(new ExecutingJob(jobID, executer, stepData, isInsert: true, position));

    /// <summary>Shows a feedback in order with the effects.</summary>
    public void InsertEmptyJob(string jobID, IUnit unit) => Insert(new EmptyExecutingJob(jobID, unit));

    public void AddHandExecuteJob(HandExecutingJobType type, object?[] param, Action? callback) => AddHandExecuteJob(new(type, param, callback));

    public void AddHandExecuteJob(HandLogData job)
    {
        if (isExecuting)
        {
            currentLogList.Add(job);
            return;
        }
        executerJob.Add(job);
        TryExecute();
    }

    public void InsertHandExecuteJob(HandExecutingJobType type, object?[] param, Action? callback) => Insert(new HandLogData(type, param, callback));

    /// <summary>Runs all steps of a card, skill or other source.</summary>
    public void ApplyExecuter(IExecuteSource? source, List<DataToExecute> executerTargetDatas, TargetType owner, ExecuteStepData stepData, Vector2 position)
    {
        if (currentLogList.Count > 0) AddBlock(null);
        var unit = GetUnitSelfOf(owner);
        for (int i = 0; i < executerTargetDatas.Count; i++)
        {
            var entry = executerTargetDatas[i];
            var step = entry.executeData;
            stepData.miniStep = (byte)i;
            // The amount paid is used either as the number of executions or as the strength.
            if (entry.isUsingXCost && step.xCostPower is XCostPower.MultipilerUseTime or XCostPower.XTimeMultipilerUseTime)
                unit.OnExecuted(source, step, stepData, position, entry.strengthMul, 1);
            else unit.OnExecuted(source, step, stepData, position, step.executeTime, entry.strengthMul);
        }
    }

    public void OnFinishEndTurn(TargetType turnOwner)
    {
        playerUnit.OnEndTurn(turnOwner);
        enemyUnit.OnEndTurn(turnOwner);
    }

    public void AddLog(ExecutingJobType type, IUnit target, object?[] args) => AddLog(new(type, target, args));

    public void AddLog(in ExecutingLogData.Log change)
    {
        if (isExecuting && currentLogData is not null)
        {
            isAnyChanged = true;
            if (IsShown) currentLogData.logs.Add(change);
            return;
        }
        var record = NewRecord("", change.target, change.target, room: 1);
        if (IsShown) record.logs.Add(change);
        currentLogList.Add(record);
    }

    /// <summary>If no effect is running, the dice are queued for display at once, without waiting for the next block.</summary>
    public void AddRollDiceLog(int[] dice, RollDiceResult result)
    {
        // A card that plays automatically can follow the card that won.
        if (IsDisposed) return;
        RollingDiceLogData roll = new(dice, result);
        if (isExecuting) currentLogList.Add(roll);
        else UnitFeedbackJobManager.instance.Execute([roll], null);
    }

    /// <summary>Checks for a winner, saves the effects of both units, updates their counts and shows the log. The callback always runs.</summary>
    public void AddBlock(Action? callback)
    {
        isExecuting = false;
        KeepRunningLog();
        // The last hit can cause several blocks, but the battle must end only once.
        if (!IsDisposed && GetWinner(out var winner))
        {
            playerUnit.TriggerPassiveCondition(PassiveConditionType.CombatEnded, default, 0f);
            ForceEnd(winner!);
        }
        SaveEffects();
        SendLog(callback);
    }

    /// <summary>Only shows the log so far.</summary>
    public void MiniBlock(Action? callback)
    {
        isExecuting = false;
        KeepRunningLog();
        SendLog(callback);
    }

    protected virtual bool GetWinner(out IUnit? winner) => CombatController.instance.GetWinner(out winner);

    protected virtual void SaveEffects()
    {
        foreach (var unit in (ReadOnlySpan<UnitIngame>)[playerUnit, enemyUnit])
        {
            unit.passiveManager.Save();
            unit.passiveManager.ShowCounts();
        }
    }

    /// <param name="logs">What has changed. With a screen, a new forecast follows, even if this is only a part of a play: nothing more may come.</param>
    /// <param name="callback">Called when the player has seen everything.</param>
    protected virtual void Show(List<ILogData> logs, Action? callback)
    {
        // After the end of the battle has been shown, further effects of the last hit are dropped.
        if (IsDisposed && UnitFeedbackJobManager.instance.IsDisposed) return;
        if (IS_SHOW_LOG)
            foreach (var log in logs) log.ShowLog();
        UnitFeedbackJobManager.instance.Execute(logs, !CombatController.instance.Shown.IsPaced ? callback : ThenPredict(callback));
    }

    /// <summary>Inserts the job before the first one that was not inserted, or at the front if there is none.</summary>
    void Insert(IExecutingJob job)
    {
        if (IsDisposed) return;
        int place = 0;
        while (place < executerJob.Count && executerJob[place].IsInsert) place++;
        executerJob.Insert(place < executerJob.Count ? place : 0, job);
        TryExecute();
    }

    /// <summary>
    /// Runs all waiting jobs. If an effect is already running, the outer call continues with them afterwards. A block resets that state, so that jobs queued
    /// after a block run inside the effect.
    /// </summary>
    void TryExecute()
    {
        while (!isExecuting && executerJob.Count > 0)
        {
            isExecuting = true;
            var job = executerJob[0];
            executerJob.RemoveAt(0);
            switch (job)
            {
                case ExecutingJob effect:
                    Run(effect);
                    break;
                case EmptyExecutingJob picture:
                    currentLogList.Add(NewRecord(picture.jobID, picture.owner, picture.owner));
                    break;
                case ILogData record:
                    currentLogList.Add(record);
                    break;
            }
            isExecuting = false;
        }
    }

    void Run(ExecutingJob job)
    {
        var executer = job.executer;
        var record = NewRecord(job.jobID, executer.ownerEntity, executer.targetEntity);
        currentLogData = record;
        isAnyChanged = false;
        try
        {
            executer.OnExecuted(job.position, job.stepData);
        }
        catch (Exception error)
        {
            // One broken effect must not stop the battle.
            Log.Exception(error, $"{executer.GetType().Name} \"{job.jobID}\"");
        }
        if (currentLogData == record) KeepRunningLog(isFinished: true);
        else if (job.jobID.Length > 0) currentLogList.Add(NewRecord(job.jobID, executer.ownerEntity, executer.targetEntity));
        if (job.isInsert) SendLog(null);
    }

    ExecutingLogData NewRecord(string jobID, IUnit owner, IUnit target, int room = 0) =>
        IsShown ? new(jobID, owner, target, room) : jobID.Length > 0 ? UnshownFeedback : Unshown;

    /// <summary>The log of a finished effect is also kept without changes, because its feedback must be shown.</summary>
    void KeepRunningLog(bool isFinished = false)
    {
        if (currentLogData is { } record && (isAnyChanged || isFinished && record.jobID.Length > 0)) currentLogList.Add(record);
        currentLogData = null;
    }

    void SendLog(Action? callback)
    {
        if (currentLogList.Count == 0)
        {
            callback?.Invoke();
            return;
        }
        var logs = currentLogList;
        ForgetLogs();
        Show(logs, callback);
    }

    static Action ThenPredict(Action? callback)
    {
        if (callback is null) return Predict;
        return () =>
        {
            callback();
            Predict();
        };
    }

    static void Predict() => PredictionManager.instance.StartPredict();

    void ForgetLogs()
    {
        currentLogList = [];
        currentLogData = null;
    }
}
