using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Quests;

/// <summary>
/// Receives all reports of progress in the game. <c>Add</c>, <c>Trigger</c> and <c>Set</c> change a permanent counter and then notify the tasks; the
/// <c>NonDC</c> methods only notify them. When a report returns, all its consequences are complete.
/// </summary>
public sealed partial class QuestnAchievementController
{
    readonly Dictionary<TaskType, GameEvent<float, InvokeType, int[]>> _eventHandlers = [];

    /// <summary>Quests that were changed by the current battle.</summary>
    readonly List<Quest> _listDirtyQuest = [];

    public static QuestnAchievementController instance { get; } = new();

    /// <summary>Whether the current mode is for practice (tutorials and challenges), where quests make no progress.</summary>
    static bool IsPractice => GameManager.CurrentGameMode is GameMode.Tutorial or GameMode.Challenge;

    /// <summary>
    /// The listener gets the number of the report, how it counts, and its parameters. It is removed when the handle is disposed or
    /// <see cref="UnregisterEvent"/> is called.
    /// </summary>
    public IDisposable RegisterEvent(TaskType type, Action<float, InvokeType, int[]> listener)
    {
        if (!_eventHandlers.TryGetValue(type, out var handler)) _eventHandlers[type] = handler = new();
        return handler.Subscribe(listener);
    }

    [UnusedByGame]
    public void UnregisterEvent(TaskType type, Action<float, InvokeType, int[]> listener) => _eventHandlers.GetValueOrDefault(type)?.Remove(listener);

    public void TriggerEvent(TaskType type, float value, InvokeType valueType, params int[] data) =>
        _eventHandlers.GetValueOrDefault(type)?.Raise(value, valueType, data);

    [Command("quest.add-task-type")]
    public void Add(TaskType type, float value, bool isTrigger, params int[] data)
    {
        if (!IsPractice) Add(type, Task.GetTaskCollectionDataKey(type, data), value, isTrigger, data);
    }

    public void Add(TaskType type, string key, float value, bool isTrigger, params int[] data)
    {
        if (IsPractice) return;
        DataAPIController.AddValueCollection(key, (int)value);
        if (isTrigger) TriggerEvent(type, value, InvokeType.Add, data);
    }

    public void AddNonDC(TaskType type, float value, params int[] data)
    {
        if (!IsPractice) TriggerEvent(type, value, InvokeType.Add, data);
    }

    [Command("quest.trigger-task-type")]
    public void Trigger(TaskType type, bool isTrigger, params int[] data)
    {
        if (IsPractice) return;
        DataAPIController.AddValueCollection(Task.GetTaskCollectionDataKey(type, data), 1);
        if (isTrigger) TriggerEvent(type, 1, InvokeType.Trigger, data);
    }

    public void TriggerNonDC(TaskType type, params int[] data)
    {
        if (!IsPractice) TriggerEvent(type, 1, InvokeType.Trigger, data);
    }

    public void Set(TaskType type, float value, bool isTrigger, params int[] data)
    {
        if (!IsPractice) Set(type, Task.GetTaskCollectionDataKey(type, data), value, isTrigger, data);
    }

    public void Set(TaskType type, string key, float value, bool isTrigger, params int[] data)
    {
        if (IsPractice) return;
        DataAPIController.SetValueCollection(key, (int)value);
        if (isTrigger) TriggerEvent(type, value, InvokeType.Set, data);
    }

    public void SetNonDC(TaskType type, float value, params int[] data)
    {
        if (!IsPractice) TriggerEvent(type, value, InvokeType.Set, data);
    }

    /// <summary>Reports the value that a key event has reached.</summary>
    public void Register(KeyEvent key, float value) => SetNonDC(TaskType.RegisterKeyEvent, value, (int)key);

    /// <summary>For the levels of challenges, which count although challenges are practice.</summary>
    public void SetDCChallenge(TaskType type, float value, params int[] data)
    {
        DataAPIController.SetValueCollection(Task.GetTaskCollectionDataKey(type, data), (int)value);
        TriggerEvent(type, value, InvokeType.Set, data);
    }

    /// <summary>Like <see cref="Add(TaskType, float, bool, int[])"/>, but in every mode. Returns the new total.</summary>
    public int AddInChallengeMode(TaskType type, float value, bool isTrigger, params int[] data)
    {
        int total = DataAPIController.AddValueCollection(Task.GetTaskCollectionDataKey(type, data), (int)value);
        if (isTrigger) TriggerEvent(type, value, InvokeType.Add, data);
        return total;
    }

    [UnusedByGame]
    public int GetValue(string key) => DataAPIController.GetValueCollection(key);

    /// <summary>A missing counter begins with the value that the game's state shows.</summary>
    public int GetValueDataCollectionByKey(TaskType type, string key) => QuestUltility.GetOrCreateCacheDataCollection(type, key);

    public void AddDirtyQuest(Quest quest)
    {
        if (!_listDirtyQuest.Contains(quest)) _listDirtyQuest.Add(quest);
    }

    public void RemoveDirtyQuest(Quest quest) => _listDirtyQuest.Remove(quest);

    /// <summary>Restores all quests after a lost battle.</summary>
    public void DiscardData() => FinishChangedQuests(quest => quest.DiscardData());

    /// <summary>Keeps the changes that the battle made to quests.</summary>
    public void ApplyCacheData() => FinishChangedQuests(quest => quest.ApplyCacheData());

    void FinishChangedQuests(Action<Quest> settle)
    {
        Quest[] changed = [.. _listDirtyQuest];
        _listDirtyQuest.Clear();
        foreach (var quest in changed) settle(quest);
    }
}
