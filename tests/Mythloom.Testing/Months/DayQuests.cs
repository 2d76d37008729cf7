using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Quests;
using Mythloom.Game.Services;

namespace Mythloom.Tests.Months;

/// <summary>What the unfinished quests of the day ask for. A player who reads them does it on purpose.</summary>
static class DayQuests
{
    public static bool AskFor(TaskType task) =>
        Today().Any(quest => !quest.IsCompleted() && quest.Tasks.Any(goal => goal.TaskType == task));

    static IEnumerable<Quest> Today()
    {
        if (FeatureUnlockAPI.IS_UNLOCK_DAILY_QUEST)
            foreach (var quest in QuestnAchievementController.instance.DailyQuests) yield return quest;
        if (!FeatureUnlockAPI.IS_UNLOCK_GOD_EVENT) yield break;
        foreach (var type in LimitedEventAPI.CURRENT_EVENT.Keys)
        {
            if (NorseEventAPI.Running(type) is not { } running) continue;
            foreach (var quest in running.BattlePassDailyQuest) yield return quest;
            if (type == EventType.MiniGame) continue;
            foreach (var quest in running.DailyQuest) yield return quest;
        }
    }
}
