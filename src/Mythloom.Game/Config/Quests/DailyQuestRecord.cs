namespace Mythloom.Game.Config;

/// <summary>A daily quest. Each day takes one of each pool of <see cref="ConfigDailyQuestPool"/>.</summary>
public sealed class DailyQuestRecord
{
    public int id;

    /// <summary>A new quest uses the first one.</summary>
    [Refers(typeof(ConfigTask))] public List<int> tasksID = [];

    /// <summary>The number of the quest's text, which is also the quest's key.</summary>
    [QuestText] public int localizeKeys;

    /// <summary>Where its button leads: "OPEN_POPUP=SelectGameModePopup" or "GOTO_VIEW=GachaView".</summary>
    public SingleGotoViewData? gotoViewData;
    public List<Item> rewardItems = [];
    public int pointReward;

    /// <summary>The condition under which the quest can be drawn.</summary>
    [Refers(typeof(ConfigQuestCondition))] public int idCondition;
}
