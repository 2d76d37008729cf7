using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Quests;

/// <summary>A quest of one hero.</summary>
public sealed class HeroQuest : WordedQuest
{
    ConfigHeroQuestRecord config = new();

    public int PointReward => config.pointReward;

    protected override int TextNumber => config.localizeKey;

    protected override string Addition => PointText(PointReward);

    public override void Init(string key, QuestData data)
    {
        config = ConfigController.ConfigHeroQuest.GetRecordByKeySearch(data.id)!;
        foreach (var (place, task) in data.taskData.Index())
        {
            // The table may have changed since the quest was saved.
            if (task.id == TaskData.ALWAYS_DONE) task.status = TaskStatus.Completed;
            else if (place < config.taskID.Count) task.id = config.taskID[place];
        }
        base.Init(key, data);
    }

    /// <summary>Creates the quest from its row alone, so that only later progress counts.</summary>
    [UnusedByGame]
    public void Init(string key, int id)
    {
        var data = HeroQuestData.NewQuest(id);
        config = ConfigController.ConfigHeroQuest.GetRecordByKeySearch(id)!;
        foreach (var task in data.taskData)
            if (ConfigController.ConfigTask.GetRecordByKeySearch(task.id) is { useDC: true } row)
                task.value = QuestUltility.GetOrCreateCacheDataCollection(row.taskType, ParametersOf(task.id));
        TaskKeyInfix = "_T_";
        Init(key, data);
    }

    public override string ToString() => QuestUltility.GetFullDescription(
        task.TaskType, LocalizeConfig.TASK_LOCALIZE_KEY[TextNumber], ParametersOf(task.ID), task.GoalValue, GetProgress(), Addition);

    /// <summary>Heroes can share a task, so its parameters are defined by the quest.</summary>
    protected override int[] ParametersOf(int task) =>
        [.. config.taskParams.Count > 0 ? config.taskParams : ConfigController.ConfigTask.GetRecordByKeySearch(task)?.listParams ?? []];
}
