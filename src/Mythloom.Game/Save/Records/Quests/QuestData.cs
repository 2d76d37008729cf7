using System.Runtime.Serialization;

namespace Mythloom.Game.Save;

/// <summary>Progress of one quest of any kind.</summary>
public sealed class QuestData : SaveRecord<QuestData>
{
    public int id;

    /// <summary>Its index among the quests of the same kind.</summary>
    public int index;

    public QuestStatus status;
    public TaskData[] taskData = [];

    public QuestData() { }

    /// <summary>Copies the tasks.</summary>
    public QuestData(int id, int index, QuestStatus status, TaskData[] taskData)
    {
        this.id = id;
        this.index = index;
        this.status = status;
        this.taskData = taskData.SafeClone(task => task.Clone());
    }

    /// <summary>Whether its only or first task is this one.</summary>
    public bool HasTask(int task) => taskData is [var first, ..] && first.id == task;

    [UnusedByGame]
    public static QuestData CloneQuest(int id, int index, QuestStatus status, TaskData[] taskData) => new(id, index, status, taskData);

    [OnDeserialized]
    void DropMissingTasks(StreamingContext context)
    {
        if (taskData.Contains(null)) taskData = [.. taskData.OfType<TaskData>()];
    }
}

public enum QuestStatus
{
    InActive = 0,
    Active = 1,
    Completed = 2,
    Cancelled = 3,
    WaitingForRemove = 4,
}

/// <summary>Progress of one task of a quest.</summary>
public sealed class TaskData : SaveRecord<TaskData>
{
    /// <summary>The id of a task that has no requirement.</summary>
    public const int ALWAYS_DONE = -1;

    /// <summary>A row of the task table, or <see cref="ALWAYS_DONE"/>.</summary>
    public int id;

    /// <summary>The value at which counting began, or the progress itself, depending on the row.</summary>
    public float value;

    public TaskStatus status;

    /// <summary>In seconds.</summary>
    public double remainTime;

    public TaskData() { }

    public TaskData(int id, float startPoint)
    {
        this.id = id;
        value = startPoint;
    }

    public TaskData(int id, float value, TaskStatus status, double remainTime) : this(id, value)
    {
        this.status = status;
        this.remainTime = remainTime;
    }
}

public enum TaskStatus
{
    InActive = 0,
    Active = 1,
    Completed = 2,
    Failed = 3,
}
