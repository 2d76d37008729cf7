namespace Mythloom.Game.Config;

/// <summary>A quest that is worth points on a map.</summary>
public sealed class ConfigCampaignQuestRecord
{
    public int id;
    [Refers(typeof(ConfigTask), None = [-1])] public int taskID;

    /// <summary>The number of the quest's text.</summary>
    [QuestText] public int localizeKeys;
    public int pointReward;

    /// <summary>Only a run that is won completes it.</summary>
    public bool isRequiredWin;

    /// <summary>The text of the quest, which also asks for the victory if that is required.</summary>
    /// <param name="task">The text of its task.</param>
    public string Describe(string task) => isRequiredWin ? Texts.CampaignMode("quest_needs_win", task) : task;
}
