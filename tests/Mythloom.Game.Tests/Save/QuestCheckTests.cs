/*
 * Checks how quests in a save are created and brought into line with their config tables, for
 * daily, main, achievement and hero quests. The tables in ConfigController and the two delegates
 * in QuestRules are static, so each test sets the tables it needs and Dispose puts the delegates
 * back. All tests share four tasks and a save whose collection counts 30 logins and 7 won battles.
 * A quest whose task uses the collection can keep the count at its start as its value, which is
 * why 7, 29 and 30 turn up in the results.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Save;

public sealed class QuestCheckTests : IDisposable
{
    /// <summary>
    /// Login and CountedLogin have the same task type. They differ in useDC alone, so just the
    /// second takes its value from the collection.
    /// </summary>
    const int Battles = 1, Login = 2, CountedLogin = 3, Cards = 4;

    readonly SmallTables _tables = new();
    readonly PlayerData _save = new() { dataCollection = new() { ["K_DailyLogin"] = 30, ["K_WinBattles"] = 7 } };
    /// <summary>
    /// Field initializers run before the constructor's body, so this holds the delegates as they
    /// were before the constructor replaces them.
    /// </summary>
    readonly (Func<ConfigTaskRecord, string>, Func<Dictionary<string, int>, ConfigTaskRecord, int>) _rules = (QuestRules.CounterKey, QuestRules.ReadCounter);

    public QuestCheckTests()
    {
        ConfigController.ConfigTask = SmallTables.Of<ConfigTask, ConfigTaskRecord>(
            new() { id = Battles, taskType = TaskType.WinBattles, useDC = true }, new() { id = Login, taskType = TaskType.DailyLogin },
            new() { id = CountedLogin, taskType = TaskType.DailyLogin, useDC = true }, new() { id = Cards, taskType = TaskType.ExecuteCard });
        ConfigController.ConfigAchievementBonusReward =
            SmallTables.Of<ConfigAchievementBonusReward, AchievementBonusRewardRecord>(new AchievementBonusRewardRecord { id = 1 });
        // Simple rules for these tests: the task type is the counter's name. ReadCounter uses the
        // indexer, so it throws if the collection lacks the key; there is an entry for logins and
        // battles but none for cards.
        QuestRules.CounterKey = task => task.taskType.ToString();
        QuestRules.ReadCounter = (counters, task) => counters[StringUtility.ToKey(task.taskType)];
    }

    public void Dispose()
    {
        (QuestRules.CounterKey, QuestRules.ReadCounter) = _rules;
        _tables.Dispose();
    }

    [Fact]
    public void Missing_daily_quests_are_added_once_and_count_from_now_on()
    {
        ConfigController.ConfigDailyQuest =
            SmallTables.Of<ConfigDailyQuest, DailyQuestRecord>(new() { id = 1, tasksID = [Cards] }, new() { id = 2, tasksID = [Battles] });
        var day = _save.dataDailyQuest = new();
        // Quest 1 is under way with a value of 3, which the check must not reset.
        day.questsData.Add(new(1, 0, QuestStatus.InActive, [new(Cards, 3)]));
        _save.CheckNewDailyQuestData();
        // The second call must add nothing, or quest 2 would appear twice.
        _save.CheckNewDailyQuestData();
        // Quest 2 starts at 7, the battles won so far, so that only later ones count.
        Assert.Equal([(1, 3f), (2, 7f)], day.questsData.Select(quest => (quest.id, quest.taskData[0].value)));
        // The check enters a reward flag just for the quest it adds. Quest 1 was put into the list
        // by hand and gets none.
        Assert.Equal([new("K_2", false)], day.dataDailyQuestReward.dicDailyQuestTaskRecived.ToList());
    }

    [Fact]
    public void Achievements_follow_their_table()
    {
        // Quest 100 is in the table but must not become an achievement in the save.
        ConfigController.ConfigAchievementQuest = SmallTables.Of<ConfigAchievementQuest, AchievementQuestRecord>(
            new() { id = 1, taskID = Battles }, new() { id = 2, taskID = Cards }, new() { id = 100, taskID = Cards });
        _save.CreateAchivementData();
        var data = _save.dataAchivement!;
        // Unlike daily quests, achievements start at 0 even where the collection already counts 7
        // battles.
        Assert.Equal([(1, Battles, 0f), (2, Cards, 0f)], Tasks());

        // Sets up progress that the check must treat in two ways: quest 1 keeps its task in the
        // new table, quest 2 gets another one.
        data.questsData[0].taskData[0] = new(Battles, 5, TaskStatus.Completed, 0);
        data.questsData[1].taskData[0].value = 5;
        data.dicQuestRewarded["K_1"] = true;
        ConfigController.ConfigAchievementQuest = SmallTables.Of<ConfigAchievementQuest, AchievementQuestRecord>(
            new() { id = 1, taskID = Battles }, new() { id = 2, taskID = Login }, new() { id = 3, taskID = Cards });
        Assert.True(_save.CheckNewAchievementData());
        // Quest 1 loses its value of 5, but the lines below show that its status and its claimed
        // reward survive. Quest 2 takes over the new task, and quest 3 is added.
        Assert.Equal([(1, Battles, 0f), (2, Login, 0f), (3, Cards, 0f)], Tasks());
        Assert.Equal(TaskStatus.Completed, data.questsData[0].taskData[0].status);
        Assert.True(data.dicQuestRewarded["K_1"]);
        // False means that nothing had to be changed, so a second check right after the first must
        // return it.
        Assert.False(_save.CheckNewAchievementData());

        // Reads the list anew on each call, so it shows the state after the latest check.
        IEnumerable<(int, int, float)> Tasks() => data.questsData.Select(quest => (quest.id, quest.taskData[0].id, quest.taskData[0].value));
    }

    [Fact]
    public void A_day_gets_a_quest_from_each_pool_that_has_one_and_todays_login_counts()
    {
        ConfigController.ConfigQuestCondition = SmallTables.Of<ConfigQuestCondition, QuestConditionRecord>(
            new() { id = 1, type = ConditionExecuteType.AutoPass }, new() { id = 2, type = ConditionExecuteType.CannotPass });
        ConfigController.ConfigDailyQuest = SmallTables.Of<ConfigDailyQuest, DailyQuestRecord>(
            new() { id = 1, tasksID = [Login], idCondition = 1 }, new() { id = 2, tasksID = [CountedLogin], idCondition = 1 },
            new() { id = 3, tasksID = [Cards], idCondition = 2 }, new() { id = 4, tasksID = [Battles], idCondition = 1 });
        // Pool 2 names quest 3 first, whose condition cannot pass, and so yields quest 2. Pool 3
        // has nothing but quest 3 and yields no quest at all.
        ConfigController.ConfigDailyQuestPool = SmallTables.Of<ConfigDailyQuestPool, DailyQuestPoolRecord>(
            new() { id = 1, questPools = [1] }, new() { id = 2, questPools = [3, 2] }, new() { id = 3, questPools = [3] }, new() { id = 4, questPools = [4] });
        ConfigController.ConfigDailyQuestBonusReward =
            SmallTables.Of<ConfigDailyQuestBonusReward, DailyQuestBonusRewardRecord>(new DailyQuestBonusRewardRecord { id = 1 });

        var day = _save.dataDailyQuest = _save.CreateDailyQuestData(new(2024, 5, 10, 15, 30, 0, DateTimeKind.Utc));
        // Today's login counts in both forms. Quest 1 stores it directly as 1, while quest 2
        // stores 30 - 1 = 29 as its start, so that the count of 30 is already one ahead. Battles
        // start at the full 7.
        Assert.Equal([(1, 1f), (2, 29f), (4, 7f)], day.questsData.Select(quest => (quest.id, quest.taskData[0].value)));
        // The time of day, 15:30, is cut off.
        Assert.Equal(new(2024, 5, 10), day.dataDailyQuestReward.nextResetTime);

        // Quest 2 is gone from the table and quest 4 has a new task. The check drops the one and
        // restarts the other at the present count of 30, without taking off today's login.
        ConfigController.ConfigDailyQuest = SmallTables.Of<ConfigDailyQuest, DailyQuestRecord>(
            new() { id = 1, tasksID = [Login] }, new() { id = 4, tasksID = [CountedLogin] });
        Assert.True(_save.CheckDailyQuest());
        Assert.Equal([(1, 1f), (4, 30f)], day.questsData.Select(quest => (quest.id, quest.taskData[0].value)));
    }

    [Fact]
    public void Main_quests_take_their_places_but_claimed_ones_stay()
    {
        ConfigController.ConfigMainQuest = SmallTables.Of<ConfigEventDailyQuest, ConfigEventDailyQuestRecord>(
            new() { id = 11, tasksID = Battles }, new() { id = 12, tasksID = Cards });
        // The order of this list decides the places. Quest 13 has no record in the table, so its
        // place stays null.
        GameConfig.instance.Init(new() { mainQuestId = [12, 11, 13] });
        // Quest 5 is claimed and sits in the first place, where the list wants quest 12.
        _save.mainQuestData = new([new(5, 0, QuestStatus.Completed, [new(Battles, 3)])], 0) { questClaimed = [true] };
        Assert.True(_save.CheckMainQuestData());
        // The claimed quest keeps its place, quest 11 goes to index 1, and the flags grow to one
        // for each place.
        Assert.Equal([5, 11, null], _save.mainQuestData.questDatas.Select(quest => quest?.id));
        Assert.Equal(1, _save.mainQuestData.questDatas[1]!.index);
        Assert.Equal([true, false, false], _save.mainQuestData.questClaimed);
        Assert.False(_save.CheckMainQuestData());
    }

    [Fact]
    public void Quests_of_heroes_move_their_counts_into_the_collection_and_follow_the_table()
    {
        ConfigController.ConfigHeroQuest = SmallTables.Of<ConfigHeroQuest, ConfigHeroQuestRecord>(
            new() { id = 1, taskID = [Battles, TaskData.ALWAYS_DONE] }, new() { id = 2, taskID = [Cards] });
        ConfigController.ConfigCharacter = SmallTables.Of<ConfigCharacter, ConfigCharacterRecord>(
            new() { id = 17, listQuest = [1, 2], listReward = [new([], 1)] }, new() { id = 18, listQuest = [2] });
        _save.playerInventory.heroDatas = new() { ["K_17"] = new() { id = 17 }, ["K_18"] = new() { id = 18 } };
        var heroes = _save.playerInfo.achievementData.heroQuestData;
        // Quest 9 is not in the hero's list and has to go; quest 1 carries progress of 9.5 that
        // must first be moved.
        heroes["K_17"] = new()
        {
            listQuest = { ["H_Q_1"] = new(1, 0, QuestStatus.Active, [new(Battles, 9.5f), new(TaskData.ALWAYS_DONE, 1)]), ["H_Q_9"] = new(9, 0, 0, []) },
        };

        _save.ParseDataTaskToDataCollection();
        // The 9.5 is cut to 9 and replaces the 7; it is not added to it.
        Assert.Equal(9, _save.dataCollection!["K_WinBattles"]);
        // The moved count is reset to 0, while the task that is always done keeps its 1.
        Assert.Equal([0f, 1f], heroes["K_17"].listQuest["H_Q_1"].taskData.Select(task => task.value));

        Assert.True(_save.CheckHeroQuest());
        // Sorted first, because the order of the keys is not part of the rule.
        Assert.Equal(["H_Q_1", "H_Q_2"], heroes["K_17"].listQuest.Keys.Order());
        // Hero 18 had no quest entry, so the check has to create one.
        Assert.Equal(["H_Q_2"], heroes["K_18"].listQuest.Keys);
        Assert.Equal(1, _save.playerInfo.achievementData.heroQuestVersion);
    }
}
