using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>The goal and the deadline of a quest.</summary>
/// <param name="Paramaters">The first one is the enemy, the quest item or the race.</param>
public sealed record SpecialEventQuestAction(
    WorldTaskType TaskType, int[] Paramaters, float GoalValue, int FinishWithin, WorldQuestDeadLineType DeadLineType = WorldQuestDeadLineType.Stage,
    InvokeType InvokeType = InvokeType.Add, ValueConditionType ValueConditionType = ValueConditionType.Min)
{
    /// <param name="key">The key of the action that gives the quest.</param>
    public WorldQuestData GetQuestData(string key)
    {
        var task = WorldInformation.GetTask(new(0, GoalValue, TaskType, TaskStatus.Active, Paramaters, InvokeType, ValueConditionType));
        // A hero who holds enough already would never trigger a progress report.
        bool isDone = ValueConditionType == ValueConditionType.Min && task.value >= GoalValue;
        if (isDone) task.status = TaskStatus.Completed;
        return new()
        {
            relatedActionName = key,
            questStatus = isDone ? QuestStatus.Completed : QuestStatus.Active,
            deadLineType = DeadLineType,
            timer = FinishWithin,
            taskDatas = [task],
        };
    }

    public override string ToString() => $"{TaskType} {Paramaters[0]} goal {GoalValue} finish in {FinishWithin}";
}
