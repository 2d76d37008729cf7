namespace Mythloom.Game.Save;

/// <summary>The quests of one day. Each day has a new record.</summary>
public sealed class DataDailyQuest : SaveRecord<DataDailyQuest>
{
    public DataDailyQuestReward dataDailyQuestReward = new();
    public List<QuestData> questsData = [];
}

/// <summary>Points and claims of the day, under "K_" + id.</summary>
public sealed class DataDailyQuestReward : SaveRecord<DataDailyQuestReward>
{
    public Dictionary<string, bool> dicDailyQuestTaskRecived = [];
    public Dictionary<string, bool> dicDailyQuestBonusRecived = [];
    public int currentPoint;
    public DateTime nextResetTime;
}
