using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Quests;

/// <summary>A goal that stores its own progress: only reports while it is active count.</summary>
public sealed class TaskWithoutDataCollection(int index, string key, TaskData data, Quest owner, int[]? overrideParams = null)
    : Task(index, key, data, owner, overrideParams)
{
    public override float Progress => progress;

    public override bool SetProgress(float amount, int[] dataCondition)
    {
        // Keeps the best value.
        if (valueConditionType == ValueConditionType.Min && stackType == InvokeType.Set && amount <= progress) return false;
        Owner.RememberState();
        progress = amount;
        OnProgressChanged?.Invoke(Progress, this);
        TryComplete();
        return true;
    }

    internal override void Restore(TaskData before)
    {
        base.Restore(before);
        OnProgressChanged?.Invoke(Progress, this);
    }
}
