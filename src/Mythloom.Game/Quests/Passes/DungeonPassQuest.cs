using System.Globalization;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Quests;

/// <summary>A quest for points of the dungeon pass. It never completes by itself, because each report of its task pays points.</summary>
public sealed class DungeonPassQuest : WordedQuest
{
    public ConfigCampaignQuestRecord config { get; private set; } = new();

    protected override int TextNumber => config.localizeKeys;

    public override void Init(string key, QuestData data)
    {
        config = ConfigController.ConfigDungeonPassQuest.GetRecordByKeySearch(data.id)!;
        base.Init($"Q_D_P_{config.id}", data);
        task.autoComplete = false;
    }

    public override string GetProgress() =>
        IsCompleted() ? Done + Of(task.GoalValue) : string.Create(CultureInfo.InvariantCulture, $"{Open}({task.Progress}/{task.GoalValue} )");
}
