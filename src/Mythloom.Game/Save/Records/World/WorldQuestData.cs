using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>A quest of this run that a special event gave.</summary>
public sealed class WorldQuestData : SaveRecord<WorldQuestData>
{
    /// <summary>The action of the special event that gave it.</summary>
    public string relatedActionName = "";

    public QuestStatus questStatus;
    public WorldQuestDeadLineType deadLineType;
    public WorldTaskData[] taskDatas = [];

    /// <summary>Remaining stages or loops.</summary>
    public int timer;
}

public sealed class WorldTaskData : SaveRecord<WorldTaskData>
{
    /// <summary>Parameters of the task, such as the id of an enemy.</summary>
    [SharedByCopies]
    public int[] paramaters = [];

    public float value;
    public float goalValue;
    public TaskStatus status;
    public InvokeType invokeType;
    public WorldTaskType taskType;
    public ValueConditionType valueConditionType;

    public WorldTaskData() { }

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
