/*
 * Wraps the saved data of one quest goal, so that progress and status changes go straight into the
 * record that the manager saves. The quest activates or fails it; the manager's TriggerEvent
 * passes it reports, and after each accepted one the quest checks all its goals.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>The goal of a story's quest: enemies of a kind or a race, or items to find.</summary>
public sealed class WorldTask(WorldQuest owner, WorldTaskData data)
{
    public WorldQuest Owner => owner;

    public WorldTaskType taskType => data.taskType;

    public TaskStatus TaskStatus => data.status;

    public float Progress => data.value;

    public float GoalValue => data.goalValue;

    [UnusedByGame]
    public float progressNormalized => Progress / GoalValue;

    /// <summary>The id of the enemy, item or race.</summary>
    public int ParamValue => data.paramaters is [var first, ..] ? first : 0;

    public bool IsProgressSufficientToComplete() => data.valueConditionType == ValueConditionType.Min ? Progress >= GoalValue : Progress <= GoalValue;

    internal void Activate()
    {
        if (data.status != TaskStatus.Completed) data.status = TaskStatus.Active;
    }

    internal void OnExecute(float amount, InvokeType invokeType, int[] reported)
    {
        // A goal of type Trigger accepts every kind of report; others need their own kind.
        if (data.status != TaskStatus.Active || (data.invokeType != InvokeType.Trigger && data.invokeType != invokeType)) return;
        if (reported is not [var about, ..] || about != ParamValue) return;
        data.value = invokeType switch
        {
            InvokeType.Trigger => 1,
            InvokeType.Add => data.value + amount,
            _ => amount,
        };
        bool isReached = IsProgressSufficientToComplete();
        // Min completes on reaching the goal: 2 of 3 plus 1 completes. Max fails only above it: 3
        // of 3 holds, 4 fails.
        if (data.valueConditionType == ValueConditionType.Min && isReached) data.status = TaskStatus.Completed;
        if (data.valueConditionType == ValueConditionType.Max && !isReached) data.status = TaskStatus.Failed;
        owner.OnTaskChanged();
    }

    internal void Fail()
    {
        // Doesn't call the owner, whose Fail is already running.
        if (data.status != TaskStatus.Completed) data.status = TaskStatus.Failed;
    }
}
