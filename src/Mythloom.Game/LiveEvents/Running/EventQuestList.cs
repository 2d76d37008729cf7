using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.LiveEvents;

/// <summary>The active quests of one saved stack. Every change of a quest is saved in the stack at once.</summary>
/// <param name="stackOf">Finds the stack in the event's record.</param>
/// <param name="statusChanged">Called when a quest was completed, or a lost battle has undone that.</param>
sealed class EventQuestList<TQuest>(EventRecord record, Func<NorseEventData, EventGodQuestStackData?> stackOf, Action<TQuest> statusChanged)
    : IDisposable where TQuest : WordedQuest, new()
{
    public List<TQuest> Quests { get; private set; } = [];

    public EventGodQuestStackData Saved => stackOf(record.Data) ?? new();

    /// <summary>Notifies the player of a completed quest, but only if events are unlocked.</summary>
    public static void Announce(TQuest quest)
    {
        if (FeatureUnlockAPI.IS_UNLOCK_GOD_EVENT && quest.QuestStatus is QuestStatus.Completed or QuestStatus.Cancelled) QuestNotices.Push(quest);
    }

    /// <summary>Replaces the quests by those of a stack, without those that no longer exist in the tables.</summary>
    public void Load<TRow>(EventGodQuestStackData stack, Func<int, TRow?> rowOf, Action<TQuest, QuestData, TRow> start) where TRow : class
    {
        Dispose();
        Quests = [];
        foreach (var (index, saved) in stack.questDatas.Index())
        {
            if (saved is not { taskData: [var task] } || rowOf(saved.id) is not { } row || !ConfigController.ConfigTask.HasRecord(task.id)) continue;
            TQuest quest = new();
            quest.OnProgressChanged += (_, _, _) => Save(quest);
            quest.OnQuestStatusChanged += (_, _) =>
            {
                Save(quest);
                statusChanged(quest);
            };
            Quests.Add(quest);
            start(quest, new(saved.id, index, saved.status, saved.taskData), row);
        }
    }

    /// <summary>Whether an active quest is completed and not claimed.</summary>
    public bool IsWaiting(int index) => Saved.IsWaiting(index) && Quests.Exists(quest => quest.Data.index == index);

    public int[] Waiting => Array.FindAll(Saved.Waiting, IsWaiting);

    /// <summary>Marks the quests as claimed and returns them.</summary>
    public List<TQuest> Claim(int[] indexes)
    {
        Change(stack => stack.Claim(indexes));
        return Quests.FindAll(quest => indexes.Contains(quest.Data.index));
    }

    public void Change(Action<EventGodQuestStackData> change) => record.Change(data =>
    {
        if (stackOf(data) is { } stack) change(stack);
    });

    public void AnnounceWaiting()
    {
        foreach (var quest in Quests.Where(quest => IsWaiting(quest.Data.index))) Announce(quest);
    }

    public void Dispose()
    {
        foreach (var quest in Quests) quest.Dispose();
    }

    void Save(TQuest quest) => Change(stack => stack.questDatas[quest.Data.index] = quest.Data.Clone());
}
