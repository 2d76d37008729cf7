namespace Mythloom.Game.Config;

/// <summary>A quest with one task: a main quest, or one of a limited event.</summary>
public sealed class ConfigEventDailyQuestRecord
{
    public int id;
    [Refers(typeof(ConfigTask))] public int tasksID;
    [QuestText] public int localizeKeys;
    public SingleGotoViewData? gotoViewData;
    public List<Item> rewardItems = [];

    /// <summary>Progress from before the start of the quest counts too.</summary>
    public bool isReuseDC;
}
