using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Quests;

/// <summary>The quests of one hero, with the open ones first.</summary>
public sealed class HeroQuestStack : IDisposable
{
    List<HeroQuest> quests = [];

    /// <summary>Raised when anything about a quest changed.</summary>
    public event Action<HeroQuestStack>? RefreshQuestStack;

    public IReadOnlyList<HeroQuest> Quests => quests;

    /// <summary>The record of these quests. It is written to the save when a reward is claimed or the game saves.</summary>
    public HeroQuestData Data { get; private set; } = new();

    public bool[] RewardCompleted => Data.rewardCompleted;

    public void Load(HeroQuestData data)
    {
        Dispose();
        (quests, Data) = ([], data);
        foreach (var (key, quest) in data.listQuest)
            // A save can contain a quest that is no longer in the table.
            if (ConfigController.ConfigHeroQuest.HasRecord(quest.id)) CreateQuest(key, quest);
        Sort();
    }

    public void CreateQuest(string key, QuestData data)
    {
        HeroQuest quest = new();
        quest.OnProgressChanged += (_, _, _) => RefreshQuestStack?.Invoke(this);
        quest.OnQuestStatusChanged += (_, _) =>
        {
            Sort();
            RefreshQuestStack?.Invoke(this);
        };
        quests.Add(quest);
        quest.Init(key, data);
    }

    /// <summary>The points of all completed quests. First completes quests whose tasks are done.</summary>
    public int GetTotalPoint(bool isForceComplete)
    {
        int points = 0;
        // Completing a quest sorts the list.
        foreach (var quest in quests.ToArray())
            if (quest.Complete(isForceComplete)) points += quest.PointReward;
        return points;
    }

    /// <summary>Completes every quest, for developers.</summary>
    [UnusedByGame]
    public void CHeat()
    {
        foreach (var quest in Data.listQuest.Values) quest.status = QuestStatus.Completed;
        QuestnAchievementController.instance.HasNews = true;
        Load(Data);
    }

    public void Dispose()
    {
        foreach (var quest in quests) quest.Dispose();
    }

    void Sort() => quests = [.. quests.OrderBy(quest => quest.IsCompleted())];
}
