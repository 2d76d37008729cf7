namespace Mythloom.Game.Quests;

/// <summary>Decides which reports count for a task.</summary>
public interface ITaskCondition
{
    /// <summary>The key of the counter that the task measures; empty for none.</summary>
    string GetDataKeyCollection();

    /// <param name="data">The parameters of the report.</param>
    bool IsPassCondition(int[] data);
}
