using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Quests;

/// <summary>The quests of the current map that the player has not yet completed there.</summary>
public sealed class CampaignQuestController
{
    const string Prefix = "C_Q_";

    List<CampaignQuest> quests = [];

    /// <summary>Whether the map is won; after that, changes of the remaining quests are ignored.</summary>
    bool isAutoCompleted;

    public static CampaignQuestController instance { get; } = new();

    /// <summary>Raised when the progress or status of a quest changed.</summary>
    public event Action? RefreshQuest;

    public IReadOnlyList<CampaignQuest> Quests => quests;

    /// <summary>The quests at the start of a run, under their keys: those of the map that are not completed yet.</summary>
    public static Dictionary<string, QuestData> CreateNewQuestDatas(ConfigCampaignMapRecord map, bool[] questCompleted) => map.listQuest.Index()
        .Where(quest => quest.Index >= questCompleted.Length || !questCompleted[quest.Index])
        .ToDictionary(quest => StringUtility.ToKey(Prefix + quest.Item), quest => CreateNewQuestData(quest.Item, quest.Index));

    /// <param name="index">Its index among the quests of the map.</param>
    public static QuestData CreateNewQuestData(int questId, int index)
    {
        var quest = ConfigController.ConfigCampaignQuest.GetRecordByKeySearch(questId) ?? throw new ArgumentException($"There is no campaign quest {questId}.");
        var task = new TaskData(quest.taskID, QuestUltility.StartOf(quest.taskID));
        return new(questId, index, QuestStatus.InActive, quest.isRequiredWin ? [task, new(TaskData.ALWAYS_DONE, 1, TaskStatus.Active, -1)] : [task]);
    }

    /// <summary>Called when a run begins or continues.</summary>
    public void Load()
    {
        Dispose();
        (quests, isAutoCompleted) = ([], false);
        foreach (var (key, data) in DataAPIController.GetData<Dictionary<string, QuestData>>(DataPath.CAMPAIGN_MODE_QUEST_DATA) ?? [])
            if (ConfigController.ConfigCampaignQuest.HasRecord(data.id)) CreateQuest(StringUtility.GetKey(key), data);
    }

    public void CreateQuest(string key, QuestData data)
    {
        CampaignQuest quest = new();
        quest.OnQuestStatusChanged += OnQuestStatusChanged;
        quest.OnProgressChanged += (_, _, _) => RefreshQuest?.Invoke();
        quests.Add(quest);
        quest.Init(key, data);
    }

    /// <summary>Called when the map is won: closes every quest and returns the points of the completed ones.</summary>
    public int AutoCompleteQuest()
    {
        isAutoCompleted = true;
        return quests.Where(quest => quest.Complete(true)).Sum(quest => quest.PointReward);
    }

    /// <summary>Called when the run is over. The list remains, because it is still needed to count the quests.</summary>
    public void Dispose()
    {
        foreach (var quest in quests) quest.Dispose();
    }

    void OnQuestStatusChanged(QuestStatus before, Quest quest)
    {
        RefreshQuest?.Invoke();
        if (quest.IsCompleted() || (quest.QuestStatus == QuestStatus.Cancelled && !isAutoCompleted)) QuestNotices.Push(quest);
    }
}
