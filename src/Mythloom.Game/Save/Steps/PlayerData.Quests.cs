using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>Creates the quests of a save and updates them to the tables. Checks create what is missing, and return whether they changed something.</summary>
public sealed partial class PlayerData
{
    const int LastAchievement = 99;
    const int HeroQuestVersion = ConfigHeroQuest.HERO_QUEST_VERSION;

    /// <summary>In older saves without the collection, tasks counted for themselves.</summary>
    void CheckDataCollection()
    {
        if (dataCollection is null) ParseDataTaskToDataCollection();
    }

    /// <summary>Moves the counts that older saves kept in the tasks of heroes and of the campaign into the collection, which now holds all counters.</summary>
    public void ParseDataTaskToDataCollection()
    {
        dataCollection ??= [];
        var quests = playerInfo.achievementData.heroQuestData.Values.SelectMany(hero => hero.listQuest.Values);
        if (campaignData.currentData is { } run) quests = quests.Concat(run.questData.Values);
        foreach (var task in quests.SelectMany(quest => quest.taskData))
        {
            if (!ConfigController.ConfigTask.TryGetRecordByKeySearch(task.id, out var row)) continue;
            string key = QuestRules.CounterKey(row);
            if (key != "") dataCollection[StringUtility.ToKey(key)] = (int)task.value;
            task.value = 0;
        }
    }

    public void CreateAchivementData()
    {
        dataAchivement = new();
        CheckNewAchievementData();
    }

    /// <summary>Achievements count everything since the save began, so a task of theirs starts at 0.</summary>
    public bool CheckNewAchievementData()
    {
        bool isChanged = dataAchivement is null;
        var data = dataAchivement ??= new();
        foreach (var row in ConfigController.ConfigAchievementQuest.Records)
        {
            var quest = data.questsData.Find(quest => quest.id == row.id);
            if (quest is null)
            {
                if (row.id > LastAchievement) continue;
                data.questsData.Add(NewQuest(row.id, row.taskID));
                data.dicQuestRewarded[StringUtility.ToKey(row.id)] = false;
                isChanged = true;
            }
            else if (!quest.HasTask(row.taskID))
            {
                quest.taskData = [new(row.taskID, 0)];
                isChanged = true;
            }
            else if (IsCounting(row.taskID)) isChanged |= Restart([quest]);
        }
        foreach (var row in ConfigController.ConfigAchievementBonusReward.Records)
            isChanged |= data.dicQuestBonusRewarded.TryAdd(StringUtility.ToKey(row.id), false);
        return isChanged;
    }

    /// <summary>Draws the quests of a day that ends at the given date.</summary>
    public DataDailyQuest CreateDailyQuestData(DateTime nextDayDate)
    {
        DataDailyQuest day = new() { dataDailyQuestReward = { nextResetTime = nextDayDate.Date } };
        foreach (var pool in ConfigController.ConfigDailyQuestPool.Records)
        {
            var open = pool.questPools.Select(ConfigController.ConfigDailyQuest.GetRecordByKeySearch).OfType<DailyQuestRecord>().Where(IsOpen).ToList();
            if (UtilitiesFunction.GetRandomElementOfList(open) is not { } row) continue;

            // The login on the day of the draw already counts.
            int task = row.tasksID[0];
            int login = ConfigController.ConfigTask.GetRecordByKeySearch(task) is { taskType: TaskType.DailyLogin } ? 1 : 0;
            day.questsData.Add(NewQuest(row.id, task, IsCounting(task) ? StartOf(task) - login : login));
            day.dataDailyQuestReward.dicDailyQuestTaskRecived[StringUtility.ToKey(row.id)] = false;
        }
        foreach (var row in ConfigController.ConfigDailyQuestBonusReward.Records)
            day.dataDailyQuestReward.dicDailyQuestBonusRecived[StringUtility.ToKey(row.id)] = false;
        return day;
    }

    public bool CheckDailyQuest()
    {
        if (dataDailyQuest is null)
        {
            // Creates a day that has already ended, so that the room of the daily quests begins the right one at once.
            dataDailyQuest = CreateDailyQuestData(Clock.UtcNow.AddMilliseconds(-1));
            return true;
        }
        var quests = dataDailyQuest.questsData;
        if (quests.Count == 0 && dataDailyQuest.dataDailyQuestReward.currentPoint == 0)
        {
            // The record was created before the tables had quests.
            dataDailyQuest = CreateDailyQuestData(dataDailyQuest.dataDailyQuestReward.nextResetTime);
            return dataDailyQuest.questsData.Count > 0;
        }
        bool isChanged = quests.RemoveAll(quest => !ConfigController.ConfigDailyQuest.HasRecord(quest.id)) > 0;
        foreach (var quest in quests)
        {
            int task = ConfigController.ConfigDailyQuest.GetRecordByKeySearch(quest.id)!.tasksID[0];
            if (quest.HasTask(task)) continue;
            quest.taskData = [new(task, StartOf(task))];
            isChanged = true;
        }
        return isChanged;
    }

    /// <summary>Adds every daily quest of the table that is missing, whatever its pool and condition.</summary>
    [UnusedByGame]
    public void CheckNewDailyQuestData()
    {
        if (dataDailyQuest is not { } day) return;
        foreach (var row in ConfigController.ConfigDailyQuest.Records.Where(row => !day.questsData.Exists(quest => quest.id == row.id)))
        {
            day.questsData.Add(NewQuest(row.id, row.tasksID[0], StartOf(row.tasksID[0])));
            day.dataDailyQuestReward.dicDailyQuestTaskRecived[StringUtility.ToKey(row.id)] = false;
        }
    }

    /// <summary>Puts each quest of the settings at its index, except where a reward was claimed. A quest that moves keeps its claim.</summary>
    public bool CheckMainQuestData()
    {
        var data = mainQuestData ??= new();
        var table = ConfigController.ConfigMainQuest;
        var ids = GameConfig.instance.config.mainQuestId;
        bool isChanged = data.questDatas.Length != ids.Length;
        if (isChanged)
        {
            int places = Math.Max(table.Records.Count, ids.Length);
            Array.Resize(ref data.questDatas, places);
            Array.Resize(ref data.questClaimed, places);
        }
        for (int i = 0; i < ids.Length; i++) isChanged |= data.MoveTo(ids[i], i);
        for (int i = 0; i < ids.Length; i++)
        {
            if (data.questClaimed[i] || !table.TryGetRecordByKeySearch(ids[i], out var row)) continue;
            if (data.questDatas[i] is { } quest && quest.id == row.id && quest.HasTask(row.tasksID)) continue;
            data.questDatas[i] = NewQuest(row.id, row.tasksID, index: i);
            isChanged = true;
        }
        return isChanged;
    }

    /// <summary>Gives every owned hero the quests of the table. Their tasks store no progress: the collection counts for them.</summary>
    public bool CheckHeroQuest()
    {
        var data = playerInfo.achievementData;
        bool isChanged = false;
        foreach (var hero in playerInventory.heroDatas.Values)
        {
            if (!ConfigController.ConfigCharacter.TryGetRecordByKeySearch(hero.id, out var row)) continue;
            string key = StringUtility.ToKey(row.id);
            if (!data.heroQuestData.TryGetValue(key, out var quests))
            {
                data.heroQuestData[key] = HeroQuestData.Of(row);
                isChanged = true;
            }
            else
            {
                if (data.heroQuestVersion == HeroQuestVersion) isChanged |= Restart(quests.listQuest.Values);
                isChanged |= quests.AddMissing(row);
            }
        }
        if (data.heroQuestVersion == HeroQuestVersion) return isChanged;

        foreach (var row in ConfigController.ConfigCharacter.Records)
        {
            if (!data.heroQuestData.TryGetValue(StringUtility.ToKey(row.id), out var quests)) continue;
            Restart(quests.listQuest.Values);
            quests.AddMissing(row);
            foreach (var (key, quest) in quests.listQuest)
                if (!row.listQuest.Contains(quest.id)) quests.listQuest.Remove(key);
        }
        data.heroQuestVersion = HeroQuestVersion;
        return true;
    }

    static QuestData NewQuest(int id, int task, float start = 0, int index = 0) => new(id, index, QuestStatus.InActive, [new(task, start)]);

    static bool IsOpen(DailyQuestRecord quest) =>
        ConfigController.ConfigQuestCondition.GetRecordByKeySearch(quest.idCondition) is { } row && QuestRules.IsMet(row);

    static bool IsCounting(int task) => ConfigController.ConfigTask.GetRecordByKeySearch(task) is { useDC: true };

    /// <summary>The current value of a task's counter, so that only later progress counts.</summary>
    int StartOf(int task) =>
        ConfigController.ConfigTask.GetRecordByKeySearch(task) is { useDC: true } row ? QuestRules.ReadCounter(dataCollection ??= [], row) : 0;

    static bool Restart(IEnumerable<QuestData> quests)
    {
        bool isChanged = false;
        foreach (var task in quests.SelectMany(quest => quest.taskData).Where(task => task.value != 0))
        {
            task.value = 0;
            isChanged = true;
        }
        return isChanged;
    }
}
