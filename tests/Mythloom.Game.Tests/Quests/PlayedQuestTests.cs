using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Tests.Modes;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Quests;

public sealed class PlayedQuestTests
{
    [Fact]
    public void A_won_map_moves_the_daily_quests_and_the_achievements_that_count_it()
    {
        using Traveller player = new();
        var hub = QuestnAchievementController.instance;
        hub.Load();
        player.Begin(map: 1, hero: 17);
        player.PlayToTheEnd();

        Assert.All(hub.DailyQuests.Where(quest => quest.task.TaskType is TaskType.DailyLogin or TaskType.WinBattles or TaskType.DefeatMonsterEnemy
            or TaskType.DefeatEliteEnemy), quest => Assert.True(quest.task.Progress > 0, quest.Describe()));
        Assert.Equal(["Finish The Ragged Coast"], hub.AchievementQuests.Where(quest => quest.IsCompleted()).Select(quest => quest.Describe()));
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void A_player_who_has_not_won_the_merchant_gets_a_full_day_of_quests_that_can_be_done()
    {
        using SavedGame game = new();
        for (int day = 0; day < 30; day++)
        {
            DataAPIController.CreateNewDailyQuestData();
            var tasks = QuestnAchievementController.instance.GetQuestDatas().ConvertAll(
                static quest => ConfigController.ConfigTask.GetRecordByKeySearch(quest.taskData[0].id)!.taskType);
            Assert.Equal(ConfigController.ConfigDailyQuestPool.Records.Count, tasks.Count);
            Assert.Empty(tasks.Intersect([TaskType.BuyArcanumItem, TaskType.ClaimFreeSummon, TaskType.SummonCicleTime]));
        }
    }
}
