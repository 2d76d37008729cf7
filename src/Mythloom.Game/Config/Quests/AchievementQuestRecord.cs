namespace Mythloom.Game.Config;

/// <summary>One step of an achievement.</summary>
public sealed class AchievementQuestRecord
{
    public int id;
    [Refers(typeof(ConfigTask))] public int taskID;

    /// <summary>Which of the quest texts it shows.</summary>
    [QuestText] public int localizeKeys;

    /// <summary>What its go-to button opens.</summary>
    public SingleGotoViewData? gotoViewData;
    public List<Item> rewardItems = [];
    public int pointReward;
}
