using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Quests;

/// <summary>A game with a save, in which a test can define its own tasks and report the player's actions.</summary>
public sealed class QuestGame : IDisposable
{
    readonly SavedGame _game;
    readonly SmallTables _tables;

    public QuestGame(params ConfigTaskRecord[] tasks)
    {
        _game = new();
        _tables = new();
        if (tasks.Length > 0) UseOnly(tasks);
        QuestNotices.OnPush += Notices.Add;
    }

    public static QuestnAchievementController Hub => QuestnAchievementController.instance;

    /// <summary>All notifications shown to the player.</summary>
    public List<IQuestNoti> Notices { get; } = [];

    public SavedGame Game => _game;

    public static ConfigTaskRecord Counted(int id, TaskType type, float goal, params int[] about) =>
        new()
        {
            id = id, taskType = type, goal = goal, listParams = [.. about], invokeType = InvokeType.Trigger, valueConditionType = ValueConditionType.Min,
            useDC = true
        };

    public static ConfigTaskRecord Heard(int id, TaskType type, InvokeType kind, float goal, params int[] about) =>
        new() { id = id, taskType = type, goal = goal, listParams = [.. about], invokeType = kind, valueConditionType = ValueConditionType.Min };

    public static Quest Begin(params ReadOnlySpan<int> tasks)
    {
        List<TaskData> data = [];
        foreach (int task in tasks) data.Add(new(task, QuestUltility.StartOf(task)));
        Quest quest = new();
        quest.Init("test", new(1, 0, QuestStatus.InActive, [.. data]));
        return quest;
    }

    /// <summary>Runs the action on the temporary copy of the save, as in a battle.</summary>
    public static void Battle(bool isWon, Action fight)
    {
        DataAPIController.SwitchToTempData();
        fight();
        DataAPIController.SwitchToMainData(isWon);
    }

    public void Dispose()
    {
        QuestNotices.OnPush -= Notices.Add;
        GameManager.CurrentGameMode = GameMode.None;
        _game.Dispose();
        _tables.Dispose();
    }

    /// <summary>Replaces the game's tasks, and removes the daily quests, achievements and pass quests that use them.</summary>
    static void UseOnly(ConfigTaskRecord[] tasks)
    {
        ConfigController.ConfigTask = SmallTables.Of<ConfigTask, ConfigTaskRecord>(tasks);
        ConfigController.ConfigDailyQuestPool = SmallTables.Of<ConfigDailyQuestPool, DailyQuestPoolRecord>();
        ConfigController.ConfigDungeonPassQuest = SmallTables.Of<ConfigCampaignQuest, ConfigCampaignQuestRecord>();
        ConfigController.ConfigAchievement = SmallTables.Of<ConfigAchievement, AchievementRecord>();
        ConfigController.ConfigAchievementQuest = SmallTables.Of<ConfigAchievementQuest, AchievementQuestRecord>();
        DataAPIController.SetData(new DataDailyQuest(), nameof(PlayerData.dataDailyQuest));
        DataAPIController.SetData(new DataAchievementQuest(), nameof(PlayerData.dataAchivement));
    }
}
