using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Quests;

/// <summary>A daily quest.</summary>
public sealed class DailyQuest : WordedQuest
{
    public DailyQuestRecord Config { get; private set; } = new();

    public int pointReward => Config.pointReward;

    protected override int TextNumber => Config.localizeKeys;

    public override void Init(string key, QuestData data)
    {
        Config = ConfigController.ConfigDailyQuest.GetRecordByKeySearch(data.id)!;
        base.Init($"{Config.localizeKeys}", data);
    }

    public override string GetProgress() => ProgressUpToGoal();
}

/// <summary>One step of an achievement.</summary>
public sealed class AchievementQuest : WordedQuest
{
    public AchievementQuestRecord Record { get; private set; } = new();

    public int PointReward => Record.pointReward;

    protected override int TextNumber => Record.localizeKeys;

    public override void Init(string key, QuestData data)
    {
        Record = ConfigController.ConfigAchievementQuest.GetRecordByKeySearch(data.id)!;
        base.Init($"{Record.localizeKeys}", data);
    }

    public override string? GetProgress() => GetProgress(Record.localizeKeys);

    /// <summary>The first text only asks whether something was done at all, so its goal is shown as 1.</summary>
    public string? GetProgress(int key) => key != 0 ? base.GetProgress() : IsCompleted() ? $"{Done}(1/1){End}" : $"{Open}(0/1){End}";
}

/// <summary>A quest of the current map. Each change is saved immediately, so that the run can be continued later.</summary>
public sealed class CampaignQuest : WordedQuest
{
    ConfigCampaignQuestRecord config = new();

    /// <summary>Its index among the quests of the map.</summary>
    public int index => Data.index;

    public int PointReward => config.pointReward;

    protected override int TextNumber => config.localizeKeys;

    protected override string Addition => PointText(PointReward);

    public override string ToString() => config.Describe(base.ToString());

    public override void Init(string key, QuestData data)
    {
        config = ConfigController.ConfigCampaignQuest.GetRecordByKeySearch(data.id)!;
        base.Init(key, data);
    }

    protected override void OnDataChanged() => DataAPIController.SetData(Data.Clone(), DataPath.CAMPAIGN_MODE_QUEST_DATA, Key);
}

/// <summary>The part of a main quest or an event's quest that its row on the screen shows.</summary>
public interface IQuestPreview : IQuestBoardElement
{
    int Index { get; }

    int QuestPoint { get; }

    float Progress { get; }

    float Goal { get; }

    IReadOnlyList<Item> Rewards { get; }
}

/// <summary>A quest whose row shows progress, points and rewards beside its text.</summary>
public abstract class PreviewedQuest : WordedQuest, IQuestPreview
{
    /// <summary>The group of the quest, for code that keeps quests in groups.</summary>
    public int GroupIndex { get; set; }

    public int Index => Data.index;

    public virtual int QuestPoint => 0;

    public float Progress => task.Progress;

    public float Goal => task.GoalValue;

    public abstract IReadOnlyList<Item> Rewards { get; }

    protected override bool IsProgressInText => false;

    public override string GetProgress() => ProgressUpToGoal();
}

/// <summary>A main quest, or one of a limited event.</summary>
public sealed class EventQuest : PreviewedQuest
{
    public ConfigEventDailyQuestRecord ConfigEvent { get; private set; } = new();

    public override IReadOnlyList<Item> Rewards => ConfigEvent.rewardItems;

    protected override int TextNumber => ConfigEvent.localizeKeys;

    public void InitEventQuest(string key, QuestData data, ConfigEventDailyQuestRecord configEvent)
    {
        ConfigEvent = configEvent;
        Init(key, data);
    }
}

/// <summary>A quest that fills the pass of a limited event.</summary>
public sealed class EventBattlePassQuest : PreviewedQuest
{
    IReadOnlyList<Item> _rewards = [];

    public ConfigEventBattlePassQuestRecord ConfigEvent { get; private set; } = new();

    public override int QuestPoint => ConfigEvent.pointReward;

    /// <summary>The experience of the pass comes first.</summary>
    public override IReadOnlyList<Item> Rewards => _rewards;

    protected override int TextNumber => ConfigEvent.localizeKeys;

    public void InitEventQuest(string key, QuestData data, ConfigEventBattlePassQuestRecord configEvent)
    {
        ConfigEvent = configEvent;
        _rewards = [new(ItemType.EventPassExp, 1, configEvent.pointReward), .. configEvent.rewardItems];
        Init(key, data);
    }
}
