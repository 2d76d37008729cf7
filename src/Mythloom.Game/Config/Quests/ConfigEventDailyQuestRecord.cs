namespace Mythloom.Game.Config;

/// <summary>A quest with one task: a main quest, or one of a limited event.</summary>
public sealed class ConfigEventDailyQuestRecord
{
    public int id;
    [Refers(typeof(ConfigTask))] public int tasksID;
    [QuestText] public int localizeKeys;
    public SingleGotoViewData? gotoViewData;
    public List<Item> rewardItems = [];

    /// <summary>What was done before the quest began counts too.</summary>
    public bool isReuseDC;
}
