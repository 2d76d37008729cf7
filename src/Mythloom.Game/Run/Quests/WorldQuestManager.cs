using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>The quests that stories gave for this run.</summary>
public sealed class WorldQuestManager
{
    readonly List<WorldQuest> quests = [];
    bool isDirty;

    /// <summary>Raised when a quest was added, removed or changed.</summary>
    public event Action? RefreshQuest;

    public IReadOnlyList<WorldQuest> Quests => quests;

    /// <summary>The goals of all active quests; the map shows where they can be reached.</summary>
    public IEnumerable<WorldTask> ActiveTasks => quests.SelectMany(quest => quest.Tasks).Where(task => task.TaskStatus == TaskStatus.Active);

    public void Load()
    {
        quests.Clear();
        foreach (var data in DataAPIController.GetData<List<WorldQuestData>>(DataPath.WORLD_QUESTS)) quests.Add(new(this, data));
        isDirty = false;
    }

    public void CreateQuest(WorldQuestData data)
    {
        quests.Add(new(this, data));
        OnQuestChanged();
    }

    public void TriggerEvent(WorldTaskType type, float value, InvokeType invokeType, params int[] data)
    {
        foreach (var task in ActiveTasks.Where(task => task.taskType == type).ToArray()) task.OnExecute(value, invokeType, data);
    }

    /// <summary>Called when a stage or a loop has passed.</summary>
    public void UpdateTimer(WorldQuestDeadLineType type)
    {
        foreach (var quest in quests.Where(quest => quest.QuestStatus == QuestStatus.Active).ToArray()) quest.UpdateTimer(type);
        Save();
    }

    /// <summary>Returns the completed and the failed quests, and removes the failed ones.</summary>
    public List<WorldQuest> TakeFinished()
    {
        var finished = quests.FindAll(quest => quest.QuestStatus is QuestStatus.Completed or QuestStatus.Cancelled);
        if (quests.RemoveAll(quest => quest.QuestStatus == QuestStatus.Cancelled) == 0) return finished;
        OnQuestChanged();
        Save();
        return finished;
    }

    /// <summary>Removes all quests that a story action gave.</summary>
    public bool Remove(string key)
    {
        if (quests.RemoveAll(quest => quest.Data.relatedActionName == key) == 0) return false;
        OnQuestChanged();
        return true;
    }

    public void SaveIfDirty()
    {
        if (isDirty) Save();
    }

    public void Save()
    {
        isDirty = false;
        DataAPIController.SetData(quests.ConvertAll(quest => quest.Data.Clone()), DataPath.WORLD_QUESTS);
    }

    internal void OnQuestChanged()
    {
        isDirty = true;
        RefreshQuest?.Invoke();
    }
}
