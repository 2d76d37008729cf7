using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Tests.Modes;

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
}
