using Mythloom.Game.Config;

namespace Mythloom.Game.Quests;

/// <summary>Quests of a map that ask for more and more of the same, such as its stages. Lists show each series as one line.</summary>
public static class QuestSeries
{
    /// <summary>The series in the order of their first quests. Most consist of a single one.</summary>
    public static IEnumerable<List<T>> Of<T>(IEnumerable<T> quests, Func<T, int> idOf) =>
        quests.GroupBy(quest => KeyOf(ConfigController.ConfigCampaignQuest.GetRecordByKeySearch(idOf(quest))!)).Select(static series => series.ToList());

    static (int, TaskType?, string, bool) KeyOf(ConfigCampaignQuestRecord quest)
    {
        var task = ConfigController.ConfigTask.GetRecordByKeySearch(quest.taskID);
        return (quest.localizeKeys, task?.taskType, string.Join(',', task?.listParams ?? []), quest.isRequiredWin);
    }
}
