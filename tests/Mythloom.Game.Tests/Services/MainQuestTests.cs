using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Services;

public sealed class MainQuestTests : IDisposable
{
    readonly SavedGame _game = new();
    readonly SmallTables _tables = new();

    public MainQuestTests()
    {
        ConfigEventDailyQuestRecord Quest(int id, int task) => new() { id = id, tasksID = task, rewardItems = [Item.Currency(CurrencyType.Diamonds, id)] };
        ConfigTaskRecord Task(int id, TaskType type, float goal) => new()
        {
            id = id, taskType = type, goal = goal, invokeType = InvokeType.Trigger, valueConditionType = ValueConditionType.Min, useDC = true,
        };
        ConfigController.ConfigTask = SmallTables.Of<ConfigTask, ConfigTaskRecord>(
            Task(1, TaskType.WinBattles, 2), Task(2, TaskType.ClaimFreeSummon, 1), Task(3, TaskType.LearnSkill, 1));
        ConfigController.ConfigMainQuest = SmallTables.Of<ConfigEventDailyQuest, ConfigEventDailyQuestRecord>(Quest(10, 1), Quest(20, 2), Quest(30, 3));
        DataAPIController.SetData(MainQuestAPI.CreateNewMainQuest(ConfigController.ConfigMainQuest, [10, 99, 20, 30]), nameof(PlayerData.mainQuestData));
        MainQuestAPI.Initialize();
    }

    public void Dispose()
    {
        _tables.Dispose();
        _game.Dispose();
    }

    static void Do(TaskType type) => QuestnAchievementController.instance.Trigger(type, true);

    static int Diamonds => Item.GetItemAmount(Item.Currency(CurrencyType.Diamonds, 0));

    [Fact]
    public void The_line_leads_from_quest_to_quest_and_pays_each_once()
    {
        Do(TaskType.WinBattles);
        Assert.False(MainQuestAPI.TryClaimReward(0, out _));
        Do(TaskType.WinBattles);
        Assert.True(MainQuestAPI.TryClaimReward(0, out int next));
        Assert.False(MainQuestAPI.TryClaimReward(0, out _));
        Assert.Equal((1, 20, 10), (next, MainQuestAPI.GetCurrentQuest()!.Data.id, Diamonds));

        // Progress made before a quest becomes active counts, also after a restart.
        Do(TaskType.LearnSkill);
        MainQuestAPI.Initialize();
        Assert.Equal(20, MainQuestAPI.GetCurrentQuest()!.Data.id);
        Do(TaskType.ClaimFreeSummon);
        Assert.True(MainQuestAPI.TryClaimReward(1, out _));
        Assert.True(MainQuestAPI.TryClaimReward(2, out next));
        Assert.Equal((-1, false, 60), (next, MainQuestAPI.IsAnyQuestAvailable, Diamonds));
        MainQuestAPI.Initialize();
        Assert.Null(MainQuestAPI.GetCurrentQuest());
    }
}
