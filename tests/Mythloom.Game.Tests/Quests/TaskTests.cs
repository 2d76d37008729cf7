using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Task = Mythloom.Game.Quests.Task;

namespace Mythloom.Tests.Quests;

public class TaskTests
{
    const int Battles = 1, Gold = 2, Combo = 3, Hero = 4;

    static readonly ConfigTaskRecord[] Tasks =
    [
        QuestGame.Counted(Battles, TaskType.WinBattles, 3), QuestGame.Heard(Gold, TaskType.SpentCurrency, InvokeType.Add, 100, 1),
        QuestGame.Heard(Combo, TaskType.ReachComboInOneTurn, InvokeType.Set, 20, 5), QuestGame.Counted(Hero, TaskType.CharacterLevel, 5, 17),
    ];

    static QuestnAchievementController Hub => QuestGame.Hub;

    [Theory]
    [InlineData(TaskType.ExecuteCard, "ec_5_0", 5)]
    [InlineData(TaskType.ExecuteCard, "ec_0_0")]
    [InlineData(TaskType.WinCampaignWithCharacter, "wcc_4_1", 4, 1)]
    [InlineData(TaskType.WinCampaignWithCharacter, "wcc__0 _0", 4)]
    [InlineData(TaskType.DefectEnemyID, "de_12", 12)]
    [InlineData(TaskType.ClearDungeonWithTier, "clear_dungeon_tier_1")]
    [InlineData(TaskType.ActiveHydroChargeCard, "active_hydro_charge_card_", 3)]
    [InlineData(TaskType.ChallengeLevelClearTime, "pass_challenge_level_-1_2", -1, 2)]
    [InlineData(TaskType.EquipAdditionalPassiveInRun, "equip_additional_passive_in_mode_Endless", 2)]
    [InlineData(TaskType.PassStage, "")]
    public void Saves_know_their_counters_by_these_names(TaskType type, string key, params int[] about) =>
        Assert.Equal(key, Task.GetTaskCollectionDataKey(type, about));

    [Fact]
    public void A_task_measures_the_counter_that_its_reports_move()
    {
        // These are counted under the reported number, and no task with a counter uses them.
        TaskType[] apart = [TaskType.ClearChaosIslandLevelWith, TaskType.ReachComboMilestone, TaskType.CompleteAllDungeonMap];
        Assert.All(Enum.GetValues<TaskType>().Except(apart), type =>
            Assert.Equal(Task.GetTaskCollectionDataKey(type, 4, 2), Task.GetTaskCondition(type, [4, 2]).GetDataKeyCollection()));
    }

    [Theory]
    [InlineData(TaskType.ExecuteCard, new[] { 12, 0 }, new[] { 12, 0 }, true)]
    [InlineData(TaskType.ExecuteCard, new[] { 12, 0 }, new[] { 12, 1 }, false)]
    [InlineData(TaskType.WinBattleWithCharacter, new[] { 17 }, new[] { 18 }, false)]
    [InlineData(TaskType.WinBattleWithCharacter, new[] { 17 }, new int[0], false)]
    [InlineData(TaskType.SummonBanner, new[] { -1 }, new[] { 7 }, true)]
    [InlineData(TaskType.ChallengeLevelClearTime, new[] { 5, 2 }, new[] { -1, 2 }, true)]
    [InlineData(TaskType.ChallengeLevelClearTime, new[] { 5, 2 }, new[] { 4, 2 }, false)]
    [InlineData(TaskType.ReachComboInOneTurn, new[] { 20 }, new[] { 25 }, true)]
    [InlineData(TaskType.ReachComboInOneTurn, new[] { 20 }, new[] { 19 }, false)]
    public void A_task_hears_only_what_it_is_about(TaskType type, int[] asked, int[] reported, bool isHeard) =>
        Assert.Equal(isHeard, Task.GetTaskCondition(type, asked).IsPassCondition(reported));

    [Fact]
    public void Only_what_happens_after_its_beginning_counts_for_a_task()
    {
        using QuestGame game = new(Tasks);
        Hub.Add(TaskType.WinBattles, 7, true);
        var quest = QuestGame.Begin(Battles);
        Hub.Trigger(TaskType.WinBattles, true);
        Hub.Add(TaskType.WinBattles, 1, true);
        Assert.Equal((QuestStatus.Active, 2f), (quest.QuestStatus, quest.Tasks[0].Progress));
        Hub.Trigger(TaskType.WinBattles, true);
        Assert.Equal(QuestStatus.Completed, quest.QuestStatus);
        Assert.Equal(10, Hub.GetValue("wb_"));
    }

    [Fact]
    public void A_counting_task_waits_for_its_own_kind_of_report()
    {
        var added = QuestGame.Counted(Battles, TaskType.WinBattles, 3);
        added.invokeType = InvokeType.Add;
        using QuestGame game = new([added]);
        var quest = QuestGame.Begin(Battles);
        Hub.Set(TaskType.WinBattles, 3, true);
        Assert.Equal((QuestStatus.Active, 3f), (quest.QuestStatus, quest.Tasks[0].Progress));
        Hub.Add(TaskType.WinBattles, 1, true);
        Assert.Equal(QuestStatus.Completed, quest.QuestStatus);
    }

    [Fact]
    public void Tasks_without_a_counter_add_up_or_keep_the_best_try()
    {
        using QuestGame game = new(Tasks);
        var quest = QuestGame.Begin(Gold, Combo);
        Hub.Add(TaskType.SpentCurrency, 60, true, 1);
        Hub.Add(TaskType.SpentCurrency, 60, true, 2);
        Hub.SetNonDC(TaskType.ReachComboInOneTurn, 12, 12);
        Hub.SetNonDC(TaskType.ReachComboInOneTurn, 8, 8);
        Assert.Equal([60f, 12f], quest.Tasks.Select(task => task.Progress));
        Hub.AddNonDC(TaskType.SpentCurrency, 40, 1);
        Assert.Equal((QuestStatus.Active, 1), (quest.QuestStatus, quest.TotalTaskCompletedCount));
        Hub.SetNonDC(TaskType.ReachComboInOneTurn, 21, 21);
        Assert.Equal(QuestStatus.Completed, quest.QuestStatus);
    }

    [Theory]
    [InlineData(GameMode.Tutorial, 0)]
    [InlineData(GameMode.Challenge, 0)]
    [InlineData(GameMode.Campaign, 2)]
    public void Practice_moves_no_quest(GameMode mode, int counted)
    {
        using QuestGame game = new(Tasks);
        GameManager.CurrentGameMode = mode;
        int heard = 0;
        using var listening = Hub.RegisterEvent(TaskType.WinBattles, (_, _, _) => heard++);
        Hub.Add(TaskType.WinBattles, 2.9f, true);
        Hub.AddNonDC(TaskType.WinBattles, 1);
        Assert.Equal((counted, counted), (Hub.GetValue("wb_"), heard));
        Hub.SetDCChallenge(TaskType.WinBattles, 9);
        Assert.Equal((9, counted + 1), (Hub.GetValue("wb_"), heard));
    }

    [Fact]
    public void What_a_hero_is_already_counts_from_the_first_look()
    {
        using QuestGame game = new(Tasks);
        DataAPIController.SetData(new PlayerHeroData { id = 17, level = 4 }, DataPath.UNLOCKED_CHARACTERS, 17);
        Quest quest = new();
        quest.Init("test", new(1, 0, QuestStatus.InActive, [new(Hero, 0)]));
        Assert.Equal(4, quest.Tasks[0].Progress);
        Hub.Set(TaskType.CharacterLevel, 5, true, 17);
        Assert.True(quest.IsCompleted());
    }

    [Theory]
    [InlineData(true, QuestStatus.Completed, 3, 100)]
    [InlineData(false, QuestStatus.Active, 0, 30)]
    public void A_lost_battle_takes_back_what_it_did_for_quests(bool isWon, QuestStatus status, int battles, int gold)
    {
        using QuestGame game = new(Tasks);
        Quest wins = QuestGame.Begin(Battles), spending = QuestGame.Begin(Gold);
        Hub.AddNonDC(TaskType.SpentCurrency, 30, 1);
        QuestGame.Battle(isWon, () =>
        {
            Hub.Add(TaskType.WinBattles, 3, true);
            Hub.AddNonDC(TaskType.SpentCurrency, 70, 1);
            Assert.True(wins.IsCompleted() && spending.IsCompleted());
        });
        Assert.Equal((status, status), (wins.QuestStatus, spending.QuestStatus));
        Assert.Equal((battles, (float)gold), (Hub.GetValue("wb_"), spending.Tasks[0].Progress));
        Assert.Equal((status, (float)gold), (spending.Data.status, spending.Data.taskData[0].value));

        // Progress that was reverted can be made again.
        Hub.Add(TaskType.WinBattles, 3, true);
        Hub.AddNonDC(TaskType.SpentCurrency, 70, 1);
        Assert.True(wins.IsCompleted() && spending.IsCompleted());
    }
}
