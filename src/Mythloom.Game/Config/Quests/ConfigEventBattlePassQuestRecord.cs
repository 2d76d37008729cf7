namespace Mythloom.Game.Config;

/// <summary>A quest that fills the pass of a limited event.</summary>
public sealed class ConfigEventBattlePassQuestRecord
{
    public int id;
    [Refers(typeof(ConfigTask))] public int tasksID;
    [QuestText] public int localizeKeys;
    public SingleGotoViewData? gotoViewData;
    public int pointReward;

    /// <summary>Progress from before the start of the quest counts too.</summary>
    public bool isReuseDC;
    public List<Item> rewardItems = [];
}
