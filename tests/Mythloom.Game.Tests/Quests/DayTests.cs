using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Tests.Save;
using static Mythloom.Tests.Save.Purse;

namespace Mythloom.Tests.Quests;

/// <summary>Two daily quests (win a battle, spend gold), and chests at 40, 80 and 120 points.</summary>
public sealed class DayTests : IDisposable
{
    const int Battle = 1, Gold = 2;

    readonly QuestGame _game = new(QuestGame.Counted(Battle, TaskType.WinBattles, 1), QuestGame.Heard(Gold, TaskType.SpentCurrency, InvokeType.Add, 100, 1));
    readonly List<string> _news = [];

    public DayTests()
    {
        ConfigController.ConfigQuestCondition =
            SmallTables.Of<ConfigQuestCondition, QuestConditionRecord>(new QuestConditionRecord { id = 1, type = ConditionExecuteType.AutoPass });
        ConfigController.ConfigDailyQuest = SmallTables.Of<ConfigDailyQuest, DailyQuestRecord>(
            new() { id = 1, tasksID = [Battle], localizeKeys = 4, pointReward = 50, idCondition = 1, rewardItems = [Item.Currency(CurrencyType.Gold, 10)] },
            new() { id = 2, tasksID = [Gold], localizeKeys = 65, pointReward = 40, idCondition = 1, rewardItems = [Item.Currency(CurrencyType.Gold, 5)] });
        ConfigController.ConfigDailyQuestPool = SmallTables.Of<ConfigDailyQuestPool, DailyQuestPoolRecord>(
            new() { id = 1, questPools = [1] }, new() { id = 2, questPools = [2] });
        ConfigController.ConfigDailyQuestBonusReward = SmallTables.Of<ConfigDailyQuestBonusReward, DailyQuestBonusRewardRecord>(
            [.. new[] { 40, 80, 120 }.Select(Chest)]);
        QuestnAchievementController.OnResetDataDailyQuestEvent += HearQuests;
        QuestnAchievementController.OnResetDataDailyEvent += HearDay;
        Hub.Load();

        static DailyQuestBonusRewardRecord Chest(int points) =>
            new() { id = points, pointRequest = points, rewardItems = [Item.Currency(CurrencyType.Diamonds, 1)] };
    }

    static QuestnAchievementController Hub => QuestGame.Hub;

    public void Dispose()
    {
        QuestnAchievementController.OnResetDataDailyQuestEvent -= HearQuests;
        QuestnAchievementController.OnResetDataDailyEvent -= HearDay;
        _game.Dispose();
    }

    void HearQuests() => _news.Add($"quests {Hub.DailyQuests.Count}");

    void HearDay() => _news.Add("day");

    [Fact]
    public void A_new_day_comes_once_however_long_the_player_was_away_and_never_in_a_battle()
    {
        Assert.Equal(["quests 2", "day"], _news);
        Assert.Equal(Clock.UtcNow.Date.AddDays(1), Hub.GetNextResetTime());
        Hub.Trigger(TaskType.WinBattles, true);
        Assert.True(Hub.GetDailyQuestById(1)!.IsCompleted());

        DataAPIController.SwitchToTempData();
        _game.Game.Stage.UtcNow += TimeSpan.FromDays(3);
        _game.Game.Stage.Run(0.1);
        Assert.Equal(2, _news.Count);
        DataAPIController.SwitchToMainData(false);
        _game.Game.Stage.Run(0.1);
        Assert.Equal(["quests 2", "day", "quests 2", "day"], _news);
        Assert.Equal(Clock.UtcNow.Date.AddDays(1), Hub.GetNextResetTime());
        Assert.Equal(QuestStatus.Active, Hub.GetDailyQuestById(1)!.QuestStatus);
    }

    [Fact]
    public void Claims_pay_once_and_their_points_open_the_chests()
    {
        int gold = Owned(CurrencyType.Gold), diamonds = Owned(CurrencyType.Diamonds);
        Hub.Trigger(TaskType.WinBattles, true);
        Hub.AddNonDC(TaskType.SpentCurrency, 100, 1);
        Assert.True(Hub.HasAnyDailyQuestClaimable());
        Assert.Equal((50, 50), Hub.ClaimDailyQuestReward(1));
        Assert.Equal((0, 0), Hub.ClaimDailyQuestReward(1));
        Assert.Equal([2, 1], Sorted());
        Assert.Equal((true, 90, 90), Hub.ClaimAllDailyQuestReward());
        Assert.Equal((false, 0, 0), Hub.ClaimAllDailyQuestReward());
        Assert.Equal(gold + 15, Owned(CurrencyType.Gold));

        Assert.True(Hub.TryClaimAllDailyQuestBonusReward());
        Assert.False(Hub.TryClaimAllDailyQuestBonusReward());
        Assert.Equal([true, true, false], new[] { 40, 80, 120 }.Select(Hub.HasClaimedDailyQuestBonus));
        Assert.Equal(diamonds + 2, Owned(CurrencyType.Diamonds));

        static IEnumerable<int> Sorted()
        {
            Hub.SortDailyQuest();
            return Hub.DailyQuests.Select(quest => quest.Data.id);
        }
    }

    [Fact]
    public void Half_a_quest_survives_the_end_of_the_game()
    {
        Hub.AddNonDC(TaskType.SpentCurrency, 60, 1);
        DataAPIController.SaveIntoDeviceIfDirty();
        _game.Game.Crash();
        Hub.Load();
        Assert.Equal(60, Hub.GetDailyQuestById(2)!.task.Progress);
        Assert.Equal(2, _news.Count);
    }

    [Fact]
    public void An_achievement_goes_on_to_its_next_step_when_the_last_one_is_claimed()
    {
        ConfigController.ConfigAchievementQuest = SmallTables.Of<ConfigAchievementQuest, AchievementQuestRecord>(
            new() { id = 1, taskID = Battle, localizeKeys = 4, pointReward = 10 }, new() { id = 2, taskID = Gold, localizeKeys = 65, pointReward = 20 });
        ConfigController.ConfigAchievement = SmallTables.Of<ConfigAchievement, AchievementRecord>(
            new() { id = 1, achivementQuestsId = [1, 2], type = AchivementType.Challening },
            new() { id = 2, achivementQuestsId = [2], type = AchivementType.Hidden });
        Hub.SetAchievementQuestDatas([new(1, 0, QuestStatus.InActive, [new(Battle, 0)]), new(2, 0, QuestStatus.InActive, [new(Gold, 0)])]);
        Hub.Load();
        Hub.Trigger(TaskType.WinBattles, true);
        Assert.Equal([1], Current());
        Assert.Equal(QuestStatus.Completed, Hub.GetAchievementQuestDatas()[0].status);

        List<bool> answers = [];
        Hub.ClaimAchievementQuestReward(1, default, answers.Add);
        Hub.ClaimAchievementQuestReward(1, default, answers.Add);
        Assert.Equal([true, false], answers);
        Assert.Equal([2], Current());
        Assert.Equal(10, Hub.CurrentAchievementPoint());

        static IEnumerable<int> Current() => Hub.CurrentChallengeQuests.Select(quest => quest.Data.id);
    }
}
