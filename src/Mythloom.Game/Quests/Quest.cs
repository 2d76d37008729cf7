using Mythloom.Game.Save;

namespace Mythloom.Game.Quests;

/// <summary>How the tasks of a quest are combined.</summary>
public enum TaskOrder
{
    /// <summary>One after another.</summary>
    Single = 0,

    /// <summary>At the same time; all must be done.</summary>
    Parallel = 1,

    /// <summary>At the same time; the first that is done completes the quest.</summary>
    Or = 2,
}

/// <summary>
/// A number of tasks with a common status: active while they run, completed when enough of them are done, cancelled when one fails. Derived classes add the
/// texts and the way of saving.
/// </summary>
public class Quest : IComparable<Quest>, IDisposable, IQuestBoardElement, IQuestNoti
{
    Task[] tasks = [];
    QuestStatus questStatus;

    /// <summary>The state before the current battle, if the battle has changed the quest.</summary>
    (QuestStatus Status, TaskData[] Tasks)? _before;

    bool _isReady, _disposed;

    /// <summary>Called with the previous status.</summary>
    public Action<QuestStatus, Quest>? OnQuestStatusChanged { get; set; }

    /// <summary>Called with the task's previous status.</summary>
    public Action<TaskStatus, Task, Quest>? OnTaskStatusChanged { get; set; }

    public Action<float, Task, Quest>? OnProgressChanged { get; set; }

    public Action<Task, Quest>? OnReachTimeLimit { get; set; }

    /// <summary>Called after a timed task has written its remaining time to the record.</summary>
    public Action<Quest, Task>? OnDoForceUpdate { get; set; }

    public TaskOrder taskOrder { get; set; } = TaskOrder.Parallel;

    public QuestData Data { get; private set; } = new();

    public string Key { get; private set; } = "";

    public Task[] Tasks
    {
        get => tasks;
        set
        {
            tasks = value;
            RegisterEventsOnTasks();
        }
    }

    [UnusedByGame]
    public int TotalTaskCount => tasks.Length;

    /// <summary>The number of tasks whose goal is reached, whatever their status.</summary>
    [UnusedByGame]
    public int TotalTaskCompletedCount => tasks.Count(task => task.IsProgressSufficientToComplete());

    public bool IsQuest => true;

    public QuestStatus QuestStatus
    {
        get => questStatus;
        set
        {
            if (value == questStatus) return;
            RememberState();
            SetStatus(value);
        }
    }

    /// <summary>The text between the quest's key and the task's index in the key of a task.</summary>
    protected string TaskKeyInfix { get; set; } = "_";

    /// <summary>Creates the quest from its record and starts it, unless it is completed. A task whose goal is already reached completes now.</summary>
    public virtual void Init(string key, QuestData data)
    {
        Key = key;
        Data = data;
        questStatus = data.status;
        tasks = [.. data.taskData.Select((task, place) => CreateTask(place, key + TaskKeyInfix + place, task))];
        if (!IsCompleted())
        {
            RegisterEventsOnTasks();
            foreach (var task in tasks)
                if (task is { ID: > 0, TaskStatus: not (TaskStatus.Completed or TaskStatus.Failed) }) task.TryComplete();
            Activate(false);
            // The game may have ended after the last task, before the quest was completed.
            if (tasks.Length > 0 && tasks.All(task => task.isCompleted)) QuestStatus = QuestStatus.Completed;
        }
        _isReady = true;
    }

    public ConditionInfo CanActivate() => IsCompleted() ? new(false, "Already Finish Quest") : ConditionInfo.Success;

    public bool Activate(bool resetTaskProgress)
    {
        if (!CanActivate()) return false;
        if (resetTaskProgress) ResetProgress();
        QuestStatus = QuestStatus.Active;
        ActivateTasks();
        return true;
    }

    public void ResetProgress()
    {
        foreach (var task in tasks) task.ResetProgress();
    }

    public void ActivateTasks()
    {
        var open = tasks.Where(task => !task.isCompleted).ToArray();
        foreach (var task in taskOrder == TaskOrder.Single ? open.Take(1) : open) task.Activate();
    }

    /// <param name="forceComplete">Closes every task; one that isn't done cancels the quest.</param>
    /// <returns>Whether all tasks are done.</returns>
    public bool Complete(bool forceComplete)
    {
        if (IsCompleted()) return true;
        if (questStatus != QuestStatus.Active)
        {
            if (forceComplete) QuestStatus = QuestStatus.Cancelled;
            return false;
        }
        bool isDone = true;
        foreach (var task in tasks) isDone &= task.Complete(forceComplete);
        if (forceComplete) QuestStatus = isDone ? QuestStatus.Completed : QuestStatus.Cancelled;
        return isDone;
    }

    [UnusedByGame]
    public Task? GetTask(string key) => Array.Find(tasks, task => task.Key == key);

    [UnusedByGame]
    public bool CanSetTaskProgress(Task task, float value)
    {
        if (questStatus != QuestStatus.Active)
        {
            Log.Information($"Trying to set progress on quest task but quest is not active. Setting progress ignored status is: {questStatus}");
            return false;
        }
        if (taskOrder != TaskOrder.Single || tasks.TakeWhile(other => other != task).FirstOrDefault(other => !other.isCompleted) is not { } open) return true;
        Log.Information("Task is not completed: " + open.Key);
        return false;
    }

    [UnusedByGame]
    public bool SetTaskProgress(Task task, float value) => !task.CanSetProgress(value) && task.SetProgress(value, []);

    [UnusedByGame]
    public bool ChangeTaskProgress(Task task, float value) => !task.CanSetProgress(value) && task.ChangeProgress(value, []);

    public string GetLocalizeDes() => ToString() ?? "";

    public bool IsCompleted() => questStatus == QuestStatus.Completed;

    public virtual void ToStringAsync(Action<string>? callback) => callback?.Invoke(GetLocalizeDes());

    public int CompareTo(Quest? other) =>
        other is null ? 1 : questStatus != other.questStatus ? questStatus.CompareTo(other.questStatus) : string.CompareOrdinal(Key, other.Key);

    public void Dispose()
    {
        if (_disposed) return;
        _disposed = true;
        foreach (var task in tasks)
        {
            task.OnTaskStatusChanged = null;
            task.OnProgressChanged = null;
            task.OnReachTimeLimit = null;
            task.OnForceUpdate = null;
            task.Dispose();
        }
        OnQuestStatusChanged = null;
        OnTaskStatusChanged = null;
        OnProgressChanged = null;
        OnReachTimeLimit = null;
        OnDoForceUpdate = null;
        QuestnAchievementController.instance.RemoveDirtyQuest(this);
        GC.SuppressFinalize(this);
    }

    /// <summary>Restores the state before a battle that was lost.</summary>
    public void DiscardData()
    {
        if (_before is not var (status, before)) return;
        _before = null;
        for (int i = 0; i < tasks.Length; i++) tasks[i].Restore(before[i]);
        Data.taskData = before;
        if (status == questStatus) OnDataChanged();
        else SetStatus(status);
    }

    /// <summary>Keeps the changes of the battle.</summary>
    public void ApplyCacheData() => _before = null;

    /// <summary>Called before every change, to be able to restore the state if the battle is lost.</summary>
    internal void RememberState()
    {
        if (!_isReady || _before is not null || !DataAPIController.IsUsingTemporaryData) return;
        _before = (questStatus, [.. tasks.Select(task => task.GetData())]);
        QuestnAchievementController.instance.AddDirtyQuest(this);
    }

    /// <summary>Overridden by quests that define the parameters of their tasks themselves.</summary>
    protected virtual int[]? ParametersOf(int task) => null;

    protected virtual void DoNotifyQuestStatusChanged(QuestStatus before) => OnQuestStatusChanged?.Invoke(before, this);

    /// <summary>Called when the record has changed. Quests that are not saved elsewhere save it here.</summary>
    protected virtual void OnDataChanged() { }

    void SetStatus(QuestStatus status)
    {
        var before = questStatus;
        Data.status = questStatus = status;
        OnDataChanged();
        DoNotifyQuestStatusChanged(before);
    }

    void StoreTask(Task task)
    {
        Data.taskData[task.Index] = task.GetData();
        QuestnAchievementController.instance.HasNews = true;
        OnDataChanged();
    }

    void DoForceUpdate(Task task)
    {
        StoreTask(task);
        OnDoForceUpdate?.Invoke(this, task);
    }

    Task CreateTask(int place, string key, TaskData data)
    {
        bool isCounting = data.id == TaskData.ALWAYS_DONE || Config.ConfigController.ConfigTask.GetRecordByKeySearch(data.id) is { useDC: true };
        return isCounting
            ? new Task(place, key, data, this, ParametersOf(data.id))
            : new TaskWithoutDataCollection(place, key, data, this, ParametersOf(data.id));
    }

    void RegisterEventsOnTasks()
    {
        foreach (var task in tasks)
        {
            task.OnReachTimeLimit = task => OnReachTimeLimit?.Invoke(task, this);
            task.OnProgressChanged = (progress, task) =>
            {
                StoreTask(task);
                OnProgressChanged?.Invoke(progress, task, this);
            };
            task.OnTaskStatusChanged = NotifyTaskStatusChanged;
            task.OnForceUpdate = DoForceUpdate;
        }
    }

    void NotifyTaskStatusChanged(TaskStatus before, Task task)
    {
        StoreTask(task);
        OnTaskStatusChanged?.Invoke(before, task, this);
        if (task.TaskStatus == TaskStatus.Failed)
        {
            if (taskOrder != TaskOrder.Or || tasks.All(other => other.TaskStatus == TaskStatus.Failed)) QuestStatus = QuestStatus.Cancelled;
        }
        else if (task.isCompleted)
        {
            var next = taskOrder == TaskOrder.Single ? Array.Find(tasks, other => other.TaskStatus == TaskStatus.InActive) : null;
            if (next is not null) next.Activate();
            else if (taskOrder != TaskOrder.Parallel || tasks.All(other => other.isCompleted)) QuestStatus = QuestStatus.Completed;
        }
    }
}
