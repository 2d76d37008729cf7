namespace Mythloom.Game.Config;

/// <summary>A daily quest.</summary>
public sealed class DailyQuestRecord
{
    public int id;

    /// <summary>A new quest uses the first one.</summary>
    [Refers(typeof(ConfigTask))] public List<int> tasksID = [];

    /// <summary>The number of the quest's text, which is also the quest's key.</summary>
    [QuestText] public int localizeKeys;
    public SingleGotoViewData? gotoViewData;
    public List<Item> rewardItems = [];
    public int pointReward;

    /// <summary>The condition under which the quest can be drawn.</summary>
    [Refers(typeof(ConfigQuestCondition))] public int idCondition;
}
