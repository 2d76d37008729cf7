using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>What the story action that gave a quest says about it.</summary>
public interface IWorldQuestGiver
{
    /// <summary>The sign on the map regions where the quest can be fulfilled; null for the usual one.</summary>
    Artwork? iconQuest { get; }

    string GetLocalizeText(int timer);

    string GetProgressLocalizeText(float progress, int timer);
}

/// <summary>A quest that a story gave for this run, with a deadline in stages or loops.</summary>
public sealed class WorldQuest : IQuestBoardElement, IQuestNoti
{
    readonly WorldQuestManager _manager;

    internal WorldQuest(WorldQuestManager manager, WorldQuestData data)
    {
        (_manager, Data) = (manager, data);
        Tasks = [.. data.taskDatas.Select(task => new WorldTask(this, task))];
        // An expired quest must not be checked again, because its timer would never reach 0 a second time.
        if (IsCompleted() || data.questStatus == QuestStatus.Cancelled) return;
        data.questStatus = QuestStatus.Active;
        foreach (var task in Tasks) task.Activate();
    }

    /// <summary>Finds the action that gave a quest by its key. Set by the stories when the game starts.</summary>
    [Joint]
    public static Func<string, IWorldQuestGiver?> FindGiver { get; set; } = null!;

    public WorldQuestData Data { get; }

    public WorldTask[] Tasks { get; }

    public bool IsQuest => true;

    public QuestStatus QuestStatus
    {
        get => Data.questStatus;
        set
        {
            if (value == Data.questStatus) return;
            Data.questStatus = value;
            _manager.OnQuestChanged();
            if (value is QuestStatus.Completed or QuestStatus.Cancelled) QuestNotices.Push(this);
        }
    }

    public bool IsCompleted() => QuestStatus is QuestStatus.Completed or QuestStatus.WaitingForRemove;

    public string GetLocalizeDes() => FindGiver(Data.relatedActionName)?.GetLocalizeText(Data.timer) ?? "";

    public override string ToString() => FindGiver(Data.relatedActionName)?.GetProgressLocalizeText(Tasks.Length > 0 ? Tasks[0].Progress : 0, Data.timer) ?? "";

    public void ToStringAsync(Action<string>? callback) => callback?.Invoke(ToString());

    public void Fail()
    {
        foreach (var task in Tasks) task.Fail();
        QuestStatus = QuestStatus.Cancelled;
    }

    internal void UpdateTimer(WorldQuestDeadLineType type)
    {
        if (type == Data.deadLineType && --Data.timer == 0) Fail();
    }

    internal void OnTaskChanged()
    {
        _manager.OnQuestChanged();
        if (Array.Exists(Tasks, task => task.TaskStatus == TaskStatus.Failed)) Fail();
        else if (Array.TrueForAll(Tasks, task => task.TaskStatus == TaskStatus.Completed)) QuestStatus = QuestStatus.Completed;
    }
}
