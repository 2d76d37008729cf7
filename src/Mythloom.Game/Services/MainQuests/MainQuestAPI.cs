using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Task = Mythloom.Game.Quests.Task;

namespace Mythloom.Game.Services;

/// <summary>The series of quests that guides a new player through the game.</summary>
public static class MainQuestAPI
{
    /// <summary>Whether there is a quest to show.</summary>
    public static bool IsAnyQuestAvailable => GetCurrentQuest() is not null;

    static Line Now => ServiceSession.Of<Line>();

    public static EventGodQuestStackData CreateNewMainQuest(ConfigEventDailyQuest table, int[] ids)
    {
        var rows = ids.Select(table.GetRecordByKeySearch).OfType<ConfigEventDailyQuestRecord>();
        return new([.. rows.Select(CreateQuest)], EventGodQuestStackData.State.LOCKED);
    }

    public static QuestData CreateQuest(ConfigEventDailyQuestRecord record, int index) => new(record.id, index, QuestStatus.InActive, [new(record.tasksID, 0)]);

    /// <summary>Creates the quests that are left.</summary>
    public static void Initialize()
    {
        Dispose();
        var saved = DataAPIController.GetData<EventGodQuestStackData?>(nameof(PlayerData.mainQuestData)) ?? new();
        foreach (var data in saved.questDatas.Where((_, place) => !saved.questClaimed[place]))
        {
            if (data is null || ConfigController.ConfigMainQuest.GetRecordByKeySearch(data.id) is not { } row) continue;
            EventQuest quest = new();
            bool isOpen = data.status is not (QuestStatus.Completed or QuestStatus.Cancelled);
            if (isOpen) (quest.OnQuestStatusChanged, quest.OnProgressChanged) = (SaveQuestData, SaveQuestProgressData);
            quest.InitEventQuest($"Q_MAIN_{data.id}", data, row);
            Now.Quests.Add(quest);
        }
    }

    public static void Dispose() => ServiceSession.Forget<Line>();

    /// <summary>The current quest; null if all are done.</summary>
    public static EventQuest? GetCurrentQuest() => Now.Quests.ElementAtOrDefault(Now.Current);

    [UnusedByGame]
    public static EventQuest? GetQuest(int currentQuestIndex) => Now.Quests.Find(quest => quest.Index == currentQuestIndex);

    /// <summary>Pays a finished quest, once.</summary>
    /// <param name="nextQuestIndex">The index of the next one among those that are left, or -1.</param>
    public static bool TryClaimReward(int index, out int nextQuestIndex)
    {
        nextQuestIndex = -1;
        int place = Now.Quests.FindIndex(quest => quest.Index == index);
        if (place < 0 || !Now.Quests[place].IsCompleted()) return false;
        string claimed = $"{nameof(PlayerData.mainQuestData)}/{nameof(EventGodQuestStackData.questClaimed)}";
        if (DataAPIController.GetDataArray<bool>(claimed, index)) return false;

        DataAPIController.SetDataArray(true, claimed, index);
        Now.Current = place + 1;
        if (IsAnyQuestAvailable) nextQuestIndex = place + 1;
        AnalyticsEventManager.PushEvent($"complete_main_quest_{place}");
        RewardGiver.Give(Now.Quests[place].Rewards);
        return true;
    }

    /// <summary>Called whenever the status of a quest changes.</summary>
    public static void SaveQuestData(QuestStatus before, Quest quest)
    {
        if (quest.QuestStatus is QuestStatus.Completed or QuestStatus.Cancelled) QuestNotices.Push(quest);
        Save(quest);
    }

    public static void SaveQuestProgressData(float value, Task task, Quest quest) => Save(quest);

    static void Save(Quest quest)
    {
        QuestData data = new(quest.Data.id, quest.Data.index, quest.QuestStatus, [.. quest.Tasks.Select(task => task.GetData())]);
        DataAPIController.SetDataArray(data, $"{nameof(PlayerData.mainQuestData)}/{nameof(EventGodQuestStackData.questDatas)}", data.index);
    }

    sealed class Line : ISessionMemory, IDisposable
    {
        public List<EventQuest> Quests { get; } = [];

        public int Current { get; set; }

        public void OnBattleUndone()
        {
            // Quests restore their own progress.
        }

        public void Dispose()
        {
            foreach (var quest in Quests) quest.Dispose();
        }
    }
}
