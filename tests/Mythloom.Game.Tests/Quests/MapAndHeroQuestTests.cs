using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Quests;

public sealed class MapAndHeroQuestTests : IDisposable
{
    const int Wolf = 1, Battles = 2, Shared = 3;

    readonly QuestGame _game = new(QuestGame.Heard(Wolf, TaskType.DefectEnemyID, InvokeType.Add, 1, 611),
        QuestGame.Heard(Battles, TaskType.WinBattles, InvokeType.Add, 3), QuestGame.Counted(Shared, TaskType.WinBattleWithCharacter, 2));

    static QuestnAchievementController Hub => QuestGame.Hub;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_timed_task_writes_its_time_left_into_the_record_every_five_seconds()
    {
        ConfigController.ConfigTask.GetRecordByKeySearch(Battles)!.isUsingTimer = true;
        using var quest = QuestGame.Begin(Battles);
        int updates = 0;
        quest.OnDoForceUpdate = (_, _) => updates++;
        _game.Game.Stage.Run(12);
        Assert.Equal(2, updates);
        Assert.Equal(290, quest.Data.taskData[0].remainTime, tolerance: 1);
    }

    [Fact]
    public void A_hero_quest_made_from_its_row_counts_from_now_and_the_cheat_completes_a_whole_line()
    {
        ConfigController.ConfigHeroQuest = SmallTables.Of<ConfigHeroQuest, ConfigHeroQuestRecord>(
            new ConfigHeroQuestRecord { id = 1, taskID = [Shared], taskParams = [17], pointReward = 10 });
        Hub.Add(TaskType.WinBattleWithCharacter, 5, true, 17);
        using HeroQuest quest = new();
        quest.Init("H", 1);
        Assert.Equal(("H_T_0", 0, QuestStatus.Active), (quest.task.Key, quest.task.Progress, quest.QuestStatus));

        using HeroQuestStack stack = new();
        stack.Load(new() { listQuest = { ["H_Q_1"] = new(1, 0, QuestStatus.InActive, [new(Shared, 5)]) } });
        Assert.Equal(0, stack.GetTotalPoint(false));
        stack.CHeat();
        Assert.Equal(10, stack.GetTotalPoint(false));
    }

    [Fact]
    public void Quests_of_a_map_go_on_after_a_break_and_some_need_the_whole_map()
    {
        ConfigController.ConfigCampaignQuest = SmallTables.Of<ConfigCampaignQuest, ConfigCampaignQuestRecord>(
            new() { id = 11, taskID = Wolf, localizeKeys = 102, pointReward = 10 },
            new() { id = 12, taskID = Battles, localizeKeys = 167, pointReward = 20, isRequiredWin = true },
            new() { id = 13, taskID = Battles, localizeKeys = 167, pointReward = 40 }, new() { id = 14, taskID = Wolf, localizeKeys = 102, pointReward = 80 });
        var quests = CampaignQuestController.CreateNewQuestDatas(new() { listQuest = [11, 12, 13, 14] }, [false, false, false, true]);
        DataAPIController.SetData(new CurrentCampaignData { questData = quests }, DataPath.CURRENT_CAMPAIGN_DATA);
        var map = CampaignQuestController.instance;
        map.Load();
        Hub.Add(TaskType.WinBattles, 2, true);
        Hub.Add(TaskType.DefectEnemyID, 1, true, 611);
        Assert.Equal([QuestStatus.Completed, QuestStatus.Active, QuestStatus.Active], Statuses());

        map.Load();
        Assert.Equal([1f, 2f, 2f], map.Quests.Select(quest => quest.task.Progress));
        Assert.Equal(["Win 3 battles and win the run", "Win 3 battles"], map.Quests.Skip(1).Select(static quest => $"{quest}"));
        QuestGame.Battle(isWon: false, () => Hub.Add(TaskType.WinBattles, 1, true));
        Assert.Equal([QuestStatus.Completed, QuestStatus.Active, QuestStatus.Active], Statuses());
        Hub.Add(TaskType.WinBattles, 1, true);
        Assert.Equal([QuestStatus.Completed, QuestStatus.Active, QuestStatus.Completed], Statuses());

        Hub.Trigger(TaskType.WinGame, true);
        Assert.Equal(70, map.AutoCompleteQuest());
        Assert.Equal([0, 1, 2], map.Quests.Where(quest => quest.IsCompleted()).Select(quest => quest.index));
        map.Dispose();

        IEnumerable<QuestStatus> Statuses() => map.Quests.Select(quest => quest.QuestStatus);
    }

    [Fact]
    public void Heroes_have_quests_of_their_own_and_share_tasks()
    {
        ConfigController.ConfigHeroQuest = SmallTables.Of<ConfigHeroQuest, ConfigHeroQuestRecord>(
            new() { id = 1, taskID = [Shared, -1], taskParams = [17], localizeKey = 69, pointReward = 10 },
            new() { id = 2, taskID = [Shared], taskParams = [18], localizeKey = 69, pointReward = 15 });
        ConfigController.ConfigCharacter = SmallTables.Of<ConfigCharacter, ConfigCharacterRecord>(
            new() { id = 17, listQuest = [1, 2], listReward = [new([], 10), new([], 20)] }, new() { id = 500, listQuest = [1] });
        var heroes = HeroQuestController.instance;
        heroes.Load();
        heroes.OnNewHeroAdded(17);
        heroes.OnNewHeroAdded(500);
        Assert.Null(heroes.GetHeroStack(500));

        Hub.Add(TaskType.WinBattleWithCharacter, 2, true, 17);
        Assert.Equal([2, 1], heroes.GetHeroStack(17)!.Quests.Select(quest => quest.Data.id));
        Assert.Equal(10, heroes.GetHeroStack(17)!.GetTotalPoint(false));
        Assert.Equal("<#6ca450>(2/2)</color>", heroes.GetHeroStack(17)!.Quests[1].GetProgress());

        heroes.ClaimReward(1, 17);
        heroes.Load();
        Assert.Equal([false, true], heroes.GetHeroStack(17)!.RewardCompleted);
        Assert.Equal(10, heroes.GetHeroStack(17)!.GetTotalPoint(false));
    }
}
