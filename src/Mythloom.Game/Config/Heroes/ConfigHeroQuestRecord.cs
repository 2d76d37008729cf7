namespace Mythloom.Game.Config;

/// <summary>A quest of one hero.</summary>
public sealed class ConfigHeroQuestRecord
{
    public int id;
    [Refers(typeof(ConfigTask), None = [-1])] public List<int> taskID = [];

    /// <summary>Passed to every task instead of the task's own numbers.</summary>
    public List<int> taskParams = [];
    [QuestText] public int localizeKey;
    public int pointReward;
}
