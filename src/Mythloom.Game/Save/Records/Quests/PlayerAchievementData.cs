using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>The quest lines of the heroes.</summary>
public sealed class PlayerAchievementData : SaveRecord<PlayerAchievementData>
{
    /// <summary>Under "K_" + hero id.</summary>
    public Dictionary<string, HeroQuestData> heroQuestData = [];

    public int heroQuestVersion;
}

public sealed class HeroQuestData : SaveRecord<HeroQuestData>
{
    public bool[] rewardCompleted = [];

    /// <summary>Under "H_Q_" + quest id.</summary>
    public Dictionary<string, QuestData> listQuest = [];

    /// <summary>The quests that the table assigns to a hero.</summary>
    public static HeroQuestData Of(ConfigCharacterRecord hero) => new()
    {
        rewardCompleted = new bool[hero.listReward.Count],
        listQuest = hero.listQuest.ToDictionary(KeyOf, NewQuest),
    };

    /// <summary>Adds quests and rewards that are new in the table since the last save. True if there were any.</summary>
    public bool AddMissing(ConfigCharacterRecord hero)
    {
        bool isChanged = rewardCompleted.Length < hero.listReward.Count;
        if (isChanged) Array.Resize(ref rewardCompleted, hero.listReward.Count);
        foreach (int id in hero.listQuest) isChanged |= listQuest.TryAdd(KeyOf(id), NewQuest(id));
        return isChanged;
    }

    public static string KeyOf(int quest) => "H_Q_" + quest;

    public static QuestData NewQuest(int id) =>
        new(id, 0, QuestStatus.InActive, [.. (ConfigController.ConfigHeroQuest.GetRecordByKeySearch(id)?.taskID ?? []).Select(NewTask)]);

    static TaskData NewTask(int id) => id == TaskData.ALWAYS_DONE ? new(id, 1, TaskStatus.Active, -1) : new(id, 0);
}
