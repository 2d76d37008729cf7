using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>A quest that a special event gave for this run.</summary>
public sealed class WorldQuestData : SaveRecord<WorldQuestData>
{
    /// <summary>The action of the special event that gave it.</summary>
    public string relatedActionName = "";

    public QuestStatus questStatus;
    public WorldQuestDeadLineType deadLineType;
    public WorldTaskData[] taskDatas = [];

    /// <summary>Stages or loops left.</summary>
    public int timer;
}

public sealed class WorldTaskData : SaveRecord<WorldTaskData>
{
    /// <summary>What the task counts: the id of an enemy, say.</summary>
    [SharedByCopies]
    public int[] paramaters = [];

    public float value;
    public float goalValue;
    public TaskStatus status;
    public InvokeType invokeType;
    public WorldTaskType taskType;
    public ValueConditionType valueConditionType;

    public WorldTaskData()
    {
    }

    public WorldTaskData(float value, float goalValue, WorldTaskType taskType, TaskStatus status, int[] param, InvokeType invokeType,
        ValueConditionType valueConditionType)
    {
        this.value = value;
        this.goalValue = goalValue;
        this.taskType = taskType;
        this.status = status;
        paramaters = param;
        this.invokeType = invokeType;
        this.valueConditionType = valueConditionType;
    }
}

public enum WorldQuestDeadLineType
{
    Stage = 0,
    Loop = 1,
}

public enum WorldTaskType
{
    DefeatEnemyID = 0,
    CollectWorldItem = 1,
    DefeatEnemyRace = 2,
}
