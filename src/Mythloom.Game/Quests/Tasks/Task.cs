using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Quests;

/// <summary>
/// One goal of a quest. This class measures a permanent counter: its progress is the difference to a start value. The task listens to the reports of its type
/// and completes or fails by itself.
/// </summary>
public class Task : IDisposable
{
    const float DefaultTimeLimit = 300, SecondsBetweenForcedUpdates = 5;

    IDisposable? _listening;
    TaskStatus taskStatus;
    int _timer = -1;
    float _secondsLeftAtForcedUpdate;
    bool _isDisposed;

    /// <param name="overrideParams">Replaces the parameters of the task's row.</param>
    public Task(int index, string key, TaskData data, Quest owner, int[]? overrideParams = null)
    {
        Index = index;
        Key = key;
        ID = data.id;
        Owner = owner;
        if (data.id == TaskData.ALWAYS_DONE)
        {
            TaskType = TaskType.WinGame;
            stackType = InvokeType.Trigger;
            valueConditionType = ValueConditionType.Min;
            (GoalValue, taskStatus) = (1, data.status == TaskStatus.Completed ? TaskStatus.Completed : TaskStatus.Active);
            TaskCondition = GetTaskCondition(TaskType.WinGame, []);
            return;
        }
        var row = ConfigController.ConfigTask.GetRecordByKeySearch(data.id) ?? throw new ArgumentException($"There is no task {data.id}.");
        TaskType = row.taskType;
        stackType = row.invokeType;
        valueConditionType = row.valueConditionType;
        gameMode = row.gameMode;
        GoalValue = row.goal;
        isUseTimer = row.isUsingTimer;
        progress = data.value;
        taskStatus = data.status;
        if (data.remainTime > 0) timeLimitInSeconds = (float)data.remainTime;
        TaskCondition = GetTaskCondition(TaskType, overrideParams ?? [.. row.listParams]);
        autoComplete = valueConditionType == ValueConditionType.Min;
    }

    /// <summary>Called with the previous status.</summary>
    public Action<TaskStatus, Task>? OnTaskStatusChanged { get; set; }

    /// <summary>Only called by tasks that store their own progress.</summary>
    public Action<float, Task>? OnProgressChanged { get; set; }

    public Action<Task>? OnReachTimeLimit { get; set; }

    /// <summary>Called every five seconds while its timer runs, so that the remaining time can be saved.</summary>
    public Action<Task>? OnForceUpdate { get; set; }

    public string Key { get; }

    /// <summary>Its index in the quest.</summary>
    public int Index { get; }

    public int ID { get; }

    public TaskType TaskType { get; }

    public ITaskCondition TaskCondition { get; }

    /// <summary>The kind of report that it accepts. A task for triggers accepts all kinds.</summary>
    public InvokeType stackType { get; }

    public ValueConditionType valueConditionType { get; }

    /// <summary>The only mode in which reports count; none for every mode.</summary>
    public GameMode gameMode { get; }

    public float GoalValue { get; }

    /// <summary>Whether it completes as soon as the goal is reached. This is false for a goal that must not be exceeded.</summary>
    public bool autoComplete { get; set; } = true;

    public bool isUseTimer { get; }

    public float timeLimitInSeconds { get; } = DefaultTimeLimit;

    public DateTime? StartTime { get; private set; }

    public TaskStatus TaskStatus
    {
        get => taskStatus;
        set
        {
            if (value != taskStatus) Owner.RememberState();
            var before = taskStatus;
            taskStatus = value;
            if (value != TaskStatus.Active && value != before) OnTaskStatusChanged?.Invoke(before, this);
        }
    }

    public virtual float Progress =>
        QuestnAchievementController.instance.GetValueDataCollectionByKey(TaskType, TaskCondition.GetDataKeyCollection()) - progress;

    [UnusedByGame]
    public float progressNormalized => Progress / GoalValue;

    public bool isCompleted => taskStatus == TaskStatus.Completed;

    public double timeSinceStartInSeconds => StartTime is { } start ? (TimerUtility.GetNow() - start).TotalSeconds : 0;

    public double timeSinceStartNormalized => timeSinceStartInSeconds / timeLimitInSeconds;

    /// <summary>The counter's value at the start; for a task without a counter, the progress itself.</summary>
    protected float progress { get; set; }

    protected Quest Owner { get; }

    /// <summary>The key of the counter that reports of this type and with these parameters change; empty for none.</summary>
    public static string GetTaskCollectionDataKey(TaskType type, params int[] datas) => TaskKind.Of(type).Key(datas);

    public static string PGetTaskCollectionDataKey(TaskType type, object datas) => GetTaskCollectionDataKey(type, (int[])datas);

    /// <summary>Decides which reports count for a task with these parameters, and names the counter that it measures.</summary>
    public static ITaskCondition GetTaskCondition(TaskType type, int[] data) => TaskKind.Of(type).Condition(data);

    /// <summary>Starts to listen. A failed task can be started again, a completed one can't.</summary>
    public void Activate()
    {
        if (isCompleted)
        {
            Log.Information("Trying to activate completed task. If you wish to start it again call SetProgress instead.");
            return;
        }
        StartTime = TimerUtility.GetNow();
        if (isUseTimer) StartTimer();
        TaskStatus = TaskStatus.Active;
        Listen();
    }

    /// <summary>Receives a report.</summary>
    public void OnExecute(float amount, InvokeType type, int[] dataCondition)
    {
        // A task that ended during a report can still receive that report.
        if (taskStatus != TaskStatus.Active || _isDisposed) return;
        if (gameMode != GameMode.None && gameMode != GameManager.CurrentGameMode) return;
        if (stackType != InvokeType.Trigger && stackType != type) return;
        if (!TaskCondition.IsPassCondition(dataCondition)) return;
        SetProgress(type == InvokeType.Add ? progress + amount : amount, dataCondition);
    }

    /// <summary>Checks whether the goal is reached. The amount is ignored here, because the counter already contains it.</summary>
    public virtual bool SetProgress(float amount, int[] dataCondition)
    {
        if (valueConditionType == ValueConditionType.Max && !IsProgressSufficientToComplete()) Fail();
        else TryComplete();
        return true;
    }

    public virtual bool CanSetProgress(float amount) => stackType == InvokeType.Set;

    public bool ChangeProgress(float amount, int[] dataCondition) => SetProgress(progress + amount, dataCondition);

    public bool IsProgressSufficientToComplete() => valueConditionType == ValueConditionType.Max ? Progress <= GoalValue : Progress >= GoalValue;

    public void TryComplete()
    {
        if (autoComplete && valueConditionType == ValueConditionType.Min && IsProgressSufficientToComplete()) Complete(false);
    }

    public ConditionInfo CanComplete()
    {
        if (!IsProgressSufficientToComplete()) return new(false, "Not Complete yet");
        return isUseTimer && timeSinceStartNormalized > 1 ? new(false, "Out of time") : ConditionInfo.Success;
    }

    /// <param name="forceComplete">Whether the task fails if it can't complete.</param>
    public bool Complete(bool forceComplete)
    {
        if (isCompleted) return true;
        bool isDone = CanComplete();
        if (isDone || forceComplete) End(isDone ? TaskStatus.Completed : TaskStatus.Failed);
        return isDone;
    }

    public void Fail()
    {
        if (isCompleted) Log.Information("Trying to fail completed task. If you wish to start it again call SetProgress instead.");
        else End(TaskStatus.Failed);
    }

    /// <summary>Resets the progress without notifying listeners.</summary>
    public void ResetProgress()
    {
        Owner.RememberState();
        SetProgress(0, []);
        StopTimer();
        StopListening();
        taskStatus = TaskStatus.InActive;
    }

    public void StartTimer()
    {
        StopTimer();
        StartTime = TimerUtility.GetNow();
        _secondsLeftAtForcedUpdate = timeLimitInSeconds;
        _timer = TimerUtility.GetTimer().StartTimer(timeLimitInSeconds, NotifyTimerUpdated, () =>
        {
            _timer = -1;
            OnReachTimeLimit?.Invoke(this);
        });
    }

    public void StopTimer()
    {
        StartTime = null;
        if (_timer == -1) return;
        TimerUtility.GetTimer().StopTimer(_timer);
        _timer = -1;
    }

    /// <summary>Its record for saving.</summary>
    public TaskData GetData() => new(ID, progress, taskStatus, isUseTimer ? Math.Max(timeLimitInSeconds - timeSinceStartInSeconds, 0) : 0);

    public void Dispose()
    {
        if (_isDisposed) return;
        _isDisposed = true;
        StopTimer();
        StopListening();
        GC.SuppressFinalize(this);
    }

    /// <summary>Restores the state before a battle that was lost.</summary>
    internal virtual void Restore(TaskData before)
    {
        progress = before.value;
        taskStatus = before.status;
        if (taskStatus != TaskStatus.Active) return;
        if (isUseTimer && StartTime is null) StartTimer();
        Listen();
    }

    void NotifyTimerUpdated(float secondsLeft)
    {
        if (_secondsLeftAtForcedUpdate - secondsLeft < SecondsBetweenForcedUpdates) return;
        _secondsLeftAtForcedUpdate = secondsLeft;
        OnForceUpdate?.Invoke(this);
    }

    void Listen() => _listening ??= QuestnAchievementController.instance.RegisterEvent(TaskType, OnExecute);

    void StopListening()
    {
        _listening?.Dispose();
        _listening = null;
    }

    void End(TaskStatus status)
    {
        StopListening();
        StopTimer();
        TaskStatus = status;
    }
}
