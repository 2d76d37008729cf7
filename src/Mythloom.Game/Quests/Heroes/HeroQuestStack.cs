using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Quests;

/// <summary>The quests of one hero; the open ones stand first.</summary>
public sealed class HeroQuestStack : IDisposable
{
    List<HeroQuest> quests = [];

    /// <summary>Something about a quest changed.</summary>
    public event Action<HeroQuestStack>? RefreshQuestStack;

    public IReadOnlyList<HeroQuest> Quests => quests;

    /// <summary>Follows the quests. It reaches the save when a reward is claimed, or the game saves.</summary>
    public HeroQuestData Data { get; private set; } = new();

    public bool[] RewardCompleted => Data.rewardCompleted;

    public void Load(HeroQuestData data)
    {
        Dispose();
        (quests, Data) = ([], data);
        foreach (var (key, quest) in data.listQuest)
            // A quest can leave the table while a save still has it.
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

    /// <summary>The points of all completed quests. Quests whose tasks are done complete now.</summary>
    public int GetTotalPoint(bool isForceComplete)
    {
        int points = 0;
        // Completing one sorts the list.
        foreach (var quest in quests.ToArray())
            if (quest.Complete(isForceComplete)) points += quest.PointReward;
        return points;
    }

    /// <summary>Completes every quest, for developers.</summary>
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
